import {
  aprOf,
  calculateLoanDetails,
  FOIR_LIMIT,
  instalmentOf,
  repayment,
  scheduleOf,
} from '../formulas/loans';
import { fixed, formatCompactAmount, inPercent, rounded, withPercentSign } from '../formulas/numbers';
import {
  amountRow,
  countRow,
  described,
  percentRow,
  yearsRow,
  type Result,
  type Words,
} from '../frame/description';

const applyNow = { text: 'Apply Now', route: 'User' } as const;

type Twin = {
  name: Words;
  report: string;
  labels: readonly [amount: string, tenure: string, slice: string];
  interestHead: string;
  /** Of the totals. */
  decimals: number;
};

function emiCalculator({ name, report, labels, interestHead, decimals }: Twin) {
  const workOut = ({ amount, rate, years }: Record<'amount' | 'rate' | 'years', number>) => {
    const loan = { amount, rate, months: years * 12 };
    const { emi: monthly, total, interest } = repayment(loan, instalmentOf(loan));
    return { loan, monthly, total: rounded(total, decimals), interest: rounded(interest, decimals) };
  };
  return described({
    name,
    initial: { amount: '1000000', rate: '6.5', years: '5' },
    rows: () => [
      amountRow('amount', labels[0], [500, 10_000_000]),
      percentRow('rate', 'ROI', [1, 30]),
      yearsRow('years', labels[1], [1, 30]),
    ],
    figures(inputs) {
      const { monthly, total, interest } = workOut(inputs);
      return {
        slices: [
          [labels[2], inputs.amount],
          ['Total_Interest', interest],
        ],
        centre: ['Total_Amount', formatCompactAmount(total, decimals)],
        results: [
          ['Monthly_EMI', formatCompactAmount(monthly, 2)],
          ['Total_Interest', formatCompactAmount(interest, decimals)],
        ],
      };
    },
    action: {
      proposal(inputs) {
        const { loan, monthly, total, interest } = workOut(inputs);
        return {
          title: report,
          input: ['Loan Amount', inputs.amount],
          years: inputs.years,
          rate: inputs.rate,
          boxes: [
            ['Monthly EMI Amount', monthly],
            ['Total Interest', interest],
          ],
          total,
          table: {
            heads: ['Month', 'Principal', interestHead, 'Balance'],
            rows: scheduleOf(loan, monthly, 2),
          },
        };
      },
    },
  });
}

export const emi = emiCalculator({
  name: 'EMI',
  report: 'EMI',
  labels: ['Loan_Amount', 'Loan_Tenure', 'Principal_Amount'],
  interestHead: 'Interest',
  decimals: 2,
});

export const carLoan = emiCalculator({
  name: ['Car_Loan', 'EMI'],
  report: 'Car Loan EMI',
  labels: ['Principal_Amount', 'Time_Period', 'Principal_Amount'],
  interestHead: 'Itersest',
  decimals: 2,
});

export const homeLoan = emiCalculator({
  name: ['Home_Loan', 'EMI'],
  report: 'Home Loan EMI',
  labels: ['Loan_Amount', 'Loan_Tenure', 'Loan_Amount'],
  interestHead: 'Itersest',
  decimals: 0,
});

export const simpleInterest = described({
  name: 'Interest',
  initial: { amount: '100000', rate: '6', years: '5' },
  rows: () => [
    amountRow('amount', 'Principal_Amount', [500, 10_000_000]),
    percentRow('rate', 'ROI', [1, 30]),
    yearsRow('years', 'Time_Period', [1, 30]),
  ],
  figures({ amount, rate, years }) {
    const interest = (amount * rate * years) / 100;
    return {
      slices: [
        ['Invest_Amt', amount],
        ['Est_returns', rounded(interest)],
      ],
      centre: ['Total_Amount', formatCompactAmount(amount + interest, 2)],
      results: [
        ['Invest_Amt', formatCompactAmount(amount)],
        ['Est_returns', formatCompactAmount(interest, 2)],
      ],
    };
  },
  action: applyNow,
});

export const foir = described({
  name: 'Foir',
  initial: { salary: '100000', obligations: '10000' },
  rows: () => [
    amountRow('salary', 'Take-Home Net Salary', [500, 10_000_000], { cap: 1_000_000, decimals: true }),
    amountRow('obligations', 'Total Monthly EMI', [500, 10_000_000], { cap: 1_000_000, plain: true }),
    {
      kind: 'note',
      text: `Maximum acceptable FOIR is ${FOIR_LIMIT}%. It means your monthly fixed obligations, including existing EMIs, should not exceed ${FOIR_LIMIT}% of your net income.`,
    },
  ],
  figures({ salary, obligations }) {
    const { foir: share, maxEmi, maxLoan, over } = calculateLoanDetails(salary, obligations);
    const result = (label: string, amount: number): Result =>
      over ? [label, 'Over Obligations', true] : [label, formatCompactAmount(amount, 2)];
    return {
      slices: [
        ['Foir', share],
        ['Remaining Percent', FOIR_LIMIT - share],
      ],
      centre: ['Your FOIR', `${fixed(share)}%`],
      results: [result('Max Loan Amount', maxLoan), result('Maximum EMI', maxEmi)],
    };
  },
  action: applyNow,
});

export const apr = described({
  name: 'APR',
  initial: { amount: '50000', rate: '8.1', months: '12', fee: '1000' },
  rows: () => [
    amountRow('amount', 'Loan_Amount', [500, 1_500_000], { decimals: true }),
    percentRow('rate', 'ROI', [1, 30], { step: 0.1 }),
    countRow('months', 'Tenure', [1, 240]),
    amountRow('fee', 'Origination_Fee', [100, 5_000_000], { decimals: true }),
  ],
  figures({ fee, ...loan }) {
    const payment = instalmentOf(loan);
    const result = ['APR', withPercentSign(inPercent(aprOf(loan, fee)))] as const;
    return {
      slices: [
        ['Monthly_Payment', rounded(payment)],
        ['Loan_Amount', loan.amount],
      ],
      centre: result,
      results: [['Mo_Pay', formatCompactAmount(payment, 2)], result],
    };
  },
  action: { page: 'apr' },
});
