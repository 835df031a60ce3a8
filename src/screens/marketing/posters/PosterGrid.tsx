import { useTranslation } from 'react-i18next';

import { ListFoot } from '@/components/ui/ListFoot';
import { useNav } from '@/hooks/useNav';
import { usePagedList } from '@/hooks/usePagedList';
import { term } from '@/translations';
import type { ScreenProps } from '@/utils/navigation';

import { POSTERS } from '../documents';
import { Page } from '../parts/Page';
import { Tile, TileGrid } from '../parts/Tiles';
import { newestFirst } from '../parts/values';

export default function PosterGrid({ route }: ScreenProps<'PosterGrid'>) {
  const { id, name = '' } = route.params;
  const { t } = useTranslation();
  const nav = useNav();
  const list = usePagedList(POSTERS, { filters: { Conditions: [`CategoryId,=,${id}`], Sort: newestFirst } });
  return (
    <Page
      title={`${t('Posters')} - ${t(term(name))}`}
      source={list}
      has={list.rows.length}
      empty="No posters yet"
    >
      <TileGrid
        {...list.listProps}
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
