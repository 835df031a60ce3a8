import Ionicons from '@expo/vector-icons/Ionicons';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { RefreshControl, StyleSheet, Text, View } from 'react-native';

import { List } from '@/components/ui/List';
import { Pill } from '@/components/ui/Pill';
import { Skeleton, type SkeletonProps } from '@/components/ui/Skeleton';
import { SmallButton } from '@/components/ui/SmallButton';
import type { Reading } from '@/hooks/useRead';
import { useRefresh } from '@/hooks/useRefresh';
import { hexToRgbA, useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { GetErrValue } from '@/utils/string';

import { layout } from '../layout';
import { palettes, type Palette } from './activities';

const TRACK = '#e2e4ee';

type RingProps = { percent: number; size: number; width: number; children: ReactNode };

/** Fills side by side: half at 25 %, whole at 75 %. */
export function ProgressRing({ percent, size, width, children }: RingProps) {
  const { Colors } = useTheme();
  const from = (least: number) => (percent >= least ? Colors.primary : TRACK);
  const sides = {
    borderTopColor: from(25),
    borderLeftColor: from(25),
    borderRightColor: from(50),
    borderBottomColor: from(75),
  };
  return (
    <View
      style={[
        layout.centre,
        { width: size, height: size, borderRadius: size / 2, borderWidth: width },
        sides,
      ]}
    >
      {children}
    </View>
  );
}

/** Where something will stand; a disc when it has no height of its own. */
export function Placeholder({ w, h, bR = 4 }: Pick<SkeletonProps, 'w' | 'h' | 'bR'>) {
  return (
    <Skeleton w={w} h={h ?? w} bR={h ? bR : 100} mX={0} mY={0} color="#e8ebf3" speed={1100} faintest={0.35} />
  );
}

type PanelProps = { icon: IconName; title: string; body?: string; palette?: Palette; children?: ReactNode };

/** Stands in place of a screen's content. */
export function Panel({ icon, title, body, palette, children }: PanelProps) {
  const { Colors, Fonts } = useTheme();
  const { ink, ground } = palette
    ? palettes[palette]
    : { ink: Colors.primary, ground: hexToRgbA(Colors.primary, 0.12) };
  return (
    <View style={[layout.centre, styles.panel]}>
      <View style={[layout.centre, styles.badge, { backgroundColor: ground }]}>
        <Ionicons name={icon} size={32} color={ink} aria-hidden />
      </View>
      <Text
        role={palette && 'alert'}
        style={[Fonts.ssmall, Fonts.fw600, Fonts.center, palette ? { color: ink } : Fonts.textblue]}
      >
        {title}
      </Text>
      {body ? <Text style={[Fonts.ltiny, Fonts.center, layout.muted, styles.body]}>{body}</Text> : null}
      {children}
    </View>
  );
}

/** A state in its tone. */
export const StatusBadge = ({ label, palette = 'green' }: { label: string; palette?: Palette }) => (
  <Pill text={label} {...palettes[palette]} />
);

type BannerProps = { icon: IconName; title: string; body: string; palette: Palette };

export function Banner({ icon, title, body, palette }: BannerProps) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const { ink: color, ground } = palettes[palette];
  return (
    <View role="status" style={[layout.row, styles.banner, { backgroundColor: ground }]}>
      <Ionicons name={icon} size={22} color={color} aria-hidden />
      <View style={layout.fill}>
        <Text style={[Fonts.ltiny, Fonts.bold, { color }]}>{title}</Text>
        <Text style={[Fonts.tiny, { color }]}>{t(body)}</Text>
      </View>
    </View>
  );
}

type PageProps<Row> = {
  read: Reading;
  /** What stands in front of the reason of a failure. */
  failed: string;
  /** Stands while a request runs and there is no content yet. */
  placeholder: ReactNode;
  empty: ReactNode;
  header?: ReactNode;
  rows: readonly Row[];
  keyOf: (row: Row) => string;
  draw: (row: Row) => ReactNode;
};

/** The page of one query, which a pull asks again. */
export function QueryPage<Row>({
  read,
  failed,
  placeholder,
  empty,
  header,
  rows,
  keyOf,
  draw,
}: PageProps<Row>) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const { refreshing, refresh } = useRefresh(read.reload);
  const failure = read.state === 'failed' && (
    <Panel icon="cloud-offline-outline" palette="red" title={`${t(failed)} — ${GetErrValue(read.error, t)}`}>
      <SmallButton text="Try again" icon="refresh" onPress={read.reload} />
    </Panel>
  );
  return (
    <List
      data={rows}
      keyExtractor={keyOf}
      renderItem={({ item }) => <View style={styles.block}>{draw(item)}</View>}
      ListHeaderComponent={header ? <View style={styles.block}>{header}</View> : null}
      ListEmptyComponent={
        <View style={styles.block}>{read.state === 'loading' ? placeholder : failure || empty}</View>
      }
      maintainVisibleContentPosition={{ disabled: true }}
      contentContainerStyle={styles.list}
      refreshControl={
        <RefreshControl
          refreshing={refreshing}
          onRefresh={refresh}
          colors={[Colors.primary]}
          tintColor={Colors.primary}
        />
      }
    />
  );
}

const styles = StyleSheet.create({
  list: { paddingTop: 14, paddingBottom: 20 },
  block: { gap: 12, paddingHorizontal: 14, paddingBottom: 12 },
  panel: { gap: 10, paddingHorizontal: 12, paddingVertical: 56 },
  badge: { width: 72, height: 72, borderRadius: 36 },
  body: { maxWidth: 320 },
  banner: { gap: 10, padding: 12, borderRadius: 14 },
});
