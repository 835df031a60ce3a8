import type { ComponentProps, ReactNode } from 'react';
import { RefreshControl, ScrollView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { isKnown } from '@/hooks/useRead';
import { useRefresh } from '@/hooks/useRefresh';
import { useTheme } from '@/theme';

import { Loaded } from './Loaded';
import { ScreenHeader } from './ScreenHeader';

type Props = Pick<ComponentProps<typeof Loaded>, 'empty' | 'failed' | 'waiting'> & {
  /** Looked up in the translations. */
  title?: string;
  /** What else the top bar is told: its back action, its right button. */
  header?: Omit<ComponentProps<typeof ScreenHeader>, 'headerName'>;
  /** Stands under the top bar in every state. */
  top?: ReactNode;
  /** Lies over the body without taking its taps: a strip of words, a spinner. */
  over?: ReactNode;
  /**
   * Stays at the foot once the answer is there, also an empty one: a list keeps its "Add". Leave out what acts on a
   * record that is missing.
   */
  foot?: ReactNode;
  /** What the page reads. Without it, or with its answer, the children are drawn; a pull asks again. */
  read?: ComponentProps<typeof Loaded>['read'];
  /** The children scroll by themselves: a list, a map. */
  fixed?: boolean;
  /** Of the content. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** A screen under its top bar, which stays in every state, so that there is always a way back. */
export function Page({ title, header, top, over, foot, read, fixed, style, children, ...states }: Props) {
  const { Colors } = useTheme();
  const { refreshing, refresh } = useRefresh(async () => read?.reload());
  const isEmpty = read?.state === 'empty' && states.empty !== undefined;
  const scroll = {
    keyboardShouldPersistTaps: 'handled',
    refreshControl: read && <RefreshControl refreshing={refreshing} onRefresh={refresh} />,
  } as const;
  const body = fixed ? (
    <View style={[styles.fill, style]}>{children}</View>
  ) : (
    <ScrollView {...scroll} contentContainerStyle={[styles.content, style]}>
      {children}
    </ScrollView>
  );
  return (
    <View style={[styles.fill, { backgroundColor: Colors.shadowmediumblue }]}>
      <ScreenHeader {...header} headerName={title} />
      {top}
      <View style={styles.fill}>
        {isEmpty ? (
          // What was missing may have come since: an empty page can be pulled, too.
          <ScrollView {...scroll} contentContainerStyle={styles.empty}>
            <Loaded read={read} {...states} />
          </ScrollView>
        ) : read ? (
          <Loaded read={read} {...states}>
            {body}
          </Loaded>
        ) : (
          body
        )}
        {over ? <View style={styles.over}>{over}</View> : null}
      </View>
      {!read || isKnown(read) ? foot : null}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  over: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  // A little above the middle, as a failure stands.
  empty: { flexGrow: 1, justifyContent: 'center', paddingBottom: 64 },
  content: { flexGrow: 1, gap: 12, padding: 16, paddingBottom: 32 },
});
