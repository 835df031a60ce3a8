import { numbersOf, type Description } from '../frame/description';
import { proposalHtml } from '../report/htmlView';
import { groups } from '../tiles';
import { emiFigures, emiReportOf, firstInputs } from './emiCalc';

type Typed = Record<string, string | number>;

const described = new Map(
  groups
    .flatMap(({ tiles }) => tiles)
    .flatMap(({ name, opens }) => ('figures' in opens ? [[name, opens] as const] : [])),
);

function inputsOf({ initial }: Description, typed: Typed) {
  const texts = {
    ...initial,
    ...Object.fromEntries(Object.entries(typed).map(([key, text]) => [key, String(text)])),
  };
  return [numbersOf(texts), texts] as const;
}

function proposalOf(tile: string, typed: Typed = {}) {
  const description = described.get(tile)!;
  if (!('proposal' in description.action)) throw new Error(`${tile} makes no report`);
  return description.action.proposal(...inputsOf(description, typed));
}

const days = (count: number) => ({ start: 0, end: count * 86_400_000 });
const others = { recipient: 'Others' };

// What was typed, then the centre with the results, and the second slice to the paisa.
test.each<[string, Typed, string, number?]>([
  ['SIP', {}, '56.01 Lac | 30.00 Lac | 26.01 Lac', 2600897.24],
  ['SIP', { stepUp: 10 }, '81.72 Lac | 47.81 Lac | 33.91 Lac', 3391018.82],
  ['SIP', { amount: 100, rate: 1, years: 1 }, '1.21 K | 1.20 K | 6.49'],
  ['SIP', { rate: '.' }, '30.00 Lac | 30.00 Lac | 0.00'],
  ['SIP', { years: 0 }, '0.00 | 0.00 | 0.00'],
  ['L.S', {}, '77.65 K | 25.00 K | 52.65 K', 52646.21],
  ['MF', { amount: 500, rate: 1, years: 1 }, '505.00 | 500 | 5.00'],
  ['L.S', { amount: 1e7, rate: 30, years: 40 }, '36118.86 Cr | 1.00 Cr | 36117.86 Cr'],
  ['SWP', {}, '6.00 Lac | 5.00 Lac | 5217.53'],
  ['SWP', { amount: 0 }, '0.00 | 5.00 Lac | 734664.04'],
  ['SWP', { rate: '' }, '5.00 Lac | 5.00 Lac | 0.00'],
  ['SWP', { investment: 5000 }, '5.03 K | 5.00 K | 0.00'],
  ['SWP', { years: 0.9 }, '0.00 | 5.00 Lac | 500000.00'],
  ['EMI', {}, '11.74 Lac | 19.57 K | 1.74 Lac', 173968.89],
  ['EMI', { amount: 100000, rate: 10 }, '1.27 Lac | 2.12 K | 27.48 K', 27482.27],
  ['EMI', { amount: 500, rate: 1, years: 1 }, '502.71 | 41.89 | 2.71'],
  ['EMI', { amount: 6000, rate: 0 }, '6.00 K | 100.00 | 0.00'],
  ['EMI', { years: 0 }, '0.00 | 0.00 | 0.00'],
  ['Car', { amount: 1e7, rate: 30, years: 30 }, '9.00 Cr | 2.50 Lac | 8.00 Cr'],
  ['Home', {}, '11.74 Lac | 19.57 K | 1.74 Lac', 173969],
  ['Interest', {}, '1.30 Lac | 1.00 Lac | 30.00 K'],
  ['Interest', { amount: 250000, rate: 7.25, years: 3 }, '3.04 Lac | 2.50 Lac | 54.38 K', 54375],
  ['Foir', {}, '10.00% | 26.97 Lac | 60.00 K', 60],
  ['Foir', { salary: 50000, obligations: 40000 }, '80.00% | Over Obligations | Over Obligations'],
  ['Foir', { obligations: 70000 }, '70.00% | 0.00 | 0.00'],
  ['Foir', { salary: 0 }, '0.00% | 0.00 | 0.00'],
  ['Foir', { salary: 1e7, obligations: 500 }, '0.01% | 31.47 Cr | 70.00 Lac'],
  ['XIRR', { investment: 100000, maturity: 150000, ...days(1095) }, '14.47% | 1.00 Lac | 50.00 K'],
  ['XIRR', days(767), '316.04% | 10.00 K | 1.90 Lac'],
  ['XIRR', { maturity: 500, ...days(365) }, '-95.00% | 10.00 K | -9500'],
  ['XIRR', { maturity: 10000 }, '0.00% | 10.00 K | 0'],
  ['XIRR', { maturity: 0 }, '-100.00% | 10.00 K | -10000'],
  ['XIRR', { investment: 0 }, 'N/A | 0 | 2.00 Lac'],
  ['XIRR', days(0), 'N/A | 10.00 K | 1.90 Lac'],
  ['XIRR', { investment: 500, maturity: 1e7, ...days(1) }, 'N/A | 500 | 100.00 Lac'],
  ['CAGR', {}, '37.97% | 37.97%'],
  ['CAGR', { initial: 10000, final: 5000, years: 3 }, '-20.63% | -20.63%', -20.63],
  ['CAGR', { initial: 1000, final: 1125, years: 1 }, '12.5% | 12.5%'],
  ['CAGR', { initial: 1000, final: 2000, years: 1 }, '100% | 100%'],
  ['CAGR', { years: '.' }, '0% | 0%'],
  ['Inflation', {}, '1.34 Lac | 1.00 Lac | 33.82 K', 133822.56],
  ['APR', {}, '11.92% | 4.35 K | 11.92%'],
  ['APR', { fee: 0 }, '8.10% | 4.35 K | 8.10%'],
  ['APR', { amount: 100000, rate: 12, months: 60, fee: 2000 }, '12.89% | 2.22 K | 12.89%'],
  ['APR', { months: 240 }, '8.37% | 421.34 | 8.37%'],
  ['APR', { amount: 1500000, months: 1 }, '8.91% | 15.10 Lac | 8.91%'],
  ['APR', { rate: 0, fee: 0 }, '0.00% | 4.17 K | 0.00%'],
  ['APR', { fee: 50000 }, 'N/A | 4.35 K | N/A'],
  ['APR', { months: 0 }, 'N/A | 0.00 | N/A'],
  ['PPF', {}, '1.21 Lac | 1.50 Lac | 2.71 Lac', 121214],
  ['PPF', { years: 1 }, '710 | 10.00 K | 10.71 K'],
  ['PPF', { yearly: 1e6, years: 30 }, '7.30 Cr | 3.00 Cr | 10.30 Cr', 73006071],
  ['SSY', {}, '4.79 Lac | 1.50 Lac | 3.29 Lac | 2044', 328808],
  ['SSY', { yearly: 120000, frequency: 'Monthly' }, '55.43 Lac | 18.00 Lac | 37.43 Lac | 2044', 3743279],
  ['SSY', { yearly: 40000, frequency: 'Quarterly' }, '18.60 Lac | 6.00 Lac | 12.60 Lac | 2044', 1259908],
  [
    'SSY',
    { yearly: 20000, frequency: 'Half-Yearly', start: 1999 },
    '9.39 Lac | 3.00 Lac | 6.39 Lac | 2020',
    639115,
  ],
  ['FD', {}, '1.38 Lac | 1.00 Lac | 38.04 K', 38042],
  ['FD', { amount: 1e6, rate: 30, years: 30 }, '587.51 Cr | 10.00 Lac | 587.41 Cr', 5874106048],
  ['RD', {}, '19.91 Lac | 18.00 Lac | 1.91 Lac', 191219],
  ['RD', { amount: 1000, rate: 6, years: 1 }, '12.39 K | 12.00 K | 395'],
  ['NSC', {}, '1.34 Lac | 1.00 Lac | 33.82 K | 1.34 Lac', 33822.56],
  ['NSC', { compounding: 'Half-yearly' }, '1.34 Lac | 1.00 Lac | 34.39 K | 1.34 Lac', 34391.64],
  ['NSC', { amount: 500, rate: 1, years: 1 }, '505.00 | 500.00 | 5.00 | 505.00'],
  ['POMIS', {}, '617 | 617'],
  ['POMIS', { amount: 1e7, rate: 30 }, '2.50 Lac | 2,50,000'],
  ['SCSS', {}, '14.10 K | 205.00 | 4.10 K'],
  ['NPS', {}, '4.25 Cr | 1.70 Cr | 48.00 Lac | 3.77 Cr', 42496485],
  ['NPS', { amount: 5000, rate: 10, age: 30 }, '1.04 Cr | 41.59 Lac | 18.00 Lac | 85.96 Lac', 10396464],
  ['NPS', { rate: 0 }, '48.00 Lac | 19.20 Lac | 48.00 Lac | 0'],
  ['NPS', { age: 70 }, '0 | 0 | 0 | 0'],
  ['Gratuity', {}, '6.92 Lac | 6.92 Lac', 692307.69],
  ['Gratuity', { years: 4.5 }, '1.73 Lac | 1.73 Lac', 173076.92],
  ['Gratuity', { years: 4.4 }, '0.00 | 0.00'],
  ['HRA', {}, '1.00 Lac | 1.00 Lac | 0'],
  ['HRA', { rent: 50000 }, '0 | 0 | 1.00 Lac'],
  ['HRA', { basic: 600000, received: 400000, rent: 600000 }, '2.40 Lac | 2.40 Lac | 1.60 Lac'],
  [
    'HRA',
    { basic: 500000, dearness: 100000, received: 400000, rent: 600000, metro: 'Yes' },
    '3.00 Lac | 3.00 Lac | 1.00 Lac',
  ],
  ['GST', {}, '28.00 K | 3.00 K | 28.00 K'],
  ['GST', { type: 'Including' }, '22.32 K | 2.68 K | 22.32 K', 2679],
  ['GST', { amount: 999, rate: 18 }, '1.18 K | 180 | 1.18 K'],
  ['Salary', {}, '4.64 Lac | 11.30 K | 1.36 Lac | 38.70 K', 464400],
  ['Salary', { bonus: 100 }, '-45.60 K | 53.80 K | 6.46 Lac | -3.80 K'],
  ['Salary', { bonusIn: 'Amount' }, '5.54 Lac | 3.80 K | 45.62 K | 46.20 K'],
  ['Salary', { first: 1500, second: 1500.5 }, '4.28 Lac | 14.30 K | 1.72 Lac | 35.70 K'],
  ['TDS', {}, '6.00 K | 6,000'],
  ['TDS', { pan: 'No' }, '18.00 K | 18,000'],
  ['TDS', others, '0 | 0'],
  ['TDS', { amount: 50000 }, '0 | 0'],
  ['TDS', { section: 'TDS_194K_TITLE', amount: 12345, pan: 'No' }, '1.23 K | 1,234.5'],
  ['TDS', { section: 'TDS_194B_TITLE' }, '18.00 K | 18,000'],
  [
    'TDS',
    { section: '194C-FY_Payment_to_Contractor/Subcontractor', amount: 10001, ...others },
    '200.02 | 200.02',
  ],
  ['TDS', { section: '194H-Commission_or_brokerage', ...others }, '3.00 K | 3,000'],
  ['TDS', { section: '194IB-Rent_payment_to_landlord' }, '3.00 K | 3,000'],
  ['TDS', { section: 'TDS_194IA_TITLE', amount: 600000 }, '0 | 0'],
  ['TDS', { section: 'TDS_194IA_TITLE', amount: 5000000 }, '50.00 K | 50,000'],
  ['TDS', { section: 'TDS_194O_TITLE', amount: 500000 }, '0 | 0'],
])('%s with %j shows %s', (...[tile, typed, shown, secondSlice]) => {
  const description = described.get(tile)!;
  const { centre, results, slices } = description.figures(...inputsOf(description, typed));
  expect([centre, ...results].map(([, text]) => text).join(' | ')).toBe(shown);
  if (secondSlice !== undefined) expect(slices[1]?.[1]).toBe(secondSlice);
});

test.each([...described])(
  '%s has numbers to show for every mix of the least and the most',
  (tile, description) => {
    let mixes: Typed[] = [{}];
    for (const row of description.rows(description.initial)) {
      if (row.kind !== 'number') continue;
      const ends = [0, row.decimals ? 0.01 : 1, Math.max(row.max, row.cap ?? 0)];
      mixes = mixes.flatMap((mix) => ends.map((end) => ({ ...mix, [row.key]: end })));
    }
    for (const mix of mixes) {
      const { centre, results, slices } = description.figures(...inputsOf(description, mix));
      const report = 'proposal' in description.action ? proposalHtml(proposalOf(tile, mix)) : '';
      expect([centre, results, slices, report].join()).not.toMatch(/NaN|Infinity|-0\.00\b/);
    }
  },
);

test.each<[string, Typed, number, number[], number[]]>([
  ['SIP', {}, 10, [1, 19162.45, 300000, 319162.45], [10, 2600897.24, 3000000, 5600897.24]],
  ['SIP', { amount: 100, rate: 0, years: 1 }, 12, [1, 0, 100, 100], [12, 0, 1200, 1200]],
  ['SWP', {}, 60, [1, 10000, 3217.02, 493217.02], [60, 10000, 97.28, 5217.53]],
  ['SWP', { investment: 5000 }, 1, [1, 5032.17, 32.17, 0], [1, 5032.17, 32.17, 0]],
  ['EMI', {}, 60, [1, 14149.48, 5416.67, 985850.52], [60, 19460.74, 105.41, 0]],
  ['Car', { amount: 1200, rate: 0, years: 1 }, 12, [1, 100, 0, 1100], [12, 100, 0, 0]],
])('the table of %s with %j has %i rows', (tile, typed, count, first, last) => {
  const rows = proposalOf(tile, typed).table?.rows ?? [];
  expect([rows.length, rows[0], rows.at(-1)]).toEqual([count, first, last]);
});

describe('the EMI screen', () => {
  const reportOf = (query: string, amt?: number) => emiReportOf(firstInputs(new URLSearchParams(query), amt));

  test.each([
    ['', undefined, '2124.70 | 27482.00 | 127482.00'],
    ['loanTenure=5&timeType=years', 0, '2124.70 | 27482.00 | 127482.00'],
    ['loanRate=0', 600000, '10000.00 | 0.00 | 600000.00'],
    ['loanAmt=100000&loanRate=0', 600000, '1666.67 | 0.00 | 100000.00'],
    ['loanTenure=0', undefined, '0.00 | 0.00 | 0.00'],
  ])('with the presets "%s" and the amount %s shows %s', (query, amt, shown) => {
    const { centre, results } = emiFigures(reportOf(query, amt));
    expect([centre, ...results].map(([, text]) => text).join(' | ')).toBe(shown);
  });

  test('has a schedule in whole rupees', () => {
    const { rows } = reportOf('');
    expect([rows[0], ...rows.slice(58)]).toEqual([
      [1, 1291, 833, 98709],
      [59, 2090, 35, 2107],
      [60, 2107, 18, 0],
    ]);
  });
});
