import { useQuery } from '@apollo/client/react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { EmptyState } from '@/components/ui/EmptyState';
import { SearchField } from '@/components/ui/SearchField';
import { useNav } from '@/hooks/useNav';

import { BROCHURE_TITLES } from '../documents';
import { BrowseGroups } from '../parts/GroupRow';
import { Page } from '../parts/Page';
import { Tile, TileGrid } from '../parts/Tiles';
import { newestFirst } from '../parts/values';

/** All active brochures, searched on the phone. */
export default function BrochureView() {
  const { t } = useTranslation();
  const nav = useNav();
  const query = useQuery(BROCHURE_TITLES, {
    variables: { Filters: { Conditions: ['Status,=,Active'], Sort: newestFirst } },
  });
  const all = query.data?.Brochures?.Brochures ?? [];
  const [search, setSearch] = useState('');
  const searching = search.length > 1;
  const found = searching
    ? all.filter(({ Title, Name }) =>
        [Title, Name].some((text) => text?.toLowerCase().includes(search.toLowerCase())),
      )
    : all;

  return (
    <Page title="Brochures" source={query} has={all.length} empty="No brochures found">
      <View style={styles.search}>
        <SearchField value={search} onChange={setSearch} placeholder={t('Search brochures...')} />
      </View>
      <TileGrid
        data={found}
        keyExtractor={({ Id }) => Id}
        maintainVisibleContentPosition={{ disabled: true }}
        ListHeaderComponent={searching ? null : <BrowseGroups kind="brochure" />}
        ListEmptyComponent={<EmptyState message={t('No brochures found')} />}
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
