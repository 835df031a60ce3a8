import { noteSave } from '@/graphql/saves';
import { i18n } from '@/translations';
import { showMessage } from '@/utils/flash';

type Verdict = { Success?: boolean | null; Message?: string | null; Errors?: readonly string[] | null };

export const complain = (message: string) => showMessage({ message: i18n.t(message), type: 'danger' });

/**
 * Flashes the server's verdict, in these words where it has none, and answers whether it was a yes. Then the page is read
 * again.
 */
export function tellVerdict(verdict: Verdict | null | undefined, done: string, failed: string): boolean {
  const isDone = Boolean(verdict?.Success);
  const errors = verdict?.Errors ?? [];
  // The server speaks English. Its plain yes says no more than our own words, which every language has.
  const told = isDone && !errors.length && i18n.language !== 'en' ? undefined : verdict?.Message;
  showMessage({
    message: [told || (isDone ? done : failed), ...errors].map((line) => i18n.t(line)).join('\n'),
    type: isDone ? (errors.length ? 'warning' : 'success') : 'danger',
  });
  if (isDone) noteSave();
  return isDone;
}
