import dayjs from 'dayjs';
import { useState } from 'react';

import type { Condition } from '@/graphql/filters';
import { useDay } from '@/hooks/useDay';
import { toDateStr } from '@/utils/dates';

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

/** The chosen range. Until there is one it is the last thirty days, also when the screen stays open overnight. */
export function useCallRange() {
  const today = dayjs(useDay());
  const [chosen, choose] = useState<CallRange>();
  const latest = { selectedStartDate: today.subtract(30, 'day').toDate(), selectedEndDate: today.toDate() };
  return [chosen ?? latest, choose] as const;
}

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
  `UpdatedAt,>=,${toDateStr(range.selectedStartDate)}`,
  'and',
  `UpdatedAt,<=,${dayjs(range.selectedEndDate).add(1, 'day').format('YYYY-MM-DD')}`,
];
