import { useQuery } from '@apollo/client/react';

import { useNav } from '@/hooks/useNav';
import type { ScreenProps } from '@/utils/navigation';

import { VIDEO_POSTERS } from '../documents';
import { thumbnailOf } from '../parts/addresses';
import { Page } from '../parts/Page';
import { shareQuietly } from '../parts/shareFile';
import { Tile, TileGrid } from '../parts/Tiles';
import { activeWhere } from '../parts/values';

export default function VideoPosterGrid({ route }: ScreenProps<'VideoPosterGrid'>) {
  const { id, name = 'Video Posters' } = route.params;
  const nav = useNav();
  const query = useQuery(VIDEO_POSTERS, { variables: { Filters: activeWhere(`CategoryId,=,${id}`) } });
  const films = query.data?.VideoPosters?.VideoPosters;
  return (
    <Page title={name} source={query} has={films?.length} empty="No video posters yet">
      <TileGrid
        data={films}
        keyExtractor={({ Id }) => Id}
        tile={({ Id, Name, Title, Text }) => (
          <Tile
            kind="videoposter"
            id={Id}
            label={Name}
            onPress={() => nav.navigate('VideoPosterViewer', { videoPosterId: Id, name: Name })}
            onShare={() =>
              shareQuietly(thumbnailOf('videoposter', Id), {
                name: `videoposter_${Id}.png`,
                title: Title || Name || '',
                message: Text ?? '',
                type: 'image/png',
              })
            }
          />
        )}
      />
    </Page>
  );
}
