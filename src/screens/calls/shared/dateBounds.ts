import dayjs from 'dayjs';

import type { Condition } from '@/graphql/filters';

/** The first and the last day that a call screen looks at. */
export type CallRange = { selectedStartDate: Date; selectedEndDate: Date };

/** What a dashboard hands to the screen on which the calls of one status are made. */
export type CallSelection = {
  selectedStartDate: string;
  selectedEndDate: string;
  status: string;
  productType: string;
  count?: number;
};

export const lastThirtyDays = (): CallRange => ({
  selectedStartDate: dayjs().subtract(30, 'day').toDate(),
  selectedEndDate: new Date(),
});

export const selectionOf = (range: CallRange, status: string): CallSelection => ({
  selectedStartDate: range.selectedStartDate.toISOString(),
  selectedEndDate: range.selectedEndDate.toISOString(),
  status,
  productType: 'Loan',
});

export const writeRange = (range: CallRange, format: string) =>
  `${dayjs(range.selectedStartDate).format(format)} - ${dayjs(range.selectedEndDate).format(format)}`;

/** The server reads a bare day as its midnight, so the range ends with the day after its last one. */
export const updatedWithin = (range: CallRange | CallSelection): Condition[] => [
  `UpdatedAt,>=,${dayjs(range.selectedStartDate).format('YYYY-MM-DD')}`,
  'and',
  `UpdatedAt,<=,${dayjs(range.selectedEndDate).add(1, 'day').format('YYYY-MM-DD')}`,
];
