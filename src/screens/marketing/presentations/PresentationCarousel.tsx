import { useApolloClient, useQuery } from '@apollo/client/react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { FlatList, StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { LoadError } from '@/components/ui/LoadError';
import { Press } from '@/components/ui/Press';
import { failureOf } from '@/graphql/failure';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { term } from '@/translations';

import { PRESENTATION_VERSIONS, PRESENTATIONS } from '../documents';
import { presentationAddress } from '../parts/addresses';
import { look } from '../parts/look';
import { retryOf } from '../parts/Page';
import { shareQuietly } from '../parts/shareFile';
import { Tile } from '../parts/Tiles';
import { languagesOf } from '../parts/useLanguage';
import { useToken } from '../parts/useToken';
import { newestFirst, whereEqual } from '../parts/values';
import { openPresentation } from './open';

/** The newest presentations of one category. */
export function PresentationCarousel({ cId, cName }: { cId: string; cName: string }) {
  const { t } = useTranslation();
  const { Fonts, Layout } = useTheme();
  const nav = useNav();
  const client = useApolloClient();
  const width = useWindowDimensions().width / 3.3;
  const token = useToken() ?? '';
  const [shown, setShown] = useState(3);
  const query = useQuery(PRESENTATIONS, {
    variables: { Filters: { Conditions: [`CategoryId,=,${cId}`], Sort: newestFirst, Limit: 5 } },
  });
  const rows = query.data?.Presentations?.Presentations ?? [];

  const share = async ({ Id, Title }: (typeof rows)[number]) => {
    const { variables } = whereEqual('PresentationId', Id);
    const answer = await client
      .query({ query: PRESENTATION_VERSIONS, variables, context: { silent: true } })
      .catch(() => undefined);
    const { language } = languagesOf(answer?.data?.PresentationHtmls?.PresentationHtmls);
    await shareQuietly(presentationAddress(Id, token, language), {
      name: `presentation_${Id}.png`,
      title: Title ?? '',
      type: 'image/png',
    });
  };

  if (!rows.length) return failureOf(query.error) ? <LoadError block onRetry={retryOf(query)} /> : null;
  return (
    <View>
      <View style={[look.row, styles.head]}>
        <Text role="heading" style={[Fonts.small, Fonts.bold, Fonts.textblue, Layout.fill]}>
          {t(term(cName))}
        </Text>
        {rows.length > 2 && (
          <Press
            label={`${t('View More')}, ${cName}`}
            onPress={() => nav.navigate('PresentationGrid', { id: cId, name: cName })}
          >
            <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.link]}>{`${t('View More')} →`}</Text>
          </Press>
        )}
      </View>
      <FlatList
        horizontal
        data={rows.slice(0, shown)}
        keyExtractor={({ Id }) => Id}
        showsHorizontalScrollIndicator={false}
        onEndReached={() => setShown(Math.min(shown + 2, rows.length))}
        onEndReachedThreshold={0.1}
        contentContainerStyle={styles.strip}
        renderItem={({ item }) => (
          <View style={{ width }}>
            <Tile
              kind="presentation"
              id={item.Id}
              label={item.Title || item.Text}
              onPress={() => openPresentation(nav, item)}
              onShare={() => share(item)}
            />
          </View>
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  head: { minHeight: 48, paddingHorizontal: 16 },
  strip: { gap: 10, paddingHorizontal: 16, paddingBottom: 12 },
});
