// No screen uses this.
import Ionicons from '@expo/vector-icons/Ionicons';
import { useEffect, useState } from 'react';
import {
  Animated,
  Platform,
  StyleSheet,
  Text,
  useWindowDimensions,
  View,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { palette, shadows } from '@/theme/palette';

type Route = { key: string; name: string };
type Descriptor = {
  options: {
    /** Routes without one have no tab. */
    icon?: { active?: IconName; inactive?: IconName };
    /** Runs in place of going to the route. */
    onClick?: () => void;
  };
};

/** What a navigator hands to its tab bar. */
type Props = {
  state: { index: number; routes: Route[] };
  descriptors: Record<string, Descriptor>;
  navigation: {
    navigate: (name: string) => void;
    emit: (event: { type: 'tabPress' | 'tabLongPress'; target: string; canPreventDefault?: true }) => {
      defaultPrevented?: boolean;
    };
  };
  margin?: number;
  contentContainerStyle?: StyleProp<ViewStyle>;
  /** Taken as other tab bars take them; nothing here is drawn with them. */
  activeColor?: string;
  itemLabelStyle?: StyleProp<TextStyle>;
};

const useNativeDriver = Platform.OS !== 'web';
const motion = { stiffness: 80, damping: 20, mass: 0.2, useNativeDriver };

/** A floating tab bar with a pill that springs to the active icon. */
export function BottomBar({ state, descriptors, navigation, margin = 10, contentContainerStyle }: Props) {
  const { Colors } = useTheme();
  const width = useWindowDimensions().width - 2 * margin;
  const tabs = state.routes.filter(({ key }) => descriptors[key]?.options.icon);
  const itemWidth = width / Math.max(tabs.length, 1);
  const [offset] = useState(() => new Animated.Value(0));
  useEffect(() => {
    Animated.spring(offset, { toValue: itemWidth * state.index, ...motion }).start();
  }, [offset, itemWidth, state.index]);

  const onTabPress = (route: Route, index: number, descriptor?: Descriptor) => {
    if (descriptor?.options.onClick) return descriptor.options.onClick();
    const event = navigation.emit({ type: 'tabPress', target: route.key, canPreventDefault: true });
    if (index !== state.index && !event.defaultPrevented) navigation.navigate(route.name);
  };

  return (
    <View
      role="tablist"
      style={[styles.bar, { margin, width, backgroundColor: Colors.primary }, contentContainerStyle]}
    >
      <Animated.View style={[styles.column, { width: itemWidth, transform: [{ translateX: offset }] }]}>
        <View style={[styles.pill, { backgroundColor: Colors.secondary }]} />
      </Animated.View>
      {tabs.map((route) => (
        <TabItem
          key={route.key}
          route={route}
          index={state.routes.indexOf(route)}
          state={state}
          descriptors={descriptors}
          itemWidth={itemWidth}
          onTabPress={onTabPress}
          onTabLongPress={({ key }) => void navigation.emit({ type: 'tabLongPress', target: key })}
        />
      ))}
    </View>
  );
}

type ItemProps = Pick<Props, 'state' | 'descriptors'> & {
  route: Route;
  index: number;
  itemWidth: number;
  onTabPress: (route: Route, index: number, descriptor?: Descriptor) => void;
  onTabLongPress: (route: Route) => void;
};

function TabItem({ route, index, state, descriptors, itemWidth, onTabPress, onTabLongPress }: ItemProps) {
  const descriptor = descriptors[route.key];
  const icon = descriptor?.options.icon;
  const active = index === state.index;
  const [shown] = useState(() => new Animated.Value(active ? 1 : 0));
  useEffect(() => {
    Animated.spring(shown, { toValue: active ? 1 : 0, ...motion }).start();
  }, [shown, active]);
  const hidden = shown.interpolate({ inputRange: [0, 1], outputRange: [1, 0] });
  return (
    <Press
      label={route.name}
      role="tab"
      selected={active}
      hitSlop={3}
      onPress={() => onTabPress(route, index, descriptor)}
      onLongPress={() => onTabLongPress(route)}
      style={[styles.item, { width: itemWidth }]}
    >
      <Animated.View style={[styles.icon, { transform: [{ scale: hidden }] }]}>
        <Icon name={icon?.inactive} />
      </Animated.View>
      <Animated.View style={[styles.icon, { transform: [{ scale: shown }] }]}>
        <Icon name={icon?.active} />
      </Animated.View>
    </Press>
  );
}

const Icon = ({ name }: { name?: IconName }) =>
  name ? <Ionicons name={name} size={20} color={palette.white} /> : <Text style={styles.none}>NOICON</Text>;

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    bottom: 0,
    flexDirection: 'row',
    borderRadius: 44,
    boxShadow: shadows.over,
  },
  column: { position: 'absolute', bottom: 6, alignItems: 'center' },
  pill: { width: 30, height: 5, borderRadius: 3 },
  item: { height: 60 },
  icon: { position: 'absolute', bottom: 18, alignSelf: 'center' },
  none: { color: palette.white, fontSize: 10 },
});
