import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { Card } from '@/components/ui/Card';

/** A card of fields. Each keeps a line for its message, so they need no gap. */
export const FieldCard = ({ children }: { children: ReactNode }) => (
  <Card style={styles.fields}>{children}</Card>
);

const styles = StyleSheet.create({ fields: { gap: 0, paddingBottom: 0 } });
