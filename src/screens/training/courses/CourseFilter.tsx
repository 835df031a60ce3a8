import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { Chips } from '@/components/ui/Chips';
import { palette } from '@/theme/palette';

type Props<Name> = {
  /** The label of each filter. */
  filters: Record<string & Name, string>;
  activeFilter: Name;
  setFilter: (filter: Name) => void;
};

export function CourseFilter<Name extends string>({ filters, activeFilter, setFilter }: Props<Name>) {
  const { t } = useTranslation();
  return (
    <Chips
      role="tab"
      options={(Object.entries(filters) as [Name, string][]).map(([value, label]) => ({
        value,
        label: t(label),
      }))}
      value={activeFilter}
      onChange={setFilter}
      color={palette.secondary}
      style={styles.row}
    />
  );
}

// A margin would keep the last chip from scrolling all the way in.
const styles = StyleSheet.create({ row: { paddingHorizontal: 16 } });
