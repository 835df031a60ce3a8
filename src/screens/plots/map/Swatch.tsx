import { StyleSheet, Text, View } from 'react-native';

import { useTheme } from '@/theme';

import { layout } from '../layout';
import type { Paint } from './shapes';

/** One entry of a map's legend. */
export function Swatch({ paint, text }: { paint: Paint; text: string }) {
  const { Fonts } = useTheme();
  return (
    <View style={[layout.line, layout.shrink]}>
      <View style={[styles.square, { backgroundColor: paint.fill, borderColor: paint.stroke }]} />
      <Text numberOfLines={1} style={[Fonts.lmicro, Fonts.fw500, Fonts.textnumber, layout.shrink]}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({ square: { width: 13, height: 13, borderRadius: 4, borderWidth: 1.5 } });
