import { useState, type ComponentProps, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Keyboard, StyleSheet, Text, View } from 'react-native';

import { SearchBox } from '@/components/forms/picker/SearchBox';
import { cardStyle } from '@/components/ui/Card';
import { EmptyState } from '@/components/ui/EmptyState';
import { Loaded } from '@/components/ui/Loaded';
import { Press } from '@/components/ui/Press';
import type { Reading } from '@/hooks/useRead';
import { useTheme } from '@/theme';

import { layout } from '../../shared/layout';
import type { Tile } from '../TileGrid';

export function Search(props: ComponentProps<typeof SearchBox>) {
  const { Colors } = useTheme();
  return (
    <SearchBox
      {...props}
      searchBorderWidth={1}
      searchBorderColor={Colors.primLightDarker}
      iconColor={Colors.darkshadow}
    />
  );
}

/** Stands for a list without entries: it is on its way, has failed, or is empty. */
export function NoneYet({ read }: { read: Reading }) {
  const { t } = useTranslation();
  // Entries that the user's text excludes are none.
  const state = read.state === 'content' ? 'empty' : read.state;
  return (
    <Loaded
      block
      read={{ ...read, state }}
      empty={<EmptyState icon="search-outline" message={t('Nothing was found')} />}
    />
  );
}

export function Suggestions({ entries }: { entries: readonly Tile[] }) {
  const { Colors, Fonts } = useTheme();
  return (
    <View style={[cardStyle, layout.flush]}>
      {entries.map(({ label, key = label, onPress }, index) => (
        <Press
          key={key}
          role="option"
          label={label}
          onPress={() => {
            Keyboard.dismiss();
            onPress();
          }}
          style={[styles.entry, index > 0 && { borderTopWidth: 1, borderColor: Colors.shadowmediumblue }]}
        >
          <Text style={[Fonts.ltiny, Fonts.textblue]}>{label}</Text>
        </Press>
      ))}
    </View>
  );
}

type Props = {
  placeholder: string;
  /** Found by `text`, else by their label. A suggestion does what its tile does. */
  options: readonly (Tile & { text?: string | null })[];
  read: Reading;
  /** For an owner who fetches the options by what is typed; gets the empty text when the box takes the focus. */
  onSearch?: (text: string) => void;
  /** Shown until two letters are typed. */
  children: ReactNode;
};

export function AutoSuggest({ placeholder, options, read, onSearch, children }: Props) {
  const [typed, setTyped] = useState('');
  const search = typed.trim().toLowerCase();
  const found = options.filter(({ label, text }) => (text ?? label).toLowerCase().includes(search));

  const type = (text: string) => {
    setTyped(text);
    if (text.length >= 2) onSearch?.(text.trim());
  };
  const suggestions = found.length ? <Suggestions entries={found} /> : <NoneYet read={read} />;
  return (
    <>
      <Search searchBoxText={placeholder} onChangeText={type} onFocus={() => onSearch?.('')} />
      {typed.length >= 2 && search ? suggestions : children}
    </>
  );
}

const styles = StyleSheet.create({
  entry: { minHeight: 48, paddingHorizontal: 16, paddingVertical: 8 },
});
