import { ActivityIndicator, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { grey } from '@/components/forms/fields/fieldStyles';
import { Press } from '@/components/ui/Press';
import { WaitArea } from '@/components/ui/WaitArea';
import { withEntries } from '@/entries/useUnread';
import { useTheme } from '@/theme';
import { Icon, type IconName } from '@/theme/workspace';

import { Gradient, type Stops } from './Gradient';

type ButtonProps = {
  text: string;
  onPress: () => unknown;
  icon?: IconName;
  colors?: Stops;
  /** Shows a spinner in the icon's place. */
  busy?: boolean;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
};

export function GradientButton({ text, onPress, icon, colors, busy, disabled, style }: ButtonProps) {
  const { Colors, Fonts } = useTheme();
  return (
    <View style={style}>
      <Press
        label={text}
        onPress={withEntries(text, onPress)}
        busy={busy}
        disabled={disabled || busy}
        style={busy && styles.busy}
      >
        <Gradient colors={colors} style={styles.button}>
          {busy ? (
            <ActivityIndicator color={Colors.white} />
          ) : (
            icon && <Icon name={icon} size={18} color={Colors.white} />
          )}
          <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.white]}>{text}</Text>
        </Gradient>
      </Press>
      {disabled && <WaitArea />}
    </View>
  );
}

/** The main button of a page, fixed at its foot. */
export function FootButton(button: ButtonProps) {
  const { Colors } = useTheme();
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.foot, { backgroundColor: Colors.white, paddingBottom: Math.max(bottom, 16) }]}>
      <GradientButton {...button} />
    </View>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 48,
    borderRadius: 14,
  },
  busy: { opacity: 0.6 },
  foot: { paddingHorizontal: 16, paddingTop: 12, borderTopWidth: 1, borderTopColor: grey.line },
});
