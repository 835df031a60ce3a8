import { useTranslation } from 'react-i18next';

import { ListFoot } from '@/components/ui/ListFoot';
import { Page } from '@/components/ui/Page';
import { useNav } from '@/hooks/useNav';
import { usePagedList } from '@/hooks/usePagedList';
import { readingOf } from '@/hooks/useRead';
import { term } from '@/translations';
import type { ScreenProps } from '@/utils/navigation';

import { POSTERS } from '../documents';
import { newestFirst } from '../filters';
import { Tile, TileGrid } from '../Tiles';

export default function PosterGrid({ route }: ScreenProps<'PosterGrid'>) {
  const { id, name = '' } = route.params;
  const { t } = useTranslation();
  const nav = useNav();
  const list = usePagedList(POSTERS, { filters: { Conditions: [`CategoryId,=,${id}`], Sort: newestFirst } });
  return (
    <Page fixed title={`${t('Posters')} - ${t(term(name))}`} read={readingOf(list)} empty="No posters yet">
      <TileGrid
        {...list.listProps}
        onEndReachedThreshold={0.6}
        ListFooterComponent={<ListFoot list={list} />}
        tile={({ Id, Title }) => (
          <Tile
            kind="poster"
            id={Id}
            label={Title}
            strip={t('View')}
            onPress={() => nav.navigate('PosterEditor', { posterId: Id })}
          />
        )}
      />
    </Page>
  );
}
