import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { Loaded } from '@/components/ui/Loaded';
import { useRead } from '@/hooks/useRead';
import { BANKSERVICEABLEPINCODES } from '@/screens/leads/shared/finance/products/documents';
import { getPlainType, getProductImg } from '@/screens/leads/shared/product';
import { ProductLogo } from '@/screens/leads/shared/ProductLogo';
import type { LeadRecord } from '@/screens/leads/shared/section';
import { useTheme } from '@/theme';

/** The lenders that serve the customer's pincode. */
export function ServiceableBanks({
  Pincode,
  model,
}: {
  Pincode?: string | number | null;
  model: LeadRecord;
}) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const { rows: banks, ...read } = useRead(
    BANKSERVICEABLEPINCODES,
    { Filters: { Conditions: [`Pincode,=,${Pincode}`] } },
    { skip: !Pincode },
  );
  const placeholder = getProductImg(model.Vertical, getPlainType(model));

  return (
    <View style={[cardStyle, styles.card]}>
      <Loaded
        block
        read={read}
        failed="Error"
        empty={
          <Text style={[Fonts.ltiny, Fonts.center, Fonts.textnumber, styles.words]}>
            {t("No serviceable banks at the customer's pincode.")}
          </Text>
        }
      >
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
      </Loaded>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { minHeight: 76, justifyContent: 'center', paddingHorizontal: 0 },
  words: { paddingHorizontal: 14 },
  banks: { gap: 4, paddingHorizontal: 6 },
  bank: { width: 66, alignItems: 'center', gap: 4 },
});
