import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { ScreenHeader } from '@/components/ui/ScreenHeader';

/** The page of one credit factor. */
export const FactorPage = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.page}>
    <ScreenHeader headerName={title} />
    {children}
  </View>
);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: '#FAFBFF' } });
