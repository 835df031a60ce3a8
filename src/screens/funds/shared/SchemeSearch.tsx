import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { FullScreen } from '@/components/forms/viewers/FullScreen';
import { AmcLogo } from '@/components/ui/AmcLogo';
import { List } from '@/components/ui/List';
import { Loaded } from '@/components/ui/Loaded';
import { Press } from '@/components/ui/Press';
import type { RowOf } from '@/graphql/builder';
import { termOf } from '@/graphql/filters';
import type { ResultOf } from '@/graphql/tada';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { isIdNull } from '@/utils/string';

import { schemeName } from './figures';
import { MFRECFUNDS, SEARCHSCHEMES } from './schemes/documents';
import { SearchFace, SearchLine, SearchNote, SearchRow } from './SearchWindow';

type Hit = RowOf<ResultOf<typeof SEARCHSCHEMES>>;
export type PickedScheme = Hit & { SchemeName: string; Isin: string | null };

const pickedOf = (scheme: Hit): PickedScheme => ({
  ...scheme,
  SchemeName: schemeName(scheme),
  Isin: scheme.PriIsin,
});

type Props = {
  onSelectScheme?: (scheme: PickedScheme) => void;
  placeholder?: string;
  /** Reads "+ Add Fund" until a scheme is chosen; a new `key` brings that back. */
  addFundButtonMode?: boolean;
};

/** A field that shows the chosen scheme and opens the search for one. */
export function SchemeSearch({ onSelectScheme, placeholder, addFundButtonMode = false }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const [chosen, setChosen] = useState<PickedScheme>();
  const [open, setOpen] = useState(false);
  const hint = t(placeholder ?? 'search_scheme');

  const choose = (scheme: PickedScheme) => {
    setChosen(scheme);
    setOpen(false);
    onSelectScheme?.(scheme);
  };

  return (
    <>
      {addFundButtonMode && !chosen ? (
        <Press
          label={`+ ${t('Add Fund')}`}
          onPress={() => setOpen(true)}
          style={[styles.add, { borderColor: Colors.primary }]}
        >
          <Ionicons name="add-circle-outline" size={20} color={Colors.primary} />
          <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.primary]}>{`+ ${t('Add Fund')}`}</Text>
        </Press>
      ) : (
        <SearchFace
          text={chosen?.SchemeName ?? hint}
          chosen={Boolean(chosen)}
          lines={2}
          onPress={() => setOpen(true)}
        >
          <AmcLogo FundCode={chosen?.FundCode} />
        </SearchFace>
      )}
      <FullScreen open={open} close={() => setOpen(false)} title="Search Scheme" color={Colors.white}>
        <Schemes hint={hint} onChoose={choose} />
      </FullScreen>
    </>
  );
}

function Schemes({ hint, onChoose }: { hint: string; onChoose: (scheme: PickedScheme) => void }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const [text, setText] = useState('');
  const recommended = useRead(MFRECFUNDS, { Filters: { Conditions: [] } }, { skip: Boolean(text) });
  const hits = useRead(
    SEARCHSCHEMES,
    {
      Filters: {
        Conditions: [`PrefName,ilike,%${termOf(text).replaceAll(' ', '%')}%`],
        Sort: [{ Field: 'PrefName', Order: 'asc' }],
      },
    },
    { skip: !text },
  );
  const schemes = text
    ? hits.rows
    : recommended.rows.flatMap(({ Id, MfuScheme }) =>
        MfuScheme ? { ...MfuScheme, Id: isIdNull(MfuScheme.Id) ? Id : MfuScheme.Id } : [],
      );

  return (
    <>
      <SearchLine hint={hint} text={text} onChange={setText} />
      {!text && (
        <Text style={[Fonts.tiny, Fonts.fw600, Fonts.textnumber, styles.caption]}>
          {t(recommended.state === 'loading' ? 'Loading…' : 'Recommended Funds')}
        </Text>
      )}
      <Loaded
        block
        read={text ? hits : recommended}
        waiting={text ? <SearchNote text={t('Searching…')} /> : undefined}
        empty={text ? <SearchNote text={t('No schemes found')} /> : undefined}
      >
        <List
          // Each search starts at its top.
          key={text}
          data={schemes.map(pickedOf)}
          keyExtractor={({ Id }) => Id}
          keyboardShouldPersistTaps="handled"
          renderItem={({ item }) => (
            <SearchRow
              label={item.SchemeName}
              onPress={() => onChoose(item)}
              picture={<AmcLogo FundCode={item.FundCode} size={36} />}
            >
              <Text numberOfLines={2} style={[Fonts.ssmall, Fonts.fw500, Fonts.textblue]}>
                {item.SchemeName}
              </Text>
              <Text style={[Fonts.tiny, Fonts.shadowblue]}>{item.Isin}</Text>
            </SearchRow>
          )}
        />
      </Loaded>
    </>
  );
}

const styles = StyleSheet.create({
  add: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 52,
    borderWidth: 1.5,
    borderStyle: 'dashed',
    borderRadius: 12,
  },
  caption: { paddingHorizontal: 16, paddingVertical: 6 },
});
