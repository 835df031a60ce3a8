import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';

import { TapArea } from './TapArea';

type Props = { onPress: () => unknown; style?: StyleProp<ViewStyle> };

/** The ground beside a dialog. A tap on it closes the dialog, but not the second half of the one that opened it. */
export function Backdrop({ onPress, style = StyleSheet.absoluteFill }: Props) {
  return <TapArea style={style} onPress={onPress} aria-hidden />;
}
