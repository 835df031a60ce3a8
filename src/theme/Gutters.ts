import { StyleSheet } from 'react-native';

import type { Variables } from './variables';

const gutter = (v: number) => ({
  Margin: { margin: v },
  TMargin: { marginTop: v },
  BMargin: { marginBottom: v },
  LMargin: { marginLeft: v },
  RMargin: { marginRight: v },
  VMargin: { marginVertical: v },
  HMargin: { marginHorizontal: v },
  NTMargin: { marginTop: -v },
  NBMargin: { marginBottom: -v },
  Padding: { padding: v },
  TPadding: { paddingTop: v },
  BPadding: { paddingBottom: v },
  LPadding: { paddingLeft: v },
  RPadding: { paddingRight: v },
  VPadding: { paddingVertical: v },
  HPadding: { paddingHorizontal: v },
  BRadius: { borderRadius: v },
  TLRadius: { borderTopLeftRadius: v },
  TRRadius: { borderTopRightRadius: v },
  BLRadius: { borderBottomLeftRadius: v },
  BRRadius: { borderBottomRightRadius: v },
});

type Gutter = ReturnType<typeof gutter>;
type Size = keyof Variables['MetricsSizes'];
/** `smallHMargin`, `defBRadius`, …: a size's name and what it is used for. */
export type GutterStyles = {
  readonly [Name in `${Size}${keyof Gutter}`]: Name extends `${Size}${infer Use extends keyof Gutter}`
    ? Gutter[Use]
    : never;
};

/** A style is made when a screen first reads it: most of the 315 are not needed at start. */
const whenRead = (style: object) => {
  let made: object | undefined;
  return { enumerable: true, get: () => (made ??= StyleSheet.create({ style }).style) };
};

export const Gutters = ({ MetricsSizes }: Pick<Variables, 'MetricsSizes'>): GutterStyles => {
  const styles = {};
  for (const [size, value] of Object.entries(MetricsSizes)) {
    for (const [use, style] of Object.entries(gutter(value))) {
      Object.defineProperty(styles, size + use, whenRead(style));
    }
  }
  return styles as GutterStyles;
};
