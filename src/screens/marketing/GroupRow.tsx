import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { term } from '@/translations';

import { layout } from './layout';
import type { Kind } from './routes';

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
    <Card label={t(term(name))} onPress={onPress} style={[layout.row, styles.row]}>
      <View style={[layout.iconBox, { backgroundColor: tone.c }]}>
        <Ionicons name={icon} size={20} color={tone.t} />
      </View>
      <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, Layout.fill]}>{t(term(name))}</Text>
      {count ? <Text style={[Fonts.ltiny, Fonts.textnumber]}>{count}</Text> : null}
      <Ionicons name="chevron-forward" size={18} color={Colors.shadow} />
    </Card>
  );
}

/** From a home to the groups of its kind, above its grid. */
export function BrowseGroups({ kind }: { kind: Kind }) {
  const nav = useNav();
  return (
    <View style={styles.aboveGrid}>
      <GroupRow
        name="Browse by category"
        icon="shapes-outline"
        onPress={() => nav.navigate('CollateralGroups', { kind })}
      />
    </View>
  );
}

const styles = StyleSheet.create({ row: { padding: 10 }, aboveGrid: { padding: 6 } });
