import { i18n } from '@/translations';
import { toDateStr } from '@/utils/dates';

import type { CartEntry } from '../shared/orders/cart';
import { legOf, type BuyOrder } from '../shared/orders/input';
import { batchesOf } from './cart/batches';
import { complaintAbout, completedOrder, firstCompletion, isMandateOpen, startOf } from './cart/completion';
import { fundAge, shortExitLoad } from './catalogue/overview';
import { buildConditions } from './catalogue/schemeQuery';
import * as holding from './holdings/draft';
import { buyOrderOf } from './placing/buyOrder';
import { describe as describeOrder, isSameOrder } from './placing/words';
import { bestPlan, type FolioRow, type PlanRow } from './queries';

const scheme = { FundCode: 'H', SchemeCode: '101RG', PlanName: 'Bluechip', DivOpt: 'NA' };
const can = { Id: 'can', CanId: '24101' };
const today = new Date(2025, 0, 30, 15);

test('a SIP carries its mandate and first date; a purchase neither', () => {
  const choice = { FolioNo: '77', BankId: 'b', PaymentInstrumentType: 'UP' };
  const mandate = { BankId: 'm', PRN: 'PRN1', EndDate: '2040-01-01' };
  const sip = buyOrderOf(
    scheme,
    { TxnType: 'Sip', TotalAmount: 500, InstalmentDate: 5 },
    can,
    { ...choice, mandate },
    today,
  );
  expect(sip).toMatchObject({
    InstalmentDate: 5,
    MandateBankId: 'm',
    SubSeqPaymentRefNo: 'PRN1',
    Can: '24101',
  });
  expect(sip.Sip).toMatchObject([
    {
      FolioNo: '77',
      InstalmentDate: '5',
      StartDate: new Date(2025, 2, 5).toISOString(),
      EndDate: '2040-01-01',
    },
  ]);
  const purchase = buyOrderOf(scheme, { TxnType: 'Purchase', TotalAmount: 5000 }, can, choice);
  expect(JSON.stringify(purchase)).not.toMatch(/Mandate|SubSeq|Frequency|Date/);
});

test.each([
  ['500 on 5', '500 on 5', true],
  ['500 on 5', '500 on 20', false],
  ['500 on 5', '500 on 5, 800 on 5', true],
  // Two goals of one customer, whose baskets share a fund.
  ['500 on 5, 800 on 5', '800 on 5, 900 on 5', false],
])('after a SIP of %s, one of %s is the same once more: %s', (before, now, expected) => {
  const partsOf = (orders: string) => {
    const legs = orders.split(', ').map((order) => order.split(' on '));
    const Sip = legs.map(([amount, InstalmentDate]) => ({
      ...legOf(scheme, Number(amount)),
      InstalmentDate,
    }));
    return describeOrder({ TxnType: 'Sip', Sip }).parts;
  };
  expect(isSameOrder(partsOf(before), partsOf(now))).toBe(expected);
});

test.each([
  ['customer', { GoalCustomerPan: 'X' }, { GoalCustomerPan: 'Y' }],
  ['day', { InstalmentDate: 5 }, { InstalmentDate: 20 }],
  ['mandate', { SubSeqPaymentRefNo: 'PRN1' }, { SubSeqPaymentRefNo: 'PRN2' }],
  ['payment type', { PaymentInstrumentType: 'UP' }, { PaymentInstrumentType: 'OT' }],
])("a group's order holds the entries of one %s", (_name, one, other) => {
  const entry = (TempId: string, own: Partial<CartEntry>): CartEntry => ({
    TempId,
    TxnType: 'Sip',
    NumberOfSchemes: 1,
    TotalAmount: 600,
    Sip: [legOf(scheme, 600)],
    plan: { Id: TempId, ContactId: 'asha', HorizonMonths: 84 },
    ...own,
  });
  const cart = { 'Purchase-GOAL': [], 'Sip-b_b': [entry('a', one), entry('b', other), entry('c', one)] };
  expect(batchesOf(cart, 'Purchase')).toEqual([]);
  const batches = batchesOf(cart, 'Sip');
  expect(batches).toMatchObject([
    { ids: ['a', 'c'], order: { TotalAmount: 1200, NumberOfSchemes: 2, ...one } },
    { ids: ['b'], order: { TotalAmount: 600, ...other } },
  ]);
  expect(JSON.stringify(batches)).not.toMatch('plan');
});

test.each([
  ['2025-01-05', '2025-03-05'],
  ['2025-02-05', '2025-03-05'],
  ['2025-02-06', '2025-02-06'],
])('a SIP that was put into the cart to start on %s is ordered from %s', (kept, start) => {
  const at = (day: string) => new Date(`${day}T00:00:00`);
  const InstalmentDate = String(at(kept).getDate());
  const leg = { ...legOf(scheme, 600), InstalmentDate, StartDate: at(kept).toISOString() };
  const cart = { 'Sip-b_b': [{ TempId: 'a', TxnType: 'Sip', NumberOfSchemes: 1, Sip: [leg] } as CartEntry] };
  expect(batchesOf(cart, 'Sip', today)[0]?.order.Sip?.[0]?.StartDate).toBe(at(start).toISOString());
});

describe('the completion form', () => {
  const legs = [{ ...legOf(scheme, 400), MfCanId: 'old' }, legOf(scheme, 600)];
  const entry: BuyOrder = { TxnType: 'Sip', NumberOfSchemes: 2, InstalmentDate: 20, Sip: legs };
  const form = { ...firstCompletion(entry, today), BankId: 'b', MandateBankId: 'b', PRN: 'P' };

  test('names only the legs that are too small', () => {
    expect(complaintAbout(entry, form, i18n.t)).toBe(
      'Each SIP leg must be ≥ ₹500. #1 Bluechip is ₹400. Raise the amount(s) below.',
    );
  });

  test('lets nothing of the old CAN or day through, and reads commas', () => {
    const order = completedOrder(
      entry,
      can,
      { ...form, amounts: ['2,500', '600.5'], folios: { 1: '77' } },
      today,
    );
    expect(order).toMatchObject({
      TotalAmount: 3100.5,
      InstalmentDate: 5,
      StartDate: '2025-03-05',
      EndDate: '2035-01-30',
    });
    expect(order.Sip).toMatchObject([{ MfCanId: 'can', FolioNo: 'NEW', Amount: 2500 }, { FolioNo: '77' }]);
  });

  test('keeps the folio that was chosen with a fund for the CAN that it belongs to', () => {
    const own = { ...entry, Sip: [{ ...legOf(scheme, 600), FolioNo: '77', MfCanId: 'can' }] };
    const folios = [can, { Id: 'other' }].map(
      (one) => completedOrder(own, one, form, today).Sip?.[0]?.FolioNo,
    );
    expect(folios).toEqual(['77', 'NEW']);
  });

  test.each([
    ['20', 20, '2025-02-20'],
    ['31', 28, '2025-02-28'],
    [undefined, 5, '2025-03-05'],
  ])('begins with the chosen day %s as %i', (InstalmentDate, day, start) => {
    const first = firstCompletion({ ...entry, Sip: [{ ...legOf(scheme, 600), InstalmentDate }] }, today);
    expect([first.day, toDateStr(startOf(first, today))]).toEqual([day, start]);
  });

  test('a start that nobody picked follows the day', () => {
    const first = firstCompletion({ ...entry, Sip: [legOf(scheme, 600)] }, today);
    const starts = [12, 5].map((day) => completedOrder(entry, can, { ...first, day }, today).StartDate);
    expect(starts).toEqual(['2025-02-12', '2025-03-05']);
  });

  test.each([
    [5, new Date(2025, 1, 20), '2025-03-05'],
    [5, new Date(2025, 3, 17), '2025-04-17'],
    [20, new Date(2025, 1, 5), '2025-02-20'],
    [1, new Date(2025, 1, 5), '2025-03-01'],
  ])('day %i and the start %s make the start %s, which the form shows', (day, start, sent) => {
    expect(completedOrder(entry, can, { ...form, day, start }, today).StartDate).toBe(sent);
    expect(toDateStr(startOf({ day, start }, today))).toBe(sent);
  });

  test.each([
    ['2025-01-29T18:30:00Z', false],
    ['2030-01-01', true],
    ['0001-01-01T00:00:00Z', true],
    [null, true],
  ])('a mandate that ends on %s is offered: %s', (EndDate, offered) => {
    expect(isMandateOpen({ EndDate }, today)).toBe(offered);
  });
});

describe('an order from a holding', () => {
  const row = { FolioNo: '77', MfuScheme: scheme, MfAmc: { MfuAmc: 'H' } } as FolioRow;
  const target = { SchemeCode: '104RG', PlanName: 'Liquid', DivOpt: 'BOTH' } as PlanRow;
  const draft = { ...holding.firstDraft('Redeem'), house: row, folio: row, source: row, target };

  test.each([
    ['Redeem', 'E', 12.34567, { TxnVolumeType: 'U', TxnVolume: 12.346, PayoutFlag: false }, 'Specific Units'],
    ['Redeem', 'E', 0, { TxnVolumeType: 'E', TxnVolume: 0 }, 'All Units'],
    ['Switch', 'A', 40, { TxnVolume: 2500, InScheme: '104RG', DividendOption: 'R' }, 'A'],
  ] as const)('%s in mode %s with %d units held', (kind, mode, held, leg, Mode) => {
    const { payload, summary } = holding.reviewOf(kind, { ...draft, mode, volume: '2,500' }, can, held);
    expect(payload?.Input[kind]).toMatchObject([leg]);
    expect(summary?.Mode).toBe(Mode);
  });

  test('a plan starts on the first of a month ten days away, and ends in a later month', () => {
    expect(holding.earliestStart(new Date(2025, 5, 21, 18))).toEqual(new Date(2025, 6, 1));
    expect(holding.earliestStart(new Date(2025, 5, 22))).toEqual(new Date(2025, 7, 1));
    const plan = {
      ...draft,
      mode: 'F',
      volume: '500',
      start: new Date(2025, 2, 1),
      end: new Date(2025, 2, 31),
    };
    expect(holding.complaintAbout('Swp', plan, today)).toMatch(/^End month/);
    expect(holding.complaintAbout('Swp', { ...plan, start: new Date(2025, 1, 20) }, today)).toMatch(
      /^Start month/,
    );
    expect(holding.withStart(plan, new Date(2025, 2, 9)).end).toBeUndefined();
    expect(holding.withStart(plan, new Date(2025, 1, 9)).end).toBe(plan.end);
  });
});

test.each([
  [['PAYOUT', 'REINV', 'NA', 'G'], 2],
  [['BOTH', 'R'], 1],
  [['PAYOUT', 'BOTH'], 0],
])('of the open plans %j number %i is taken', (options, taken) => {
  const plans = options.map((DivOpt) => ({ DivOpt }));
  expect(bestPlan(plans)).toBe(plans[taken]);
});

test('a search joins its words and follows the category', () => {
  expect(buildConditions({ category: 'All', text: '  ' })).toEqual([]);
  expect(buildConditions({ category: 'ELSS', text: ' tax  saver ' }).slice(1)).toEqual([
    'and',
    'PlanName,ilike,%tax%%saver%',
  ]);
});

test("a fund's age and exit load are cut short", () => {
  const ages = ['2020-01-01', '2024-06-01', '0001-01-01T00:00:00Z'].map((day) =>
    fundAge(day, today.getTime()),
  );
  expect(ages).toEqual([5, undefined, undefined]);
  expect(['Within 30 days 0.25 %, then 0%', 'Nil'].map(shortExitLoad)).toEqual(['0.25%', 'Nil']);
});
