import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { EmptyState } from '@/components/ui/EmptyState';
import { Spinner } from '@/components/ui/Spinner';
import { PATIENCE } from '@/session/chat/pages';

/** Stands in place of an inbox without entries. Until the server has answered that isn't known to be so. */
export function EmptyInbox({ isKnown, message }: { isKnown: boolean; message: string }) {
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), PATIENCE);
    return () => clearTimeout(timer);
  }, []);
  return (
    <View style={styles.middle}>{isKnown || isLate ? <EmptyState message={message} /> : <Spinner />}</View>
  );
}

const styles = StyleSheet.create({ middle: { flex: 1, justifyContent: 'center' } });
