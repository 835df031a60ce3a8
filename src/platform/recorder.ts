import {
  AudioModule,
  RecordingPresets,
  requestRecordingPermissionsAsync,
  setAudioModeAsync,
} from 'expo-audio';
import { Platform } from 'react-native';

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
  await setAudioModeAsync({ allowsRecording: true, playsInSilentMode: true });
  const { ios, android, web: _web, ...common } = RecordingPresets.HIGH_QUALITY;
  const recorder = new AudioModule.AudioRecorder({ ...common, ...(Platform.OS === 'ios' ? ios : android) });
  await recorder.prepareToRecordAsync();
  recorder.record();
  return {
    async stop() {
      await recorder.stop().catch(() => {});
      // An iPhone would otherwise play everything through the earpiece.
      await setAudioModeAsync({ allowsRecording: false, playsInSilentMode: true }).catch(() => {});
      const { uri } = recorder;
      recorder.release();
      return uri ? { uri } : null;
    },
  };
}
