import { StyleSheet, Text, View } from 'react-native';

import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { initialsOf } from '@/utils/avatar';

import { NONE } from '../figures';
import { layout } from '../layout';
import { balanceText } from '../shared/balance';
import type { Client } from './points';

export const CLIENTS = '#3ba272';
const medals = ['#F5A623', '#B0B4BA', '#C97C4C'];

export function ClientRow({ rank, client: { name, points, share } }: { rank: number; client: Client }) {
  const { Colors, Fonts } = useTheme();
  return (
    <View accessible style={styles.row}>
      <View style={[layout.disc, styles.rank, { backgroundColor: medals[rank - 1] ?? palette.slate400 }]}>
        <Text style={[Fonts.micro, Fonts.bold]}>{rank}</Text>
      </View>
      <View aria-hidden style={[layout.disc, styles.initials, { backgroundColor: Colors.skyblue }]}>
        <Text style={[Fonts.tiny, Fonts.fw600, { color: Colors.altprimary }]}>{initialsOf(name)}</Text>
      </View>
      <View style={layout.words}>
        <View style={styles.row}>
          <Text numberOfLines={1} style={[Fonts.ltiny, Fonts.fw500, Fonts.textblue, layout.words]}>
            {name || NONE}
          </Text>
          <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue]}>{balanceText(points)}</Text>
        </View>
        <View style={[styles.bar, { backgroundColor: Colors.shadowmediumblue }]}>
          <View style={[styles.bar, { width: `${share}%`, backgroundColor: CLIENTS }]} />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  rank: { width: 22, height: 22 },
  initials: { width: 34, height: 34 },
  bar: { height: 6, borderRadius: 3 },
});
