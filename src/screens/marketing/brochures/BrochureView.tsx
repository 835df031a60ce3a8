import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { EmptyState } from '@/components/ui/EmptyState';
import { Page } from '@/components/ui/Page';
import { SearchField } from '@/components/ui/SearchField';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';

import { BROCHURE_TITLES } from '../documents';
import { newestFirst } from '../filters';
import { BrowseGroups } from '../GroupRow';
import { Tile, TileGrid } from '../Tiles';

/** All active brochures, searched on the phone. */
export default function BrochureView() {
  const { t } = useTranslation();
  const nav = useNav();
  const read = useRead(BROCHURE_TITLES, {
    Filters: { Conditions: ['Status,=,Active'], Sort: newestFirst },
  });
  const [search, setSearch] = useState('');
  const searching = search.length > 1;
  const found = searching
    ? read.rows.filter(({ Title, Name }) =>
        [Title, Name].some((text) => text?.toLowerCase().includes(search.trim().toLowerCase())),
      )
    : read.rows;

  return (
    <Page fixed title="Brochures" read={read} empty="No brochures found">
      <View style={styles.search}>
        <SearchField value={search} onChange={setSearch} placeholder={t('Search brochures...')} />
      </View>
      <TileGrid
        data={found}
        keyExtractor={({ Id }) => Id}
        maintainVisibleContentPosition={{ disabled: true }}
        ListHeaderComponent={searching ? null : <BrowseGroups kind="brochure" />}
        ListEmptyComponent={<EmptyState icon="search-outline" message={t('No brochures found')} />}
        tile={({ Id, Title, Name }) => (
          <Tile
            kind="brochure"
            id={Id}
            label={Title || Name}
            caption={Title}
            onPress={() => nav.navigate('BrochureDetail', { brochureId: Id })}
          />
        )}
      />
    </Page>
  );
}

const styles = StyleSheet.create({ search: { padding: 12, paddingBottom: 4 } });
