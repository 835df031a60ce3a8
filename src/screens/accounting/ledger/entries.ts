import type { LedgerEntry } from '../shared/documents';
import { tones } from '../shared/tones';

type Counted = Pick<LedgerEntry, 'Direction' | 'Amount' | 'MappedAmount'>;

export const toneOfEntry = ({ Direction }: Counted) => (Direction === 'Credit' ? tones.green : tones.red);

/** Added up in whole paise, so that equal credits and debits leave no negative crumb. */
const totalOf = (entries: readonly Counted[], column: 'Amount' | 'MappedAmount') =>
  entries.reduce((sum, entry) => sum + Math.round((entry[column] ?? 0) * 100), 0) / 100;

/** What the dashboard shows. An entry without a direction counts only as mapped or unmapped. */
export function figuresOf(entries: readonly Counted[]) {
  const flow = (direction: string) => {
    const going = entries.filter(({ Direction }) => Direction === direction);
    return { count: going.length, amount: totalOf(going, 'Amount') };
  };
  const credits = flow('Credit');
  const debits = flow('Debit');
  const mapped = totalOf(entries, 'MappedAmount');
  return {
    all: { count: entries.length, amount: credits.amount + debits.amount },
    credits,
    debits,
    net: credits.amount - debits.amount,
    mapped,
    unmapped: totalOf(entries, 'Amount') - mapped,
  };
}
