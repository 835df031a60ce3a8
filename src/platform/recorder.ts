import { AudioModule, RecordingPresets, requestRecordingPermissionsAsync } from 'expo-audio';
import { Platform } from 'react-native';

import { setAudioMode } from './audioMode';

/** "blocked" once the phone doesn't ask any more. */
export type MicrophoneAnswer = 'granted' | 'refused' | 'blocked';
/** A finished recording; `file` is there in the browser only. */
export type RecordedSound = { uri: string; file?: Blob };
export type Recording = { stop: () => Promise<RecordedSound | null> };

/** Whether the microphone may be used; asks when that is open. */
export async function askForMicrophone(): Promise<MicrophoneAnswer> {
  const { granted, canAskAgain } = await requestRecordingPermissionsAsync();
  return granted ? 'granted' : canAskAgain ? 'refused' : 'blocked';
}

/** Records until it is stopped. Throws when the microphone can't be had. */
export async function startRecording(): Promise<Recording> {
  await setAudioMode({ allowsRecording: true });
  // An iPhone would otherwise play everything through the earpiece.
  const end = () => setAudioMode({ allowsRecording: false }).catch(() => {});
  const { ios, android, web: _web, ...common } = RecordingPresets.HIGH_QUALITY;
  const recorder = new AudioModule.AudioRecorder({ ...common, ...(Platform.OS === 'ios' ? ios : android) });
  try {
    await recorder.prepareToRecordAsync();
    recorder.record();
  } catch (error) {
    recorder.release();
    await end();
    throw error;
  }
  return {
    async stop() {
      // Only Android answers, and names no file when the recording was too short to become one.
      const answer = (await recorder.stop().catch(() => undefined)) as { url?: string } | undefined;
      await end();
      const uri = Platform.OS === 'android' && answer ? answer.url : recorder.uri;
      recorder.release();
      return uri ? { uri } : null;
    },
  };
}
