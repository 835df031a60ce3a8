import { useQuery } from '@apollo/client/react';
import Ionicons from '@expo/vector-icons/Ionicons';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { AmcLogo } from '@/components/ui/AmcLogo';
import { EmptyState } from '@/components/ui/EmptyState';
import { List } from '@/components/ui/List';
import { LoadError } from '@/components/ui/LoadError';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';

import { cards, FootBar } from '../shared/cards';
import { DASH, schemeName } from '../shared/figures';
import { MYMFFOLIO, type FolioLine } from '../shared/folios/documents';
import type { FolioInput } from '../shared/folios/input';
import { useRefresh } from '@/hooks/useRefresh';
import { keyOf } from './lines';

type Props = {
  Input: FolioInput;
  /** What a card shows under its scheme's name: a strip of small print, then the figures. */
  draw: (line: FolioLine) => { strip: [left: string, right: ReactNode]; figures: ReactNode };
  onOpen: (line: FolioLine) => void;
  /** Stands under the list, once it has rows. */
  reports?: ReactNode;
};

/** All folio lines of a selection, a card for each. */
export function FolioLines({ Input, draw, onOpen, reports }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const { data, error, refetch } = useQuery(MYMFFOLIO, { variables: { Input } });
  const { refreshing, refresh } = useRefresh(refetch);
  const lines = data?.MyMfFolio?.MfTransactions;

  if (error) return <LoadError message="Error loading data." onRetry={refresh} busy={refreshing} />;
  if (!data) return <ActivityInd />;
  if (!lines?.length) return <EmptyState message={t('No result found.')} />;

  const renderItem = ({ item }: { item: FolioLine }) => {
    const name = schemeName(item.MfuScheme) || DASH;
    const { strip, figures } = draw(item);
    return (
      <Press
        label={`${name}, ${strip[0]}`}
        onPress={() => onOpen(item)}
        style={[cards.card, cards.padded, cards.item]}
      >
        <View style={cards.row}>
          <AmcLogo FundCode={item.MfuScheme?.FundCode} size={40} />
          <Text numberOfLines={2} style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue, Layout.fill]}>
            {name}
          </Text>
          <Ionicons name="chevron-forward" size={18} color={Colors.primary} />
        </View>
        <View style={[styles.strip, { backgroundColor: Colors.shadowmediumblue }]}>
          <Text style={[Fonts.tiny, Fonts.textnumber]}>{strip[0]}</Text>
          <Text style={[Fonts.tiny, Fonts.textnumber]}>{strip[1]}</Text>
        </View>
        {figures}
      </Press>
    );
  };

  return (
    <>
      <List
        data={lines}
        keyExtractor={keyOf}
        renderItem={renderItem}
        contentContainerStyle={cards.list}
        refreshing={refreshing}
        onRefresh={refresh}
      />
      {reports ? <FootBar>{reports}</FootBar> : null}
    </>
  );
}

const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: 10,
    paddingHorizontal: 10,
    paddingVertical: 6,
    borderRadius: 10,
  },
});
