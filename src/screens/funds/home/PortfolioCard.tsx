import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { Image, ImageBackground, StyleSheet, Text, View } from 'react-native';

import { getAvatarUrl } from '@/components/shell/avatar';
import { RoundPicture } from '@/components/shell/RoundPicture';
import { Card } from '@/components/ui/Card';
import { Imageurl } from '@/components/ui/Imageurl';
import { Press } from '@/components/ui/Press';
import type { ResultOf } from '@/graphql/tada';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { short } from '@/translations';
import { toDateStr } from '@/utils/dates';
import { useMe } from '@/utils/me';

import type { MYMFAUM } from '../shared/folios/documents';
import { MetricCell } from '../shared/Metrics';
import { useGainColor } from '../shared/useGainColor';
import { portfolioFigures } from './portfolioFigures';
import { Block, PICTURES } from './promotions';

type Portfolio = NonNullable<ResultOf<typeof MYMFAUM>['MyMfAum']>;

export function PortfolioCard({ MyMfAum }: { MyMfAum: Portfolio }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Images } = useTheme();
  const me = useMe();
  const totals = MyMfAum.MyMfTxnsOutput?.Total;
  const figures = portfolioFigures(totals);
  const pictures = Images.screens.user;
  const gain = useGainColor()(totals?.Profit);
  const cells = [
    { label: 'Invested', value: figures.invested, icon: pictures.invest },
    { label: 'Profit / Loss', value: figures.profit, icon: pictures.profit, valueColor: gain },
    { label: 'Abst. Return', value: figures.absolute, icon: pictures.abs },
    { label: 'XIRR Return', value: figures.xirr, icon: pictures.xirr },
  ];
  return (
    <ImageBackground
      source={pictures.mfbg}
      resizeMode="stretch"
      style={styles.ground}
      imageStyle={styles.stretched}
    >
      <RoundPicture
        uri={getAvatarUrl(me)}
        size={70}
        style={[styles.face, { borderColor: Colors.primary, backgroundColor: Colors.white }]}
      />
      <Card style={styles.card}>
        <View style={[styles.panel, { backgroundColor: Colors.altprimary }]}>
          <View style={styles.caption}>
            <Text style={[Fonts.ltiny, Fonts.white]}>{t('Current Value')}</Text>
            <Ionicons name="trending-up" size={16} color={Colors.secondary} aria-hidden />
          </View>
          <Text style={[Fonts.lregular, Fonts.bold, Fonts.white]}>{figures.value}</Text>
          <Imageurl path={PICTURES} name="dots.png" style={styles.dots} />
        </View>
        <View style={styles.cells}>
          {cells.map(({ icon, ...metric }, at) => (
            <View key={metric.label} style={[styles.cell, at % 2 === 1 && styles.mirrored]}>
              <Image source={icon} style={styles.icon} accessible={false} />
              <MetricCell valueColor={Colors.altprimary} {...metric} align={at % 2 ? 'right' : 'left'} />
            </View>
          ))}
        </View>
      </Card>
    </ImageBackground>
  );
}

const groups = [
  { name: 'My', flag: 'IsUser', picture: 'myfolio.png' },
  { name: 'Family', flag: 'IsParent', picture: 'family.png' },
  { name: 'Referrals', flag: 'IsReferrer', picture: 'referral.png' },
] as const;
type Group = (typeof groups)[number]['name'];

type CardTypeProps = { inp: NonNullable<Portfolio['Inp']>; setSelectedType: (group: Group) => void };

/** The ways into one's own folios, the family's and the referred investors'. */
export function CardType({ inp, setSelectedType }: CardTypeProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const UserId = useMe()?.Id;

  const open = (group: Group) => {
    const scope = { LiveFoliosOnly: true, SearchType: 'dash', UserId };
    setSelectedType(group);
    if (group === 'Referrals') nav.navigate('MfDashboard', { fromReferrals: true });
    else if (group === 'My') {
      const own = {
        ...scope,
        activeButton: 'liveFolios',
        Date: toDateStr(),
        Search: 'User',
        Label: 'My Folios',
      };
      nav.navigate('MfFolio', { inp: own });
    } else {
      const selectedFolio = { ...scope, Search: 'Parent', Label: 'Parent' };
      nav.navigate('MfContent', {
        activeButton: 'aum',
        selectedDate: toDateStr(),
        selectedFolio,
        option: 'aum',
      });
    }
  };

  return (
    <Block title="View Member Report">
      <View style={styles.groups}>
        {groups.map(({ name, flag, picture }) => (
          <Press
            key={name}
            label={`${t(name)} ${t('Folios')}`}
            disabled={!inp[flag]}
            onPress={() => open(name)}
            style={[
              styles.group,
              inp[flag]
                ? { borderColor: Colors.primLightDarker }
                : { borderColor: Colors.grey, opacity: 0.3 },
            ]}
          >
            <Imageurl path={PICTURES} name={picture} />
            <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue, Fonts.center]}>{t(name)}</Text>
            <Text style={[Fonts.tiny, Fonts.textnumber, Fonts.center]}>{t(short('Folios'))}</Text>
          </Press>
        ))}
      </View>
    </Block>
  );
}

const styles = StyleSheet.create({
  ground: { paddingHorizontal: 14, paddingBottom: 18 },
  stretched: { width: '100%', height: '100%' },
  face: { alignSelf: 'center', marginBottom: -35, borderWidth: 5, zIndex: 1 },
  card: { gap: 0, padding: 0, overflow: 'hidden' },
  panel: { alignItems: 'center', paddingTop: 40 },
  caption: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  dots: { width: '100%', height: 20 },
  cells: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 12, padding: 12 },
  cell: { flexDirection: 'row', alignItems: 'center', gap: 6, width: '50%' },
  mirrored: { flexDirection: 'row-reverse' },
  icon: { width: 26, height: 26 },
  groups: { flexDirection: 'row', gap: 10, paddingHorizontal: 14 },
  group: { flex: 1, alignItems: 'center', paddingVertical: 10, borderWidth: 1, borderRadius: 16 },
});
