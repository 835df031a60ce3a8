import { cagrOf, compounded, sipMonths, sipOutcome, swpMonths } from '../formulas/growth';
import { fixed, formatCompactAmount, inPercent, rounded, sum, withPercentSign } from '../formulas/numbers';
import { calculateXIRR } from '../formulas/rate';
import {
  amountRow,
  described,
  percentRow,
  yearsRow,
  type Description,
  type Figures,
} from '../frame/description';

const growthFigures = (invested: number, value: number, investedDecimals?: number): Figures => ({
  slices: [
    ['Invest_Amt', rounded(invested)],
    ['Est_returns', rounded(value - invested)],
  ],
  centre: ['Total_Value', formatCompactAmount(value, 2)],
  results: [
    ['Invest_Amt', formatCompactAmount(invested, investedDecimals)],
    ['Est_returns', formatCompactAmount(value - invested, 2)],
  ],
});

const growthBoxes = (invested: number, value: number) =>
  [
    ['Total Investment', invested],
    ['Expected Future Value', value],
  ] as const;

export const sip = described({
  name: 'SIP',
  initial: { amount: '25000', rate: '12', years: '10', stepUp: '0' },
  rows: () => [
    amountRow('amount', 'Monthly_Investment', [100, 1_000_000], { decimals: true }),
    percentRow('rate', 'Interest_Rate', [1, 30]),
    yearsRow('years', 'Time_Period', [1, 40]),
    percentRow('stepUp', 'Annual Step-Up', [0, 50]),
  ],
  figures({ amount, rate, years, stepUp }) {
    const { invested, value } = sipOutcome(amount, rate, years * 12, stepUp);
    return growthFigures(invested, value, 2);
  },
  action: {
    proposal({ amount, rate, years, stepUp }) {
      const outcome = sipOutcome(amount, rate, years * 12, stepUp);
      const [period, every] = years === 1 ? ['Month', 1] : ['Year', 12];
      return {
        title: 'SIP',
        input: ['Monthly Invested Amount', amount],
        years,
        rate,
        boxes: growthBoxes(outcome.invested, outcome.value),
        table: {
          heads: [period, 'Interest Earned', 'Invested Amount', 'Total Value'],
          rows: sipMonths(amount, rate, years * 12, stepUp)
            .filter(({ month }) => month % every === 0)
            .map(({ month, invested, value }) => [
              month / every,
              rounded(value - invested),
              rounded(invested),
              rounded(value),
            ]),
        },
      };
    },
  },
});

export const lumpsum = described({
  name: 'Lumpsum',
  initial: { amount: '25000', rate: '12', years: '10' },
  rows: () => [
    amountRow('amount', 'Total_Investment', [500, 10_000_000]),
    percentRow('rate', 'Expected_Return', [1, 30], { lenient: true }),
    yearsRow('years', 'Time_Period', [1, 40]),
  ],
  figures: ({ amount, rate, years }) => growthFigures(amount, compounded(amount, rate, years)),
  action: {
    proposal: ({ amount, rate, years }) => ({
      title: 'Lumpsum',
      input: ['Total Invested Amount', amount],
      years,
      rate,
      boxes: growthBoxes(amount, compounded(amount, rate, years)),
    }),
  },
});

export const mutualFund: Description = {
  ...lumpsum,
  name: 'MF',
  action: { text: 'Invest Now', route: 'Investment' },
};

function withdrawals({
  investment,
  amount,
  rate,
  years,
}: Record<'investment' | 'amount' | 'rate' | 'years', number>) {
  const months = swpMonths(investment, amount, rate, Math.floor(years) * 12);
  const total = sum(months.map(({ withdrawal }) => withdrawal));
  return { months, total, left: months.at(-1)?.balance ?? investment };
}

export const swp = described({
  name: 'SWP',
  initial: { investment: '500000', amount: '10000', rate: '8', years: '5' },
  rows: () => [
    amountRow('investment', 'Total_Investment_Amt', [1000, 1_000_000], { decimals: true }),
    amountRow('amount', 'Monthly_Withdrawal_Amt', [500, 100_000], { decimals: true }),
    percentRow('rate', 'Expected_Return', [1, 40], { lenient: true }),
    yearsRow('years', 'Time_Period', [1, 40], { decimals: true }),
  ],
  figures(plan) {
    const { total, left } = withdrawals(plan);
    return {
      slices: [
        ['Total_Withdrawal', rounded(total)],
        ['Final_Balance', rounded(left)],
      ],
      centre: ['Total_Withdrawal', formatCompactAmount(total, 2)],
      results: [
        ['Total_Investment', formatCompactAmount(plan.investment)],
        ['Final_Balance', fixed(left)],
      ],
    };
  },
  action: {
    proposal(plan) {
      const { months, left } = withdrawals(plan);
      return {
        title: 'SWP',
        input: ['Monthly Withdrawal Amount', plan.amount],
        years: Math.floor(plan.years),
        rate: plan.rate,
        boxes: [
          ['Total Investment', plan.investment],
          ['Final Balance Amount', left],
        ],
        table: {
          heads: ['Month', 'Withdrawal', 'Interset', 'Balance'],
          rows: months.map(({ month, withdrawal, interest, balance }) => [
            month,
            rounded(withdrawal),
            rounded(interest),
            rounded(balance),
          ]),
        },
      };
    },
  },
});

export const cagr = described({
  name: 'CAGR',
  initial: { initial: '5000', final: '25000', years: '5' },
  rows: () => [
    amountRow('initial', 'Initial_Investment', [500, 10_000_000]),
    amountRow('final', 'Final_investment', [1000, 10_000_000]),
    yearsRow('years', 'Duration_of_investment', [1, 40], { decimals: true }),
  ],
  figures({ initial, final, years }) {
    const percent = inPercent(cagrOf(initial, final, years)).replace(/\.00$|(\.\d)0$/, '$1');
    const result = ['CAGR', withPercentSign(percent)] as const;
    return {
      slices: [
        ['100%', 100],
        ['CAGR', Number(percent) || 0],
      ],
      centre: result,
      results: [result],
    };
  },
  action: { page: 'cagr', hides: '.sip-container' },
});

export const xirr = described({
  name: 'XIRR',
  // Read at each opening, so that the span ends now.
  get initial() {
    return {
      investment: '10000',
      maturity: '200000',
      start: String(Date.UTC(2023, 10, 11)),
      end: String(Date.now()),
    };
  },
  rows: () => [
    amountRow('investment', 'Investment_Amount', [500, 10_000_000], { decimals: true }),
    amountRow('maturity', 'Maturity_Amount', [500, 10_000_000]),
    { kind: 'dates', start: 'start', end: 'end' },
  ],
  figures({ investment, maturity, start, end }) {
    const rate = calculateXIRR([
      { amount: -investment, time: start },
      { amount: maturity, time: end },
    ]);
    return {
      slices: [
        ['Invest_Amt', investment],
        ['Maturity_value', maturity],
      ],
      centre: ['XIRR', withPercentSign(inPercent(rate))],
      results: [
        ['Invest_Amt', formatCompactAmount(investment)],
        ['Est_returns', formatCompactAmount(maturity - investment)],
      ],
    };
  },
  action: { page: 'xirr', hides: '#xirr-widget' },
});

export const inflation = described({
  name: 'Inflation',
  initial: { cost: '100000', rate: '6', years: '5' },
  rows: () => [
    amountRow('cost', 'Current_Cost', [500, 1_000_000]),
    percentRow('rate', 'Rate_of_Inflation', [1, 30]),
    yearsRow('years', 'Time_Period', [1, 30]),
  ],
  figures({ cost, rate, years }) {
    const future = compounded(cost, rate, years);
    return {
      slices: [
        ['Current_Cost', cost],
        ['Future_Cost', rounded(future)],
      ],
      centre: ['Future_Cost', formatCompactAmount(future, 2)],
      results: [
        ['Current_Cost', formatCompactAmount(cost)],
        ['Cost_Increase', formatCompactAmount(future - cost, 2)],
      ],
    };
  },
  action: { page: 'inflation', hides: '.inflation-box' },
});
