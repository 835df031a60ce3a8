import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Imageurl } from '@/components/ui/Imageurl';
import { Press } from '@/components/ui/Press';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';

import { layout } from '../layout';
import { PICTURES } from '../progress';

const topics = [
  { title: 'Learn', subtitle: 'Loans', image: 'loan.png', bgColor: '#FFEFE8' },
  { title: 'Sell', subtitle: 'Insurance', image: 'ins.png', bgColor: '#E3F8EF' },
  { title: 'Invest', subtitle: 'Mutual Fund', image: 'mf.png', bgColor: '#E7F1FF' },
  { title: 'Other', subtitle: 'Products', image: 'other.png', bgColor: '#FFE9E9' },
];

/** Four tiles, which all open the course list. */
export function Topics() {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const nav = useNav();
  return (
    <View style={[layout.inset, styles.grid]}>
      {topics.map(({ title, subtitle, image, bgColor }) => (
        <Press
          key={title}
          label={`${t(title)} ${t(subtitle)}`}
          onPress={() => nav.navigate('Courses')}
          style={[styles.tile, { backgroundColor: bgColor, borderColor: Colors.white }]}
        >
          <View style={Layout.fill}>
            <Text style={[Fonts.tiny, Fonts.textnumber]}>{t(title)}</Text>
            <Text style={[Fonts.ltiny, Fonts.bold, Fonts.textblue]}>{t(subtitle)}</Text>
          </View>
          <Imageurl path={PICTURES} name={image} />
        </Press>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  tile: {
    flexDirection: 'row',
    alignItems: 'center',
    flexGrow: 1,
    width: '45%',
    minHeight: 76,
    padding: 10,
    borderWidth: 2,
    borderRadius: 18,
  },
});
