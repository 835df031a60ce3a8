import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { ToolTile } from '@/components/ui/ToolTile';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { useAuth } from '@/utils/store';

import { toolsFor } from './tools';

export default function AdvisorToolkit() {
  const { t } = useTranslation();
  const { Colors, Fonts, Gutters } = useTheme();
  const nav = useNav();
  const { me } = useAuth();

  return (
    <View style={[styles.page, { backgroundColor: Colors.lightblue }]}>
      <ScreenHeader headerName="Advisor Toolkit" home={false} />
      <ScrollView contentContainerStyle={[styles.groups, Gutters.defHPadding]}>
        {toolsFor(me?.Role ?? '').map(({ title, colors, tools }) => (
          <View key={title} style={styles.grid}>
            <Text role="heading" style={[Fonts.small, Fonts.bold, Fonts.textblue, styles.title]}>
              {t(title)}
            </Text>
            {tools.map((tool) => (
              <ToolTile key={tool.label} {...tool} colors={colors} onPress={() => nav.open(tool)} />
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
    rowGap: 12,
  },
  title: { width: '100%' },
});
