import Ionicons from '@expo/vector-icons/Ionicons';
import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';

import { List, type ListRef } from '@/components/ui/List';
import { Press } from '@/components/ui/Press';
import { Spinner } from '@/components/ui/Spinner';
import { useDay } from '@/hooks/useDay';
import { copyText } from '@/platform/clipboard';
import type { ChatMessage } from '@/session/chat/message';
import { discard, takeBack, type Outgoing } from '@/session/chat/outbox';
import type { Page } from '@/session/chat/pages';
import { useTheme } from '@/theme';
import { palette, shadows } from '@/theme/palette';

import { Bubble, dimmed } from './Bubble';
import { MessageMenu } from './MessageMenu';
import { buildRows, type Row } from './rows';

type Props = {
  messages: Page;
  outgoing: readonly Outgoing[];
  userName: string;
  onOlder: () => void;
  isFetchingOlder: boolean;
  onDelete: (message: ChatMessage) => void;
};

const keyExtractor = ({ key }: Row) => key;
const getItemType = ({ kind }: Row) => kind;
const keepPlace = { startRenderingFromBottom: true };
const NEAR = 60;

/** The conversation, the newest message at the bottom. It stays where one reads, and follows at the end. */
export function MessageList(props: Props) {
  const { t } = useTranslation();
  const { messages, outgoing, userName, onOlder, isFetchingOlder, onDelete } = props;
  const { Colors, Fonts } = useTheme();
  const list = useRef<ListRef<Row>>(null);
  const today = useDay();
  const rows = useMemo(
    () => buildRows(messages, outgoing, userName, new Date(today)),
    [messages, outgoing, userName, today],
  );
  const [chosen, setSelected] = useState<string>();
  // A message that goes takes its menu with it.
  const selected = useMemo(() => rows.find(({ key }) => key === chosen)?.key, [rows, chosen]);
  const [isAway, setAway] = useState(false);
  const newest = messages[0]?._id;
  const [seen, setSeen] = useState(newest);

  /** Whether the end is in sight and stays there when something is added or the list gets smaller. */
  const isAtEnd = useRef(true);
  const top = useRef(0);
  /** The finger that opened the menu is still down: nothing may move or be pressed under it. */
  const isTouched = useRef(false);
  const stayAtEnd = () => {
    if (isAtEnd.current && !isTouched.current) list.current?.scrollToEnd({ animated: false });
  };
  const toEnd = useCallback(() => {
    isAtEnd.current = true;
    list.current?.scrollToEnd({ animated: true });
  }, []);

  const sent = outgoing.length;
  const before = useRef(sent);
  useEffect(() => {
    // What one has just sent is always seen.
    if (sent > before.current) toEnd();
    before.current = sent;
  }, [sent, toEnd]);

  const select = useCallback((key: string) => {
    isTouched.current = true;
    setSelected((last) => (last === key ? undefined : key));
  }, []);
  const release = useCallback(() => {
    if (!isTouched.current) return;
    setTimeout(() => {
      isTouched.current = false;
      if (isAtEnd.current) toEnd();
    }, 100);
  }, [toEnd]);

  const renderItem = useCallback(
    ({ item }: { item: Row }) => {
      if (item.kind === 'day') {
        return (
          <View style={[styles.day, selected !== undefined && dimmed]}>
            <Text style={[Fonts.tiny, Fonts.fw500, Fonts.textnumber, styles.label]}>{t(item.label)}</Text>
          </View>
        );
      }
      const { key, message, outgoing: sending, isOwn, isFirst, isLast } = item;
      const isSelected = selected === key;
      /** Each button of the menu closes it. */
      const choose = (act?: () => void) => () => {
        if (isTouched.current) return;
        setSelected(undefined);
        act?.();
      };
      const isWaiting = sending?.state === 'waiting' || sending?.state === 'failed';
      const remove = '_id' in message ? () => onDelete(message) : isWaiting && (() => discard(message));
      return (
        <View>
          <Bubble
            id={key}
            message={message}
            isOwn={isOwn}
            isFirst={isFirst}
            isLast={isLast}
            outgoing={sending}
            isSelected={isSelected}
            isDimmed={selected !== undefined && !isSelected}
            onLongPress={select}
            onPressOut={release}
          />
          {isSelected && (
            <View style={styles.menu}>
              <MessageMenu
                isOwn={isOwn}
                onDelete={isOwn && remove ? choose(remove) : undefined}
                onEdit={isWaiting && message.message ? choose(() => takeBack(message)) : undefined}
                onCopy={choose(() => void copyText(message.message ?? ''))}
                onClose={choose()}
              />
            </View>
          )}
        </View>
      );
    },
    [Fonts, t, selected, select, release, onDelete],
  );

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const below = contentSize.height - contentOffset.y - layoutMeasurement.height;
    if (below < NEAR) {
      isAtEnd.current = true;
      setSeen(newest);
    } else if (contentOffset.y < top.current) isAtEnd.current = false;
    top.current = contentOffset.y;
    setAway(below > layoutMeasurement.height / 2);
  };

  return (
    <View style={styles.fill} onLayout={() => requestAnimationFrame(stayAtEnd)}>
      <List
        ref={list}
        data={rows}
        renderItem={renderItem}
        keyExtractor={keyExtractor}
        getItemType={getItemType}
        maintainVisibleContentPosition={keepPlace}
        onStartReached={onOlder}
        onStartReachedThreshold={0.2}
        onScroll={onScroll}
        onContentSizeChange={stayAtEnd}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="interactive"
        contentContainerStyle={styles.content}
      />
      {isFetchingOlder && (
        <View style={styles.older}>
          <Spinner small />
        </View>
      )}
      {isAway && (
        <Press label={t('Newest messages')} onPress={toEnd} style={styles.down}>
          <Ionicons name="chevron-down" size={22} color={Colors.primary} />
          {newest !== seen && <View style={[styles.news, { backgroundColor: Colors.red }]} />}
        </Press>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { paddingBottom: 12 },
  day: { alignItems: 'center', paddingTop: 14, paddingBottom: 4 },
  label: {
    paddingHorizontal: 12,
    paddingVertical: 4,
    borderRadius: 12,
    backgroundColor: palette.shadowmediumblue,
  },
  menu: { paddingHorizontal: 12 },
  older: {
    position: 'absolute',
    top: 12,
    alignSelf: 'center',
    padding: 8,
    borderRadius: 20,
    backgroundColor: palette.white,
    boxShadow: shadows.card,
  },
  news: { position: 'absolute', top: 2, right: 2, width: 12, height: 12, borderRadius: 6 },
  down: {
    position: 'absolute',
    right: 12,
    bottom: 12,
    alignItems: 'center',
    borderRadius: 22,
    backgroundColor: palette.white,
    boxShadow: shadows.card,
  },
});
