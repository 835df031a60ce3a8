import { useCallback } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated';

import { BelowFold } from '@/components/ui/BelowFold';
import { useDay } from '@/hooks/useDay';
import { useOnReturn } from '@/hooks/useOnReturn';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { Animated, Icon, MUTED } from '@/theme/workspace';

import { useWorkspace } from '../frame/useWorkspace';
import { MonthlyProgress } from '../goals/MonthlyProgress';
import { SectionHeader } from '../shared/headings';
import { QuickActions } from '../shared/QuickActions';
import { BAR_ROOM } from '../shared/styles';
import { DailyActions } from './DailyActions';
import { MY_DAILY_ACTION_HIGHLIGHTS, type Highlight } from './documents';
import { HomeHeader } from './HomeHeader';
import { Faqs, Highlights } from './slides';

const none: Highlight[] = [];

export default function HomeScreen() {
  const { Colors, Fonts } = useTheme();
  const { data, state, reload } = useRead(MY_DAILY_ACTION_HIGHLIGHTS);
  // The home stays below everything for as long as the app runs.
  useDay(undefined, reload);
  useOnReturn(reload);
  const highlights = data?.MyDailyActionHighlights ?? none;
  const scrollY = useSharedValue(0);
  const onScroll = useAnimatedScrollHandler(({ contentOffset }) => scrollY.set(contentOffset.y));
  const { open } = useWorkspace();
  const showProgress = useCallback(() => open('MonthlyProgress'), [open]);

  return (
    <Animated.ScrollView
      style={{ backgroundColor: Colors.white }}
      contentContainerStyle={styles.content}
      onScroll={onScroll}
      scrollEventThrottle={16}
      showsVerticalScrollIndicator={false}
    >
      <HomeHeader>
        {/* The pager starts anew when the highlights take the banners' place. */}
        <Highlights key={Math.min(highlights.length, 3)} highlights={highlights} />
      </HomeHeader>
      <DailyActions actions={highlights} waiting={state === 'loading'} />
      <View style={styles.section}>
        <View style={styles.inset}>
          <SectionHeader title="Quick Actions" />
        </View>
        <QuickActions />
      </View>
      <BelowFold>
        <View style={styles.inset}>
          <MonthlyProgress onViewAll={showProgress} scrollY={scrollY} />
        </View>
        <Faqs />
        <View style={styles.closing}>
          <Text style={[Fonts.regular, Fonts.fw700, styles.tagline]}>Every family deserves a plan.</Text>
          <Text style={[Fonts.tiny, { color: MUTED }]}>
            Made with <Icon name="heart" size={11} color={Colors.red} /> for advisors
          </Text>
        </View>
      </BelowFold>
    </Animated.ScrollView>
  );
}

const styles = StyleSheet.create({
  content: { gap: 22, paddingBottom: BAR_ROOM },
  section: { gap: 10 },
  inset: { paddingHorizontal: 16 },
  closing: { alignItems: 'center', gap: 2, paddingHorizontal: 16 },
  tagline: { color: '#cfe0ee', textAlign: 'center' },
});
