import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';

type TabsProps<Name extends string> = {
  tabs: readonly Name[];
  selected: Name;
  onSelect: (tab: Name) => void;
};

export function Tabs<Name extends string>({ tabs, selected, onSelect }: TabsProps<Name>) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <View role="tablist" style={[styles.tabs, { borderColor: Colors.primLightDarker }]}>
      {tabs.map((tab) => {
        const active = tab === selected;
        return (
          <Press
            key={tab}
            label={t(tab)}
            role="tab"
            selected={active}
            onPress={() => onSelect(tab)}
            style={[styles.tab, active && { backgroundColor: Colors.primary }]}
          >
            <Text style={[Fonts.ssmall, Fonts.semibold, Fonts.center, active ? Fonts.white : Fonts.textblue]}>
              {t(tab)}
            </Text>
          </Press>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  tabs: {
    flexDirection: 'row',
    padding: 4,
    gap: 4,
    marginBottom: 20,
    borderRadius: 16,
    borderWidth: 1,
    backgroundColor: palette.white,
  },
  tab: { flex: 1, borderRadius: 12 },
});
