import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { Pill } from '@/components/ui/Pill';
import type { RowOf } from '@/graphql/builder';
import type { ResultOf } from '@/graphql/tada';
import { term } from '@/translations';

import type { BROCHURES } from '../documents';
import { layout } from '../layout';

export type Brochure = RowOf<ResultOf<typeof BROCHURES>>;

const badges = [
  { field: 'Type', read: (row: Brochure) => row.Type, ground: '#E3F2FD', ink: '#0D47A1', icon: 'tag' },
  {
    field: 'CategoryId',
    read: (row: Brochure) => row.Category?.Name,
    ground: '#F3E5F5',
    ink: '#4A148C',
    icon: 'folder',
  },
  {
    field: 'Insurer',
    read: (row: Brochure) => row.InsurerRelation?.Slug,
    ground: '#E8F5E9',
    ink: '#1B5E20',
    icon: 'office-building',
  },
] as const;

/** In a group of brochures they have no icons, and leave out what the group has in common. */
export function Badges({ brochure, group }: { brochure: Brochure; group?: string }) {
  const { t } = useTranslation();
  const known = !group || badges.some(({ field }) => field === group);
  const shown = badges.filter(
    ({ field, read }) => read(brochure) && (known ? field !== group : field === 'Type'),
  );
  return (
    <View style={[layout.wrap, !!group && styles.small]}>
      {shown.map(({ field, read, ground, ink, icon }) => (
        <Pill
          key={field}
          text={t(term(read(brochure)))}
          ink={ink}
          ground={ground}
          icon={group ? undefined : <MaterialCommunityIcons name={icon} size={13} color={ink} aria-hidden />}
          small={!!group}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ small: { gap: 3, padding: 6, paddingTop: 0 } });
