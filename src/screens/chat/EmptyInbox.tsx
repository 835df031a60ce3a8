import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { EmptyState } from '@/components/ui/EmptyState';
import { useTheme } from '@/theme';

import { PATIENCE } from '@/session/chat/pages';

/** Stands in place of an inbox without entries. Until the server has answered that isn't known to be so. */
export function EmptyInbox({ isKnown, message }: { isKnown: boolean; message: string }) {
  const { Colors } = useTheme();
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), PATIENCE);
    return () => clearTimeout(timer);
  }, []);
  return (
    <View style={styles.middle}>
      {isKnown || isLate ? (
        <EmptyState message={message} />
      ) : (
        <ActivityIndicator size="large" color={Colors.secondary} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ middle: { flex: 1, justifyContent: 'center' } });
