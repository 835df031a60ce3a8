import Ionicons from '@expo/vector-icons/Ionicons';
import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { EmptyState } from '@/components/ui/EmptyState';
import { List, type ListRenderItemInfo } from '@/components/ui/List';
import { Loaded } from '@/components/ui/Loaded';
import { Modal } from '@/components/ui/Modal';
import { ModalPage } from '@/components/ui/ModalPage';
import { Press } from '@/components/ui/Press';
import { SearchField } from '@/components/ui/SearchField';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { term } from '@/translations';

import { bondLabel, factsOf, searchBonds, yieldOf } from './bonds';
import { AVAILABLE_BONDS, type Bond } from './documents';

type Props = { onClose: () => void; onSelect: (bond: Bond) => void };

/** The bonds on sale, over the whole screen. Each opening reads them anew and starts with an empty search. */
export function BondPickerModal({ visible, ...props }: Props & { visible: boolean }) {
  if (!visible) return null;
  return (
    <Modal animationType="slide" statusBarTranslucent navigationBarTranslucent onRequestClose={props.onClose}>
      <BondPicker {...props} />
    </Modal>
  );
}

function BondPicker({ onClose, onSelect }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const [search, setSearch] = useState('');
  const { rows: all, ...read } = useRead(
    AVAILABLE_BONDS,
    { Filters: { Conditions: [], Pagination: { Skip: 0, Count: 1000 } } },
    { fetchPolicy: 'no-cache' },
  );
  const shown = searchBonds(all, search);

  // The same one at every letter, or all rows would be drawn again.
  const drawRow = useCallback(
    ({ item }: ListRenderItemInfo<Bond>) => (
      <BondRow
        bond={item}
        onPress={() => {
          onSelect(item);
          onClose();
        }}
      />
    ),
    [onSelect, onClose],
  );

  return (
    <ModalPage>
      <View style={styles.head}>
        <Press label={t('Go_back')} onPress={onClose} style={Layout.alignItemsCenter}>
          <Ionicons name="arrow-back-sharp" size={22} color={Colors.textGray800} />
        </Press>
        <Text role="heading" style={[Layout.fill, Fonts.small, Fonts.fw600, Fonts.textblue]}>
          {t('Select Bond')}
          {all.length > 0 && (
            <Text style={[Fonts.ltiny, Fonts.textshadow]}>
              {` (${t('{{shown}} of {{all}}', { shown: shown.length, all: all.length })})`}
            </Text>
          )}
        </Text>
      </View>
      <View style={styles.search}>
        <SearchField
          autoFocus
          value={search}
          onChange={setSearch}
          placeholder={t('Search by ISIN, description, rating or category…')}
        />
      </View>
      <View style={Layout.fill}>
        <Loaded read={read}>
          <List
            data={shown}
            keyExtractor={({ Id }) => Id}
            renderItem={drawRow}
            keyboardShouldPersistTaps="handled"
            keyboardDismissMode="on-drag"
            maintainVisibleContentPosition={{ disabled: true }}
            ListEmptyComponent={<EmptyState icon="search-outline" message={t('No bonds found.')} />}
          />
        </Loaded>
      </View>
    </ModalPage>
  );
}

const badges = {
  toCall: { backgroundColor: palette.amber100, color: palette.amber700 },
  toMaturity: { backgroundColor: palette.emerald100, color: palette.emerald800 },
};

function BondRow({ bond, onPress }: { bond: Bond; onPress: () => void }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  return (
    <Press
      role="option"
      label={bondLabel(bond)}
      onPress={onPress}
      style={[styles.row, { borderColor: Colors.shadowmediumblue }]}
    >
      <View style={Layout.rowHCenter}>
        <Text numberOfLines={1} style={[Layout.fill, Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
          {bond.ISIN}
        </Text>
        <Text style={[Fonts.tiny, Fonts.fw600, styles.badge, bond.IsYTC ? badges.toCall : badges.toMaturity]}>
          {yieldOf(bond)}
        </Text>
      </View>
      <Text numberOfLines={2} style={[Fonts.ltiny, Fonts.textblue]}>
        {bond.SecurityDescription}
      </Text>
      <Text style={[Fonts.tiny, Fonts.textnumber]}>{factsOf(bond, (text) => t(term(text)))}</Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 4, padding: 6 },
  search: { paddingHorizontal: 16, paddingBottom: 8 },
  row: { gap: 2, marginHorizontal: 16, paddingVertical: 12, borderBottomWidth: 1 },
  badge: { paddingHorizontal: 10, paddingVertical: 3, borderRadius: 10, overflow: 'hidden' },
});
