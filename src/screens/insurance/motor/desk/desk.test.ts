import type { Motor } from '../../shared/documents';
import type { Quote } from '../documents';
import { breakUpOf } from './breakUpOf';
import { askQuotes, closeDesk, deskOf, keepQuoted } from './desk';

const mockWaiting: ((answer: unknown) => void)[] = [];
jest.mock('@/graphql/client', () => ({
  client: { query: () => new Promise((resolve) => mockWaiting.push(resolve)) },
}));

const motor = { Id: 'a-1', SubType: '', Type: 'Pvt Car' } as Motor;
const quote = (MinIdv: number, MaxIdv: number) => ({ MotorQuotes: [{ Idv: MinIdv + 1, MinIdv, MaxIdv }] });
const soon = () => new Promise((resolve) => setTimeout(resolve));
/** Answers the request that was sent at this place in the row. */
async function answer(place: number, MotorQuotes?: object) {
  await soon();
  mockWaiting[place]?.({ data: MotorQuotes && { MotorQuotes } });
  await soon();
}
beforeEach(() => {
  closeDesk(motor.Id);
  mockWaiting.length = 0;
});

test('answers count as they come, and widen the range', async () => {
  void askQuotes(motor);
  await answer(2, quote(400, 600));
  expect(deskOf(motor.Id)).toMatchObject({ cards: { Reliance: 'asking', 'United India': [{ Idv: 401 }] } });
  await answer(1, { ...quote(300, 500), Resp: ['Too old', 'Too big'] });
  expect(deskOf(motor.Id)).toMatchObject({
    idv: 401,
    minIdv: 300,
    maxIdv: 600,
    cards: { 'Go Digit': [] },
    errList: { 'Go Digit': "'Too old'  'Too big' " },
  });
  // No answer is not the same as no quote.
  await answer(0);
  expect(deskOf(motor.Id).cards['Reliance']).toBe('failed');
});

test('figures that come as texts are compared as amounts', async () => {
  void askQuotes(motor);
  await answer(0, { MotorQuotes: [{ Idv: '95,000', MinIdv: '90,000.00', MaxIdv: '1,10,000' }] });
  await answer(1, { MotorQuotes: [{ MinIdv: '100000', MaxIdv: 98_000 }] });
  expect(deskOf(motor.Id)).toMatchObject({ idv: 95_000, minIdv: 90_000, maxIdv: 110_000 });
});

test('another vehicle starts its own range, whatever still comes for the one before', async () => {
  void askQuotes(motor);
  await answer(0, quote(400, 600));
  void askQuotes({ ...motor, VehicleModelId: 'other' });
  await answer(3, quote(40, 60));
  await answer(1, quote(300, 700));
  expect(deskOf(motor.Id)).toMatchObject({ minIdv: 40, maxIdv: 60, cards: { 'Go Digit': 'asking' } });
});

test.each([
  ['is the same', {}, 1],
  ['has its city', { RtoCitySlug: 'Trichy' }, 1],
  ['has another number', { RegNo: 'TN58BY2561' }, 2],
  ['has another type', { SubType: '0OD_1TP' }, 2],
])(
  'of a record that %s (%j) the insurers are asked in as many rounds: %i',
  async (_case, changes, rounds) => {
    keepQuoted(motor);
    await soon();
    keepQuoted({ ...motor, ...changes });
    await soon();
    expect(mockWaiting.length / 3).toBe(rounds);
  },
);

test('while another policy type is being stored, no quote is on show or asked for', async () => {
  void askQuotes(motor);
  await answer(0, quote(400, 600));
  let store = () => {};
  void askQuotes(motor, new Promise<void>((resolve) => (store = resolve)));
  await soon();
  expect([deskOf(motor.Id).cards['Reliance'], mockWaiting.length]).toEqual(['asking', 3]);
  keepQuoted({ ...motor, SubType: '0OD_1TP' });
  store();
  await soon();
  expect(mockWaiting.length).toBe(6);
});

test('reasons outlast a failed request, but not an answer', async () => {
  const round = async (first: number, given?: object) => {
    void askQuotes(motor);
    await answer(first, given);
    return Object.keys(deskOf(motor.Id).errList);
  };
  expect([await round(0, { Resp: ['No'] }), await round(3), await round(6, {})]).toEqual([
    ['Reliance'],
    ['Reliance'],
    [],
  ]);
});

test('the break-up lists what the insurer applied', () => {
  const cover = (NetPremium: number | null, more = {}) => ({
    Selection: true,
    CoverAvailability: true,
    NetPremium,
    ...more,
  });
  const Addons = {
    Consumables: cover(0),
    RoadSideAssistance: cover(99, { Included: true }),
    RimProtection: cover(50, { CoverAvailability: false }),
    PersonalAccident: cover(null),
    BrokerDiscount: cover(120.5),
  };
  const given = {
    PolicyType: '1OD_1TP',
    OwnDamage: 12_000,
    NCBDiscount: 0,
    InspectionCharges: 0,
    Addons,
  } as Quote;
  expect(breakUpOf(given).map(({ lines }) => lines.map(({ label, text }) => `${label} ${text}`))).toEqual([
    ['Own Damage Premium ₹12,000.00', 'Third Party Damage -'],
    ['Roadside Assistance Included', 'Consumables Free', 'Personal Accident Cover -'],
    ['Other Discount ₹120.50'],
    ['Net Premium -', 'GST -'],
  ]);
});
