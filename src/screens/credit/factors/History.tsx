import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';

import type { Account } from '../shared/report';
import { yearsOf, type Mark } from './months';

const names = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'];
const spoken = {
  paid: 'On Time Payment',
  late: '1-89 Days Past Due',
  'seriously late': 'Greater Than 90 Days Past Due',
  unknown: 'No data',
};

export function MonthMark({ mark, size = 14 }: { mark: Mark; size?: number }) {
  const { Colors, Fonts } = useTheme();
  if (typeof mark === 'object') {
    return (
      <Text
        style={[
          Fonts.micro,
          Fonts.fw600,
          Fonts.textblue,
          styles.letters,
          { backgroundColor: Colors.secondary },
        ]}
      >
        {mark.letters}
      </Text>
    );
  }
  const [icon, color] = (
    {
      paid: ['checkmark-circle', Colors.secondary],
      late: ['close-circle-sharp', Colors.yellow],
      'seriously late': ['close-circle', Colors.red],
      unknown: ['ellipse', Colors.mediumblue],
    } as const
  )[mark];
  return <Ionicons name={icon} size={size} color={color} />;
}

/** How an account was paid, month by month. */
export function History({ acc }: { acc: Account }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return yearsOf(acc).map(({ year, marks }) => (
    <View key={year} style={styles.year}>
      <Text role="heading" style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
        {year}
      </Text>
      {[marks.slice(0, 6), marks.slice(6)].map((half) => (
        <View key={half[0]?.month} style={styles.row}>
          {half.map(({ month, mark }) => {
            const name = names[Number(month) - 1];
            return (
              <View
                key={month}
                role="img"
                accessible
                accessibilityLabel={`${name} ${year}: ${typeof mark === 'object' ? mark.letters : t(spoken[mark])}`}
                style={styles.month}
              >
                <Text style={[Fonts.lmicro, Fonts.fw300, styles.name]}>{name}</Text>
                <View style={styles.mark}>
                  <MonthMark mark={mark} size={20} />
                </View>
              </View>
            );
          })}
        </View>
      ))}
    </View>
  ));
}

const styles = StyleSheet.create({
  year: {
    padding: 14,
    gap: 12,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: '#EEF1FA',
    backgroundColor: palette.white,
  },
  row: { flexDirection: 'row' },
  month: { flex: 1, alignItems: 'center', gap: 4 },
  name: { color: palette.grey500 },
  mark: { height: 22, justifyContent: 'center' },
  letters: { overflow: 'hidden', paddingHorizontal: 5, paddingVertical: 2, borderRadius: 6 },
});
