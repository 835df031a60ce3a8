import { Pressable, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';

import { usePressOnce } from '@/hooks/usePressOnce';

type Props = { onPress: () => unknown; style?: StyleProp<ViewStyle> };

/** The ground beside a dialog. A tap on it closes the dialog, but not the second half of the one that opened it. */
export function Backdrop({ onPress, style = StyleSheet.absoluteFill }: Props) {
  const press = usePressOnce(onPress);
  return <Pressable style={style} onPress={press.onPress} aria-hidden accessible={false} tabIndex={-1} />;
}
