import Ionicons from '@expo/vector-icons/Ionicons';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { AmcLogo } from '@/components/ui/AmcLogo';
import { Card } from '@/components/ui/Card';
import { List } from '@/components/ui/List';
import { Loaded } from '@/components/ui/Loaded';
import { ScreenFoot } from '@/components/ui/WideButton';
import { useRead } from '@/hooks/useRead';
import { useRefresh } from '@/hooks/useRefresh';
import { useTheme } from '@/theme';

import { DASH, schemeName } from '../shared/figures';
import { MYMFFOLIO, type FolioLine } from '../shared/folios/documents';
import type { FolioInput } from '../shared/folios/input';
import { layout } from '../shared/layout';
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
  const { Colors, Fonts, Layout } = useTheme();
  const read = useRead(MYMFFOLIO, { Input });
  const { refreshing, refresh } = useRefresh(read.reload);

  const renderItem = ({ item }: { item: FolioLine }) => {
    const name = schemeName(item.MfuScheme) || DASH;
    const { strip, figures } = draw(item);
    return (
      <Card label={`${name}, ${strip[0]}`} onPress={() => onOpen(item)} style={layout.item}>
        <View style={layout.row}>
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
      </Card>
    );
  };

  return (
    <Loaded read={read} failed="Error loading data." empty="No result found.">
      <List
        data={read.rows}
        keyExtractor={keyOf}
        renderItem={renderItem}
        contentContainerStyle={layout.list}
        refreshing={refreshing}
        onRefresh={refresh}
      />
      {reports ? <ScreenFoot bar>{reports}</ScreenFoot> : null}
    </Loaded>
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
