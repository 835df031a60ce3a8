/** Stand-ins for what an Android phone offers to the app's script: as little as the script asks for. */
type Native = Record<string, unknown>;
export type View = { type: string; props: Native; children: View[]; fiber?: unknown };
export type Dispatch = (fiber: unknown, name: string, event: object) => void;
type Motion = { toValue?: number; frames?: number[]; iterations?: number };
export type Emit = (name: string, event: unknown[]) => void;

/** What the app asks for although a released phone does not have it. */
const absent = new Set(['EXDevLauncher', 'ExpoUpdates', 'NativeUnimoduleProxy']);
const screen = { width: 1080, height: 2340, scale: 3, fontScale: 1, densityDpi: 480 };

export const systemModules = (
  stored: Map<string, string>,
  addressOf: (url: string) => string,
  emit: Emit,
  later: (task: () => void, delay: number) => unknown,
) => ({
  // A screen that was left goes only when its fade has ended.
  NativeAnimatedModule: {
    startAnimatingNode(_id: number, _node: number, motion: Motion, done: (end: object) => void) {
      if (motion.iterations === -1) return;
      later(() => done({ finished: true, value: motion.toValue }), (motion.frames?.length ?? 10) * 16);
    },
  },
  PlatformConstants: {
    getConstants: () => ({
      reactNativeVersion: { major: 0, minor: 86, patch: 3 },
      Version: 34,
      Release: '14',
    }),
  },
  DeviceInfo: {
    getConstants: () => ({ Dimensions: { windowPhysicalPixels: screen, screenPhysicalPixels: screen } }),
  },
  I18nManager: { getConstants: () => ({ isRTL: false, localeIdentifier: 'en_IN' }) },
  SourceCode: { getConstants: () => ({ scriptURL: 'assets://index.android.bundle' }) },
  NativeMicrotasksCxx: { queueMicrotask: (task: () => void) => queueMicrotask(task) },
  NativePerformanceCxx: { now: () => performance.now() },
  RNCSafeAreaContext: {
    getConstants: () => ({
      initialWindowMetrics: {
        frame: { x: 0, y: 0, width: 360, height: 780 },
        insets: { top: 24, right: 0, bottom: 24, left: 0 },
      },
    }),
  },
  ImageLoader: { getSize: async () => ({ width: 1200, height: 900 }) },
  IntentAndroid: { getInitialURL: async () => null },
  NativeRNFBTurboApp: {
    NATIVE_FIREBASE_APPS: [{ appConfig: { name: '[DEFAULT]' }, options: {} }],
    FIREBASE_RAW_JSON: '{}',
  },
  NativeRNFBTurboMessaging: { getInitialNotification: async () => null, getToken: async () => 'device' },
  // A phone set to reduced motion shows the splash only shortly.
  AccessibilityInfo: { isReduceMotionEnabled: (answer: (on: boolean) => void) => answer(true) },
  PlatformLocalStorage: {
    getAllKeys: (done: (error: null, keys: string[]) => void) => done(null, [...stored.keys()]),
    multiGet: (keys: string[], done: (errors: null, pairs: [string, string | null][]) => void) =>
      done(
        null,
        keys.map((key) => [key, stored.get(key) ?? null]),
      ),
    multiSet(pairs: [string, string][], done: (errors: null) => void) {
      for (const [key, value] of pairs) stored.set(key, value);
      done(null);
    },
    multiRemove(keys: string[], done: (errors: null) => void) {
      for (const key of keys) stored.delete(key);
      done(null);
    },
  },
  Networking: {
    async sendRequest(
      method: string,
      url: string,
      id: number,
      headers: [string, string][],
      { string: body }: { string?: string },
    ) {
      try {
        const answer = await fetch(addressOf(url), { method, headers, body });
        emit('didReceiveNetworkResponse', [id, answer.status, Object.fromEntries(answer.headers), url]);
        emit('didReceiveNetworkData', [id, await answer.text()]);
        emit('didCompleteNetworkResponse', [id, '', false]);
      } catch (error) {
        emit('didCompleteNetworkResponse', [id, String(error), false]);
      }
    },
  },
});

export class SharedObject {
  addListener = () => ({ remove() {} });
  removeAllListeners() {}
  release() {}
}

export function expoModules(addressOf: (url: string) => string): Record<string, Native> {
  class NativeResponse extends SharedObject {
    answer?: Response;
    get status() {
      return this.answer?.status;
    }
    get _rawHeaders() {
      return [...(this.answer?.headers ?? [])];
    }
    text = () => this.answer?.text();
  }
  class NativeRequest extends SharedObject {
    constructor(readonly response: NativeResponse) {
      super();
    }
    async start(url: string, init: RequestInit, body: Uint8Array<ArrayBuffer> | null) {
      this.response.answer = await fetch(addressOf(url), { ...init, body });
    }
    cancel() {}
  }
  /** Sealing is the phone's business: here a value is its own seal. */
  class Sealed {
    constructor(readonly bytes: Uint8Array = new Uint8Array(1)) {}
    static generate = async () => new Sealed();
    static import = async () => new Sealed();
    static fromCombined = (text: string) => new Sealed(Buffer.from(text, 'base64'));
    encoded = async () => '';
    combined = async () => Buffer.from(this.bytes).toString('base64');
  }
  class VideoPlayer extends SharedObject {
    currentTime = 0;
    play() {}
    pause() {}
    replace() {}
  }
  return {
    ExpoVideo: { VideoPlayer, VideoThumbnail: SharedObject },
    ExponentConstants: { manifest: '{}' },
    ExpoContactsNext: {
      Contact: SharedObject,
      Group: SharedObject,
      Container: SharedObject,
      requestPermissionsAsync: async () => ({ granted: true, status: 'granted' }),
    },
    ExpoFetchModule: { NativeRequest, NativeResponse },
    ExpoCryptoAES: {
      EncryptionKey: Sealed,
      SealedData: Sealed,
      encryptAsync: async (bytes: Uint8Array) => new Sealed(bytes),
      decryptAsync: async ({ bytes }: Sealed) => bytes,
    },
    ExpoCrypto: {
      getRandomValues: (bytes: Uint8Array<ArrayBuffer>) => void crypto.getRandomValues(bytes),
      randomUUID: () => crypto.randomUUID(),
    },
  };
}

/** Native modules by name. What is not given above does nothing. */
export function modulesBy(given: Record<string, Native>, otherwise: (key: string) => unknown) {
  const made = new Map<string, Native>();
  const make = (name: string) =>
    new Proxy(given[name] ?? {}, {
      has: () => true,
      get: (target, key) =>
        typeof key === 'symbol' || key === 'then' || key in target
          ? Reflect.get(target, key)
          : otherwise(key),
    });
  return (name: string) => {
    if (absent.has(name)) return null;
    if (!made.has(name)) made.set(name, make(name));
    return made.get(name);
  };
}

export const byName = (find: (name: string) => unknown) =>
  new Proxy({}, { get: (_, name) => (typeof name === 'string' ? (find(name) ?? undefined) : undefined) });

/** The animation library knows a phone's own objects by this: they claim to have every property. */
const asHosted = (view: View): View => new Proxy(view, { has: () => true });

/** What draws: it only keeps the tree of views. */
export function surface(onDrawn: (views: View[]) => void, onReady: (dispatch: Dispatch) => void) {
  const copy = (view: View, props: Native = {}, children: View[] = view.children): View =>
    asHosted({
      ...view,
      props: { ...view.props, ...props },
      children: [...children],
    });
  const known = {
    createNode: (_tag: number, type: string, _root: number, props: Native | null, fiber: unknown): View =>
      asHosted({
        type,
        fiber,
        props: props ?? {},
        children: [],
      }),
    cloneNode: (view: View) => copy(view),
    cloneNodeWithNewProps: (view: View, props: Native) => copy(view, props),
    cloneNodeWithNewChildren: (view: View, children: View[] = []) => copy(view, {}, children),
    cloneNodeWithNewChildrenAndProps: (view: View, ...rest: [View[], Native] | [Native]) =>
      rest.length === 2 ? copy(view, rest[1], rest[0]) : copy(view, rest[0], []),
    appendChild(parent: View, child: View) {
      parent.children.push(child);
      return parent;
    },
    registerEventHandler: onReady,
    createChildSet: (): View[] => [],
    appendChildToSet: (views: View[], view: View) => void views.push(view),
    completeRoot: (_root: number, views: View[]) => onDrawn(views),
    unstable_DefaultEventPriority: 32,
    unstable_DiscreteEventPriority: 2,
    unstable_ContinuousEventPriority: 8,
    unstable_IdleEventPriority: 268435456,
    unstable_getCurrentEventPriority: () => 32,
  };
  return new Proxy(known, { get: (target, key) => Reflect.get(target, key) ?? (() => null) });
}
