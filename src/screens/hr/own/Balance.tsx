import { StyleSheet, View } from 'react-native';

import { ProgressBar } from '@/components/ui/ProgressBar';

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
  return (
    <View style={styles.place}>
      <ProgressBar completed={Math.min(100, ((Available ?? 0) / Accrued) * 100)} bgcolor={color} />
    </View>
  );
}

const styles = StyleSheet.create({ place: { marginTop: 6 } });
