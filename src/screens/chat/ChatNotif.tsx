import { useQuery } from '@apollo/client/react';
import { memo, useCallback, useContext, useEffect, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Keyboard, StyleSheet, Text, View } from 'react-native';

import { SearchBox } from '@/components/forms/picker/SearchBox';
import { getAvatarUrl } from '@/components/shell/avatar';
import { RoundPicture } from '@/components/shell/RoundPicture';
import { EmptyState } from '@/components/ui/EmptyState';
import { List } from '@/components/ui/List';
import { Press } from '@/components/ui/Press';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { CHAT_MSG } from '@/graphql/queries';
import { useNav } from '@/hooks/useNav';
import { useSocketEvent } from '@/hooks/useSocketEvent';
import { markAllRead, markThreadRead, onBadgeChat, onMessageChat, readInbox } from '@/session/chat/badges';
import type { ChatThread } from '@/session/chat/message';
import { SocketContext } from '@/session/socket';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { term } from '@/translations';
import { getMomentDate } from '@/utils/dates';
import { ME } from '@/utils/me';
import { joined, trimChar } from '@/utils/string';

import { ConnectionNote } from './ConnectionNote';
import { EmptyInbox } from './EmptyInbox';
import { MarkAllRead } from './MarkAllRead';

const none: ChatThread[] = [];
const OPENING = 500;

const rowKey = ({ _id, type, message: [last] }: ChatThread) =>
  [_id, type, last?.product, last?.contact].join('-');

type RowProps = { message: ChatThread; unreadCount: number; onMsgClick: (thread: ChatThread) => void };

const NotifItem = memo(
  function NotifItem({ message: thread, unreadCount, onMsgClick }: RowProps) {
    const { t } = useTranslation();
    const { Colors, Fonts } = useTheme();
    const [last] = thread.message;
    const name = last?.fullName || thread.author || '';
    const isUnread = unreadCount > 0 && !thread.read;
    // Colleagues write about many customers: this tells their conversations apart.
    const subject = joined(' · ', last?.contact, t(term(last?.product)));
    const text = trimChar(last?.message || t('Image/Doc'), 28);
    const time = getMomentDate(last?.createdAt, 'HH:mm, MMM DD');
    return (
      <Press
        label={joined(', ', name, text, subject, isUnread && t('unread'), time)}
        onPress={() => onMsgClick(thread)}
        style={styles.row}
      >
        <RoundPicture uri={getAvatarUrl({ Id: last?.userId })} size={50} />
        <View style={styles.words}>
          <Text numberOfLines={1} style={[Fonts.ssmall, Fonts.textblue, isUnread ? Fonts.bold : Fonts.fw500]}>
            {name}
          </Text>
          <Text numberOfLines={1} style={[Fonts.ltiny, isUnread ? Fonts.textblue : Fonts.textnumber]}>
            {text}
          </Text>
          {subject ? (
            <Text numberOfLines={1} style={[Fonts.microB, Fonts.textnumber]}>
              {subject}
            </Text>
          ) : null}
        </View>
        <View style={styles.end}>
          <Text style={[Fonts.microB, Fonts.textnumber]}>{time}</Text>
          {isUnread && (
            <View style={[styles.mark, { backgroundColor: Colors.secondary }]}>
              <Text style={[Fonts.microB, Fonts.bold, Fonts.textblue]}>{unreadCount}</Text>
            </View>
          )}
        </View>
      </Press>
    );
  },
  (a, b) =>
    a.unreadCount === b.unreadCount &&
    a.message.read === b.message.read &&
    a.message.message[0] === b.message.message[0] &&
    a.onMsgClick === b.onMsgClick,
);

type ContentProps = {
  msgs: ChatThread[];
  searchTerm: string;
  setSkip: (skip: number) => void;
  onMsgClick: (thread: ChatThread) => void;
};

function ChatContent({ msgs, searchTerm, setSkip, onMsgClick }: ContentProps) {
  const { t } = useTranslation();
  const [shown, unread] = useMemo(() => {
    const typed = searchTerm.trim().toLowerCase();
    const found = msgs.filter(({ author, message: [last] }) =>
      [author, last?.fullName].some((name) => (name ?? '').toLowerCase().includes(typed)),
    );
    const counts = new Map<string, number>();
    for (const thread of found) {
      if (!thread.read) counts.set(rowKey(thread), (counts.get(rowKey(thread)) ?? 0) + 1);
    }
    return [found, counts];
  }, [msgs, searchTerm]);

  if (!shown.length) return <EmptyState message={t(' No result found')} />;
  return (
    <List
      data={shown}
      keyExtractor={({ _id }) => _id}
      renderItem={({ item }) => (
        <NotifItem message={item} unreadCount={unread.get(rowKey(item)) ?? 0} onMsgClick={onMsgClick} />
      )}
      extraData={unread}
      onEndReached={() => setSkip(msgs.length)}
      onEndReachedThreshold={3}
      keyboardShouldPersistTaps="handled"
      maintainVisibleContentPosition={{ disabled: true }}
    />
  );
}

/** The user's conversations, each with its last message. */
export default function ChatNotif() {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const socket = useContext(SocketContext);
  const { data, error } = useQuery(CHAT_MSG, { fetchPolicy: 'cache-only' });
  const [searchTerm, setSearchTerm] = useState('');
  const [skip, setSkip] = useState(0);
  const inbox = data?.chat;
  const msgs = (inbox?.msgs as ChatThread[] | null | undefined) ?? none;

  // Not every screen that leads here follows the conversations; an event that is heard twice counts once.
  useSocketEvent('onBadge', onBadgeChat);
  useSocketEvent('message', (text: string) => onMessageChat(text, ME()?.UserName));
  useEffect(() => {
    if (skip || !readInbox('chat')) socket?.emit('getChatBadges', JSON.stringify({ skip }));
  }, [socket, skip]);

  const open = useCallback(
    (thread: ChatThread) => {
      Keyboard.dismiss();
      const { _id: leadId, type, message } = thread;
      const { product, contact } = message[0] ?? {};
      nav.navigate('Chat', { leadId, type, product, contact });
      // The mark goes once the conversation covers the list.
      setTimeout(() => markThreadRead(leadId), OPENING);
    },
    [nav],
  );

  const markAll = () => {
    markAllRead('chat');
    socket?.emit('markAsRead');
  };

  if (error) {
    return (
      <View style={styles.error}>
        <Text style={[Fonts.ssmall, Fonts.textblue]}>{t('Server Error')}</Text>
      </View>
    );
  }
  return (
    <View style={[styles.fill, { backgroundColor: Colors.white }]}>
      <ScreenHeader headerName="All_messages" />
      <ConnectionNote />
      {msgs.length ? (
        <>
          <View style={styles.search}>
            <SearchBox
              searchBoxText={t('Search Name..')}
              value={searchTerm}
              onChangeText={setSearchTerm}
              searchBorderWidth={1}
              searchBorderColor={palette.primLightDarker}
            />
          </View>
          {!!inbox?.count && (
            <MarkAllRead question="Do you want to mark all the messages as read?" onConfirm={markAll} />
          )}
          <ChatContent msgs={msgs} searchTerm={searchTerm} setSkip={setSkip} onMsgClick={open} />
        </>
      ) : (
        <EmptyInbox isKnown={!!inbox} message={t('No_Messages,_yet')} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  error: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: palette.white },
  search: { paddingHorizontal: 12, paddingTop: 12, paddingBottom: 4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingVertical: 10 },
  words: { flex: 1, gap: 2 },
  end: { alignItems: 'flex-end', alignSelf: 'stretch', gap: 6, paddingTop: 6 },
  mark: { width: 20, height: 20, borderRadius: 10, alignItems: 'center', justifyContent: 'center' },
});
