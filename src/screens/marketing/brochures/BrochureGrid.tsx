import { useTranslation } from 'react-i18next';
import { Text } from 'react-native';

import { Page } from '@/components/ui/Page';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';

import { BROCHURES } from '../documents';
import { activeWhere } from '../filters';
import { Tile, TileGrid } from '../Tiles';
import { Badges } from './Badges';

/** The newest brochures of one insurer, type or category. */
export default function BrochureGrid({ route }: ScreenProps<'BrochureGrid'>) {
  const { filterField, filterId, filterName } = route.params;
  const { t } = useTranslation();
  const { Fonts, Gutters } = useTheme();
  const nav = useNav();
  const column = filterField === 'Insurer' ? 'InsurerRelation.Name' : filterField;
  const Filters = { ...activeWhere(`${column},=,${filterId}`), Pagination: { Skip: 0, Count: 20 } };
  const read = useRead(BROCHURES, { Filters }, { skip: !filterField });

  return (
    <Page fixed title={filterName || 'Brochures'} read={read} empty="No brochures available in this category">
      <Text style={[Fonts.ltiny, Fonts.textnumber, Fonts.center, Gutters.tinyTPadding]}>
        {read.rows.length === 1
          ? t('1 brochure available')
          : t('{{total}} brochures available', { total: read.rows.length })}
      </Text>
      <TileGrid
        data={read.rows}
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
