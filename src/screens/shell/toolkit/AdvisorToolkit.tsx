import Ionicons from '@expo/vector-icons/Ionicons';
import { LinearGradient } from 'expo-linear-gradient';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { useAuth } from '@/utils/store';

import { toolsFor } from './tools';

const gap = 12;

export default function AdvisorToolkit() {
  const { t } = useTranslation();
  const { Colors, Fonts, Gutters, MetricsSizes } = useTheme();
  const nav = useNav();
  const { me } = useAuth();
  const { width } = useWindowDimensions();
  const tile = (width - 2 * MetricsSizes.regular - gap) / 2;

  return (
    <View style={[styles.page, { backgroundColor: Colors.lightblue }]}>
      <ScreenHeader headerName="Advisor Toolkit" home={false} />
      <ScrollView contentContainerStyle={[styles.groups, Gutters.regularHPadding]}>
        {toolsFor(me?.Role ?? '').map(({ title, colors, tools }) => (
          <View key={title} style={styles.grid}>
            <Text role="heading" style={[Fonts.small, Fonts.bold, Fonts.textblue, styles.title]}>
              {t(title)}
            </Text>
            {tools.map(({ label, screenName, params, text, iconName }) => (
              <Press
                key={label}
                label={`${t(label)}, ${t(text)}`}
                onPress={() => nav.navigate<string>(screenName, params)}
                style={[styles.tile, { width: tile, backgroundColor: Colors.white }]}
              >
                <LinearGradient
                  colors={colors}
                  start={{ x: 0, y: 0 }}
                  end={{ x: 1, y: 1 }}
                  style={styles.icon}
                >
                  <Ionicons name={iconName} size={24} color={Colors.white} />
                </LinearGradient>
                <Text style={[Fonts.ssmall, Fonts.bold, Fonts.textblue]}>{t(label)}</Text>
                <Text style={[Fonts.tiny, Fonts.textnumber]}>{t(text)}</Text>
              </Press>
            ))}
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  groups: { gap: 24, paddingVertical: 20 },
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: gap,
  },
  title: { width: '100%' },
  tile: { gap: 6, padding: 16, borderRadius: 16, boxShadow: '0 4px 16px rgba(8, 31, 69, 0.08)' },
  icon: {
    width: 48,
    height: 48,
    marginBottom: 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 14,
  },
});
