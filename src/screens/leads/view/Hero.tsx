import Ionicons from '@expo/vector-icons/Ionicons';
import { LinearGradient } from 'expo-linear-gradient';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';

import { Imageurl } from '@/components/ui/Imageurl';
import { Press } from '@/components/ui/Press';
import { SvgImage } from '@/components/ui/SvgImage';
import { useTheme } from '@/theme';
import type { Picture } from '@/theme/Images';
import { diagonal } from '@/theme/palette';
import { term } from '@/translations';
import { initialsOf } from '@/utils/avatar';
import { capitalizeWords } from '@/utils/string';

import { StatusPill } from '../shared/StatusPill';

type Words = string | null;
/** What the head shows of a lead; a list that was seen before has all of it. */
export type LeadAtGlance = {
  Id: string;
  Status?: Words;
  Vertical?: Words;
  ProductType?: Words;
  Contact?: { FullName?: Words } | null;
  Insurance?: { Motor?: { Type?: Words } | null } | null;
};

const plots = require('@/theme/assets/images/plots/tdimg.png') as Picture;

const pictures: Record<string, string> = {
  CreditFix: 'lead-vmx.png',
  'Credit Card': 'lead-cc.png',
  'Mutual Fund': 'lead-mf.png',
  Loan: 'lead-loan.png',
};
const vehicles: Record<string, string> = {
  'pvt car': 'car-insurance.png',
  'two wheeler': 'bike-insurance.png',
};

export function pictureOf({ ProductType, Insurance }: LeadAtGlance): string {
  const vehicle = Insurance?.Motor?.Type?.toLowerCase();
  if (ProductType === 'Motor Insurance' && vehicle) return vehicles[vehicle] ?? 'truck.png';
  return pictures[ProductType ?? ''] ?? 'lead-ins.png';
}

/** "#LD" and the last five signs of the identifier, enough to tell leads apart on the phone. */
const codeOf = (id: string): string => `#LD${id.replaceAll('-', '').slice(-5).toUpperCase()}`;

// Eight rows of fourteen dots, every second row moved by half a step: one line of zero lengths with round ends.
const dots = Array.from({ length: 8 * 14 }, (_, index) => {
  const row = Math.floor(index / 14);
  return `M${(index % 14) * 12 + (row % 2) * 6 + 4} ${row * 12 + 4}h0`;
}).join('');

function Pattern() {
  const { Colors } = useTheme();
  return (
    <Svg width="100%" height="100%" style={StyleSheet.absoluteFill} aria-hidden>
      <Circle cx="92%" cy="8%" r={84} fill={Colors.primary} opacity={0.1} />
      <Circle cx="4%" cy="104%" r={64} fill={Colors.primary} opacity={0.08} />
      <Path d={dots} x={150} stroke={Colors.primary} strokeWidth={2.4} strokeLinecap="round" opacity={0.14} />
    </Svg>
  );
}

type Props = { lead: LeadAtGlance; followupCount: number; onFollowups?: () => void };

/** Whose lead it is and how it stands. */
export function Hero({ lead, followupCount, onFollowups }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const counted = t(['Followup', '1 Followup'][followupCount] ?? '{{number}} Followups', {
    number: followupCount,
  });
  const name = lead.Contact?.FullName?.trim() ?? '';
  const chip = [styles.chip, { backgroundColor: Colors.white }];
  const words = [Fonts.tiny, Fonts.fw600, Fonts.textblue];
  const followups = (
    <View style={chip}>
      <Ionicons name="calendar-outline" size={14} color={Colors.textLink} />
      <Text style={words}>{counted}</Text>
      <Ionicons name="chevron-forward" size={12} color={Colors.textLink} />
    </View>
  );
  return (
    <LinearGradient colors={['#EDF7FE', '#B5DDF4']} {...diagonal} style={styles.card}>
      <Pattern />
      <View style={styles.top}>
        <View>
          <View style={[styles.badge, { backgroundColor: Colors.altprimary, borderColor: Colors.white }]}>
            <Text style={[Fonts.lsmall, Fonts.fw600, Fonts.white]}>{name ? initialsOf(name) : 'L'}</Text>
          </View>
          <View style={[styles.dot, { backgroundColor: Colors.success, borderColor: Colors.white }]} />
        </View>
        <View style={styles.pill}>
          <StatusPill status={lead.Status || 'New'} />
        </View>
      </View>
      <View style={styles.middle}>
        <View style={styles.names}>
          <Text role="heading" numberOfLines={2} style={[Fonts.regular, Fonts.fw600, Fonts.textblue]}>
            {capitalizeWords(name) || t('Lead')}
          </Text>
          {lead.Id ? (
            <Text style={[Fonts.ltiny, { color: Colors.darkshadow }]}>
              {`${t('Lead ID')}  `}
              <Text style={Fonts.fw600}>{codeOf(lead.Id)}</Text>
            </Text>
          ) : null}
        </View>
        {lead.Vertical === 'Real Estate' ? (
          <SvgImage source={plots} resizeMode="contain" style={styles.plots} />
        ) : (
          <Imageurl
            key={pictureOf(lead)}
            path="pos/leadview/finance"
            name={pictureOf(lead)}
            style={styles.picture}
          />
        )}
      </View>
      <View style={styles.chips}>
        {onFollowups ? (
          <Press label={counted} onPress={onFollowups}>
            {followups}
          </Press>
        ) : (
          <View style={styles.still}>{followups}</View>
        )}
        <View style={chip}>
          <Text style={words}>{t(term(lead.ProductType || 'Lead'))}</Text>
        </View>
      </View>
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: 22, padding: 16, overflow: 'hidden' },
  top: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  badge: {
    width: 52,
    height: 52,
    borderRadius: 26,
    borderWidth: 3,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: { position: 'absolute', right: 1, bottom: 1, width: 14, height: 14, borderRadius: 7, borderWidth: 2 },
  pill: { flex: 1 },
  middle: { flexDirection: 'row', alignItems: 'center', marginTop: 8 },
  names: { flex: 1, gap: 2 },
  picture: { width: 100, height: 84, marginTop: -40 },
  plots: { width: 150, height: 84, marginTop: -40, marginRight: -12 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, marginTop: 6 },
  still: { minHeight: 44, justifyContent: 'center' },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 32,
    paddingHorizontal: 12,
    borderRadius: 16,
  },
});
