import { useQuery } from '@apollo/client/react';
import { useTranslation } from 'react-i18next';
import { ScrollView, Text, View } from 'react-native';

import { LoadError } from '@/components/ui/LoadError';
import { getModelsFromRes } from '@/graphql/builder';
import { failureOf } from '@/graphql/failure';
import type { Filters } from '@/graphql/filters';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';

import {
  BROCHURE_CATEGORIES,
  BROCHURES_BY_INSURER,
  BROCHURES_BY_TYPE,
  LEAD_FORM_CATEGORIES,
  POSTER_CATEGORIES,
  PRESENTATION_CATEGORIES,
} from './documents';
import { useClearEnd } from './parts/foot';
import { GroupRow } from './parts/GroupRow';
import { look, type IconName } from './parts/look';
import { Page, retryOf } from './parts/Page';
import { PresentationCarousel } from './presentations/PresentationCarousel';

const kinds = {
  poster: { title: 'Posters', list: POSTER_CATEGORIES, icon: 'image-multiple-outline', grid: 'PosterGrid' },
  videoposter: {
    title: 'Video Posters',
    list: POSTER_CATEGORIES,
    icon: 'play-box-multiple-outline',
    grid: 'VideoPosterGrid',
  },
  presentation: {
    title: 'Presentation Library',
    list: PRESENTATION_CATEGORIES,
    icon: 'presentation',
    grid: 'PresentationGrid',
  },
  leadform: { title: 'Lead Forms', list: LEAD_FORM_CATEGORIES, icon: 'form-select', grid: 'LeadFormGrid' },
  brochure: { title: 'Brochures', list: BROCHURE_CATEGORIES, icon: 'folder-outline', grid: 'BrochureGrid' },
} as const;

type Category = { Id: string; Name?: string | null; Text?: string | null };

/** The categories of one kind of collateral, each leading to its grid. */
export default function CollateralGroups({ route: { params } }: ScreenProps<'CollateralGroups'>) {
  const nav = useNav();
  const end = useClearEnd();
  const { title, list, icon, grid } = kinds[params.kind] ?? kinds.poster;
  // All these lists answer alike.
  const query = useQuery(list as typeof POSTER_CATEGORIES);
  const categories = (getModelsFromRes(query.data) as Category[]).map(({ Id, Name, Text: words }) => ({
    id: Id,
    name: Name ?? words ?? '',
  }));

  const open = ({ id, name }: (typeof categories)[number]) =>
    grid === 'BrochureGrid'
      ? nav.navigate(grid, { filterField: 'CategoryId', filterId: id, filterName: name })
      : nav.navigate(grid, { id, name });

  return (
    <Page title={title} source={query} has={categories.length} empty="No categories yet">
      <ScrollView contentContainerStyle={[grid !== 'PresentationGrid' && look.column, end]}>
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
            <BrochureGroups field="Type" icon="tag-outline" />
            <BrochureGroups field="Insurer" icon="office-building-outline" />
          </>
        )}
      </ScrollView>
    </Page>
  );
}

function BrochureGroups({ field, icon }: { field: 'Type' | 'Insurer'; icon: IconName }) {
  const { t } = useTranslation();
  const { Fonts, Gutters } = useTheme();
  const nav = useNav();
  const counted: Filters = {
    Conditions: ['Status,=,Active'],
    GroupBy: { Groups: [{ Cols: [field], Aggregate: 'Count', RetCol: 'Count' }] },
    Sort: [{ Field: field, Order: 'asc' }],
  };
  const list = field === 'Type' ? BROCHURES_BY_TYPE : BROCHURES_BY_INSURER;
  const query = useQuery(list as typeof BROCHURES_BY_TYPE, { variables: { Filters: counted } });
  const groups: { Count: number | null; Type?: string | null; Insurer?: string | null }[] =
    query.data?.Brochures?.Brochures ?? [];

  if (!groups.length) return failureOf(query.error) ? <LoadError block onRetry={retryOf(query)} /> : null;
  return (
    <>
      <View style={Gutters.tinyTMargin}>
        <Text role="heading" style={[Fonts.ssmall, Fonts.bold, Fonts.textblue]}>
          {t(field)}
        </Text>
      </View>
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
