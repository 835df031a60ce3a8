import type { InvestorRecord } from '../shared/accounts/documents';
import type { FolioLine } from '../shared/folios/documents';
import { listHasReports, reportInputOf } from './inputs';
import { figuresOf, netValue, orderFor, paidIn } from './lines';
import { compact, dayChangeOf, withShare, signedCompact } from './summaryFigures';

const lineOf = (figures: Partial<FolioLine>) => figures as FolioLine;

test.each([
  [null, '₹0.00', '₹0.00'],
  [999.999, '₹1000.00', '+₹1000.00'],
  [-2500, '-₹2.5K', '-₹2.5K'],
  [99_999, '₹100.0K', '+₹100.0K'],
  [100_000, '₹1.00 L', '+₹1.00 L'],
  [12_300_000, '₹1.23 Cr', '+₹1.23 Cr'],
])('the summary writes %p as %s and %s', (amount, plain, signed) => {
  expect([compact(amount), signedCompact(amount)]).toEqual([plain, signed]);
});

test('the split has a share for each part, also for a missing one', () => {
  expect([withShare(30_000, 70_000), withShare(500, null), withShare(null, 500)]).toEqual([
    '₹30.0K (30.0%)',
    '₹500.00 (100.0%)',
    '- (0.0%)',
  ]);
});

test('a day without a change is a known day', () => {
  const [unknown, flat] = [
    { DayChange: null, DayChangePercent: 3 },
    { DayChange: 0, DayChangePercent: 0 },
  ];
  expect(dayChangeOf(undefined, unknown, flat, { DayChange: 5, DayChangePercent: 1 })).toBe(flat);
  expect(dayChangeOf(unknown)).toBeUndefined();
});

test('what was switched out counts towards the value of its line', () => {
  const line = lineOf({ TotPurch: 100, TotSwIn: 50, CurValue: 20, TotRed: 40, TotSwOut: 100, TotDivPaid: 5 });
  expect([paidIn(line), netValue(line)]).toEqual([150, 165]);
});

test('the details of a bare line show dashes, and only the rows of their view', () => {
  const rows = (type?: string) =>
    Object.fromEntries(
      figuresOf(lineOf({ TotCurBalTxnAmt: 70 }), type).map(({ label, value }) => [label, value]),
    );
  expect(rows()).toEqual({
    'Inv since': '—',
    'Div. Reinvested': '0',
    'Div. Paid': '0',
    Profit_figure: '0',
    'Abs. Return': '—',
    Xirr: '—',
  });
  expect(rows('liveFolios')['Inv. Cost']).toBe('₹70');
  expect(rows('pl')).not.toHaveProperty('Units');
});

test('an order names its client only when they have a CAN', () => {
  const MfuScheme = { PrefName: 'A', SufName: 'B', FundCode: 'H', SchemeCode: '1' };
  const line = lineOf({ FolioNo: '7', MfSchemeId: 's', MfuScheme });
  const client = { Pan: 'P', FullName: 'N', UserId: 'u' };
  const order = { txnType: 'Sip', prefillFolioNo: '7', prefillScheme: { Id: 's', ...MfuScheme } };
  expect(orderFor('Sip', line, { ...client, MfCan: null } as InvestorRecord)).toStrictEqual(order);
  expect(
    orderFor('Sip', line, { ...client, MfCan: { Id: 'c', CanId: '1', TaxStatus: 'RI' } } as InvestorRecord),
  ).toStrictEqual({
    ...order,
    prefillCanData: { ...client, MfCan: { Id: 'c', CanId: '1' } },
  });
  expect(orderFor('Sip', { ...line, MfuScheme: null })).not.toHaveProperty('prefillScheme');
});

test.each([
  [{ SearchType: 'user' }, undefined, true],
  [{ SearchType: 'family' }, 'aum', true],
  [{ SearchType: 'family' }, undefined, false],
  [{ SearchType: 'Folio' }, 'aum', false],
  [{ SearchType: 'user', activeButton: 'aum' }, 'pl', false],
] as const)('the folios of %j from the tile %s have reports: %p', (inp, option, has) => {
  expect(listHasReports(inp, option)).toBe(has);
});

test("a report keeps its caller's view, and calls a parent's scope a family", () => {
  expect(reportInputOf({ Type: 'pl', Label: 'Parent' })).toEqual({
    Type: 'pl',
    SearchType: 'user',
    Label: '(family)',
  });
  expect(reportInputOf({}).Type).toBe('liveFolios');
});
