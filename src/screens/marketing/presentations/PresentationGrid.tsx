import { useTranslation } from 'react-i18next';
import { Text } from 'react-native';

import { ListFoot } from '@/components/ui/ListFoot';
import { Page } from '@/components/ui/Page';
import { SmallButton } from '@/components/ui/SmallButton';
import { useNav } from '@/hooks/useNav';
import { usePagedList } from '@/hooks/usePagedList';
import { readingOf } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import type { ScreenProps } from '@/utils/navigation';

import { PRESENTATIONS } from '../documents';
import { newestFirst } from '../filters';
import { Tile, TileGrid } from '../Tiles';
import { openPresentation } from './open';

export default function PresentationGrid({ route }: ScreenProps<'PresentationGrid'>) {
  const { id, name = '' } = route.params;
  const { t } = useTranslation();
  const { Fonts, Gutters } = useTheme();
  const nav = useNav();
  const list = usePagedList(PRESENTATIONS, {
    filters: { Conditions: [`CategoryId,=,${id}`], Sort: newestFirst },
    pageSize: 12,
  });
  const asksForMore = list.hasMore && !list.loadingMore && !list.error;
  return (
    <Page
      fixed
      title={`${t('Presentations')} - ${t(term(name))}`}
      read={readingOf(list)}
      empty="No presentations yet"
    >
      <Text style={[Fonts.ltiny, Fonts.textnumber, Fonts.center, Gutters.tinyTPadding]}>
        {t('{{held}} of {{total}} items', { held: list.rows.length, total: list.count })}
      </Text>
      <TileGrid
        {...list.listProps}
        onEndReached={null}
        ListFooterComponent={
          asksForMore ? (
            <SmallButton quiet text="Load More" onPress={list.loadMore} style={Gutters.microMargin} />
          ) : (
            <ListFoot list={list} />
          )
        }
        tile={(row) => (
          <Tile
            kind="presentation"
            id={row.Id}
            label={row.Title || row.Text}
            strip={row.Title || row.Text}
            onPress={() => openPresentation(nav, row)}
          />
        )}
      />
    </Page>
  );
}
