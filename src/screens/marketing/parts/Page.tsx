import type { ErrorLike } from '@apollo/client';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { EmptyState } from '@/components/ui/EmptyState';
import { LoadError } from '@/components/ui/LoadError';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { failureOf } from '@/graphql/failure';
import { useTheme } from '@/theme';

/** A query or a paged list. */
export type Source = { loading: boolean; error?: ErrorLike } & (
  | { retry: () => unknown }
  | { refetch: () => unknown }
);

export const retryOf = (source: Source) => () => ('retry' in source ? source.retry() : source.refetch());

type Props = {
  title: string;
  /** In place of the home button. */
  action?: ReactNode;
  /** Stands under the header in every state. */
  top?: ReactNode;
  source: Source;
  /** What the source has brought; without it the page is loading, failed or empty. */
  has: unknown;
  /** Words are looked up in the translations. */
  empty?: string | ReactNode;
  failed?: string;
  /** Stands under the spinner. */
  waiting?: string;
  children?: ReactNode;
};

/** A screen in its four states, each under the header with its way back. */
export function Page({ title, action, top, source, has, empty, failed, waiting, children }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const body = () => {
    if (has) return children;
    if (source.loading)
      return (
        <View style={[Layout.fill, Layout.center]}>
          <ActivityInd />
          {waiting ? <Text style={[Fonts.ltiny, Fonts.textnumber, styles.waiting]}>{t(waiting)}</Text> : null}
        </View>
      );
    if (failureOf(source.error)) return <LoadError message={failed} onRetry={retryOf(source)} />;
    return (
      <View style={styles.empty}>
        {typeof empty === 'string' ? <EmptyState message={t(empty)} /> : empty}
      </View>
    );
  };
  return (
    <View style={[Layout.fill, { backgroundColor: Colors.lightblue }]}>
      <ScreenHeader headerName={title} component={action} />
      {top}
      <View style={Layout.fill}>{body()}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  waiting: { marginTop: 96 },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 6, padding: 24, paddingBottom: 72 },
});
