/*
 * Puts one conversation on the screen: a header with the way to its subject, the messages, and the
 * bar for writing. `Chat` settles the route's parameters and the place, and shows a notice instead
 * when either the user or a valid place is lacking. `Conversation` then joins the loaded messages
 * with those of the outbox that belong to this place, and passes both to the list. It also keeps
 * the sound players, the read mark and the outbox's socket in step with what is shown.
 */
import { useReactiveVar } from '@apollo/client/react';
import { useIsFocused } from '@react-navigation/native';
import { useCallback, useContext, useEffect, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { toView } from '@/components/leadWizard/toView';
import { Button } from '@/components/ui/Button';
import { EmptyState } from '@/components/ui/EmptyState';
import { Press } from '@/components/ui/Press';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { Spinner } from '@/components/ui/Spinner';
import { useStayOffline } from '@/entries/useStayOffline';
import { useNav } from '@/hooks/useNav';
import { markThreadRead } from '@/session/chat/badges';
import { deleteMessage } from '@/session/chat/deletion';
import { isPlace, keyOf, type ChatMessage, type Place } from '@/session/chat/message';
import { connectOutbox, outbox } from '@/session/chat/outbox';
import { SocketContext } from '@/session/socket';
import { useTheme } from '@/theme';
import { short } from '@/translations';
import { useMe, type Me } from '@/utils/me';
import type { ScreenProps } from '@/utils/navigation';
import { isRoleGreaterOrEqual } from '@/utils/roles';

import { Autocomplete } from './Autocomplete';
import { ConnectionNote } from './ConnectionNote';
import { useConversation } from './conversation';
import { MessageList } from './MessageList';
import { PlayersContext, usePlayers } from './players';

type Params = ScreenProps<'Chat'>['route']['params'];

/** The way from the conversation to what it is about. Tasks are opened from their own lists. */
function Destination({ params, me }: { params: Params; me: Me | null }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const nav = useNav();
  const { type, leadId, product } = params;
  const isPartner = isRoleGreaterOrEqual(me?.Role, 'POS');
  // A task has no button here, but the empty view still takes up its side of the header.
  if (type === 'task') return <View style={styles.side} />;
  const isFollowup = type === 'followup';
  // The full label is spoken, while the button shows the shortened one.
  const label = isFollowup ? 'View Follow-up' : isPartner ? 'View Lead' : 'Track';
  const open = () => {
    if (isFollowup) nav.navigate('FollowupView', { Id: leadId });
    else toView(product, type, me?.Role, leadId, nav);
  };
  return (
    <Press label={t(label)} onPress={open} style={styles.destination}>
      <Text style={[Fonts.ltiny, Fonts.fw500, Fonts.white]}>{t(short(label))}</Text>
    </Press>
  );
}

function Conversation({ place, params, me }: { place: Place; params: Params; me: Me }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const socket = useContext(SocketContext);
  const insets = useContext(SafeAreaInsetsContext);
  const { messages, state, loadOlder, isFetchingOlder, retry } = useConversation(place);
  const players = usePlayers();
  const isFocused = useIsFocused();
  // Runs again for another socket, so the outbox sends over the current one.
  useEffect(() => {
    if (socket) connectOutbox(socket);
  }, [socket]);

  const all = useReactiveVar(outbox);
  // The outbox holds the messages of all conversations, so they are filtered by key. The memo
  // keeps the array the same between renders; otherwise the effect below would run after each one.
  const outgoing = useMemo(() => all.filter(({ message }) => keyOf(message) === keyOf(place)), [all, place]);

  // Lets go of the players whose message is gone, such as a deleted voice note. The outgoing ones
  // are counted in, or a note that is still being sent would lose its player.
  useEffect(
    () => players.keepOnly([...messages, ...outgoing.map(({ message }) => message)]),
    [players, messages, outgoing],
  );

  // A new `messages` array runs this again. While another screen lies on top, `isFocused` is false
  // and what comes in stays unread; coming back marks it.
  useEffect(() => {
    // What is on the screen is read, also what comes in meanwhile.
    if (isFocused && messages.length) markThreadRead(place.typeId);
  }, [isFocused, messages, place]);

  // Keeps its identity until the socket or the place changes, so the list isn't handed a new
  // function with each render.
  const remove = useCallback(
    (message: ChatMessage) => deleteMessage(socket, place, message),
    [socket, place],
  );

  // A message still in the outbox is enough to show the list, so the first one appears at once.
  // Loading, failure and the empty notice are shown only when there is nothing else to show.
  const isEmpty = !messages.length && !outgoing.length;
  return (
    <View style={[styles.fill, { backgroundColor: Colors.white }]}>
      <ConnectionNote />
      {!isEmpty ? (
        <PlayersContext value={players}>
          <MessageList
            messages={messages}
            outgoing={outgoing}
            userName={me.UserName}
            onOlder={loadOlder}
            isFetchingOlder={isFetchingOlder}
            onDelete={remove}
          />
        </PlayersContext>
      ) : (
        <View style={[styles.fill, styles.center]}>
          {state === 'loading' && <Spinner />}
          {state === 'ready' && (
            <EmptyState
              message={t('No messages yet')}
              des={t('Write the first one, or record a voice note.')}
            />
          )}
          {state === 'failed' && (
            <>
              <Text style={[Fonts.ssmall, Fonts.textblue, Fonts.center]}>
                {t('The messages could not be loaded.')}
              </Text>
              <Button text="Try Again" onClick={retry} />
            </>
          )}
        </View>
      )}
      <Autocomplete
        type={place.type}
        Id={place.typeId}
        Me={me}
        suggestions={params.suggestions}
        product={params.product}
        contact={params.contact}
      />
      <View style={{ height: insets?.bottom || 12 }} />
    </View>
  );
}

/** A tapped notification names the conversation alone. What an open one knows of its people and subject stays. */
function useKnown(given: Params): Params {
  // `last` is the parameter object seen most recently, `known` all that was gathered from them.
  const [{ last, known }, setKnown] = useState({ last: given, known: given });
  // Set during render, which makes React render again before anything is drawn. Storing `last`
  // ends this after one round. New values win and absent ones stay: after a lead with
  // `suggestions` and `product`, parameters with just `type` and `leadId` replace those two and
  // keep the rest.
  if (last !== given) setKnown({ last: given, known: { ...known, ...given } });
  return known;
}

/** The conversation about a lead, a follow-up or a task. */
export default function Chat({ route }: ScreenProps<'Chat'>) {
  const params = useKnown(route.params);
  useStayOffline();
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const me = useMe();
  const { type, leadId } = params;
  // The effects and memos in `Conversation` depend on this object. Built anew in each render, it
  // would make them run each time; so it changes with the type or the id alone.
  const place = useMemo(() => ({ type, typeId: leadId }), [type, leadId]);
  const isValid = isPlace(place);
  return (
    <View style={[styles.fill, { backgroundColor: Colors.white }]}>
      <ScreenHeader
        headerName="Chat"
        component={isValid ? <Destination params={params} me={me} /> : undefined}
      />
      {me && isValid ? (
        <Conversation place={place} params={params} me={me} />
      ) : (
        <View style={[styles.fill, styles.center]}>
          <EmptyState message={t('This conversation does not exist')} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  center: { alignItems: 'center', justifyContent: 'center', gap: 16, padding: 24 },
  side: { flex: 2, minWidth: 44 },
  destination: { paddingHorizontal: 8, alignItems: 'flex-end' },
});
