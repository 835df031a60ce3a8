import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { Loaded } from '@/components/ui/Loaded';
import { Page } from '@/components/ui/Page';
import type { Filters } from '@/graphql/filters';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import type { ScreenProps } from '@/utils/navigation';

import {
  BROCHURE_CATEGORIES,
  BROCHURES_BY_INSURER,
  BROCHURES_BY_TYPE,
  LEAD_FORM_CATEGORIES,
  POSTER_CATEGORIES,
  PRESENTATION_CATEGORIES,
} from './documents';
import { GroupRow } from './GroupRow';
import { PresentationCarousel } from './presentations/PresentationCarousel';

const kinds = {
  poster: { title: 'Posters', list: POSTER_CATEGORIES, icon: 'images-outline', grid: 'PosterGrid' },
  videoposter: {
    title: 'Video Posters',
    list: POSTER_CATEGORIES,
    icon: 'film-outline',
    grid: 'VideoPosterGrid',
  },
  presentation: {
    title: 'Presentation Library',
    list: PRESENTATION_CATEGORIES,
    icon: 'easel-outline',
    grid: 'PresentationGrid',
  },
  leadform: {
    title: 'Lead Forms',
    list: LEAD_FORM_CATEGORIES,
    icon: 'clipboard-outline',
    grid: 'LeadFormGrid',
  },
  brochure: { title: 'Brochures', list: BROCHURE_CATEGORIES, icon: 'folder-outline', grid: 'BrochureGrid' },
} as const;

/** The categories of one kind of collateral, each leading to its grid. */
export default function CollateralGroups({ route: { params } }: ScreenProps<'CollateralGroups'>) {
  const nav = useNav();
  const { title, list, icon, grid } = kinds[params.kind] ?? kinds.poster;
  // All these lists answer alike.
  const read = useRead(list as typeof POSTER_CATEGORIES, { Filters: { Conditions: [] } });
  const categories = read.rows.map(({ Id, Text: words, ...row }) => ({
    id: Id,
    name: ('Name' in row && (row.Name as string)) || (words ?? ''),
  }));

  const open = ({ id, name }: (typeof categories)[number]) =>
    grid === 'BrochureGrid'
      ? nav.navigate(grid, { filterField: 'CategoryId', filterId: id, filterName: name })
      : nav.navigate(grid, { id, name });

  return (
    <Page
      title={title}
      read={read}
      empty="No categories yet"
      style={grid === 'PresentationGrid' && styles.strips}
    >
      {categories.map((category, at) =>
        grid === 'PresentationGrid' ? (
          <PresentationCarousel key={category.id} cId={category.id} cName={category.name} />
        ) : (
          <GroupRow
            key={category.id}
            name={category.name}
            icon={icon}
            at={at}
            onPress={() => open(category)}
          />
        ),
      )}
      {grid === 'BrochureGrid' && (
        <>
          <BrochureGroups field="Type" icon="pricetag-outline" />
          <BrochureGroups field="Insurer" icon="business-outline" />
        </>
      )}
    </Page>
  );
}

function BrochureGroups({ field, icon }: { field: 'Type' | 'Insurer'; icon: IconName }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const nav = useNav();
  const counted: Filters = {
    Conditions: ['Status,=,Active'],
    GroupBy: { Groups: [{ Cols: [field], SelCols: field, Aggregate: 'Count', RetCol: 'Count' }] },
    Sort: [{ Field: field, Order: 'asc' }],
  };
  const list = field === 'Type' ? BROCHURES_BY_TYPE : BROCHURES_BY_INSURER;
  const read = useRead(list as typeof BROCHURES_BY_TYPE, { Filters: counted });
  const groups: readonly { Count: number | null; Type?: string | null; Insurer?: string | null }[] =
    read.rows;

  if (!groups.length) return <Loaded block read={read} empty={null} />;
  return (
    <>
      <Text role="heading" style={[Fonts.ssmall, Fonts.bold, Fonts.textblue]}>
        {t(field)}
      </Text>
      {groups.map(({ [field]: name, Count }, at) =>
        name ? (
          <GroupRow
            key={name}
            name={name}
            icon={icon}
            count={Count}
            at={at}
            onPress={() =>
              nav.navigate('BrochureGrid', { filterField: field, filterId: name, filterName: name })
            }
          />
        ) : null,
      )}
    </>
  );
}

const styles = StyleSheet.create({ strips: { gap: 0, paddingHorizontal: 0, paddingTop: 0 } });
