import Ionicons from '@expo/vector-icons/Ionicons';
import { useRoute } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { SearchBox } from '@/components/forms/picker/SearchBox';
import { Button } from '@/components/ui/Button';
import { List } from '@/components/ui/List';
import { ListFoot } from '@/components/ui/ListFoot';
import { Press } from '@/components/ui/Press';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { Spinner } from '@/components/ui/Spinner';
import { containing, termOf } from '@/graphql/filters';
import { MYCONTACTS } from '@/graphql/queries';
import { useDebounced } from '@/hooks/useDebounced';
import { useNav } from '@/hooks/useNav';
import { usePagedList } from '@/hooks/usePagedList';
import { useSpoken } from '@/hooks/useSpoken';
import { useTheme } from '@/theme';

import { ContactView } from './ContactView';
import type { Customer } from './customer';
import { wizardOf } from './products';

type Props = {
  handleBackPress?: () => void;
  /** Takes the tapped customer. Without it the list stands on its own: it marks him and leads on by "Next". */
  onSelect?: (customer: Customer) => void;
  /** Takes the typed text as the start of a new customer. */
  onAddNew?: (typed: string) => void;
  initialQuery?: string;
  /** Where "Next" leads, in place of the wizard of the route's type. */
  onSelectContact?: (customer: Customer) => void;
};

/** The rows for what was typed; while they are on their way, those for what was typed before. */
function useContacts(term: string) {
  const list = usePagedList(MYCONTACTS, {
    filters: { Conditions: containing(term, 'FullName', 'Mobile', 'Pan') },
  });
  const [last, setLast] = useState<typeof list.rows>();
  const answered = !list.loading && !list.error;
  if (answered && last !== list.rows) setLast(list.rows);
  return { list, answered, rows: list.rows.length || answered ? list.rows : last };
}

/** The partner's customers, searched by typing. */
export function Contact({ handleBackPress, onSelect, onAddNew, initialQuery = '', onSelectContact }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { top, bottom } = useSafeAreaInsets();
  const nav = useNav();
  const params = useRoute().params as { selectedContact?: Customer; type?: string } | undefined;

  const [typed, setTyped] = useState(initialQuery);
  const term = useDebounced(termOf(typed), 350);
  const { list, answered, rows } = useContacts(term);
  const [selected, setSelected] = useState<Customer>();
  const selectedId = (selected ?? params?.selectedContact)?.Id;

  const tap = useCallback(
    (customer: Customer) => (onSelect ? onSelect(customer) : setSelected(customer)),
    [onSelect],
  );
  const goOn = () => {
    if (!selected) return;
    if (onSelectContact) onSelectContact(selected);
    else nav.navigate(wizardOf(params?.type), { selectedContact: selected, type: params?.type });
  };

  const quoted = `"${typed.trim()}"`;
  const hasTerm = Boolean(termOf(typed));
  const none = hasTerm
    ? `${t('No customer found for')} ${quoted}.`
    : t('Search your customers by name, mobile or PAN.');
  useSpoken(answered && !rows?.length && none);

  return (
    <View style={[styles.page, { backgroundColor: Colors.white }]}>
      <View style={{ height: onSelect ? top : 0, backgroundColor: Colors.primary }} />
      <View style={{ backgroundColor: Colors.primary }}>
        <ScreenHeader
          headerName={onAddNew ? 'Select Customer' : 'Add Customer'}
          onPress={handleBackPress}
          Color="transparent"
        />
        <View style={styles.search}>
          <SearchBox
            searchBoxText={t('Search Name/Mobile/Pan..')}
            defaultValue={initialQuery}
            onChangeText={setTyped}
            autoFocus={Boolean(onAddNew)}
          />
        </View>
      </View>
      {rows && list.loading && (
        <View role="status" style={styles.searching}>
          <Spinner small />
          <Text style={[Fonts.tiny, Fonts.textnumber]}>{t('Searching…')}</Text>
        </View>
      )}
      <View style={styles.fill}>
        {rows?.length ? (
          <List
            {...list.listProps}
            data={rows}
            extraData={[term, selectedId]}
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={styles.rows}
            renderItem={({ item }) => (
              <ContactView
                contact={item}
                query={term}
                isSelected={item.Id === selectedId}
                onSelectContact={tap}
              />
            )}
            ListFooterComponent={<ListFoot list={list} />}
          />
        ) : answered ? (
          <View style={styles.nothing}>
            <Text aria-live="polite" style={[Fonts.ssmall, Fonts.textblue, Fonts.center]}>
              {none}
            </Text>
            {onAddNew && hasTerm && <AddCard typed={typed} onPress={() => onAddNew(typed)} />}
          </View>
        ) : list.error ? (
          <View style={styles.nothing}>
            <Button
              text="Try again"
              onClick={list.retry}
              containerStyle={[styles.button, { backgroundColor: Colors.altprimary }]}
            />
          </View>
        ) : (
          <Spinner style={styles.fill} />
        )}
      </View>
      <View style={[styles.foot, { paddingBottom: Math.max(bottom, 12) }]}>
        {onAddNew ? (
          <Button
            label={hasTerm ? `${t('Add')} ${quoted}` : t('Add New Customer')}
            text={hasTerm ? `${t('Add')} ${quoted}` : 'Add New Customer'}
            onClick={() => onAddNew(typed)}
            containerStyle={[styles.button, { backgroundColor: Colors.altprimary }]}
          />
        ) : (
          <Button
            text="Next"
            onClick={goOn}
            disabled={!selected}
            containerStyle={[styles.button, { backgroundColor: Colors.altprimary }]}
          />
        )}
      </View>
    </View>
  );
}

function AddCard({ typed, onPress }: { typed: string; onPress: () => void }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <Press
      label={`${t('Add as a new customer')}, ${typed.trim()}`}
      onPress={onPress}
      style={[styles.add, { backgroundColor: Colors.shadowmediumblue }]}
    >
      <Ionicons name="person-add" size={22} color={Colors.altprimary} />
      <View style={styles.fill}>
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{t('Add as a new customer')}</Text>
        <Text style={[Fonts.tiny, Fonts.textnumber]}>{typed.trim()}</Text>
      </View>
      <Ionicons name="arrow-forward" size={20} color={Colors.altprimary} />
    </Press>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  fill: { flex: 1 },
  search: { paddingHorizontal: 12, paddingBottom: 14 },
  searching: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8, paddingTop: 10 },
  rows: { paddingHorizontal: 16, paddingVertical: 8 },
  nothing: { gap: 20, padding: 24 },
  add: { flexDirection: 'row', alignItems: 'center', gap: 14, padding: 16, borderRadius: 16 },
  foot: { paddingHorizontal: 16, paddingTop: 8 },
  button: { borderRadius: 14 },
});
