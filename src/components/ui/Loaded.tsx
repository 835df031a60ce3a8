import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { isRefusal } from '@/graphql/failure';
import type { Reading } from '@/hooks/useRead';
import { useTheme } from '@/theme';

import { EmptyState } from './EmptyState';
import { LoadError } from './LoadError';
import { Spinner } from './Spinner';

type Props = {
  /** Of `useRead`, or several of them `together`. */
  read: Pick<Reading, 'state' | 'reload'> & Partial<Pick<Reading, 'error'>>;
  /** Words under the spinner, looked up in the translations; or what stands in its place, such as skeletons. */
  waiting?: ReactNode;
  /** What stands where the server has nothing: words, looked up in the translations, or more. Else the children do. */
  empty?: ReactNode;
  /** In place of the usual words for a failure. */
  failed?: string;
  /** One part of a screen whose rest stays. */
  block?: boolean;
  children?: ReactNode;
};

/** Its children once the reading is there; until then a spinner, or the offer of another try where one can help. */
export function Loaded({ read, waiting, empty, failed, block, children }: Props) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  if (read.state === 'loading')
    return typeof waiting === 'string' ? (
      <View style={styles.waiting}>
        <Spinner small />
        <Text style={[Fonts.ltiny, Fonts.textnumber]}>{t(waiting)}</Text>
      </View>
    ) : (
      (waiting ?? <Spinner />)
    );
  if (read.state === 'failed')
    return isRefusal(read.error) ? (
      <EmptyState icon="lock-closed-outline" message={t('You are not allowed to see this.')} />
    ) : (
      <LoadError block={block} message={failed} onRetry={read.reload} />
    );
  if (read.state === 'empty' && empty !== undefined)
    return typeof empty === 'string' ? <EmptyState message={t(empty)} /> : empty;
  return children;
}

const styles = StyleSheet.create({
  waiting: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 12 },
});
