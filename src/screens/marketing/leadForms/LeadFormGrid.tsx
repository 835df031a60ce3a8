import { ListFoot } from '@/components/ui/ListFoot';
import { Page } from '@/components/ui/Page';
import { useNav } from '@/hooks/useNav';
import { usePagedList } from '@/hooks/usePagedList';
import { readingOf } from '@/hooks/useRead';
import type { ScreenProps } from '@/utils/navigation';

import { LEAD_FORMS } from '../documents';
import { activeWhere } from '../filters';
import { Tile, TileGrid } from '../Tiles';

export default function LeadFormGrid({ route }: ScreenProps<'LeadFormGrid'>) {
  const { id, name = 'Lead Forms' } = route.params;
  const nav = useNav();
  const list = usePagedList(LEAD_FORMS, { filters: activeWhere(`CategoryId,=,${id}`) });
  return (
    <Page fixed title={name} read={readingOf(list)} empty="No lead forms yet">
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
