import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { layout } from './layout';

/** Two fields side by side. */
export const Pair = ({ children: [left, right] }: { children: [ReactNode, ReactNode] }) => (
  <View style={[layout.pair, styles.low]}>
    <View style={layout.fill}>{left}</View>
    <View style={layout.fill}>{right}</View>
  </View>
);

const styles = StyleSheet.create({ low: { alignItems: 'flex-end' } });
