import Feather from '@expo/vector-icons/Feather';
import Ionicons from '@expo/vector-icons/Ionicons';
import { useEffect, type ComponentProps } from 'react';
import { StyleSheet, type StyleProp, type TextStyle } from 'react-native';
import Animated, {
  FadeIn,
  FadeInDown,
  LinearTransition,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';

/** The design kit of the advisor workspace: fixed colours, shadows, icons and entering animations. */
export const NAVY = '#31a6de';
export const GREEN = '#40b769';
export const ORANGE = '#f97316';
export const AMBER = '#f59e0b';
export const CREAM = '#fdf8f3';
export const INK = '#0f1233';
export const MUTED = '#9ca3af';

export const { cardShadow, heroShadow } = StyleSheet.create({
  cardShadow: {
    shadowColor: '#1a1a2e',
    shadowOpacity: 0.12,
    shadowRadius: 12,
    shadowOffset: { width: 0, height: 5 },
    elevation: 4,
    borderWidth: 0.5,
    borderColor: '#eef0f6',
  },
  heroShadow: {
    shadowColor: '#31a6de',
    shadowOpacity: 0.12,
    shadowRadius: 20,
    shadowOffset: { width: 0, height: 4 },
    borderWidth: 1,
    borderColor: '#e6e8f2',
  },
});

/** A six-digit colour with an opacity. */
export function alpha(hex: string, a: number): string {
  const digits = hex.replace('#', '');
  const bytes = [0, 2, 4].map((at) => Number.parseInt(digits.slice(at, at + 2), 16));
  return `rgba(${[...bytes, a].join(',')})`;
}

type FeatherName = ComponentProps<typeof Feather>['name'];

const ionicons = {
  lightbulb: 'bulb-outline',
  car: 'car-outline',
  bike: 'bicycle-outline',
  'book-outline': 'book-outline',
  rocket: 'rocket-outline',
} as const;

export type IconName = FeatherName | keyof typeof ionicons;
type IconProps = { name: IconName; size?: number; color?: string; style?: StyleProp<TextStyle> };

const isIonicon = (name: IconName): name is keyof typeof ionicons => Object.hasOwn(ionicons, name);

export const Icon = ({ name, size = 16, color = '#000', style }: IconProps) =>
  isIonicon(name) ? (
    <Ionicons name={ionicons[name]} size={size} color={color} style={style} />
  ) : (
    <Feather name={name} size={size} color={color} style={style} />
  );

/** Points down, and up while `open`. */
export function Chevron({
  open,
  size = 14,
  color = '#d1d5db',
}: {
  open: boolean;
  size?: number;
  color?: string;
}) {
  const turn = useSharedValue(open ? 180 : 0);
  useEffect(() => {
    turn.set(withTiming(open ? 180 : 0, { duration: 200 }));
  }, [open, turn]);
  const style = useAnimatedStyle(() => ({ transform: [{ rotate: `${turn.get()}deg` }] }));
  return (
    <Animated.View style={style}>
      <Icon name="chevron-down" size={size} color={color} />
    </Animated.View>
  );
}

export const screenIn = () => FadeIn.duration(220);
export const sectionIn = (delay = 0) => FadeInDown.duration(380).delay(delay);
export const cardIn = (index = 0, base = 0) => FadeInDown.duration(360).delay(base + index * 55);
export const popIn = (index = 0, base = 0) => FadeIn.duration(260).delay(base + index * 45);
export const layoutIn = () => LinearTransition.duration(220);

export { Animated };
