import {
  formDataToQueryConditions,
  getMandates,
  getMinAmts,
  getSuitableMandate,
  getSysDatesOptions,
} from './codes';

const limits = (...rows: [TxnType: string, SysFreq: string, MinAmt: number, SysDates?: string][]) => ({
  MfuThresholds: {
    MfuThresholds: rows.map(([TxnType, SysFreq, MinAmt, SysDates]) => ({
      TxnType,
      SysFreq,
      MinAmt,
      SysDates,
    })),
  },
});

test.each([
  [undefined, [100, 1000]],
  [limits(['V', 'Q', 1500]), [100, 1000]],
  [limits(['B', '', 0]), [100, 0]],
  [limits(['V', 'M', 500], ['B', '', 5000], ['V', 'M', 250], ['J', 'M', 9]), [250, 5000]],
])('minimum amounts, case %#', (thresholds, least) => {
  expect(getMinAmts(thresholds)).toEqual(least);
});

test.each([
  ['F', undefined, ['1,16', '5,20'], 300],
  ['W', undefined, ['1', '2', '3', '4', '5'], 200],
  ['M', undefined, Array.from({ length: 28 }, (_, at) => String(at + 1)), 500],
  ['Q', undefined, [], 100],
  ['F', 'Purchase', ['NA'], 5000],
])('instalment days for %s, %s', (frequency, kind, values, least) => {
  const thresholds = limits(['Y', 'F', 300, '1 16/5 20'], ['Y', 'W', 200], ['Y', 'M', 500], ['B', '', 5000]);
  const [days, minimum] = getSysDatesOptions(thresholds, frequency, kind);
  expect([days.map(({ value }) => value), minimum]).toEqual([values, least]);
});

test('the first mandate that is large enough and has not ended is taken', () => {
  const MfPayeezzs = [
    { MaxAmt: 900_000, EndDate: '2020-01-01T00:00:00Z' },
    { MaxAmt: '9000', EndDate: '2099-01-01T00:00:00Z' },
    { MaxAmt: '10000', EndDate: '2099-01-01T00:00:00Z' },
    { MaxAmt: 50_000, EndDate: '2099-01-01T00:00:00Z' },
  ];
  expect(getSuitableMandate({ MyPayeezzs: { MfPayeezzs } }, '10000')).toBe(MfPayeezzs[2]);
  expect(getSuitableMandate({ MyPayeezzs: { MfPayeezzs } }, 50_001)).toBeUndefined();
});

test('an account offers the ways to approve that its bank has', () => {
  const ways = ['N', 'D', null].map((code) => getMandates(code).map(({ value }) => value));
  expect(ways).toEqual([['PN'], ['PD'], ['PN', 'PD']]);
});

test('empty values make no condition and no joiner', () => {
  expect(formDataToQueryConditions({ BankName: '', Branch: 'Adyar' })).toEqual(['Branch,=,Adyar']);
  expect(formDataToQueryConditions({ A: 'x', B: 0, C: 2 }, 'or', { A: 'contains' })).toEqual([
    'A,contains,x',
    'or',
    'C,=,2',
  ]);
});
