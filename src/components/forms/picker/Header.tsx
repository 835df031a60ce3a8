import Ionicons from '@expo/vector-icons/Ionicons';
import type { Ref } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View, type TextInput, type TextInputProps } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';

import { SearchBox } from './SearchBox';

type Search = { search: string };
type Props = Pick<TextInputProps, 'onKeyPress' | 'onSubmitEditing'> & {
  title?: string;
  selected: Search;
  setSelected: (selected: Search) => void;
  onBack: () => void;
  /** A panel covers the status bar, a screen does not. */
  inModal?: boolean;
  searchRef?: Ref<TextInput>;
};

/** The bar above every searchable list: back, title and search. */
export function Header({
  title: key = '',
  selected,
  setSelected,
  onBack,
  inModal = false,
  searchRef,
  ...input
}: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const title = key && t(key);
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.bar, { paddingTop: 8 + (inModal ? top : 0), backgroundColor: Colors.primary }]}>
      <View style={styles.top}>
        <Press label={t('Go_back')} onPress={onBack} hitSlop={8} style={styles.back}>
          <Ionicons name="arrow-back-sharp" size={24} color={Colors.white} />
        </Press>
        {title ? (
          <Text
            role="heading"
            numberOfLines={1}
            style={[Fonts.small, Fonts.fw600, Fonts.white, Fonts.center, styles.title]}
          >
            {title}
          </Text>
        ) : null}
      </View>
      <SearchBox
        {...input}
        ref={searchRef}
        value={selected.search}
        onChangeText={(search) => setSelected({ ...selected, search })}
        searchBoxText={title ? t('Search {{title}}', { title }) : t('Search')}
        iconColor={Colors.shadowlightblue}
        iconSize={19}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { paddingHorizontal: 12, paddingBottom: 12, zIndex: 1, boxShadow: '0 2px 8px rgba(8, 31, 69, 0.16)' },
  top: { minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  back: { position: 'absolute', left: 0, alignItems: 'center' },
  title: { paddingHorizontal: 48 },
});
