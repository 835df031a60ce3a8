import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Imageurl } from '@/components/ui/Imageurl';
import { Loaded } from '@/components/ui/Loaded';
import { Press } from '@/components/ui/Press';
import { Spinner } from '@/components/ui/Spinner';
import { useDay } from '@/hooks/useDay';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';

import { SUBMISSION_COUNTS } from '../documents';
import { counters, countersFilter, firstDayOf } from './submissions';

/** How many answers the forms have brought; each card opens those that it counts. */
export function LeadFormDashboard() {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  // Draws the cards anew on each day from which they count.
  useDay(() => firstDayOf('today'));
  const read = useRead(SUBMISSION_COUNTS, { Filters: countersFilter() });
  const [counts] = read.rows;

  return (
    <Loaded block read={read} waiting={<Spinner style={styles.waiting} />}>
      <View style={[styles.panel, { backgroundColor: Colors.primary }]}>
        <Imageurl path="dashboard/common" name="usercoin.png" style={styles.large} />
        <View style={[styles.floor, { backgroundColor: Colors.shadowmediumblue }]} />
        <View style={styles.cards}>
          {counters.map(({ type, column, caption, accent }, at) => {
            const count = counts?.[column] ?? 0;
            const edge = {
              backgroundColor: Colors.textGray800,
              boxShadow: `0 ${at === 1 ? -4 : 4}px 0 ${accent}`,
            };
            return (
              <Press
                key={type}
                label={`${t(caption).replace('\n', ' ')}, ${count}`}
                onPress={() => nav.navigate('LeadFormSubmissions', { filterType: type })}
                style={[styles.card, edge, at === 1 && styles.raised]}
              >
                <Text style={[Fonts.lregular, Fonts.bold, { color: accent }]}>{count}</Text>
                <Text style={[Fonts.tiny, Fonts.white, Fonts.center]}>{t(caption)}</Text>
                <MaterialIcons name="arrow-forward-ios" size={14} color={accent} />
              </Press>
            );
          })}
        </View>
        <Imageurl path="dashboard/common" name="usercoin.png" style={styles.small} />
      </View>
    </Loaded>
  );
}

const styles = StyleSheet.create({
  /** As high as the panel. */
  waiting: { height: 186 },
  // Reaches over the grid's own margin.
  panel: { minHeight: 192, margin: -6, marginBottom: 0 },
  floor: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: -1,
    height: 72,
    borderTopLeftRadius: 32,
    borderTopRightRadius: 32,
  },
  large: { position: 'absolute', left: 34, top: 2, width: 64, height: 64 },
  small: { position: 'absolute', right: 24, bottom: -44, width: 44, height: 44 },
  cards: { flexDirection: 'row', gap: 12, paddingHorizontal: 20, paddingTop: 66, paddingBottom: 12 },
  card: { flex: 1, alignItems: 'center', paddingHorizontal: 4, paddingVertical: 8, borderRadius: 16 },
  raised: { top: -35 },
});
