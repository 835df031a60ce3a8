/*
 * Composes what is sent to a conversation and hands it to the outbox. Text and attached file live
 * in the draft of the conversation, not in this component, so each keystroke, mention or picked
 * file goes through `setDraft` and comes back through `useDraft`. Submitting turns the draft into
 * a message, queues it and then empties the draft. A voice note takes a shorter way: it is sent as
 * soon as it is recorded and leaves the draft untouched.
 */
import Ionicons from '@expo/vector-icons/Ionicons';
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Platform, ScrollView, StyleSheet, Text, TextInput, View, type TextStyle } from 'react-native';

import { noOutline } from '@/components/forms/fields/fieldStyles';
import { Press } from '@/components/ui/Press';
import { nameOf } from '@/hooks/checkPicked';
import { pickDocument } from '@/platform/files';
import { setDraft, useDraft } from '@/session/chat/drafts';
import type { Unsent } from '@/session/chat/message';
import { send } from '@/session/chat/outbox';
import { useTheme } from '@/theme';
import { palette, shadows } from '@/theme/palette';
import { showMessage } from '@/utils/flash';
import type { Me } from '@/utils/me';
import { generateRNFile, type PickedFile, type UploadFile } from '@/utils/uploads';

import { refusalOf, storedName } from './attachment';
import { AttachmentPreview } from './AttachmentPreview';
import { insertMention, mentionsIn, suggestionsFor } from './mentions';
import { VoiceRecorder } from './VoiceRecorder';

type Props = {
  /** The conversation: what it is about, and the identifier of that. */
  type: string;
  Id: string;
  Me: Me;
  /** User names that can be mentioned. */
  suggestions?: string[];
  product?: string;
  contact?: string;
};

const none: string[] = [];
/** The browser's field follows its text by this style, which the phone's types do not know. */
const growing = (Platform.OS === 'web' ? { fieldSizing: 'content' } : {}) as TextStyle;
/** A browser starts with two lines otherwise; Android would stay at one. */
const firstLine = Platform.OS === 'web' ? 1 : undefined;
const warn = (message: string) => showMessage({ message, type: 'danger' });

/** The bar below a conversation: a text with mentions, one attached file, or a voice note. */
export function Autocomplete({ type, Id, Me, suggestions = none, product, contact }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  // Made anew in each render; a handler that waits, such as `attach`, keeps the one it started
  // with, so its file goes to the conversation where the button was tapped.
  const place = { type, typeId: Id };
  const { text, file } = useDraft(place);
  // While recording, the text field, the send button and the suggestions are hidden.
  // `VoiceRecorder` stays mounted throughout, as it is the one that reports the end.
  const [isRecording, setRecording] = useState(false);
  const input = useRef<TextInput>(null);
  // A missing list and an empty one differ: without a list nothing opens, while an empty one opens
  // the box with 'No Users Matching'.
  const names = suggestionsFor(text, suggestions, Me.UserName);
  // Spaces alone are no message, but a file can go without any text.
  const isEmpty = !file && !text.trim();

  // Builds the message without a file; `sendFile` adds that. The text goes in as typed, with its
  // outer spaces, and the mentions are read from it. Without suggestions the sender is the one
  // member.
  const compose = (message: string): Unsent => ({
    username: Me.UserName,
    userId: Me.Id,
    message,
    fullName: Me.FullName,
    ...place,
    members: suggestions.length ? suggestions : [Me.UserName],
    mentions: mentionsIn(message),
    file: null,
    product,
    contact,
    createdAt: new Date().toISOString(),
    updatedAt: new Date().toISOString(),
  });

  // The message carries the stored name, while the upload with its contents goes beside it.
  // Seconds are rounded to tenths: 3.14 becomes 31.4, then 31, then 3.1. At 0, as for a picked
  // file, the duration is left out.
  const sendFile = (upload: UploadFile, message: Unsent, seconds = 0) => {
    const duration = seconds > 0 ? Math.round(seconds * 10) / 10 : undefined;
    send({ ...message, file: storedName(upload.name), duration }, upload);
  };

  const submit = () => {
    if (isEmpty) return;
    if (file) sendFile(file, compose(text));
    else send(compose(text));
    // Cleared after the message has been composed from it, and without waiting for delivery, which
    // from here on is the outbox's concern.
    setDraft(place, { text: '', file: undefined });
    // In the browser the button has taken the focus, and the keyboard with it.
    if (Platform.OS === 'web') input.current?.focus();
  };

  const attach = async () => {
    try {
      const { assets } = await pickDocument(['*/*']);
      const [picked] = assets ?? [];
      // Closing the picker without a choice brings no asset and is no error, so nothing is said.
      if (!picked) return;
      // Checked before the file reaches the draft, so a refused one never shows as attached and a
      // file attached earlier stays.
      const reason = await refusalOf(picked);
      if (reason) return warn(t(reason));
      const made = generateRNFile(picked, nameOf(picked));
      if (made) setDraft(place, { file: made });
    } catch {
      // A file in the cloud needs the network.
      warn(t('The file cannot be read. Please choose it again.'));
    }
  };

  // Sends with an empty text of its own, so words already typed wait in the field for the next
  // message.
  const onVoiceRecorded = (note: PickedFile, seconds: number) => {
    const upload = generateRNFile(note);
    if (upload) sendFile(upload, compose(''), seconds);
    else warn(t('Could not process audio file'));
  };

  return (
    <View>
      {names && !isRecording && (
        <View style={styles.suggestions}>
          <ScrollView keyboardShouldPersistTaps="always">
            {names.map((name) => (
              <Press
                key={name}
                label={name}
                role="option"
                onPress={() => {
                  // The tap replaces the text through the draft, and the focus goes back to the
                  // field so that typing can go on after the name.
                  setDraft(place, { text: insertMention(text, name) });
                  input.current?.focus();
                }}
                style={styles.name}
              >
                <Text style={[Fonts.ssmall, Fonts.textblue]}>{name}</Text>
              </Press>
            ))}
            {!names.length && (
              <Text style={[Fonts.ltiny, Fonts.textnumber, styles.name, styles.nobody]}>
                {t('No Users Matching')}
              </Text>
            )}
          </ScrollView>
        </View>
      )}
      <View style={styles.bar}>
        {!isRecording && (
          <View style={styles.field}>
            {file && <AttachmentPreview file={file} onRemove={() => setDraft(place, { file: undefined })} />}
            <TextInput
              ref={input}
              multiline
              numberOfLines={firstLine}
              value={text}
              onChangeText={(value) => setDraft(place, { text: value })}
              placeholder={t('Text message')}
              accessibilityLabel={t('Text message')}
              placeholderTextColor={Colors.grey}
              style={[Fonts.ssmall, Fonts.textblue, styles.input, noOutline, growing]}
            />
            <Press label={t('Attach a file')} onPress={attach} style={styles.icon}>
              <Ionicons name="attach" size={24} color={Colors.darkshadow} />
            </Press>
          </View>
        )}
        <VoiceRecorder onRecorded={onVoiceRecorded} onActive={setRecording} />
        {!isRecording && (
          <Press
            label={t('Send')}
            onPress={submit}
            disabled={isEmpty}
            style={[styles.icon, styles.send, { backgroundColor: Colors.primary }]}
          >
            <Ionicons name="send" size={20} color={Colors.white} />
          </Press>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'flex-end', gap: 2, paddingHorizontal: 8, paddingTop: 8 },
  field: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'flex-end',
    minHeight: 44,
    borderWidth: 1,
    borderColor: palette.primLightDarker,
    borderRadius: 22,
    backgroundColor: palette.white,
  },
  input: { flex: 1, minWidth: 0, maxHeight: 120, paddingLeft: 16, paddingTop: 11, paddingBottom: 10 },
  icon: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  send: { borderRadius: 22 },
  suggestions: {
    position: 'absolute',
    bottom: '100%',
    left: 8,
    zIndex: 1,
    width: '50%',
    maxHeight: 220,
    borderRadius: 12,
    backgroundColor: palette.white,
    boxShadow: shadows.raised,
  },
  name: { paddingHorizontal: 16 },
  nobody: { paddingVertical: 12 },
});
