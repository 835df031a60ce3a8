import { memo } from 'react';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { Imageurl } from '@/components/ui/Imageurl';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { alpha, Animated, Icon, MUTED, NAVY, popIn } from '@/theme/workspace';

import { useWorkspace } from '../frame/useWorkspace';
import { IconTile } from './IconTile';
import { SLATE } from './styles';
import { oneLine, QUICK_ACTIONS } from './tiles';

/** The home's strip of picture cards. */
export const QuickActions = memo(function QuickActions() {
  const { Colors, Fonts } = useTheme();
  const { width } = useWindowDimensions();
  const { quickAction } = useWorkspace();
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
      {QUICK_ACTIONS.map(({ label, image, action }, index) => (
        <Animated.View key={action} entering={popIn(index, 150)}>
          <Press
            label={oneLine(label)}
            onPress={() => quickAction(action)}
            style={[styles.card, { width: width * 0.48, backgroundColor: Colors.white }]}
          >
            <Imageurl path="orbisk" name={image} />
            <Text style={[Fonts.tiny, Fonts.fw600, styles.label]}>{label}</Text>
            <Icon name="chevron-right" size={14} color={MUTED} />
          </Press>
        </Animated.View>
      ))}
    </ScrollView>
  );
});

/** The same actions as small tiles, four in a row: eight labels side by side cannot be read on a phone. */
export const PageQuickActions = memo(function PageQuickActions() {
  const { Fonts } = useTheme();
  const { quickAction } = useWorkspace();
  return (
    <View style={styles.grid}>
      <Text role="heading" style={[Fonts.tiny, Fonts.fw700, styles.caption]}>
        QUICK ACTIONS
      </Text>
      {QUICK_ACTIONS.map(({ label, icon, color, bg, action }) => (
        <Press key={action} label={oneLine(label)} onPress={() => quickAction(action)} style={styles.tile}>
          <IconTile icon={icon} color={color} bg={bg} size={44} />
          <Text style={[Fonts.microB, Fonts.fw500, Fonts.center, { color: SLATE }]}>{label}</Text>
        </Press>
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  strip: { gap: 12, paddingHorizontal: 16 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingLeft: 10,
    paddingRight: 6,
    paddingVertical: 12,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: alpha(NAVY, 0.15),
  },
  label: { flex: 1, color: NAVY },
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 12 },
  caption: { width: '100%', color: MUTED, letterSpacing: 1 },
  tile: { width: '25%', alignItems: 'center', gap: 5 },
});
