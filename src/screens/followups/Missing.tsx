import { useTranslation } from 'react-i18next';

import { EmptyState } from '@/components/ui/EmptyState';
import { Page } from '@/components/ui/Page';
import type { Reading } from '@/hooks/useRead';

type Props = { title: string; message: string; read: Reading };

/** The page of a record that is not at hand: on its way, unread, or nothing that the server has for this user. */
export function Missing({ title, message, read }: Props) {
  const { t } = useTranslation();
  return (
    <Page
      title={title}
      read={read.state === 'content' ? { ...read, state: 'empty' } : read}
      empty={
        <EmptyState message={t(message)} des={t('It may have been deleted or given to somebody else.')} />
      }
    />
  );
}
