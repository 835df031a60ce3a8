import { Page } from '@/components/ui/Page';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import type { ScreenProps } from '@/utils/navigation';

import { thumbnailOf } from '../addresses';
import { VIDEO_POSTERS } from '../documents';
import { activeWhere } from '../filters';
import { shareQuietly } from '../shareFile';
import { Tile, TileGrid } from '../Tiles';

export default function VideoPosterGrid({ route }: ScreenProps<'VideoPosterGrid'>) {
  const { id, name = 'Video Posters' } = route.params;
  const nav = useNav();
  const read = useRead(VIDEO_POSTERS, { Filters: activeWhere(`CategoryId,=,${id}`) });
  return (
    <Page fixed title={name} read={read} empty="No video posters yet">
      <TileGrid
        data={read.rows}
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
