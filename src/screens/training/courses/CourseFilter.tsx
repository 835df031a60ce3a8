import { useTranslation } from 'react-i18next';

import { Chips } from '@/components/ui/Chips';
import { palette } from '@/theme/palette';

import { layout } from '../layout';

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
      style={layout.inset}
    />
  );
}
