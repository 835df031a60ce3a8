import { Keyboard, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';

import { askFirst } from '@/entries/useTyped';

import { TapArea } from './TapArea';

type Props = { onPress: () => unknown; style?: StyleProp<ViewStyle> };

/**
 * The ground beside a dialog. A tap on it closes the dialog, but not the second half of the one that opened it. While
 * somebody types it only puts the keyboard away: an iPhone's number keys have no key of their own for that.
 */
export function Backdrop({ onPress, style = StyleSheet.absoluteFill }: Props) {
  const press = () => (Keyboard.isVisible() ? Keyboard.dismiss() : askFirst(onPress));
  return <TapArea style={style} onPress={press} aria-hidden />;
}
