import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { Image } from '@/components/ui/Image';
import { Imageurl } from '@/components/ui/Imageurl';
import { Press } from '@/components/ui/Press';
import { Spinner } from '@/components/ui/Spinner';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { getImage } from '@/utils/images';

import type { Line } from './content';

type Props = { line: Line /** Nothing while it is not known. */; count?: number; loading: boolean };

/** How many policies of one line of insurance wait to be renewed. */
export function LineCard({ line: { title, icon, ground, color, screen }, count, loading }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const { width } = useWindowDimensions();
  const nav = useNav();
  const due = !!screen && count !== 0;
  return (
    <Press
      wordy
      label={`${t(title)}, ${screen ? (count ?? '—') : t('Coming Soon')}`}
      disabled={!screen}
      onPress={() => screen && nav.navigate(screen)}
      style={[Layout.rowHCenter, styles.card, { width: width * 0.72 }]}
    >
      <Image source={getImage('pos/renewals', ground)} style={StyleSheet.absoluteFill} accessible={false} />
      <View style={styles.words}>
        <View style={styles.number}>
          {loading ? (
            <Spinner small color={color} />
          ) : (
            <Text style={[Fonts.lregular, Fonts.bold, { color }]}>{count ?? '—'}</Text>
          )}
        </View>
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{t(title)}</Text>
        <Text style={[Fonts.tiny, Fonts.textnumber]}>{t(screen ? 'Expiring (30d)' : 'Coming Soon')}</Text>
        <View style={[styles.pill, { backgroundColor: due ? Colors.hButton : Colors.white }]}>
          <Text style={[Fonts.tiny, Fonts.fw600, due ? Fonts.white : Fonts.textnumber]}>
            {t(due ? 'Renew Now' : 'Coming Soon')}
          </Text>
        </View>
      </View>
      <View style={[styles.box, { backgroundColor: Colors.white }]}>
        <Imageurl path="dashboard/insurance" name={icon} style={styles.icon} />
      </View>
    </Press>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: 8,
    paddingHorizontal: 18,
    paddingVertical: 14,
    borderRadius: 18,
    overflow: 'hidden',
    opacity: 1,
  },
  words: { flex: 1, alignItems: 'flex-start' },
  number: { height: 36, justifyContent: 'center' },
  pill: { marginTop: 8, paddingHorizontal: 14, paddingVertical: 5, borderRadius: 14 },
  box: { padding: 8, borderRadius: 18 },
  icon: { width: 56, height: 56 },
});
