import Ionicons from '@expo/vector-icons/Ionicons';
import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AppState, Platform, StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { Spinner } from '@/components/ui/Spinner';
import { askForMicrophone, startRecording, type RecordedSound, type Recording } from '@/platform/recorder';
import { useTheme } from '@/theme';
import { showMessage } from '@/utils/flash';
import { getFileExtention, type PickedFile } from '@/utils/uploads';

import { hearOnly } from './players';

type Props = {
  /** Given the voice note and its length in seconds. */
  onRecorded: (note: PickedFile, seconds: number) => void;
  /** The rest of the bar makes room while a recording runs. */
  onActive: (isActive: boolean) => void;
  disabled?: boolean;
};

const refusals = {
  refused: 'Microphone permission is required to record audio.',
  blocked: 'Microphone permission is blocked. Please enable it in App Settings.',
};
const warn = (message: string) => showMessage({ message, type: 'danger' });

function noteOf({ uri, file }: RecordedSound): PickedFile {
  const extension = getFileExtention(uri) ?? file?.type.split('/')[1] ?? 'm4a';
  return { uri, file, name: `voice-note-${Date.now()}.${extension}`, mimeType: `audio/${extension}` };
}

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** A microphone button; while it records, the time that has passed, and what to do with the note. */
export function VoiceRecorder({ onRecorded, onActive, disabled }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const [preparing, setPreparing] = useState(false);
  const [startedAt, setStartedAt] = useState<number>();
  const [seconds, setSeconds] = useState(0);
  const recording = useRef<Recording | undefined>(undefined);
  const gone = useRef(false);

  useEffect(() => {
    gone.current = false;
    return () => {
      gone.current = true;
      void recording.current?.stop();
    };
  }, []);

  useEffect(() => {
    if (startedAt === undefined) return;
    const timer = setInterval(() => setSeconds(Math.floor((Date.now() - startedAt) / 1000)), 250);
    return () => clearInterval(timer);
  }, [startedAt]);

  useEffect(() => {
    // A phone pauses the recording while another app is in front; a browser goes on.
    if (Platform.OS === 'web') return;
    let leftAt: number | undefined;
    const watch = AppState.addEventListener('change', (state) => {
      if (state === 'background') leftAt = Date.now();
      if (state !== 'active' || leftAt === undefined) return;
      const away = Date.now() - leftAt;
      leftAt = undefined;
      setStartedAt((at) => at && at + away);
    });
    return () => watch.remove();
  }, []);

  const start = async () => {
    setPreparing(true);
    try {
      const answer = await askForMicrophone();
      if (answer !== 'granted') return warn(t(refusals[answer]));
      hearOnly();
      const started = await startRecording();
      if (gone.current) return void started.stop();
      recording.current = started;
      setSeconds(0);
      setStartedAt(Date.now());
      onActive(true);
    } catch (error) {
      warn(
        `${t('Could not start recording')}:  ${error instanceof Error && error.message ? error.message : String(error)}`,
      );
    } finally {
      setPreparing(false);
    }
  };

  const finish = async (isSent: boolean) => {
    const { current } = recording;
    if (!current || startedAt === undefined) return;
    const length = (Date.now() - startedAt) / 1000;
    recording.current = undefined;
    setStartedAt(undefined);
    onActive(false);
    const sound = await current.stop().catch(() => null);
    if (!isSent) return;
    if (sound) onRecorded(noteOf(sound), length);
    else warn(t('Could not process audio file'));
  };

  if (preparing) {
    return (
      <View style={styles.button}>
        <Spinner small />
      </View>
    );
  }
  if (startedAt === undefined) {
    return (
      <Press label={t('Record a voice note')} onPress={start} disabled={disabled} style={styles.button}>
        <Ionicons name="mic-outline" size={24} color={Colors.darkshadow} />
      </Press>
    );
  }
  return (
    <View style={styles.bar}>
      <View style={[styles.dot, { backgroundColor: Colors.red }]} />
      <Text role="timer" style={[Fonts.small, Fonts.fw500, Fonts.textblue, styles.time]}>
        {`${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`}
      </Text>
      <Press label={t('Cancel recording')} onPress={() => finish(false)} style={styles.button}>
        <Ionicons name="trash-outline" size={24} color={Colors.error} />
      </Press>
      <Press
        label={t('Send voice note')}
        onPress={() => finish(true)}
        style={[styles.button, styles.send, { backgroundColor: Colors.primary }]}
      >
        <Ionicons name="send" size={20} color={Colors.white} />
      </Press>
    </View>
  );
}

const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  bar: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8, paddingLeft: 12 },
  dot: { width: 12, height: 12, borderRadius: 6 },
  time: { flex: 1 },
  send: { borderRadius: 22 },
});
