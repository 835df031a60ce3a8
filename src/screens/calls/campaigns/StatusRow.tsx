import FontAwesome5 from '@expo/vector-icons/FontAwesome5';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import { joined } from '@/utils/string';

import { ROW_INK, rowIconOf } from '../shared/statuses';

type Props = {
  status?: string | null;
  /** One fact below the status, under its caption. */
  caption: string;
  value?: string | number | null;
  /** Where a tap leads, and a line under that. */
  action?: string | null;
  detail?: string | null;
  onPress: () => void;
};

/** A white card for the campaign calls of a status, or for one of them. */
export function StatusRow({ status, caption, value, action, detail, onPress }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const name = t(term(status));
  return (
    <Press
      label={joined(', ', name, value, action, detail)}
      onPress={onPress}
      android_ripple={{ color: Colors.primary }}
      style={[cardStyle, Layout.rowHCenter, styles.card]}
    >
      <View style={Layout.fill}>
        <View style={[Layout.rowHCenter, styles.line, styles.status]}>
          {rowIconOf(status)}
          <Text style={[Fonts.small, Fonts.fw500, styles.shrink, { color: ROW_INK }]}>{name}</Text>
        </View>
        <Text style={[Fonts.microB, Fonts.textshadow]}>{caption}</Text>
        <Text style={[Fonts.lsmall, Fonts.fw600, Fonts.textnumber]}>{value}</Text>
      </View>
      <View style={styles.end}>
        <View style={[Layout.rowHCenter, styles.line]}>
          <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.right, styles.shrink, { color: Colors.gain }]}>
            {action}
          </Text>
          <FontAwesome5 name="long-arrow-alt-right" size={15} color={Colors.gain} />
        </View>
        {detail ? <Text style={[Fonts.ltiny, Fonts.right, Fonts.textnumber]}>{detail}</Text> : null}
      </View>
    </Press>
  );
}

const styles = StyleSheet.create({
  card: {
    minHeight: 100,
    marginHorizontal: 16,
    marginBottom: 12,
  },
  line: { gap: 8 },
  status: { marginBottom: 6 },
  shrink: { flexShrink: 1 },
  end: { maxWidth: '48%' },
});
