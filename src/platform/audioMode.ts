import { setAudioModeAsync, type AudioMode } from 'expo-audio';

let allowsRecording = false;

/**
 * How the phone plays and records, in silent mode too. An iPhone ends a running recording when the mode is set
 * without saying that it goes on: what others set meanwhile, as for the sound of a new message, says so here.
 */
export async function setAudioMode(mode: Partial<AudioMode> = {}): Promise<void> {
  allowsRecording = mode.allowsRecording ?? allowsRecording;
  await setAudioModeAsync({ playsInSilentMode: true, ...mode, allowsRecording });
}
