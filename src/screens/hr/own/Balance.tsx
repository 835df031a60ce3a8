import { StyleSheet, View } from 'react-native';

import { grey } from '@/components/forms/fields/look';

import type { LeaveBalance } from '../documents';

export const availableOf = ({ Available }: LeaveBalance) => String(Available ?? '∞');

/** How much of what has accrued is left. */
export function BalanceBar({
  balance: { Available, Accrued },
  color,
}: {
  balance: LeaveBalance;
  color: string;
}) {
  if (!Accrued || Accrued < 0) return null;
  const share = Math.max(0, Math.min(100, ((Available ?? 0) / Accrued) * 100));
  return (
    <View style={styles.track}>
      <View style={[styles.bar, { width: `${share}%`, backgroundColor: color }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  track: { alignSelf: 'stretch', marginTop: 6, borderRadius: 3, backgroundColor: grey.line },
  bar: { height: 6, borderRadius: 3 },
});
