import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useKeyboardOpen } from '@/hooks/useKeyboardOpen';
import { useTheme } from '@/theme';
import { alpha, GREEN, Icon, MUTED, NAVY } from '@/theme/workspace';

import { STACKS, TABS, type PageName, type Tab } from './stacks';
import { bottomOf, showFirst } from './tabState';

/** Pages whose own button stands where the bar would float. */
const WITH_FOOTER = new Set<string>([
  'AddProspect',
  'UploadContacts',
  'CustomerMeeting',
  'MonthlyGoals',
  'AddFollowup',
  'ProspectDetail',
] satisfies PageName[]);

/** The bar floats over the bottom page of a stack, and over no other. */
export function LumoraTabBar({ state, navigation, insets }: BottomTabBarProps) {
  const typing = useKeyboardOpen();
  const route = state.routes[state.index];
  if (!route || typing || route.state?.index || WITH_FOOTER.has(bottomOf(route))) return null;
  return (
    <BottomNav
      bottom={Math.max(12, insets.bottom)}
      active={route.name}
      onChange={(tab) => navigation.dispatch((tabs) => showFirst(tabs, tab))}
    />
  );
}

type Props = { active: string; bottom: number; onChange: (tab: Tab) => void };

function BottomNav({ active, bottom, onChange }: Props) {
  const { Colors, Fonts } = useTheme();
  return (
    <View role="tablist" style={[styles.bar, { bottom, backgroundColor: Colors.white }]}>
      {TABS.map((tab) => {
        const { label, icon } = STACKS[tab];
        const selected = tab === active;
        const color = selected ? NAVY : MUTED;
        return (
          <Press
            key={tab}
            role="tab"
            label={label}
            selected={selected}
            onPress={() => onChange(tab)}
            style={styles.tab}
          >
            {selected && <View style={styles.pill} />}
            <View>
              <Icon name={icon} size={21} color={color} />
              {selected && <View style={[styles.dot, { borderColor: Colors.white }]} />}
            </View>
            <Text numberOfLines={1} adjustsFontSizeToFit style={[Fonts.mdmicro, Fonts.fw600, { color }]}>
              {label}
            </Text>
          </Press>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 12,
    right: 12,
    flexDirection: 'row',
    padding: 6,
    borderRadius: 20,
    boxShadow: `0 -2px 18px ${alpha(NAVY, 0.25)}`,
  },
  tab: { flex: 1, alignItems: 'center', gap: 3, paddingVertical: 7 },
  pill: { ...StyleSheet.absoluteFill, borderRadius: 14, backgroundColor: alpha(NAVY, 0.08) },
  dot: {
    position: 'absolute',
    top: -2,
    right: -5,
    width: 9,
    height: 9,
    borderRadius: 5,
    borderWidth: 1.5,
    backgroundColor: GREEN,
  },
});
