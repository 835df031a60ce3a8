/*
 * Draws one message with its text, its file, its time and, for one's own, the state of its
 * delivery. The list decides the place in a group and the selection and passes them in; the bubble
 * holds no state and reports a long press back by id. Text is cut into plain parts and links that
 * can be tapped, while files are drawn by `renderFile`. A message that could not be sent gets a
 * line below with ways to try again or to edit it.
 */
import Ionicons from '@expo/vector-icons/Ionicons';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { ActivityIndicator, Platform, Pressable, StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { Press } from '@/components/ui/Press';
import { openLink } from '@/platform/openLink';
import type { ChatMessage, Unsent } from '@/session/chat/message';
import { retry, takeBack, type Outgoing } from '@/session/chat/outbox';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { getMomentDate } from '@/utils/dates';

import { kindOf } from './attachment';
import { renderFile } from './renderFile';

type Props = {
  /** Names the message to `onLongPress`. */
  id: string;
  /**
   * An `Unsent` one comes from the outbox, which is why the id is passed on its own.
   */
  message: ChatMessage | Unsent;
  isOwn: boolean;
  isFirst: boolean;
  isLast: boolean;
  outgoing?: Outgoing;
  isSelected: boolean;
  /** Another message is selected. */
  isDimmed: boolean;
  onLongPress: (id: string) => void;
  onPressOut: () => void;
};

/** What steps back while a message is selected. */
export const dimmed: ViewStyle = { opacity: 0.5, backgroundColor: '#E3EEF6' };

/**
 * The group in brackets matters: with it `split` keeps the links it cuts at. A sentence with one
 * link gives three parts, the text before, the link and the text after, so links have odd
 * positions. A link at the very start has an empty text before it and is still at 1.
 */
const link = /(https?:\/\/\S+)/;

function MessageText({ text, isOwn, isSelected }: { text: string; isOwn: boolean; isSelected: boolean }) {
  const { Colors, Fonts } = useTheme();
  return (
    <Text style={[Fonts.ssmall, isOwn ? Fonts.white : Fonts.textblue, styles.text]}>
      {text.split(link).map((part, at) =>
        at % 2 ? (
          <Text
            key={at}
            role="link"
            onPress={() => void openLink(part)}
            // On the darker ground of a selected message the link's own colour is lost.
            style={[styles.link, !isOwn && !isSelected && { color: Colors.primary }]}
          >
            {part}
          </Text>
        ) : (
          part
        ),
      )}
    </Text>
  );
}

/**
 * Waiting and sending share the clock; a message with a file shows a spinner in its place while it
 * is being sent.
 */
const signs = {
  waiting: 'time-outline',
  sending: 'time-outline',
  sent: 'checkmark',
  failed: 'alert',
} as const;
/**
 * Spoken names of the states, used as translation keys. Their keys must match those of `signs`, as
 * both are read with the same state.
 */
const states = { waiting: 'Waiting', sending: 'Sending', sent: 'Sent', failed: 'Not sent' } as const;

/** One message: one's own on the right, those of others on the left under their names. */
export const Bubble = memo(function Bubble(props: Props) {
  // Memoised, so the callbacks should keep their identity between renders. As `onLongPress` gets
  // the id, one function can serve all the rows.
  const { id, message, isOwn, isFirst, isLast, outgoing, isSelected, isDimmed, onLongPress, onPressOut } =
    props;
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  // A message without an outbox entry came from the conversation itself and counts as sent.
  const state = outgoing?.state ?? 'sent';
  const text = message.message ?? '';
  // Documents get a white panel even without text. A picture or a sound gets it only beside a
  // text; alone it lies on the bubble's own ground.
  const isDocument = !!message.file && !['audio', 'image'].includes(kindOf(message.file));
  // Four grounds: green for one's own and blue for others, each darker while selected. The light
  // blue of others is half transparent through its last two digits.
  const ground = isOwn ? (isSelected ? '#2D7039' : '#23b11b') : isSelected ? '#4983BB' : '#D6EEFF80';
  // The last bubble of a group has a corner of 4 instead of 16 on its sender's side, right for
  // one's own and left for others.
  const corner: ViewStyle = isLast
    ? isOwn
      ? { borderBottomRightRadius: 4 }
      : { borderBottomLeftRadius: 4 }
    : {};
  return (
    <View style={[styles.row, isFirst && styles.first, isOwn && styles.own, isDimmed && dimmed]}>
      <Pressable
        accessible={false}
        tabIndex={-1}
        delayLongPress={350}
        onLongPress={() => onLongPress(id)}
        onPressOut={onPressOut}
        // Android's screen reader passes no long press on.
        accessibilityActions={[{ name: 'longpress', label: t('Message options') }]}
        onAccessibilityAction={() => {
          // No finger is lifted after an accessibility action, so the end of the press is reported
          // right after its start.
          onLongPress(id);
          onPressOut();
        }}
        style={[styles.bubble, corner, { backgroundColor: ground }]}
      >
        {!isOwn && isFirst && (
          <Text style={[Fonts.ltiny, Fonts.bold, Fonts.textblue]}>
            {message.fullName || message.username}
          </Text>
        )}
        {text ? <MessageText text={text} isOwn={isOwn} isSelected={isSelected} /> : null}
        {message.file ? (
          <View style={[styles.file, (text || isDocument) && styles.panel]}>
            {renderFile(message, outgoing?.upload)}
          </View>
        ) : null}
        <View style={styles.foot}>
          <Text style={[Fonts.microB, isOwn ? Fonts.white : isSelected ? Fonts.textblue : Fonts.textnumber]}>
            {getMomentDate(message.createdAt, 'HH:mm, MMM DD')}
          </Text>
          {isOwn && (
            // Android speaks it with the message.
            <View accessible={Platform.OS === 'ios'} role="img" accessibilityLabel={t(states[state])}>
              {state === 'sending' && message.file ? (
                <ActivityIndicator size={12} color={Colors.white} />
              ) : (
                <Ionicons name={signs[state]} size={12} color={Colors.white} />
              )}
            </View>
          )}
        </View>
      </Pressable>
      {state === 'failed' && (
        <View style={styles.failed}>
          {text ? (
            <Press label={t('Edit')} onPress={() => takeBack(message)} style={styles.action}>
              <Text style={[Fonts.tiny, Fonts.fw500, Fonts.link]}>{t('Edit')}</Text>
            </Press>
          ) : null}
          <Press
            label={t('Not sent. Tap to try again.')}
            onPress={() => retry(message)}
            style={styles.action}
          >
            <Text style={[Fonts.tiny, Fonts.error, Fonts.right]}>{t('Not sent. Tap to try again.')}</Text>
          </Press>
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { alignItems: 'flex-start', paddingHorizontal: 12, paddingTop: 3 },
  first: { paddingTop: 10 },
  own: { alignItems: 'flex-end' },
  bubble: {
    maxWidth: '82%',
    minWidth: 96,
    paddingHorizontal: 12,
    paddingTop: 8,
    paddingBottom: 6,
    borderRadius: 16,
    userSelect: 'none',
  },
  text: { lineHeight: 21 },
  link: { textDecorationLine: 'underline' },
  file: { marginTop: 4, alignItems: 'flex-start' },
  panel: { padding: 6, borderRadius: 10, backgroundColor: palette.white },
  foot: { flexDirection: 'row', justifyContent: 'flex-end', alignItems: 'center', gap: 4, marginTop: 3 },
  failed: { flexDirection: 'row', gap: 8 },
  action: { flexShrink: 1, alignItems: 'flex-end', paddingHorizontal: 4 },
});
