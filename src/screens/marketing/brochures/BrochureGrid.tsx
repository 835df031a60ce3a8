import { useQuery } from '@apollo/client/react';
import { useTranslation } from 'react-i18next';
import { Text } from 'react-native';

import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';

import { BROCHURES } from '../documents';
import { Page } from '../parts/Page';
import { Tile, TileGrid } from '../parts/Tiles';
import { activeWhere } from '../parts/values';
import { Badges } from './Badges';

/** The newest brochures of one insurer, type or category. */
export default function BrochureGrid({ route }: ScreenProps<'BrochureGrid'>) {
  const { filterField, filterId, filterName } = route.params;
  const { t } = useTranslation();
  const { Fonts, Gutters } = useTheme();
  const nav = useNav();
  const column = filterField === 'Insurer' ? 'InsurerRelation.Name' : filterField;
  const query = useQuery(BROCHURES, {
    variables: { Filters: { ...activeWhere(`${column},=,${filterId}`), Pagination: { Skip: 0, Count: 20 } } },
    skip: !filterField,
  });
  const rows = query.data?.Brochures?.Brochures ?? [];

  return (
    <Page
      title={filterName || 'Brochures'}
      source={query}
      has={rows.length}
      empty="No brochures available in this category"
    >
      <Text style={[Fonts.ltiny, Fonts.textnumber, Fonts.center, Gutters.tinyTPadding]}>
        {rows.length === 1
          ? t('1 brochure available')
          : t('{{total}} brochures available', { total: rows.length })}
      </Text>
      <TileGrid
        data={rows}
        keyExtractor={({ Id }) => Id}
        tile={(row) => (
          <Tile
            kind="brochure"
            id={row.Id}
            label={row.Title || row.Name}
            caption={row.Title}
            onPress={() => nav.navigate('BrochureDetail', { brochureId: row.Id })}
          >
            <Badges brochure={row} group={filterField} />
          </Tile>
        )}
      />
    </Page>
  );
}
