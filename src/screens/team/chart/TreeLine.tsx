import { memo, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, Platform, StyleSheet, Text, View } from 'react-native';

import { LoadError } from '@/components/ui/LoadError';
import { Skeleton } from '@/components/ui/Skeleton';
import { SmallButton } from '@/components/ui/SmallButton';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';

import type { Member } from './documents';
import { NodeCard } from './NodeCard';
import { idOf, type Line, type Tree } from './tree';

export const INDENT = 16;

type Props = Line & {
  tree: Tree;
  searching: boolean;
  /** Everybody opens their own level as their line comes into sight. */
  subTeams: boolean;
  onOpen: (member: Member) => void;
};

/** One line of the chart, behind a guide for each level above it. */
export const TreeLine = memo(function TreeLine({
  kind,
  depth,
  member,
  entry,
  tree,
  searching,
  subTeams,
  onOpen,
}: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const wait = Math.min(depth * 40, 200);

  // A line that the list reuses for another person while it scrolls is simply there.
  const [shown] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const entrance = Animated.timing(shown, {
      toValue: 1,
      delay: wait,
      duration: 180,
      useNativeDriver: Platform.OS !== 'web',
    });
    entrance.start();
    return () => entrance.stop();
  }, [shown, wait]);

  const opensItself = subTeams && !searching && kind === 'person' && depth > 0;
  useEffect(() => {
    if (!opensItself) return undefined;
    const timer = setTimeout(() => {
      if (!tree.entries.get(idOf(member))?.children) void tree.loadChildren(member);
    }, wait);
    return () => clearTimeout(timer);
  }, [opensItself, tree, member, wait]);

  const remaining = (entry?.childrenTotal ?? 0) - (entry?.children?.length ?? 0);
  const more = t('Load more ({{remaining}} remaining)', { remaining });
  const translateY = shown.interpolate({ inputRange: [0, 1], outputRange: [8, 0] });

  return (
    <View style={styles.line}>
      {Array.from({ length: depth }, (_, level) => (
        <View key={level} style={[styles.guide, { borderColor: Colors.primLightDarker }]} />
      ))}
      <Animated.View style={[styles.body, { opacity: shown, transform: [{ translateY }] }]}>
        {kind === 'person' ? (
          <NodeCard
            member={member}
            entry={entry}
            place={depth ? 'tree' : searching ? 'found' : 'root'}
            onOpen={() => onOpen(member)}
            onToggle={() => void tree.loadChildren(member)}
          />
        ) : kind === 'loading' ? (
          <SkeletonCards />
        ) : kind === 'failed' ? (
          <LoadError block onRetry={() => tree.loadChildren(member)} />
        ) : kind === 'nobody' ? (
          <Text style={[Fonts.tiny, Fonts.shadowblue, styles.nobody]}>{t('No direct reports')}</Text>
        ) : (
          <SmallButton
            quiet
            text={more}
            icon="chevron-down-circle-outline"
            busy={entry?.loadingMore}
            onPress={() => void tree.loadMoreChildren(idOf(member))}
          />
        )}
      </Animated.View>
    </View>
  );
});

export function SkeletonCards() {
  const { t } = useTranslation();
  return (
    <View role="progressbar" accessibilityLabel={t('Loading')} style={styles.skeletons}>
      {[0, 1, 2].map((place) => (
        <Skeleton
          key={place}
          h={58}
          bR={16}
          mX={0}
          mY={0}
          color={palette.slate100}
          speed={600}
          faintest={0.35}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', paddingHorizontal: 12 },
  guide: { width: INDENT / 2, marginLeft: INDENT / 2 - 2, marginRight: 2, borderLeftWidth: 2 },
  body: { flex: 1, paddingVertical: 4 },
  nobody: { paddingHorizontal: 4 },
  skeletons: { gap: 8 },
});
