import type { TypedDocumentNode } from '@apollo/client';
import type { ReactElement } from 'react';
import { useTranslation } from 'react-i18next';

import { ListFoot } from '@/components/ui/ListFoot';
import { Page } from '@/components/ui/Page';
import type { RowOf } from '@/graphql/builder';
import type { Filters } from '@/graphql/filters';
import { useNav } from '@/hooks/useNav';
import { usePagedList } from '@/hooks/usePagedList';
import { readingOf } from '@/hooks/useRead';
import type { Routes, ScreenProps } from '@/utils/navigation';

import { POSTER_TAGS, VIDEO_POSTER_TAGS } from '../documents';
import { Tile, TileGrid } from '../Tiles';

type Props<Data> = Routes['PostersByTag'] & {
  title: string;
  links: TypedDocumentNode<Data, { Filters?: Filters | null }>;
  tile: (link: RowOf<Data>) => ReactElement | null;
};

function ByTag<Data>({ tagId, tagName = '', title, links, tile }: Props<Data>) {
  const { t } = useTranslation();
  const list = usePagedList(links, {
    filters: { Conditions: [`PtagId,=,${tagId}`] },
    fetchPolicy: 'network-only',
  });
  return (
    <Page
      fixed
      title={`${t(tagName)} ${t(title)}`}
      read={readingOf(list)}
      empty={`No ${title.toLowerCase()} found with this tag`}
    >
      <TileGrid {...list.listProps} ListFooterComponent={<ListFoot list={list} />} tile={tile} />
    </Page>
  );
}

export function PostersByTag({ route }: ScreenProps<'PostersByTag'>) {
  const nav = useNav();
  return (
    <ByTag
      {...route.params}
      title="Posters"
      links={POSTER_TAGS}
      tile={({ Poster }) =>
        Poster && (
          <Tile
            kind="poster"
            id={Poster.Id}
            label={Poster.Title}
            caption={Poster.Title}
            onPress={() => nav.navigate('PosterDownload', { posterId: Poster.Id })}
          />
        )
      }
    />
  );
}

export function VideoPostersByTag({ route }: ScreenProps<'VideoPostersByTag'>) {
  const nav = useNav();
  return (
    <ByTag
      {...route.params}
      title="Video Posters"
      links={VIDEO_POSTER_TAGS}
      tile={({ VideoPoster: film }) =>
        film && (
          <Tile
            kind="videoposter"
            id={film.Id}
            label={film.Name}
            caption={film.Name}
            onPress={() => nav.navigate('VideoPosterViewer', { videoPosterId: film.Id, name: film.Name })}
          />
        )
      }
    />
  );
}
