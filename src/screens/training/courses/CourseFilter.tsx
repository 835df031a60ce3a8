import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';

type Props<Name> = {
  /** The label of each filter. */
  filters: Record<string & Name, string>;
  activeFilter: Name;
  setFilter: (filter: Name) => void;
};

/** A row of chips of which one is chosen. */
export function CourseFilter<Name extends string>({ filters, activeFilter, setFilter }: Props<Name>) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.row}
      contentContainerStyle={styles.chips}
    >
      {(Object.entries(filters) as [Name, string][]).map(([filter, label]) => {
        const selected = filter === activeFilter;
        const colors = selected
          ? { backgroundColor: Colors.secondary, borderColor: Colors.secondary }
          : { backgroundColor: Colors.white, borderColor: Colors.mediumblue };
        return (
          <Press
            key={filter}
            role="tab"
            label={t(label)}
            selected={selected}
            onPress={() => setFilter(filter)}
            style={[styles.chip, colors]}
          >
            <Text style={[Fonts.ltiny, selected ? Fonts.fw600 : Fonts.fw500, Fonts.textblue]}>
              {t(label)}
            </Text>
          </Press>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  row: { flexGrow: 0 },
  chips: { gap: 8, paddingHorizontal: 16 },
  chip: { paddingHorizontal: 16, borderWidth: 1, borderRadius: 22 },
});
