import { LinearGradient } from 'expo-linear-gradient';
import { Text, type ViewProps } from 'react-native';

import { useTheme } from '@/theme';
import { diagonal, palette } from '@/theme/palette';
import { GREEN, NAVY } from '@/theme/workspace';
import { avatarColor } from '@/utils/avatar';

export type Stops = readonly [string, string, ...string[]];

const HEADER_GRADIENT: Stops = [NAVY, '#2d2fb8', '#1a4fa8'];

/** For what goes onward, approves or celebrates. */
export const GREENS: Stops = [GREEN, '#1f8a4c'];

export const AVATAR_GRADIENTS = [
  [palette.primary, '#4547c4'],
  [palette.leaf, '#2ea05a'],
  [palette.orange500, '#ea580c'],
  [palette.violet500, palette.violet600],
  [palette.amber500, palette.amber600],
  [palette.cyan500, '#0891b2'],
] as const;

/** A diagonal ground: that of the headers and hero cards, unless other colours are given. */
export const Gradient = ({ colors = HEADER_GRADIENT, ...view }: ViewProps & { colors?: Stops }) => (
  <LinearGradient colors={colors} {...diagonal} {...view} />
);

/** A customer or an advisor keeps one pair of colours everywhere, by the identifier. */
export function gradientOfId(id: string | null | undefined): Stops {
  const sum = (id ?? '').split('').reduce((total, unit) => total + unit.charCodeAt(0), 0);
  return AVATAR_GRADIENTS[sum % AVATAR_GRADIENTS.length] ?? AVATAR_GRADIENTS[0];
}

/** Prospects and follow-ups take theirs by the name. */
export const gradientOfName = (name: string): Stops => avatarColor<Stops>(name, AVATAR_GRADIENTS);

type AvatarProps = Pick<ViewProps, 'style'> & {
  initials: string;
  colors?: Stops;
  size?: number;
  /** Round without it. */
  radius?: number;
};

export function GradientAvatar({ initials, colors, size = 44, radius = size / 2, style }: AvatarProps) {
  const { Fonts } = useTheme();
  return (
    <Gradient
      colors={colors}
      aria-hidden
      style={[
        { width: size, height: size, borderRadius: radius, alignItems: 'center', justifyContent: 'center' },
        style,
      ]}
    >
      <Text style={[Fonts.fw700, Fonts.white, { fontSize: Math.round(size * 0.34) }]}>{initials}</Text>
    </Gradient>
  );
}
