import { writeNumber } from '@/utils/amounts';

import { compounded, depositsAtMaturity, recurringDeposit, sipOutcome } from '../formulas/growth';
import { fixed, formatCompactAmount, rounded } from '../formulas/numbers';
import {
  amountRow,
  countRow,
  described,
  optionsOf,
  percentRow,
  yearsRow,
  type Figures,
} from '../frame/description';

const whole = (amount: number) => formatCompactAmount(amount, 0);

const depositFigures = (label: string, invested: number, maturity: number): Figures => ({
  slices: [
    [label, Math.round(invested)],
    ['Est_returns', rounded(maturity - invested, 0)],
  ],
  centre: ['Maturity_value', whole(maturity)],
  results: [
    [label, whole(invested)],
    ['Est_returns', whole(maturity - invested)],
  ],
});

const PPF_RATE = 7.1;

export const ppf = described({
  name: 'PPF',
  initial: { yearly: '10000', years: '15' },
  rows: () => [
    amountRow('yearly', 'Yearly_Investment', [500, 1_000_000], { decimals: true }),
    yearsRow('years', 'Investment_Period', [1, 30]),
    { kind: 'fixed', label: 'ROI', text: `${fixed(PPF_RATE)}  %` },
  ],
  figures({ yearly, years }) {
    const invested = yearly * years;
    const maturity = depositsAtMaturity(yearly, PPF_RATE, { paidFor: years });
    return {
      ...depositFigures('Invest_Amt', invested, maturity),
      centre: ['Total_Interest', whole(maturity - invested)],
      results: [
        ['Invest_Amt', whole(invested)],
        ['Maturity_value', whole(maturity)],
      ],
    };
  },
  action: { page: 'ppf', hides: '.sip-container' },
});

const SSY = { rate: 8.2, paidFor: 15, maturesAfter: 21 };
const depositsAYear: Record<string, number> = { Monthly: 12, Quarterly: 4, 'Half-Yearly': 2, Yearly: 1 };

export const ssy = described({
  name: 'SSY',
  initial: { yearly: '10000', age: '5', start: '2023', frequency: 'Yearly' },
  rows: () => [
    amountRow('yearly', 'Yearly_Investment', [250, 150_000]),
    yearsRow('age', "Girl's_Age", [1, 10]),
    countRow('start', 'Start_Period', [2015, 2030]),
    { kind: 'list', key: 'frequency', label: 'Frequency', options: optionsOf(...Object.keys(depositsAYear)) },
    {
      kind: 'notes',
      heading: 'Eligibility :',
      lines: [
        'Girls below 10 years of age are eligible for the scheme.',
        'The SSY account matures 21 years from the date of opening.',
        'Deposits are allowed only for the first 15 years.',
        'A minimum of ₹250 and a maximum of ₹1.5 lakh can be deposited per year.',
        'The account continues to earn tax-free interest for the remaining 6 years until maturity.',
      ],
    },
  ],
  figures({ yearly, start }, { frequency }) {
    const invested = yearly * SSY.paidFor;
    const maturity = depositsAtMaturity(yearly, SSY.rate, { ...SSY, timesAYear: depositsAYear[frequency] });
    return {
      slices: [
        ['Total_Investment', invested],
        ['Total_Interest', Math.round(maturity - invested)],
      ],
      centre: ['Maturity_value', whole(maturity)],
      results: [
        ['Total_Invt.', whole(invested)],
        ['Total_Int.', whole(maturity - invested)],
        ['Maturity_Year', String(start + SSY.maturesAfter)],
      ],
    };
  },
  action: { page: 'ssy', hides: '' },
});

const termDepositRows = () => [
  amountRow('amount', 'Principal_Amount', [500, 1_000_000]),
  percentRow('rate', 'ROI', [1, 30]),
  yearsRow('years', 'Time_Period', [1, 30]),
];

export const fd = described({
  name: 'FD',
  initial: { amount: '100000', rate: '6.5', years: '5' },
  rows: termDepositRows,
  figures: ({ amount, rate, years }) =>
    depositFigures('Invest_Amt', amount, compounded(amount, rate, years, 4)),
  action: { page: 'fd', hides: '.sip-container' },
});

export const rd = described({
  name: 'RD',
  initial: { amount: '50000', years: '3', rate: '6.5' },
  rows: () => [
    amountRow('amount', 'Monthly_Investment', [500, 1_000_000]),
    yearsRow('years', 'Investment_Period', [1, 30]),
    percentRow('rate', 'ROI', [1, 30], { floors: true }),
  ],
  figures: ({ amount, rate, years }) =>
    depositFigures('Total_Investment', amount * years * 12, recurringDeposit(amount, rate, years * 12)),
  action: { page: 'rd', hides: '.sip-container' },
});

export const nsc = described({
  name: 'NSC',
  initial: { amount: '100000', rate: '6', years: '5', compounding: 'Yearly' },
  rows: () => [
    amountRow('amount', 'Principal_Amount', [500, 10_000_000]),
    percentRow('rate', 'ROI', [1, 30]),
    yearsRow('years', 'Time_Period', [1, 30]),
    {
      kind: 'list',
      key: 'compounding',
      label: 'Compounding_Frequency',
      options: optionsOf('Yearly', 'Half-yearly'),
    },
  ],
  figures({ amount, rate, years }, { compounding }) {
    const total = compounded(amount, rate, years, compounding === 'Yearly' ? 1 : 2);
    const centre = ['Total_Amount', formatCompactAmount(total, 2)] as const;
    return {
      slices: [
        ['Principal_Amount', amount],
        ['Total_Interest', rounded(total - amount)],
      ],
      centre,
      results: [
        ['Principal_Amount', formatCompactAmount(amount, 2)],
        ['Total_Interest', formatCompactAmount(total - amount, 2)],
        centre,
      ],
    };
  },
  action: { page: 'nsc', hides: '.nsc-widget' },
});

export const postOfficeMis = described({
  name: 'Post Office MIS',
  initial: { amount: '100000', rate: '7.4' },
  rows: () => [
    amountRow('amount', 'Investment_Amount', [500, 10_000_000], { decimals: true }),
    percentRow('rate', 'Interest_Rate', [1, 30]),
    { kind: 'fixed', label: 'Investment_Period', text: '5  Yr' },
  ],
  figures({ amount, rate }) {
    const income = Math.round((amount * rate) / 1200);
    return {
      slices: [
        ['Monthly_Income', income],
        ['Investment_Amount', amount],
      ],
      centre: ['Monthly_Income', whole(income)],
      results: [['Monthly_Income', writeNumber(income)]],
    };
  },
  action: { page: 'pomis', hides: '.pomis-container' },
});

export const scss = described({
  name: 'SCSS',
  initial: { amount: '10000', rate: '8.2', years: '5' },
  rows: termDepositRows,
  figures({ amount, rate, years }) {
    const quarterly = (amount * rate) / 400;
    const interest = quarterly * years * 4;
    return {
      slices: [
        ['Investment_Amount', amount],
        ['Total_Interest', rounded(interest)],
      ],
      centre: ['Maturity_value', formatCompactAmount(amount + interest, 2)],
      results: [
        ['Quarterly_Receivable', formatCompactAmount(quarterly, 2)],
        ['Total_Interest', formatCompactAmount(interest, 2)],
      ],
    };
  },
  action: { page: 'scss', hides: '.scs-calc-box' },
});

const NPS = { retiresAt: 60, leastAnnuity: 0.4 };

export const nps = described({
  name: 'NPS',
  initial: { amount: '10000', rate: '9', age: '20' },
  rows: () => [
    amountRow('amount', 'Monthly_Contribution', [500, 1_000_000]),
    percentRow('rate', 'Expected_Return', [1, 30]),
    yearsRow('age', 'Current_Age', [1, 30], { cap: 100 }),
  ],
  figures({ amount, rate, age }) {
    const { invested, value } = sipOutcome(amount, rate, Math.max(0, NPS.retiresAt - age) * 12);
    return {
      slices: [
        ['Total_Investment', invested],
        ['Maturity_value', Math.round(value)],
      ],
      centre: ['Maturity_value', whole(value)],
      results: [
        ['Min.Annuity', whole(value * NPS.leastAnnuity)],
        ['Total_Investment', whole(invested)],
        ['Int.Earned', whole(value - invested)],
      ],
    };
  },
  action: { page: 'nps', hides: '#nps-widget' },
});
