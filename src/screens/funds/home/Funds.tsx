import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { AmcLogo } from '@/components/ui/AmcLogo';
import { Loaded } from '@/components/ui/Loaded';
import { Press } from '@/components/ui/Press';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { term } from '@/translations';

import { layout } from '../shared/layout';
import { MetricCell } from '../shared/Metrics';
import { getReturns } from '../shared/returns';
import { MFRECFUNDS } from '../shared/schemes/documents';
import { useGainColor } from '../shared/useGainColor';
import { Block } from './promotions';

export function Funds() {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const gainColor = useGainColor();
  const width = 0.7 * useWindowDimensions().width;
  const funds = useRead(MFRECFUNDS, { Filters: { Conditions: [] } });

  if (funds.state === 'loading') return <View style={styles.placeholder} />;
  return (
    <Block title="Popular Funds">
      {funds.state === 'failed' && <Loaded block read={funds} />}
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.list}>
        {funds.rows.map((fund, at) => {
          const { MfuSchemeId: fundId, MfuScheme: scheme } = fund;
          const { returns, percentage } = getReturns(fund);
          return (
            <Press
              key={fundId ?? at}
              label={scheme?.PrefName ?? t('Fund')}
              onPress={() => fundId && nav.navigate('Fund', { fundId })}
              style={[styles.card, { width, borderColor: Colors.primLightDarker }]}
            >
              <View style={[layout.row, styles.top]}>
                <AmcLogo FundCode={scheme?.FundCode} size={40} />
                <Text numberOfLines={4} style={[Fonts.tiny, Fonts.fw600, Fonts.textblue, layout.fill]}>
                  {scheme?.PrefName}
                </Text>
                <MetricCell
                  label={returns.replace('Returns', t('Returns'))}
                  value={percentage}
                  valueColor={gainColor(Number.parseFloat(percentage))}
                  align="right"
                  style={styles.returns}
                />
              </View>
              <View style={[styles.band, { backgroundColor: Colors.shadowmediumblue }]}>
                <Text numberOfLines={1} style={[Fonts.tiny, Fonts.textnumber, layout.fill]}>
                  {[scheme?.MfuCat?.Slug, scheme?.MfuSubCat?.Slug]
                    .flatMap((name) => (name ? t(term(name)) : []))
                    .join(' - ')}
                </Text>
                <Text style={[Fonts.tiny, Fonts.fw600, Fonts.textblue]}>{scheme?.Rating ?? '-'}</Text>
                <Ionicons name="star" size={12} color={Colors.rating} />
              </View>
            </Press>
          );
        })}
      </ScrollView>
    </Block>
  );
}

const styles = StyleSheet.create({
  placeholder: { width: 100, height: 100 },
  list: { gap: 10, paddingHorizontal: 14 },
  card: { borderWidth: 1, borderRadius: 16, overflow: 'hidden' },
  top: { flexGrow: 1, padding: 10 },
  returns: { flexShrink: 0 },
  band: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 10, paddingVertical: 5 },
});
