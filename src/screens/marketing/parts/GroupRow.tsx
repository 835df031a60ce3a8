import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { term } from '@/translations';

import type { Kind } from '../routes';
import { look, type IconName } from './look';

type Props = {
  name: string;
  icon: IconName;
  count?: number | null;
  /** Picks the colour. */ at?: number;
  onPress: () => void;
};

const tones = ['c3', 'c11', 'c1', 'c2', 'c10', 'c4'] as const;

export function GroupRow({ name, icon, count, at = 0, onPress }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout, TouchableColors } = useTheme();
  const tone = TouchableColors[tones[at % tones.length] ?? 'c3'];
  return (
    <Press label={t(term(name))} onPress={onPress} style={[look.card, look.row, styles.row]}>
      <View style={[look.iconBox, { backgroundColor: tone.c }]}>
        <MaterialCommunityIcons name={icon} size={22} color={tone.t} />
      </View>
      <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, Layout.fill]}>{t(term(name))}</Text>
      {count ? <Text style={[Fonts.ltiny, Fonts.textnumber]}>{count}</Text> : null}
      <MaterialCommunityIcons name="chevron-right" size={22} color={Colors.shadow} />
    </Press>
  );
}

/** From a home to the groups of its kind, above its grid. */
export function BrowseGroups({ kind }: { kind: Kind }) {
  const nav = useNav();
  return (
    <View style={styles.aboveGrid}>
      <GroupRow
        name="Browse by category"
        icon="shape-outline"
        onPress={() => nav.navigate('CollateralGroups', { kind })}
      />
    </View>
  );
}

const styles = StyleSheet.create({ row: { padding: 10 }, aboveGrid: { padding: 6 } });
