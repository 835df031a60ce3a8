import { skipToken, useQuery } from '@apollo/client/react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { LoadError } from '@/components/ui/LoadError';
import { failureOf } from '@/graphql/failure';
import { BANKSERVICEABLEPINCODES } from '@/screens/leads/shared/finance/products/documents';
import { getPlainType, getProductImg } from '@/screens/leads/shared/product';
import { ProductLogo } from '@/screens/leads/shared/ProductLogo';
import type { LeadRecord } from '@/screens/leads/shared/section';
import { useTheme } from '@/theme';
import { shadows } from '@/theme/palette';

/** The lenders that serve the customer's pincode. */
export function ServiceableBanks({
  Pincode,
  model,
}: {
  Pincode?: string | number | null;
  model: LeadRecord;
}) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { data, loading, error, refetch } = useQuery(
    BANKSERVICEABLEPINCODES,
    Pincode ? { variables: { Filters: { Conditions: [`Pincode,=,${Pincode}`] } } } : skipToken,
  );
  const banks = data?.BankServiceablePincodes?.BankServiceablePincodes ?? [];
  const placeholder = getProductImg(model.Vertical, getPlainType(model));

  return (
    <View style={[styles.card, { backgroundColor: Colors.white }]}>
      {banks.length ? (
        <>
          <Text role="heading" style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, styles.words]}>
            {t('Serviceable Banks')}
          </Text>
          <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.banks}>
            {banks.map(({ CompanyName }) => (
              <View key={CompanyName} style={styles.bank}>
                <ProductLogo name={CompanyName} imgUrl={placeholder} />
                <Text numberOfLines={2} style={[Fonts.microB, Fonts.center, Fonts.textnumber]}>
                  {CompanyName}
                </Text>
              </View>
            ))}
          </ScrollView>
        </>
      ) : loading ? (
        <ActivityInd />
      ) : failureOf(error) ? (
        <LoadError block message="Error" onRetry={() => refetch().catch(() => undefined)} />
      ) : (
        <Text style={[Fonts.ltiny, Fonts.center, Fonts.textnumber, styles.words]}>
          {t("No serviceable banks at the customer's pincode.")}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    minHeight: 76,
    justifyContent: 'center',
    gap: 10,
    paddingVertical: 12,
    borderRadius: 12,
    boxShadow: shadows.card,
  },
  words: { paddingHorizontal: 14 },
  banks: { gap: 4, paddingHorizontal: 6 },
  bank: { width: 66, alignItems: 'center', gap: 4 },
});
