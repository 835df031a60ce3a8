import { under, type Filters } from '@/graphql/filters';
import { ME } from '@/utils/me';

import { updatedWithin, type CallRange } from '../shared/dateBounds';
import type { CountRow } from '../shared/StatusCounts';

/** The user's own calls only, also for a manager. */
export const countsByStatus = (range: CallRange): Filters => ({
  GroupBy: {
    Groups: [{ Cols: ['Status', 'TcallerId'], Aggregate: 'Count', RetCol: 'Count', SelCols: 'Status' }],
  },
  Sort: [{ Field: 'Status', Order: 'desc' }],
  Conditions: [`TcallerId,=,${ME()?.Id}`, 'and', ...updatedWithin(range)],
  Hierarchy: under('TcallerId'),
});

const sumOf = (rows: readonly CountRow[]) => rows.reduce((sum, { Count }) => sum + Count, 0);

/** A call is completed once the person has said yes or no. */
export function figuresOf(rows: readonly CountRow[]) {
  const total = sumOf(rows);
  const completed = sumOf(
    rows.filter(({ Status }) => Status === 'Interested' || Status === 'Not Interested'),
  );
  return { total, toCall: total - completed, completed };
}
