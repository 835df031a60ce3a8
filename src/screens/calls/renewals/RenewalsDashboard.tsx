import { LinearGradient } from 'expo-linear-gradient';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { FaqUI } from '@/components/ui/FaqUI';
import { Image } from '@/components/ui/Image';
import { Imageurl } from '@/components/ui/Imageurl';
import { LoadError } from '@/components/ui/LoadError';
import { Page } from '@/components/ui/Page';
import type { Filters } from '@/graphql/filters';
import { useRead } from '@/hooks/useRead';
import { MYEXPIRINGMOTORPOLICIES } from '@/screens/leads/shared/documents';
import { useTheme } from '@/theme';
import { across } from '@/theme/palette';

import { actions, gains, lines, questions, type Tile } from './content';
import { LineCard } from './LineCard';
import { myPolicies } from './policy';

const FOLDER = 'pos/renewals';

/** One row with the number of policies, in place of the policies. */
const counting: Filters = {
  Hierarchy: myPolicies,
  GroupBy: {
    Groups: [{ Cols: ['PolicyNum'], SelCols: [], Aggregate: 'Count', RetCol: 'Count', SkipGroup: true }],
  },
  Pagination: { Skip: 0, Count: 1 },
};

/** The way into renewal work. */
export default function RenewalsDashboard() {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const counted = useRead(MYEXPIRINGMOTORPOLICIES, { Filters: counting });
  // A count that failed is not known, which is not none.
  const failed = counted.state === 'failed';
  const count = failed ? undefined : (counted.rows[0]?.Count ?? 0);
  const waiting = counted.state === 'loading';
  const heading = [Fonts.small, Fonts.fw600, Fonts.textblue];

  return (
    <Page
      title={waiting ? 'Renewals' : ''}
      read={failed ? { ...counted, state: 'content' } : counted}
      style={styles.content}
    >
      <Hero total={count} />
      <Text role="heading" style={[heading, styles.heading]}>
        {t('Pending Renewals')}
      </Text>
      {failed && <LoadError block onRetry={counted.reload} />}
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.cards}>
        {lines.map((line) => (
          <LineCard
            key={line.title}
            line={line}
            count={line.screen ? count : 0}
            loading={!!line.screen && counted.asking}
          />
        ))}
      </ScrollView>
      <Text role="heading" style={[heading, styles.heading]}>
        {t('Quick POSP Actions')}
      </Text>
      <Tiles tiles={actions} />
      <View style={[styles.panel, { backgroundColor: Colors.white }]}>
        <Text role="heading" style={[heading, Fonts.center]}>
          {`${t('Why Follow Up')} `}
          <Text style={styles.early}>{t('Early?')}</Text>
        </Text>
        <Tiles tiles={gains} />
      </View>
      <FaqUI data={questions.map(({ title, content }) => ({ title: t(title), content: t(content) }))} />
    </Page>
  );
}

function Hero({ total = '—' }: { total?: number | string }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Images, Layout } = useTheme();
  return (
    <View>
      <View style={[Layout.rowHCenter, styles.banner]}>
        <Image source={Images.screens.user.mfbg} style={StyleSheet.absoluteFill} accessible={false} />
        <Text role="heading" style={[Layout.fill, Fonts.small, Fonts.fw500, Fonts.white]}>
          {`${t('Your')}\n`}
          <Text style={[Fonts.regular, Fonts.bold]}>{`${t('Renewals')}\n`}</Text>
          {`${t('Your')}\n`}
          <Text style={[Fonts.regular, Fonts.bold, styles.gold]}>{t('Income!')}</Text>
        </Text>
        <Imageurl path={FOLDER} name="renewal-header.png" style={styles.bannerPicture} />
      </View>
      <LinearGradient
        colors={['#21287B', Colors.secondary]}
        locations={[0.45, 1]}
        {...across}
        style={[Layout.rowHCenter, styles.strip]}
      >
        <Imageurl path={FOLDER} name="renewal.png" />
        <Text style={[Fonts.tiny, Fonts.fw500, Fonts.white]}>{`${t('Total')}\n${t('Renewals')}`}</Text>
        <Text style={[Fonts.lregular, Fonts.bold, styles.gold]}>{total}</Text>
        <View style={styles.badge}>
          <Text style={[Fonts.micro, Fonts.fw600, Fonts.center]}>{t("Don't Lose Commissions!")}</Text>
        </View>
      </LinearGradient>
    </View>
  );
}

function Tiles({ tiles }: { tiles: readonly Tile[] }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <View style={styles.tiles}>
      {tiles.map(({ label, picture }) => (
        <View key={label} style={styles.tile}>
          <Imageurl path={FOLDER} name={picture} style={styles.tilePicture} />
          <Text style={[Fonts.tiny, Fonts.center, Fonts.textblue]}>{t(label)}</Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  content: { gap: 0, padding: 0, paddingBottom: 32 },
  banner: { paddingHorizontal: 20, paddingTop: 8, paddingBottom: 36 },
  bannerPicture: { width: 150, height: 134 },
  gold: { color: '#FFDC5D' },
  strip: { gap: 8, marginTop: -32, marginHorizontal: 16, padding: 12, borderRadius: 18 },
  badge: {
    flexShrink: 1,
    maxWidth: 104,
    marginLeft: 'auto',
    padding: 8,
    borderRadius: 12,
    backgroundColor: '#F77605',
  },
  heading: { marginHorizontal: 16, marginTop: 20, marginBottom: 10 },
  cards: { gap: 20, paddingHorizontal: 16 },
  panel: { gap: 12, margin: 16, marginVertical: 24, paddingVertical: 16, borderRadius: 18 },
  early: { color: '#EC8123' },
  tiles: { flexDirection: 'row', paddingHorizontal: 8 },
  tile: { flex: 1, alignItems: 'center', gap: 6 },
  tilePicture: { width: 56, height: 56 },
});
