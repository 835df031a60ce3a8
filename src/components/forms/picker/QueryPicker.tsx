import type { OperationVariables, TypedDocumentNode } from '@apollo/client';
import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Platform, StyleSheet, Text, View, type TextInput } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { List, type ListRef } from '@/components/ui/List';
import { ListFoot } from '@/components/ui/ListFoot';
import { LoadError } from '@/components/ui/LoadError';
import { Spinner } from '@/components/ui/Spinner';
import { useDebounced } from '@/hooks/useDebounced';
import { usePagedList } from '@/hooks/usePagedList';
import { useSpoken } from '@/hooks/useSpoken';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { term } from '@/translations';
import { GetErrValue } from '@/utils/string';

import { getVariables } from './getVariables';
import { Header } from './Header';
import { Row } from './Row';
import { rowParts, type ListProps, type Values } from './settings';
import { useChoice } from './useChoice';

type ListDocument = TypedDocumentNode<{ Root: { Rows: Values[] } }, OperationVariables>;

/** What a button at the foot keeps free around itself. */
const FOOT_MARGIN = 16;

/** The server's records, searched by typing. In the browser the arrow keys and Enter choose, too. */
export function QueryPicker({ props, closeModal, leave }: ListProps) {
  const { t } = useTranslation();
  const { bottom } = useSafeAreaInsets();
  const close = closeModal ?? leave ?? (() => {});
  const [selected, setSelected] = useState({ search: '' });
  // A phone's keyboard sets a blank behind each word that it completes.
  const typed = selected.search.trimEnd();
  const search = useDebounced(typed);
  const { isChosen, choose, debounce, items, settings } = useChoice(props, close);
  const { title, query, itemKey, skipCount, manualOpts, RenderItem, renderButton: Foot, multi } = settings;

  // The server knows fixed words in English alone, and not every column can be searched there.
  const byServer = Boolean(settings.searchFields ?? settings.defaultCondition ?? !settings.terms);

  const partsOf = (item: Values) => {
    const parts = rowParts(settings, item);
    // The server's word stays in sight below the user's: others say that one.
    return settings.terms ? [...new Set([t(term(parts[0])), ...parts])] : parts;
  };

  const list = usePagedList(query as unknown as ListDocument, {
    filters: getVariables({ ...settings, defaultCondition: byServer }, search).Filters,
    pageSize: byServer ? (skipCount ?? 30) : 200,
    keys: [itemKey],
    // Rows that share an identity would be one record in the cache, and show as one.
    fetchPolicy: 'no-cache',
    silent: true,
  });
  const words = search.toLowerCase().split(' ');
  const isSought = (item: Values) => {
    const text = partsOf(item).join(' ').toLowerCase();
    return words.every((word) => text.includes(word));
  };
  const found = byServer ? list.rows : list.rows.filter(isSought);
  const rows = manualOpts?.length ? [...(manualOpts as Values[]), ...found] : found;

  // With a keyboard at hand typing starts at once. A panel takes the focus itself when it opens.
  const input = useRef<TextInput>(null);
  useEffect(() => {
    if (Platform.OS !== 'web') return;
    const timer = setTimeout(
      () => (input.current as unknown as HTMLElement | null)?.focus({ preventScroll: true }),
      50,
    );
    return () => clearTimeout(timer);
  }, []);

  const scroller = useRef<ListRef<Values>>(null);
  const [reached, setReached] = useState({ search, at: -1 });
  const at = reached.search === search ? reached.at : -1;
  const reach = (step: number) => {
    const next = Math.min(Math.max(at + step, 0), rows.length - 1);
    setReached({ search, at: next });
    void scroller.current?.scrollToIndex({ index: next, viewPosition: 0.5, animated: true });
  };

  return (
    <View style={styles.fill}>
      <Header
        title={title}
        selected={selected}
        setSelected={setSelected}
        onBack={close}
        inModal={Boolean(closeModal)}
        searchRef={input}
        onKeyPress={(event) => {
          const step = { ArrowDown: 1, ArrowUp: -1 }[event.nativeEvent.key];
          if (!step || !rows.length) return;
          event.preventDefault();
          reach(step);
        }}
        onSubmitEditing={() => {
          // What has just been typed is not searched yet: the rows shown belong to an older text.
          const item = rows[at] ?? (rows.length === 1 && search === typed ? rows[0] : undefined);
          if (item && !RenderItem) choose(item);
        }}
      />
      {rows.length ? (
        <List
          {...list.listProps}
          ref={scroller}
          data={rows}
          extraData={[at, isChosen]}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={[styles.rows, { paddingBottom: 24 + (Foot ? 0 : bottom) }]}
          ListFooterComponent={<ListFoot list={list} />}
          renderItem={({ item, index }) =>
            RenderItem ? (
              <RenderItem
                props={settings}
                item={item}
                index={index}
                chosen={isChosen(item)}
                selected={selected}
                closeModal={closeModal}
                debounce={debounce}
                items={items}
              />
            ) : (
              <Row
                item={item}
                parts={partsOf(item)}
                chosen={isChosen(item)}
                multi={multi}
                reached={index === at}
                onPress={() => choose(item)}
              />
            )
          }
        />
      ) : (
        <Nothing list={list} search={search} />
      )}
      {Foot && (
        <View style={{ paddingBottom: Math.max(0, bottom - FOOT_MARGIN) }}>
          <Foot closeModal={closeModal} close={close} />
        </View>
      )}
    </View>
  );
}

type Paging = Pick<ReturnType<typeof usePagedList>, 'error' | 'loading' | 'retry'>;

/** What stands in place of the rows: they are on their way, they failed, or there are none. */
function Nothing({ list, search }: { list: Paging; search: string }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const none = search ? `${t('Nothing found for')} “${search}”` : t('Nothing here yet');
  useSpoken(!list.loading && !list.error && none);
  if (list.loading) return <Spinner />;
  if (list.error) return <LoadError block message={GetErrValue(list.error, t)} onRetry={list.retry} />;
  return (
    <View style={styles.state} aria-live="polite">
      <Text style={[Fonts.ssmall, Fonts.fw500, Fonts.textblue, Fonts.center]}>{none}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1, backgroundColor: palette.white },
  rows: { paddingTop: 15 },
  state: { flex: 1, alignItems: 'center', padding: 40 },
});
