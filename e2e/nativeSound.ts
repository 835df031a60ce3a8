// Stand-ins for the phone's files and for what records and plays them.
import { SharedObject, type Phone } from './native';

/** How a recording begins: the mark of an MPEG-4 file. */
const recorded = Buffer.from('\0\0\0\x1cftypM4A  a voice note');
/** The names that an iPhone's player believes although something else is inside. */
const misnamed = (uri: string, bytes: Uint8Array) =>
  /\.mp3$/i.test(uri) && Buffer.from(bytes.subarray(4, 8)).toString() === 'ftyp';

/** FileSystemModule.kt, FileSystemModule.swift */
export function fileModule({ memory: { files }, addressOf }: Phone) {
  const known = (uri: string) => {
    const bytes = files.get(uri);
    if (!bytes) throw new Error(`There is no file ${uri}`);
    return bytes;
  };
  class Place extends SharedObject {
    constructor(public uri: string) {
      super();
      if (!/^(file|content):/.test(uri)) throw new Error(`"${uri}" is no address of a file`);
    }
    validatePath() {}
    create() {}
  }
  class FileSystemFile extends Place {
    get exists() {
      return files.has(this.uri);
    }
    get size() {
      return files.get(this.uri)?.length ?? null;
    }
    info = () => ({ exists: this.exists, size: this.size });
    delete() {
      known(this.uri);
      files.delete(this.uri);
    }
    rename(name: string) {
      const bytes = known(this.uri);
      files.delete(this.uri);
      this.uri = this.uri.replace(/[^/]*$/, name);
      files.set(this.uri, bytes);
    }
    open() {
      const bytes = known(this.uri);
      return { readBytes: (count: number) => bytes.subarray(0, count), close() {} };
    }
  }
  return {
    FileSystemFile,
    FileSystemDirectory: Place,
    cacheDirectory: 'file:///cache/',
    documentDirectory: 'file:///documents/',
    async downloadFileAsync(url: string, { uri }: Place) {
      const answer = await fetch(addressOf(url));
      if (!answer.ok) throw new Error(`The server answered ${answer.status}`);
      files.set(uri, new Uint8Array(await answer.arrayBuffer()));
      return uri;
    },
  };
}

type Status = { playing: boolean; error?: string; didJustFinish?: boolean };

/** AudioModule.kt, AudioModule.swift */
export function soundModule({ system, memory: { files }, addressOf, later, heard, onFault }: Phone) {
  let mayRecord = false;
  let recording: string | undefined;

  class AudioPlayer extends SharedObject {
    isLoaded = false;
    #isReleased = false;
    constructor(readonly source: { uri?: string } | null) {
      super();
    }
    #use() {
      if (this.#isReleased) throw new Error('A player was used after its release');
    }
    #tell(status: Status) {
      const usual = { currentTime: 0, duration: 2, isLoaded: this.isLoaded, didJustFinish: false };
      this.emit('playbackStatusUpdate', { ...usual, ...status });
    }
    async #begin() {
      const uri = this.source?.uri ?? '';
      const bytes = /^https?:/.test(uri)
        ? new Uint8Array(await (await fetch(addressOf(uri))).arrayBuffer())
        : files.get(uri);
      if (this.#isReleased) return;
      if (!bytes || (system === 'ios' && misnamed(uri, bytes))) {
        this.#tell({ playing: false, error: 'Cannot Open' });
        return;
      }
      this.isLoaded = true;
      this.#tell({ playing: heard.has(this) });
    }
    play() {
      this.#use();
      heard.add(this);
      later(() => void this.#begin(), 0);
    }
    pause() {
      this.#use();
      heard.delete(this);
      this.#tell({ playing: false });
    }
    async seekTo() {
      this.#use();
    }
    /** Takes it off a list. It is heard until it is released. */
    remove() {}
    replace() {}
    setPlaybackRate() {}
    override release() {
      this.#isReleased = true;
      heard.delete(this);
    }
  }

  class AudioRecorder extends SharedObject {
    readonly uri: string;
    #isPrepared = false;
    constructor({ extension }: { extension: string }) {
      super();
      this.uri = `file:///cache/recording-${files.size}${extension}`;
    }
    async prepareToRecordAsync() {
      this.#isPrepared = true;
    }
    record() {
      if (system === 'ios' && !mayRecord) throw new Error('Recording not allowed on iOS');
      if (this.#isPrepared) recording = this.uri;
    }
    async stop() {
      if (recording === this.uri) files.set(this.uri, recorded);
      recording = undefined;
      // Only Android answers.
      return system === 'android' ? { url: this.uri } : undefined;
    }
  }

  return {
    AudioPlayer,
    AudioRecorder,
    requestRecordingPermissionsAsync: async () => ({ granted: true, canAskAgain: true }),
    async setAudioModeAsync({ allowsRecording = false }: { allowsRecording?: boolean }) {
      if (system === 'ios' && recording && !allowsRecording)
        onFault('a new audio mode ends a running recording');
      mayRecord = allowsRecording;
    },
  };
}
