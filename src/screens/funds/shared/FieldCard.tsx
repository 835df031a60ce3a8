import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { cards } from './cards';

/** A card of fields. Each keeps a line for its message, so they need no gap. */
export const FieldCard = ({ children }: { children: ReactNode }) => (
  <View style={[cards.card, styles.fields]}>{children}</View>
);

const styles = StyleSheet.create({ fields: { paddingHorizontal: 14, paddingTop: 14 } });
