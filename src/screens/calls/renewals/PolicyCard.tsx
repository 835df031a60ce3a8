import { LinearGradient } from 'expo-linear-gradient';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { Pill } from '@/components/ui/Pill';
import { Press } from '@/components/ui/Press';
import { SmallButton } from '@/components/ui/SmallButton';
import type { RowOf } from '@/graphql/builder';
import type { ResultOf } from '@/graphql/tada';
import { useDay } from '@/hooks/useDay';
import { legible } from '@/screens/leads/shared/contrast';
import type { MYEXPIRINGMOTORPOLICIES } from '@/screens/leads/shared/documents';
import { ProductLogo } from '@/screens/leads/shared/ProductLogo';
import { useTheme } from '@/theme';
import { across } from '@/theme/palette';
import { term } from '@/translations';
import { writeAmount } from '@/utils/amounts';
import { joined } from '@/utils/string';

import { expiryOf, premiumOf, stripOf } from './policy';

export type Policy = RowOf<ResultOf<typeof MYEXPIRINGMOTORPOLICIES>>;

type Props = {
  policy: Policy;
  /** A renewal lead is being made. */
  busy: boolean;
  onPress: (policy: Policy) => void;
};

/** A policy that is about to end, with the state of its renewal or the button that begins one. */
export const PolicyCard = memo(function PolicyCard({ policy, busy, onPress }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const { Lead, Motor, ProInsurer, RenewalMotor } = policy;
  const name = Lead?.Contact?.FullName || 'N/A';
  const vehicle = joined(' - ', t(term(Motor?.Type)), policy.RegNo || Motor?.RegNo || 'N/A');
  const status = RenewalMotor?.Lead?.Status;
  const expiry = expiryOf(policy.PolicyExpiry);
  useDay(() => String(expiryOf(policy.PolicyExpiry)?.days));
  const left = expiry && (expiry.days < 0 ? t('EXPIRED') : t('{{days}} Days', { days: expiry.days }));
  const caption = [Fonts.tiny, Fonts.shadowblue];
  const figure = [Fonts.ssmall, Fonts.fw600, Fonts.textblue];

  return (
    <View style={[cardStyle, styles.card]}>
      <Press wordy label={joined(', ', name, vehicle, left, t(term(status)))} onPress={() => onPress(policy)}>
        <View style={[Layout.rowHCenter, styles.top, { borderColor: Colors.lightgrey }]}>
          {ProInsurer?.Slug ? <ProductLogo insurerSlug={ProInsurer.Slug} /> : null}
          <View style={Layout.fill}>
            <Text numberOfLines={1} style={figure}>
              {name}
            </Text>
            <Text style={[Fonts.tiny, Fonts.textnumber]}>{vehicle}</Text>
          </View>
          {expiry && (
            <Pill text={left ?? ''} ink={legible(expiry.color, Colors.white)} ground={`${expiry.color}20`} />
          )}
        </View>
        <View style={styles.facts}>
          <View style={Layout.fill}>
            <Text style={caption}>{t('Insurer')}</Text>
            <Text style={figure}>{ProInsurer?.Slug || policy.Insurer || 'N/A'}</Text>
          </View>
          <View style={Layout.alignItemsEnd}>
            <Text style={caption}>{t('Premium')}</Text>
            <Text style={figure}>{writeAmount(premiumOf(policy), { symbol: '₹ ' })}</Text>
          </View>
        </View>
        {status ? <StatusStrip status={status} /> : null}
      </Press>
      {!RenewalMotor && (
        <SmallButton
          text={busy ? 'Processing...' : 'Create Renewal Lead'}
          color={Colors.secondary}
          disabled={busy}
          onPress={() => onPress(policy)}
          style={styles.create}
        />
      )}
    </View>
  );
});

function StatusStrip({ status }: { status: string }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { ink, ground } = stripOf(status);
  return (
    <LinearGradient colors={[Colors.white, ground]} {...across} style={styles.strip}>
      <Text style={[Fonts.tiny, Fonts.textnumber]}>{t('Renewal status :')}</Text>
      <Text style={[Fonts.tiny, Fonts.fw600, { color: legible(ink, ground) }]}>{t(term(status))}</Text>
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: 0,
    marginHorizontal: 16,
    marginBottom: 12,
    padding: 0,
    overflow: 'hidden',
  },
  top: { gap: 10, marginHorizontal: 14, paddingVertical: 12, borderBottomWidth: 1 },
  facts: { flexDirection: 'row', gap: 12, paddingHorizontal: 14, paddingVertical: 10 },
  strip: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: 14,
    paddingVertical: 10,
  },
  create: { marginHorizontal: 14, marginBottom: 14 },
});
