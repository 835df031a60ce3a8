import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import vm from 'node:vm';

import { startPlatform } from '../local-platform/server';
import { exportApp, root } from '../scripts/build';
import { control } from './harness';

/**
 * Android without a phone: the app's own script runs over stand-ins for everything native. It shows whether a
 * release starts at all, which no browser can tell, and which modules run until a screen stands.
 */

type Native = Record<string, unknown>;
type View = { type: string; props: Native; children: View[] };
type Emit = (name: string, event: unknown[]) => void;

/** What the app asks for although a released phone does not have it. */
const absent = new Set(['EXDevLauncher', 'ExpoUpdates', 'NativeUnimoduleProxy']);
const screen = { width: 1080, height: 2340, scale: 3, fontScale: 1, densityDpi: 480 };

const systemModules = (stored: Map<string, string>, addressOf: (url: string) => string, emit: Emit) => ({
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
  IntentAndroid: { getInitialURL: async () => null },
  NativeRNFBTurboApp: {
    NATIVE_FIREBASE_APPS: [{ appConfig: { name: '[DEFAULT]' }, options: {} }],
    FIREBASE_RAW_JSON: '{}',
  },
  NativeRNFBTurboMessaging: { getInitialNotification: async () => null, getToken: async () => '' },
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

class SharedObject {
  addListener = () => ({ remove() {} });
  removeAllListeners() {}
  release() {}
}

function expoModules(addressOf: (url: string) => string): Record<string, Native> {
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
  return {
    ExponentConstants: { manifest: '{}' },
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
function modulesBy(given: Record<string, Native>, otherwise: (key: string) => unknown) {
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

const byName = (find: (name: string) => unknown) =>
  new Proxy({}, { get: (_, name) => (typeof name === 'string' ? (find(name) ?? undefined) : undefined) });

/** What draws: it only keeps the tree of views. */
function surface(onDrawn: (views: View[]) => void) {
  const copy = (view: View, props: Native = {}, children: View[] = view.children): View => ({
    type: view.type,
    props: { ...view.props, ...props },
    children: [...children],
  });
  const known = {
    createNode: (_tag: number, type: string, _root: number, props: Native | null): View => ({
      type,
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

/** What the animation library installs for its own thread: it takes every call, and nothing moves. */
const makeThread = (): unknown =>
  new Proxy(() => {}, {
    get(target, key) {
      if (key === Symbol.toPrimitive) return () => 0;
      if (key === 'then') return undefined;
      return Object.hasOwn(target, key) && key !== 'name' ? Reflect.get(target, key) : makeThread();
    },
    apply: makeThread,
  });

const flatten = (views: View[]): View[] => views.flatMap((view) => [view, ...flatten(view.children)]);

/** Runs the app of an Android export that was made without bytecode. `stored` lies in the phone's store. */
function startApp(dist: string, platformUrl: string, stored: Record<string, string>) {
  const folder = join(dist, '_expo/static/js/android');
  const script = readdirSync(folder).find((file) => file.endsWith('.js'));
  if (!script) throw new Error(`no script in ${folder}`);

  const timers = new Set<NodeJS.Timeout>();
  let stopped = false;
  const started = (timer: NodeJS.Timeout) => {
    timers.add(timer);
    if (stopped) clearTimeout(timer);
    return timer;
  };
  const callable: Record<string, () => Record<string, (...args: unknown[]) => void>> = {};
  const errors: string[] = [];
  const modules: number[] = [];
  let views: View[] = [];

  const addressOf = (url: string) => url.replace('http://localhost:4000/', platformUrl);
  const emit: Emit = (name, event) => callable.RCTDeviceEventEmitter?.().emit?.(name, event);
  const nativeModule = modulesBy(systemModules(new Map(Object.entries(stored)), addressOf, emit), (key) =>
    key === 'getConstants' ? () => ({}) : () => undefined,
  );
  const expoModule = modulesBy(expoModules(addressOf), (key) =>
    key === 'addListener' ? () => ({ remove() {} }) : async () => null,
  );

  const phone = {
    console,
    performance,
    queueMicrotask,
    TextEncoder,
    TextDecoder,
    setTimeout: (task: () => void, delay?: number) => started(setTimeout(task, delay)),
    setInterval: (task: () => void, delay?: number) => started(setInterval(task, delay)),
    clearTimeout,
    clearInterval,
    requestAnimationFrame: (task: (now: number) => void) =>
      started(setTimeout(() => task(performance.now()), 16)),
    cancelAnimationFrame: clearTimeout,
    RN$Bridgeless: true,
    RN$registerCallableModule: (name: string, load: () => never) => void (callable[name] = load),
    RN$LegacyInterop_UIManager_getConstants: () => ({}),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({}),
    nativeLoggingHook(text: string, level: number) {
      if (level > 2) errors.push(text);
    },
    __turboModuleProxy: nativeModule,
    nativeModuleProxy: byName(nativeModule),
    nativeFabricUIManager: surface((drawn) => {
      views = drawn;
    }),
    __workletsModuleProxy: makeThread(),
    __reanimatedModuleProxy: makeThread(),
    expo: {
      EventEmitter: SharedObject,
      NativeModule: SharedObject,
      SharedObject,
      SharedRef: SharedObject,
      modules: byName(expoModule),
      getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
    },
    onModule: (id: number) => void modules.push(id),
  };
  const context = vm.createContext(phone);
  // The script defines its modules through `__d`.
  vm.runInContext(
    `let define;
    Object.defineProperty(globalThis, '__d', {
      set(given) { define = given; },
      get: () => (factory, id, needs) => define((...args) => { onModule(id); return factory(...args); }, id, needs),
    });`,
    context,
  );
  vm.runInContext(readFileSync(join(folder, script), 'utf8'), context, { filename: script });
  callable.AppRegistry?.().runApplication?.('main', { rootTag: 1, initialProps: {}, fabric: true });

  return {
    modules,
    errors,
    open: (context as { openRoute?: (name: string, params?: object) => void }).openRoute,
    texts: () => flatten(views).flatMap(({ props }) => (typeof props.text === 'string' ? [props.text] : [])),
    shows: (testID: string) => flatten(views).some(({ props }) => props.testID === testID),
    stop() {
      stopped = true;
      for (const timer of timers) clearTimeout(timer);
    },
  };
}

/** Starts the newest Android build with a platform of its own, signed in as `as`, and waits for the first screen. */
export async function openAndroid({ as }: { as?: string } = {}) {
  const names = join(root, '.cache/modules.json');
  const scripts = ['--no-bytecode', '--no-minify'];
  const dist = await exportApp(
    'android',
    { MODULE_NAMES: names, EXPO_PUBLIC_TEST_HOOKS: 'true' },
    'script',
    scripts,
  );
  const platform = await startPlatform({ testMode: true });
  const token = as && (await control<{ token: string }>(platform.url, 'session', { mobile: as })).token;
  const app = startApp(dist, platform.url, token ? { token } : {});
  const close = () => {
    app.stop();
    return platform.close();
  };

  async function until(what: string, isTrue: () => boolean) {
    const deadline = Date.now() + 30_000;
    while (!isTrue()) {
      if (Date.now() > deadline) {
        throw new Error(`${what} does not show: ${app.texts().join(' | ')}\n${app.errors.join('\n')}`);
      }
      // oxlint-disable-next-line no-await-in-loop -- nothing tells when a screen stands
      await new Promise((resolve) => setTimeout(resolve, 5));
    }
  }

  await until('the first screen', () => app.texts().length > 0 && !app.shows('splash')).catch((error) => {
    void close();
    throw error;
  });
  const nameOf = JSON.parse(readFileSync(names, 'utf8')) as Record<number, string>;
  return {
    /** The modules that ran until the first screen stood, in their order. */
    startModules: app.modules.map((id) => nameOf[id] ?? String(id)),
    errors: app.errors,
    see: (text: string) => until(`"${text}"`, () => app.texts().includes(text)),
    /** Opens a screen by its route name. */
    open: (name: string, params?: object) => app.open?.(name, params),
    close,
  };
}
