import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { LinearGradient } from 'expo-linear-gradient';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { Press } from '@/components/ui/Press';
import type { RowOf } from '@/graphql/builder';
import type { ResultOf } from '@/graphql/tada';
import { useDay } from '@/hooks/useDay';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { across, palette } from '@/theme/palette';
import { short, term } from '@/translations';
import { daysLeft } from '@/utils/daysLeft';
import { isIdNull, joined } from '@/utils/string';

import { legible } from './shared/contrast';
import type { leadLists } from './shared/documents';
import { getPlainType, getProductIcon, getProductImg, getStatusBg, getType } from './shared/product';
import { ProductLogo } from './shared/ProductLogo';

export type LeadRow = RowOf<ResultOf<typeof leadLists.MyLeads>>;

/** One lead of a list: who, which product, how it stands. It is drawn again only when its own lead changes. */
export const LeadCard = memo(function LeadCard({ lead }: { lead: LeadRow }) {
  const { t } = useTranslation();
  const nav = useNav();
  const { width } = useWindowDimensions();
  const { Colors, Fonts } = useTheme();
  const { Id, Contact, Finance, Insurance, ProductType, Status, Vertical } = lead;
  const product = getType(lead);
  const ground = getStatusBg(Status);
  const open = () => nav.navigate('LeadView', { Id });

  return (
    <Press
      wordy
      label={joined(', ', Contact?.FullName, t(term(product)), t(term(Status)))}
      onPress={open}
      style={[cardStyle, styles.card]}
    >
      <View style={styles.top}>
        <ProductLogo
          name={Finance?.Loan?.Institution}
          imgUrl={ProductType ? getProductImg(Vertical, getPlainType(lead)) : undefined}
          insurerSlug={Insurance?.Motor?.MotorPolicy?.ProInsurer?.Slug}
        />
        <View style={styles.customer}>
          <Text numberOfLines={2} style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
            {Contact?.FullName}
          </Text>
          <Text style={[Fonts.ltiny, { color: Colors.darkshadow }]}>{Contact?.Mobile}</Text>
        </View>
        <View
          style={[styles.view, { minWidth: Math.min(width * 0.26, 120), backgroundColor: Colors.secondary }]}
        >
          <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue]}>{t(short('View Lead'))}</Text>
        </View>
      </View>
      <LinearGradient colors={[palette.white, ground]} {...across} style={styles.strip}>
        <MaterialCommunityIcons name={getProductIcon(product)} size={16} color={Colors.darkshadow} />
        <Text numberOfLines={2} style={[Fonts.tiny, Fonts.fw500, Fonts.textblue, styles.product]}>
          {t(term(product))}
        </Text>
        {!isIdNull(lead.ParentId) && <RenewalBadge expiry={Insurance?.Motor?.PrevExpiry} />}
        <Text
          style={[
            Fonts.tiny,
            Fonts.fw600,
            styles.status,
            { color: legible(getStatusBg(Status, 'txt'), ground) },
          ]}
        >
          {t(term(Status))}
        </Text>
      </LinearGradient>
    </Press>
  );
});

/** How long the old policy still runs; red for the last days. */
function RenewalBadge({ expiry }: { expiry?: string | null }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const days = daysLeft(expiry);
  useDay(() => String(daysLeft(expiry)));
  const urgent = days !== undefined && days <= 5;
  return (
    <View style={[styles.badge, { backgroundColor: urgent ? Colors.error : palette.tangerine }]}>
      <Text style={[Fonts.microB, Fonts.fw600, { color: urgent ? Colors.white : palette.charcoal }]}>
        {days === undefined ? t('Renewal') : t('Renewal ({{days}}d)', { days })}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 0, marginHorizontal: 16, marginBottom: 12, padding: 0, overflow: 'hidden' },
  top: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14 },
  customer: { flex: 1, gap: 2 },
  view: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 40,
    paddingHorizontal: 10,
    borderRadius: 12,
  },
  strip: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: 14, paddingVertical: 10 },
  product: { flexShrink: 1 },
  status: { marginLeft: 'auto', paddingLeft: 8, maxWidth: '45%', textAlign: 'right' },
  badge: { paddingHorizontal: 6, paddingVertical: 2, borderRadius: 8 },
});
