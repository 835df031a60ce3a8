import { ApolloClient, ApolloLink, gql, InMemoryCache, Observable } from '@apollo/client';
import { ApolloProvider } from '@apollo/client/react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View, type ScrollViewProps } from 'react-native';

import { EmptyState } from '@/components/ui/EmptyState';
import { HorizontalScroll } from '@/components/ui/HorizontalScroll';
import { InfiniteScroll } from '@/components/ui/InfiniteScroll';
import { useTheme } from '@/theme';
import { palette, shadows } from '@/theme/palette';

type Lead = { Id: string; Name: string };
type Paged = { Pagination: { Skip: number; Count: number }; Conditions: string[] };

const states = [
  { key: 65, label: 'Filled' },
  { key: 0, label: 'Empty' },
  { key: -1, label: 'Failing' },
];

/** A server of its own, so that each state can be shown at will. */
const client = new ApolloClient({
  cache: new InMemoryCache(),
  link: new ApolloLink(
    ({ variables }) =>
      new Observable((answer) => {
        const { Pagination, Conditions } = variables.Filters as Paged;
        const count = Number(Conditions[0]?.split(',')[2]);
        const held = Math.max(0, Math.min(Pagination.Count, count - Pagination.Skip));
        const Leads = Array.from({ length: held }, (_, i) => ({
          Id: String(Pagination.Skip + i),
          Name: `Lead ${Pagination.Skip + i + 1}`,
        }));
        const timer = setTimeout(() => {
          if (count < 0) answer.error(new Error('No network'));
          else answer.next({ data: { Leads: { Count: count, Leads } } });
          answer.complete();
        }, 700);
        return () => clearTimeout(timer);
      }),
  ),
});

const LEADS = gql`
  query galleryLeads($Filters: Filters) {
    Leads(Filters: $Filters) {
      Count
      Leads {
        Id
        Name
      }
    }
  }
`;

function Row({ item }: { item: Lead }) {
  const { Fonts } = useTheme();
  return (
    <View style={styles.row}>
      <Text style={[Fonts.ssmall, Fonts.textblue]}>{item.Name}</Text>
    </View>
  );
}

/** Sixty-five rows below a header of the given height. */
export const SampleList = ({ top, onScroll }: { top: number } & Pick<ScrollViewProps, 'onScroll'>) => (
  <ApolloProvider client={client}>
    <InfiniteScroll<Lead>
      query={LEADS}
      filters={{ Conditions: ['Total,=,65'] }}
      RenderItem={Row}
      listHeader={<View style={{ height: top }} />}
      onScroll={onScroll}
    />
  </ApolloProvider>
);

export function ListPage() {
  const { t } = useTranslation();
  const [state, setState] = useState(65);
  return (
    <ApolloProvider client={client}>
      <HorizontalScroll data={states} selected={state} onClick={({ key }) => setState(key)} />
      <InfiniteScroll<Lead>
        query={LEADS}
        filters={{ Conditions: [`Total,=,${state}`] }}
        RenderItem={Row}
        empty={<EmptyState message={t('Nothing here yet')} />}
      />
    </ApolloProvider>
  );
}

const styles = StyleSheet.create({
  row: {
    marginHorizontal: 4,
    marginVertical: 5,
    padding: 16,
    borderRadius: 14,
    backgroundColor: palette.white,
    boxShadow: shadows.card,
  },
});
