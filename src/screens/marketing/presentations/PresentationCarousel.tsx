import { useApolloClient } from '@apollo/client/react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { FlatList, StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { Loaded } from '@/components/ui/Loaded';
import { Press } from '@/components/ui/Press';
import { readRows } from '@/graphql/readRows';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { term } from '@/translations';

import { presentationAddress } from '../addresses';
import { PRESENTATION_VERSIONS, PRESENTATIONS } from '../documents';
import { newestFirst, whereEqual } from '../filters';
import { layout } from '../layout';
import { shareQuietly } from '../shareFile';
import { Tile } from '../Tiles';
import { languagesOf } from '../useLanguage';
import { useToken } from '../useToken';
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
  const read = useRead(PRESENTATIONS, {
    Filters: { Conditions: [`CategoryId,=,${cId}`], Sort: newestFirst, Limit: 5 },
  });
  const { rows } = read;

  const share = async ({ Id, Title }: (typeof rows)[number]) => {
    const { Filters } = whereEqual('PresentationId', Id);
    const { language } = languagesOf(await readRows(client, PRESENTATION_VERSIONS, Filters));
    await shareQuietly(presentationAddress(Id, token, language), {
      name: `presentation_${Id}.png`,
      title: Title ?? '',
      type: 'image/png',
    });
  };

  if (!rows.length) return <Loaded block read={read} empty={null} />;
  return (
    <View>
      <View style={[layout.row, styles.head]}>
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
