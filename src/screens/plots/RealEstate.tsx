import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Image } from '@/components/ui/Image';
import { Page } from '@/components/ui/Page';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';

import { layout } from './layout';
import { pictures } from './pictures';

export default function RealEstate() {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  return (
    <Page fixed title="Real Estate">
      <Card
        label={t('Plots')}
        onPress={() => nav.navigate('RealEstatePlots')}
        style={[styles.tile, { backgroundColor: Colors.secondary }]}
      >
        <View style={[styles.sky, { backgroundColor: Colors.skyblue }]}>
          <Image source={pictures.estate} contentFit="contain" style={styles.estate} accessible={false} />
        </View>
        <View style={[layout.row, styles.caption]}>
          <Text style={[Fonts.regular, Fonts.fw600, Fonts.textblue, layout.fill]}>{t('Plots')}</Text>
          <Ionicons name="arrow-forward-circle" size={34} color={Colors.textGray800} />
        </View>
      </Card>
    </Page>
  );
}

const styles = StyleSheet.create({
  tile: { margin: 16, padding: 8, gap: 0, borderRadius: 24 },
  sky: { padding: 12, borderRadius: 18 },
  estate: { height: 160 },
  caption: { paddingHorizontal: 10, paddingTop: 10, paddingBottom: 4 },
});
