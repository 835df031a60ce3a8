import type { MicrophoneAnswer, RecordedSound, Recording } from './recorder';

export type { MicrophoneAnswer, RecordedSound, Recording };

const open = () => navigator.mediaDevices.getUserMedia({ audio: true });
const close = (stream: MediaStream) => stream.getTracks().forEach((track) => track.stop());

/** The browser asks when the microphone is opened. What it refuses stays refused until its settings change. */
export async function askForMicrophone(): Promise<MicrophoneAnswer> {
  try {
    close(await open());
    return 'granted';
  } catch (error) {
    if (!(error instanceof DOMException) || error.name !== 'NotAllowedError') throw error;
    const permission = await navigator.permissions?.query({ name: 'microphone' }).catch(() => undefined);
    return permission?.state === 'denied' ? 'blocked' : 'refused';
  }
}

/** The first type is the one that phones play as well. */
const types = ['audio/mp4', 'audio/webm', 'audio/ogg'];

/** Records until it is stopped. Throws when the microphone can't be had. */
export async function startRecording(): Promise<Recording> {
  const stream = await open();
  const mimeType = types.find((type) => MediaRecorder.isTypeSupported(type));
  const recorder = new MediaRecorder(stream, { mimeType });
  const parts: Blob[] = [];
  recorder.addEventListener('dataavailable', ({ data }) => parts.push(data));
  recorder.start();
  return {
    async stop() {
      if (recorder.state !== 'inactive') {
        await new Promise((resolve) => {
          recorder.addEventListener('stop', resolve, { once: true });
          recorder.stop();
        });
      }
      close(stream);
      const file = new Blob(parts, { type: recorder.mimeType.split(';')[0] });
      return file.size ? { uri: URL.createObjectURL(file), file } : null;
    },
  };
}
