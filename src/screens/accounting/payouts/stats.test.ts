import { toDateStr } from '@/utils/dates';

import { figuresOf, getDateRange } from './stats';

test.each([
  ['thisWeek', 1, '2026-02-15', '2026-02-15'],
  ['thisWeek', 4, '2026-05-10', '2026-05-15'],
  ['thisMonth', 1, '2026-02-01', '2026-02-15'],
  ['thisFY', 1, '2025-04-01', '2026-02-15'],
  ['thisFY', 4, '2026-04-01', '2026-05-15'],
  ['prevFY', 1, '2024-04-01', '2025-03-31'],
  ['custom', 1, '2025-04-01', '2026-02-15'],
] as const)('%s on the 15th of month %i', (period, month, ...days) => {
  const { startDate, endDate } = getDateRange(period, undefined, new Date(2026, month, 15, 9));
  expect([startDate, endDate].map(toDateStr)).toEqual(days);
});

test('a repeated group counts once, a draft as pending and a partly paid payout as unpaid', () => {
  const paid = {
    ApprovalStatus: true,
    PaymentStatus: 'Paid',
    Count: 2,
    TotalAmount: 200,
    PaidAmountSum: 200,
  };
  expect(
    figuresOf([
      paid,
      paid,
      { ApprovalStatus: true, PaymentStatus: 'Partial', Count: 1, TotalAmount: 100, PaidAmountSum: 40 },
      { ApprovalStatus: null, PaymentStatus: 'Unpaid', Count: 3, TotalAmount: 30 },
    ]),
  ).toEqual({
    total: { count: 6, amount: 330 },
    approved: { count: 3, amount: 300 },
    pending: { count: 3, amount: 30 },
    paid: { count: 2, amount: 240 },
    unpaid: { count: 4, amount: 90 },
  });
});
