import { ListFoot } from '@/components/ui/ListFoot';
import { useNav } from '@/hooks/useNav';
import { usePagedList } from '@/hooks/usePagedList';
import type { ScreenProps } from '@/utils/navigation';

import { LEAD_FORMS } from '../documents';
import { Page } from '../parts/Page';
import { Tile, TileGrid } from '../parts/Tiles';
import { activeWhere } from '../parts/values';

export default function LeadFormGrid({ route }: ScreenProps<'LeadFormGrid'>) {
  const { id, name = 'Lead Forms' } = route.params;
  const nav = useNav();
  const list = usePagedList(LEAD_FORMS, { filters: activeWhere(`CategoryId,=,${id}`) });
  return (
    <Page title={name} source={list} has={list.rows.length} empty="No lead forms yet">
      <TileGrid
        {...list.listProps}
        numColumns={2}
        gap={16}
        ListFooterComponent={<ListFoot list={list} />}
        tile={({ Id, Title, Name }) => (
          <Tile
            kind="leadform"
            id={Id}
            label={Title || Name}
            strip={Title || Name}
            onPress={() => nav.navigate('LeadFormShare', { leadFormId: Id })}
          />
        )}
      />
    </Page>
  );
}
