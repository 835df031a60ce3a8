import { useTranslation } from 'react-i18next';

import { Pill } from '@/components/ui/Pill';
import { useDay } from '@/hooks/useDay';
import { useTheme } from '@/theme';

import { dueOf } from './due';

/** A quiet word on a follow-up that is due soon or should have been done. */
export function DueTag({ followup }: { followup: Parameters<typeof dueOf>[0] }) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const due = dueOf(followup);
  // Tomorrow's becomes today's while the list is open.
  useDay(() => dueOf(followup) ?? '');
  if (!due) return null;
  const [ground, ink] =
    due === 'Overdue'
      ? [Colors.lightOrange, Colors.shadowred]
      : due === 'Tomorrow'
        ? [Colors.shadowmediumblue, Colors.darkshadow]
        : [Colors.secLight, Colors.darkGreen];
  return <Pill text={t(due)} ink={ink} ground={ground} />;
}
