import { fieldsOf, formDataOf, payloadOf, problemsOf } from './inputs';
import { handleQMPentavia } from './pentavia';

const values = (amount: string, plan: string, years: string, returns: string) => ({
  'Investment Amount': amount,
  'Plan Type': plan,
  'Policy Duration': years,
  'Returns (%)': returns,
});
const project = (...given: Parameters<typeof values>) => handleQMPentavia(values(...given));
const rowsOf = ({ breakdown }: ReturnType<typeof project>) =>
  breakdown.map((row) => Object.values(row).join(', '));

test.each(['1000000', '10,00,000'])('%s over fifteen years', (amount) => {
  const report = project(amount, '90/10', '15', '12');
  expect(report).toMatchObject({
    totalInvestment: '10.0 L',
    equitySplit: '9.0 L',
    insuranceSplit: '1.0 L',
    insurancePercent: '10%',
    planType: '90%',
    returns: '12%',
    monthlySIP: '3400',
    insuranceReturn: '40.8 K',
    equityReturnYear1: '9.0 L',
    equityReturnYear2: '9.1 L',
    equityReturnYear3: '9.2 L',
    totalROI: '36.3 L',
  });
  expect(rowsOf(report)).toEqual([
    '5, 9.4 L, NA, 2.8 L',
    '10, 10.2 L, NA, 7.6 L',
    '15, 17.9 L, 17.3 L, 16.2 L',
  ]);
});

test('short and long durations', () => {
  const brief = project('500000', '80/20', '2', '10');
  expect(brief).toMatchObject({ equityReturnYear3: '0.00', equityAmount: '0.00', mfValue: '374000.0' });
  expect(rowsOf(brief)).toEqual(['2, 3.4 L, 2.0 L, 90.3 K']);
  expect(project('500000', '80/20', 'soon', '10')).toMatchObject({
    monthlySIP: '0',
    insuranceReturn: '0',
    mfValue: '0.00',
    sipValue: '0.0',
    totalROI: '0',
    breakdown: [],
  });
  expect(project('500000', '80/20', '35', '10').breakdown.map((row) => row.insuranceMaturity)).toEqual(
    Array(6).fill('NA'),
  );
});

test('without returns the SIP is a plain sum', () => {
  expect(project('100000', '10/90', '2', '0').sipValue).toBe('73440.0');
});

test('what the premiums eat up is written as an amount too', () => {
  const { equityReturnYear2, totalROI } = project('100000', '10/90', '2', '7');
  expect([equityReturnYear2, totalROI]).toEqual(['-79.3 K', '-6.0 K']);
  expect(project('1000', '80/20', '3', '7').equityReturnYear2).toBe('656');
  expect(project('1000', '80/20', '3', '7.77').equityReturnYear3).toBe('513.61');
});

test.each([
  ['90/10', '100', []],
  ['90', '15', ['Plan Type']],
  ['90/x', '101', ['Plan Type', 'Policy Duration']],
  ['80/10/10', '15', ['Plan Type']],
])('plan %s for %s years is refused at %j', (plan, years, fields) => {
  expect(Object.keys(problemsOf('QM-Pentavia', values('1', plan, years, '1')))).toEqual(fields);
});

test('only lists give fields, and pictures never enter an address', () => {
  expect(['{oops', '{}', null, '[null]'].flatMap(fieldsOf)).toEqual([]);
  const Photo = { fileName: 'a.png', base64: 'data:image/png;base64,', uri: 'a', local: true } as const;
  expect(payloadOf('Loans', { Name: 'Uma', Photo })).toBe('{"Name":"Uma","image":[]}');
  expect([formDataOf({ a: 'data:x', b: [1] }), formDataOf('{oops')]).toEqual([{ b: [1] }, {}]);
});
