import { LinearGradient } from 'expo-linear-gradient';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { useNav } from '@/hooks/useNav';
import { legible } from '@/screens/leads/shared/contrast';
import { getPlainType, getProductImg, getStatusBg, getType } from '@/screens/leads/shared/product';
import { ProductLogo } from '@/screens/leads/shared/ProductLogo';
import { useTheme } from '@/theme';
import { across } from '@/theme/palette';
import { term } from '@/translations';
import { getMomentDate } from '@/utils/dates';
import { joined } from '@/utils/string';

import type { ApplicationRow } from './documents';
import { actionOf, type Applicant } from './resume';
import { RowButton } from './RowButton';

export const Application = memo(function Application({
  l: lead,
  ...applicant
}: Applicant & { l: ApplicationRow }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const nav = useNav();
  const action = actionOf(lead, applicant);
  const lender = lead.Finance?.Loan?.Institution;
  const detail = joined(' ', lender, lead.Insurance?.Motor?.RegNo);
  const product = t(term(getType(lead)));
  const status = t(term(lead.Status));
  const ground = getStatusBg(lead.Status);
  const quiet = [Fonts.tiny, { color: Colors.textGray400 }];

  return (
    <View style={[styles.card, { borderColor: Colors.primLightDarker }]}>
      <View style={styles.row}>
        <ProductLogo
          name={lender}
          imgUrl={lead.ProductType ? getProductImg(lead.Vertical, getPlainType(lead)) : undefined}
        />
        <View style={Layout.fill}>
          <Text numberOfLines={2} style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
            {detail || product}
          </Text>
          {detail ? <Text style={quiet}>{product}</Text> : null}
        </View>
        <RowButton
          text={action.text}
          about={`${product}, ${status}`}
          strong={action.text === 'Continue'}
          onPress={() => nav.open(action)}
        />
      </View>
      <LinearGradient colors={[Colors.white, ground]} {...across} style={styles.strip}>
        <Text style={quiet}>{getMomentDate(lead.CreatedAt, 'MMM Do, h:mm a')}</Text>
        <Text style={[quiet, styles.status]}>
          {`${t('Status')} : `}
          <Text style={[Fonts.fw600, { color: legible(getStatusBg(lead.Status, 'txt'), ground) }]}>
            {status}
          </Text>
        </Text>
      </LinearGradient>
    </View>
  );
});

const styles = StyleSheet.create({
  card: { marginHorizontal: 16, marginVertical: 6, borderWidth: 1, borderRadius: 16, overflow: 'hidden' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: 12, paddingBottom: 8 },
  strip: { flexDirection: 'row', gap: 8, paddingHorizontal: 12, paddingVertical: 7 },
  status: { flex: 1, textAlign: 'right' },
});
