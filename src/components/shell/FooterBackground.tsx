import { StyleSheet, View } from 'react-native';

import { palette } from '@/theme/palette';

const TOP = 10;
const NOTCH = 34;
const RIM = 200;
const shadows = [4, 3, 2, 1];

type Size = { width: number; height: number };

/** The bar's outline, cut from plain views: a drawing library would have to load before the first screen. */
function Outline({ width, height, color, rise = 0 }: Size & { color: string; rise?: number }) {
  const side = { width: width / 2 - NOTCH, height: height - TOP, backgroundColor: color };
  return (
    <View style={[styles.outline, { top: -rise }]}>
      <View style={[styles.side, side, styles.left]} />
      <View style={[styles.middle, { left: side.width, height: height - TOP * 2 }]}>
        <View style={[styles.ring, { borderColor: color }]} />
      </View>
      <View style={[styles.side, side, styles.right]} />
    </View>
  );
}

/** The white bar with the notch that holds the round button. */
export function FooterBackground({ width, height = 70 }: { width: number; height?: number }) {
  const size = { width, height: height + TOP };
  return (
    <View style={[styles.bar, size]}>
      {shadows.map((rise) => (
        <Outline key={rise} {...size} rise={rise} color="rgba(26, 55, 246, 0.012)" />
      ))}
      <Outline {...size} color={palette.white} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { position: 'absolute', bottom: 0, pointerEvents: 'none' },
  outline: { ...StyleSheet.absoluteFill },
  side: { position: 'absolute', top: TOP },
  left: { left: 0, borderTopLeftRadius: 12, borderTopRightRadius: 10 },
  right: { right: 0, borderTopLeftRadius: 10, borderTopRightRadius: 12 },
  middle: { position: 'absolute', top: TOP * 2, width: NOTCH * 2, overflow: 'hidden' },
  // Only its hole is seen: the notch.
  ring: {
    position: 'absolute',
    top: -NOTCH - RIM,
    left: -RIM,
    width: 2 * (NOTCH + RIM),
    height: 2 * (NOTCH + RIM),
    borderRadius: NOTCH + RIM,
    borderWidth: RIM,
  },
});
