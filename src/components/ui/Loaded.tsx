import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';

import type { Reading } from '@/hooks/useRead';

import { EmptyState } from './EmptyState';
import { LoadError } from './LoadError';
import { Spinner } from './Spinner';

type Props = {
  /** Of `useRead`, or several of them `together`. */
  read: Pick<Reading, 'state' | 'reload'>;
  /** In place of the spinner, such as skeletons. */
  waiting?: ReactNode;
  /** What stands where the server has nothing: words, looked up in the translations, or more. Else the children do. */
  empty?: ReactNode;
  /** In place of the usual words for a failure. */
  failed?: string;
  /** One part of a screen whose rest stays. */
  block?: boolean;
  children?: ReactNode;
};

/** Its children once the reading is there; until then a spinner, or the offer of another try. */
export function Loaded({ read, waiting, empty, failed, block, children }: Props) {
  const { t } = useTranslation();
  if (read.state === 'loading') return waiting ?? <Spinner />;
  if (read.state === 'failed') return <LoadError block={block} message={failed} onRetry={read.reload} />;
  if (read.state === 'empty' && empty !== undefined)
    return typeof empty === 'string' ? <EmptyState message={t(empty)} /> : empty;
  return children;
}
