import { useQuery } from '@apollo/client/react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ActivityIndicator, Text } from 'react-native';

import { EmptyState } from '@/components/ui/EmptyState';
import { LoadError } from '@/components/ui/LoadError';
import { failureOf } from '@/graphql/failure';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';

import { LEAD_FORMS } from '../documents';
import { BrowseGroups } from '../parts/GroupRow';
import { Page, retryOf } from '../parts/Page';
import { Tile, TileGrid } from '../parts/Tiles';
import { activeWhere } from '../parts/values';
import { LeadFormDashboard } from './LeadFormDashboard';

const STEP = 10;

/** The counters above the forms for plots. */
export default function LeadFormView() {
  const { t } = useTranslation();
  const { Colors, Fonts, Gutters } = useTheme();
  const nav = useNav();
  const query = useQuery(LEAD_FORMS, { variables: { Filters: activeWhere('ProductType,=,Plots') } });
  const forms = query.data?.LeadForms?.LeadForms ?? [];
  const [shown, setShown] = useState(STEP);

  const noForms = query.loading ? (
    <ActivityIndicator
      size="large"
      color={Colors.primary}
      accessibilityLabel={t('Loading')}
      style={Gutters.smallPadding}
    />
  ) : failureOf(query.error) ? (
    <LoadError block onRetry={retryOf(query)} />
  ) : (
    <EmptyState message={t('No lead forms yet')} />
  );

  return (
    <Page title="Lead Forms" source={query} has>
      <TileGrid
        data={forms.slice(0, shown)}
        keyExtractor={({ Id }) => Id}
        onEndReached={() => shown < forms.length && setShown(shown + STEP)}
        onEndReachedThreshold={0.1}
        maintainVisibleContentPosition={{ disabled: true }}
        ListHeaderComponent={
          <>
            <LeadFormDashboard />
            <Text style={[Fonts.ltiny, Fonts.fw500, Fonts.textnumber, Fonts.center]}>{t('Share Today')}</Text>
            <Text style={[Fonts.lsmall, Fonts.bold, Fonts.textblue, Fonts.center]}>
              {t('Earn Big Tomorrow')}
            </Text>
            <BrowseGroups kind="leadform" />
          </>
        }
        ListEmptyComponent={noForms}
        tile={({ Id, Title, Name }) => (
          <Tile
            kind="leadform"
            id={Id}
            label={Title || Name}
            strip={t('Share')}
            caption={Title || Name}
            onPress={() => nav.navigate('LeadFormShare', { leadFormId: Id })}
          />
        )}
      />
    </Page>
  );
}
