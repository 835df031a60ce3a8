/*
 * Shows the user's alert inbox and marks alerts as read, one by a tap or the whole inbox at once.
 * The list is drawn from the Apollo cache alone; pages are asked for by emitting `getAlertBadges`
 * on the socket, with the number of alerts already held as `skip`. A tap changes the cached inbox
 * first, then tells the server, then navigates, so the row and the count change without waiting
 * for an answer. The rows are memoised and depend on a tap handler that stays the same from one
 * render to the next.
 */
import { useQuery } from '@apollo/client/react';
import Ionicons from '@expo/vector-icons/Ionicons';
import { memo, useCallback, useContext, useEffect, useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { List } from '@/components/ui/List';
import { Press } from '@/components/ui/Press';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { ALERT_MSG } from '@/graphql/queries';
import { useNav } from '@/hooks/useNav';
import { markAllRead, readInbox, writeInbox } from '@/session/chat/badges';
import type { AlertMessage } from '@/session/chat/message';
import { openApp } from '@/session/links';
import { SocketContext } from '@/session/socket';
import { useTheme } from '@/theme';
import { getMomentDate } from '@/utils/dates';
import { joined } from '@/utils/string';

import { ConnectionNote } from './ConnectionNote';
import { EmptyInbox } from './EmptyInbox';
import { MarkAllRead } from './MarkAllRead';

const none: AlertMessage[] = [];
/**
 * Scroll offset below which the list counts as being at the top: at 12 it does, at 20 it no longer
 * does.
 */
const NEAR = 20;

/** Where an alert leads, by what it is about. */
const targets: Record<string, 'FollowupView' | 'LeadView' | 'TaskPlan'> = {
  followup: 'FollowupView',
  lead: 'LeadView',
  task: 'TaskPlan',
  Task: 'TaskPlan',
};

type RowProps = { alert: AlertMessage; onMsgClick: (alert: AlertMessage) => void };

/**
 * Memoised, so a row is drawn again for a new `alert` object or a new `onMsgClick`, not for each
 * page that is added.
 */
const AlertItem = memo(function AlertItem({ alert, onMsgClick }: RowProps) {
  const { Colors, Fonts } = useTheme();
  const { t } = useTranslation();
  const { title, message, createdAt, read } = alert;
  const time = getMomentDate(createdAt, 'HH:mm, MMM DD');
  // The unread state is spoken too, as on the screen it shows in colours alone.
  const label = joined(', ', title, message, !read && t('unread'), time);
  return (
    <Press
      label={label}
      onPress={() => onMsgClick(alert)}
      style={[styles.row, { borderColor: Colors.skyblue }, !read && { backgroundColor: Colors.lightblue }]}
    >
      <View style={[styles.box, { backgroundColor: read ? Colors.mediumblue : Colors.secondary }]}>
        <Ionicons name="notifications" size={20} color={read ? Colors.darkshadow : Colors.textGray800} />
      </View>
      <View style={styles.words}>
        {title ? <Text style={[Fonts.ssmall, Fonts.bold, Fonts.textblue]}>{t(title)}</Text> : null}
        {message ? <Text style={[Fonts.ltiny, Fonts.textblue, styles.message]}>{message}</Text> : null}
        <Text style={[Fonts.microB, Fonts.textnumber, Fonts.right]}>{time}</Text>
      </View>
    </Press>
  );
});

type ContentProps = {
  msgs: AlertMessage[];
  setSkip: (skip: number) => void;
  onMsgClick: (alert: AlertMessage) => void;
};

function AlertContent({ msgs, setSkip, onMsgClick }: ContentProps) {
  const keys = useMemo(() => {
    // An alert can be delivered twice.
    const seen = new Set<string>();
    // The first copy keeps the plain `_id`; a later one gets its distance from the end. For ids a,
    // b, a the third key is "a 1". When a new alert comes in at the top, that copy sits at 3 of 4
    // and is still "a 1", so its row is not mounted anew.
    return msgs.map(({ _id }, at) => {
      const key = seen.has(_id) ? `${_id} ${msgs.length - at}` : _id;
      seen.add(_id);
      return key;
    });
  }, [msgs]);
  // What comes in shows at the top, and moves nothing while one reads further down.
  const [isAtTop, setAtTop] = useState(true);
  return (
    <List
      data={msgs}
      keyExtractor={({ _id }, at) => keys[at] ?? _id}
      renderItem={({ item }) => <AlertItem alert={item} onMsgClick={onMsgClick} />}
      onEndReached={() => setSkip(msgs.length)}
      showsVerticalScrollIndicator={false}
      maintainVisibleContentPosition={{ disabled: isAtTop }}
      onScroll={({ nativeEvent }) => setAtTop(nativeEvent.contentOffset.y < NEAR)}
    />
  );
}

/** The user's notifications; each opens what it is about. */
export default function AlertNotif() {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const nav = useNav();
  const socket = useContext(SocketContext);
  // With `cache-only` this query sends nothing itself; `data` fills and changes as the inbox is
  // written to the cache.
  const { data } = useQuery(ALERT_MSG, { fetchPolicy: 'cache-only' });
  const [skip, setSkip] = useState(0);
  const inbox = data?.alert;
  const msgs = (inbox?.msgs as AlertMessage[] | null | undefined) ?? none;

  // Asks for the first page when the screen opens, and once more when the context hands out
  // another socket.
  useEffect(() => {
    socket?.emit('getAlertBadges', { skip: 0 });
  }, [socket]);

  // `held` is the number of alerts in the list. The list may report its end several times for the
  // same length: with 20 held, the first report sets `skip` to 20 and asks for what follows, the
  // next finds 20 equal to 20 and stops.
  const more = (held: number) => {
    if (held === skip) return;
    setSkip(held);
    socket?.emit('getAlertBadges', { skip: held });
  };

  // A ref carries the current `skip` into `open`. As a dependency it would give `open` a new
  // identity with each page, and all the memoised rows would be drawn again.
  const offset = useRef(skip);
  useEffect(() => {
    offset.current = skip;
  }, [skip]);
  const open = useCallback(
    ({ _id, type, typeId }: AlertMessage) => {
      if (!_id) return;
      const now = readInbox('alert');
      // Finds the first unread copy of the alert. Without an inbox, or when it is read already,
      // `at` is -1 and the count stays as it is, so tapping a read alert doesn't lower it again.
      const at = now?.msgs.findIndex((alert) => alert._id === _id && !alert.read) ?? -1;
      if (now && at >= 0) {
        // Compares by index and not by `_id`, so one copy changes while the count falls by one: 3
        // becomes 2, and 0 stays 0.
        const read = now.msgs.map((alert, index) => (index === at ? { ...alert, read: true } : alert));
        writeInbox('alert', { ...now, msgs: read, count: Math.max(now.count - 1, 0) });
      }
      socket?.emit('updateAlertRead', { ID: _id, skip: offset.current });
      // A type outside the table, or none, gives no target. Of those, 's' with a `typeId` goes to
      // `openApp`; the rest are marked as read and stay on this screen.
      const target = targets[type ?? ''];
      if (target) nav.navigate(target, { Id: typeId ?? '' });
      else if (type === 's' && typeId) void openApp(typeId);
    },
    [nav, socket],
  );

  const markAll = () => {
    markAllRead('alert');
    socket?.emit('markAlertRead');
  };

  return (
    <View style={[styles.fill, { backgroundColor: Colors.white }]}>
      <ScreenHeader headerName="Notifications" />
      <ConnectionNote />
      {msgs.length ? (
        <>
          {!!inbox?.count && (
            <MarkAllRead question="Do you want to mark all the alerts as read?" onConfirm={markAll} />
          )}
          <AlertContent msgs={msgs} setSkip={more} onMsgClick={open} />
        </>
      ) : (
        <EmptyInbox isKnown={!!inbox} message={t('No_Notifications,_yet')} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  row: { flexDirection: 'row', gap: 12, paddingHorizontal: 16, paddingVertical: 12, borderBottomWidth: 1 },
  box: { width: 40, height: 40, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  words: { flex: 1, gap: 2 },
  message: { lineHeight: 19 },
});
