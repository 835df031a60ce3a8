import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { Button } from '@/components/ui/Button';
import { useTheme } from '@/theme';

type Props = Pick<ComponentProps<typeof Button>, 'text' | 'onClick' | 'disabled'> & {
  /** The spinner stands in its place. */
  busy?: boolean;
  color?: string;
};

/** The button that ends a form, on a bar of its own below it. */
export function MainButton({ busy, color, ...button }: Props) {
  const { Colors } = useTheme();
  return (
    <View style={[styles.bar, { backgroundColor: Colors.white }]}>
      {busy ? (
        <ActivityInd />
      ) : (
        <Button
          {...button}
          containerStyle={[styles.button, { backgroundColor: color ?? Colors.secondary }]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    minHeight: 74,
    justifyContent: 'center',
    paddingHorizontal: 14,
    paddingVertical: 10,
    boxShadow: '0 -3px 14px rgba(8, 31, 69, 0.07)',
  },
  button: { borderRadius: 14 },
});
