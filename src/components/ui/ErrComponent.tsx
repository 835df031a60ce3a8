import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { useSpoken } from '@/hooks/useSpoken';
import { useTheme } from '@/theme';
import { GetErrValue } from '@/utils/string';

import { Press } from './Press';

type Props = {
  /** A text, or an error with a `message`. Nothing is drawn without one. */
  errMsg?: unknown;
  /** Called with an empty text by the close cross. */
  setErrMsg?: (text: string) => void;
  type?: 'error' | 'success';
  /** Only the text, in red. */
  textOnly?: boolean;
  /** The text as it is, not in the user's words. */
  htmlOnly?: boolean;
  /** Container of the `textOnly` form. */
  spanStyle?: StyleProp<ViewStyle>;
};

const textOf = (error: unknown): string => {
  if (typeof error === 'string') return error;
  if (typeof error !== 'object' || error === null || !('message' in error)) return '';
  return typeof error.message === 'string' ? error.message : '';
};

/** A server's error in the user's words, with a cross that closes it. */
export function ErrComponent({ errMsg, setErrMsg, type = 'error', textOnly, htmlOnly, spanStyle }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const text = textOf(errMsg);
  const words = htmlOnly && !textOnly ? text : GetErrValue(text, t);
  useSpoken(text && words);
  if (!text) return null;

  if (textOnly) {
    return (
      <View style={spanStyle} role="alert" aria-live="polite">
        <Text style={[Fonts.ltiny, { color: Colors.red }]}>{words}</Text>
      </View>
    );
  }
  return (
    <View
      style={[Layout.rowHCenter, styles.box, type !== 'error' && styles.good]}
      role="alert"
      aria-live="polite"
    >
      <Text style={[Fonts.fw300, Fonts.textblue, Layout.fill, styles.text]}>{words}</Text>
      <Press label={t('Close')} onPress={() => setErrMsg?.('')} style={styles.close}>
        <Text style={styles.cross}>×</Text>
      </Press>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { marginTop: 5, padding: 10, borderRadius: 5, backgroundColor: '#f8d7da' },
  good: { backgroundColor: '#d4edda' },
  text: { fontSize: 13, lineHeight: 19 },
  close: { margin: -10, marginLeft: 0, alignItems: 'center' },
  cross: { color: '#721c24', fontSize: 18 },
});
