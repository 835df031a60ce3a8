import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { useTheme } from '@/theme';
import type { MaterialIconName } from '@/theme/icons';

import { layout } from './layout';

export type MenuEntry = {
  /** Both texts are looked up in the translations. */
  label: string;
  description: string;
  icon: MaterialIconName;
  /** "#rrggbb". */
  color: string;
};

/** A way into a tool: two to a line of a wrapping row, or `wide` on a line of its own. */
export function MenuCard({
  label,
  description,
  icon,
  color,
  wide,
  onPress,
}: MenuEntry & { wide?: boolean; onPress: () => void }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <Card label={`${t(label)}, ${t(description)}`} onPress={onPress} style={wide ? layout.row : styles.half}>
      <View aria-hidden style={[styles.icon, { backgroundColor: `${color}22` }]}>
        <MaterialCommunityIcons name={icon} size={28} color={color} />
      </View>
      <View style={wide && layout.fill}>
        <Text style={[Fonts.ssmall, Fonts.bold, Fonts.textblue]}>{t(label)}</Text>
        <Text style={[Fonts.tiny, Fonts.textnumber]}>{t(description)}</Text>
      </View>
      {wide ? <MaterialCommunityIcons name="chevron-right" size={24} color={Colors.shadowlightblue} /> : null}
    </Card>
  );
}

const styles = StyleSheet.create({
  half: { flexGrow: 1, width: '40%', justifyContent: 'flex-start' },
  icon: { width: 52, height: 52, borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
});
