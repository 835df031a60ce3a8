import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import type { RowOf } from '@/graphql/builder';
import type { ResultOf } from '@/graphql/tada';
import { useTheme } from '@/theme';
import { term } from '@/translations';

import type { BROCHURES } from '../documents';
import { look } from '../parts/look';

export type Brochure = RowOf<ResultOf<typeof BROCHURES>>;

const badges = [
  { field: 'Type', read: (row: Brochure) => row.Type, ground: '#E3F2FD', color: '#0D47A1', icon: 'tag' },
  {
    field: 'CategoryId',
    read: (row: Brochure) => row.Category?.Name,
    ground: '#F3E5F5',
    color: '#4A148C',
    icon: 'folder',
  },
  {
    field: 'Insurer',
    read: (row: Brochure) => row.InsurerRelation?.Slug,
    ground: '#E8F5E9',
    color: '#1B5E20',
    icon: 'office-building',
  },
] as const;

/** In a group of brochures they are small, and leave out what the group has in common. */
export function Badges({ brochure, group }: { brochure: Brochure; group?: string }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const known = !group || badges.some(({ field }) => field === group);
  const shown = badges.filter(
    ({ field, read }) => read(brochure) && (known ? field !== group : field === 'Type'),
  );
  return (
    <View style={[look.wrap, !!group && styles.small]}>
      {shown.map(({ field, read, ground, color, icon }) => (
        <Text
          key={field}
          numberOfLines={1}
          style={[
            group ? Fonts.microB : Fonts.tiny,
            Fonts.fw500,
            look.badge,
            !!group && styles.narrow,
            { color, backgroundColor: ground },
          ]}
        >
          {!group && <MaterialCommunityIcons name={icon} />}
          {`${group ? '' : ' '}${t(term(read(brochure)))}`}
        </Text>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  small: { gap: 3, padding: 6, paddingTop: 0 },
  narrow: { maxWidth: '100%', paddingHorizontal: 6, paddingVertical: 1 },
});
