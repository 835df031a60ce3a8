import { readFileSync } from 'node:fs';
import vm from 'node:vm';

import { startPlatform } from '../local-platform/server';
import { exportScript } from '../scripts/build';
import { Dialogs } from '../src/platform/__fixtures__/dialogs';
import { moveClock } from './clock';
import { control, type Platform } from './harness';
import { linkedModules, type System } from './linked';
import {
  byName,
  expoModules,
  modulesBy,
  reactModules,
  SharedObject,
  type Memory,
  type Phone,
} from './native';
import { fileModule, soundModule } from './nativeSound';
import { flatten, surface, type Dispatch, type View } from './surface';

/**
 * A phone without a phone: the app's own script runs over stand-ins for everything native. It shows whether a
 * release starts at all, which no browser can tell, and which modules run until a screen stands.
 */

/** Node has more than the phones' engine, whose `Intl` knows collating, numbers and dates only. */
const withoutWhatHermesLacks = `
  for (const name of Object.getOwnPropertyNames(Intl))
    if (!['Collator', 'NumberFormat', 'DateTimeFormat', 'getCanonicalLocales'].includes(name)) delete Intl[name];
  delete Intl.NumberFormat.prototype.formatToParts; // on iPhones
  delete Intl.DateTimeFormat.prototype.formatRange;
  delete Array.prototype.toSorted;
  delete Array.fromAsync;
  delete Object.groupBy;
  delete Map.groupBy;
  delete globalThis.WebAssembly;`;

/**
 * It reads other dates: ISO's and those that begin with a weekday (DateUtil.cpp). With ISO's it goes on counting from
 * whatever number comes first, so that "28-12-2026" is a day of the year 34.
 */
const withStrictDates = `{
  const isIso = /^[+-]?\\d+(-\\d+){0,2}([T ]\\d+:\\d+(:\\d+(\\.\\d+)?)?(Z|[+-]\\d\\d:?\\d\\d)?)?$/;
  const dayIn = (_, year, month = 1, day = 1) => new Date(new Date(0).setUTCFullYear(year, month - 1, day)).toISOString().slice(0, 10);
  const asRead = (text) => {
    if (isIso.test(text)) return text.replace(' ', 'T').replace(/^(\\d{1,4})(?:-(\\d+))?(?:-(\\d+))?(?![\\d-])/, dayIn);
    if (/^(Sun|Mon|Tue|Wed|Thu|Fri|Sat)/.test(text) || Number.isNaN(parse(text))) return text;
    nativeLoggingHook('the phone reads no date in "' + text + '"', 3);
    return '';
  };
  const { parse } = Date;
  Date.parse = (text) => parse(asRead(String(text)));
  globalThis.Date = new Proxy(Date, {
    construct: (real, given, target) =>
      Reflect.construct(real, given.length === 1 && typeof given[0] === 'string' ? [asRead(given[0])] : given, target),
  });
}`;

/** The thread that animates takes every task and runs none, so all stays as it is first drawn. */
const withIdleThread = `{
  const unpack = ({ held }) =>
    Array.isArray(held) ? held.map(unpack)
    : held && typeof held === 'object' ? Object.fromEntries(Object.entries(held).map(([key, part]) => [key, unpack(part)]))
    : held;
  const createShareable = (_thread, first) =>
    Object.defineProperty({}, 'getSync', { get: () => () => unpack(first), set() {} });
  globalThis.__workletsModuleProxy = globalThis.__reanimatedModuleProxy = new Proxy({ createShareable }, {
    get: (known, name) => known[name] ?? (String(name).startsWith('create') ? (held) => ({ held }) : () => undefined),
  });
}`;

const holdsText = /^RCT(Virtual)?Text$|TextInput|^RNSVG(Text|TSpan)/;

/** All views that a screen reader may come to. */
const audible = (views: View[]): View[] =>
  views
    .filter(
      ({ props }) =>
        props.display !== 'none' &&
        !props.accessibilityElementsHidden &&
        props.importantForAccessibility !== 'no-hide-descendants',
    )
    .flatMap((view) => [view, ...audible(view.children)]);

const isStop = ({ type, props }: View) => type === 'RCTView' && props.accessible === true;

/** What a screen reader speaks at a button: its label, or else the words inside. */
const spokenAt = (view: View): string => {
  const { accessibilityLabel: label } = view.props;
  if (typeof label === 'string') return label;
  if (!isStop(view)) return '';
  return audible(view.children)
    .flatMap(({ props: { text } }) => (typeof text === 'string' ? [text] : []))
    .join(', ');
};

/** Runs the app of an export that was made without bytecode. */
function startApp(system: System, script: string, platformUrl: string, memory: Memory) {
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
  let dispatch: Dispatch | undefined;

  const phone: Phone = {
    system,
    memory,
    addressOf: (url) => url.replace('http://localhost:4000/', platformUrl),
    onFault: (text) => void errors.push(text),
    emit: (name, event) => !stopped && callable.RCTDeviceEventEmitter?.().emit?.(name, event),
    later: (task, delay) => started(setTimeout(task, delay)),
    closing: { until: 0 },
    messages: [],
    dialogs: new Dialogs(),
    heard: new Set(),
    network: { isOn: true },
  };
  const linked = linkedModules(system);
  const reactModule = modulesBy(linked.react, reactModules(phone), (key) =>
    key === 'getConstants' ? () => ({}) : () => undefined,
  );
  const expoModule = modulesBy(
    linked.expo,
    { ...expoModules(phone), FileSystem: fileModule(phone), ExpoAudio: soundModule(phone) },
    (key) => (key === 'addListener' ? () => ({ remove() {} }) : async () => null),
  );

  const engine = {
    console,
    performance,
    queueMicrotask,
    TextEncoder,
    TextDecoder,
    setTimeout: phone.later,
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
    __turboModuleProxy: reactModule,
    nativeModuleProxy: byName(reactModule),
    nativeFabricUIManager: surface({
      ...phone,
      onDrawn: (drawn) => void (views = drawn),
      onReady: (given) => void (dispatch = given),
    }),
    expo: {
      EventEmitter: SharedObject,
      NativeModule: SharedObject,
      SharedObject,
      SharedRef: SharedObject,
      modules: byName(expoModule),
      getViewConfig: (module: string) => ({
        validAttributes: Object.fromEntries((linked.viewProps.get(module) ?? []).map((name) => [name, true])),
        directEventTypes: {},
      }),
    },
    onModule: (id: number) => void modules.push(id),
  };
  const context = vm.createContext(engine);
  vm.runInContext(moveClock + withoutWhatHermesLacks + withStrictDates + withIdleThread, context);
  // The script defines its modules through `__d`.
  vm.runInContext(
    `let define;
    Object.defineProperty(globalThis, '__d', {
      set(given) { define = given; },
      get: () => (factory, id, needs) => define((...args) => { onModule(id); return factory(...args); }, id, needs),
    });`,
    context,
  );
  vm.runInContext(readFileSync(script, 'utf8'), context, { filename: script });
  callable.AppRegistry?.().runApplication?.('main', { rootTag: 1, initialProps: {}, fabric: true });

  /** Another app comes to the front; the phone may end this one from now on. */
  const turnAway = () => {
    phone.dialogs.isBehind = true;
    phone.emit('appStateDidChange', { app_state: 'background' });
  };

  return {
    modules,
    errors,
    messages: phone.messages,
    heard: phone.heard,
    network: phone.network,
    /** Asks the newest modal to close, as the back button does and a tap beside it. */
    dismiss() {
      const modal = flatten(views).findLast(
        ({ type, props }) => /ModalHostView/.test(type) && props.visible !== false,
      );
      if (modal) dispatch?.(modal.fiber, 'topRequestClose', {});
    },
    /** The system's own dialogs. */
    dialogs: phone.dialogs,
    turnAway,
    /** As Android does it: the app's window is made anew when its user comes back from the settings. */
    changeFontSize() {
      turnAway();
      phone.dialogs.close();
      phone.dialogs.isBehind = false;
      phone.emit('appStateDidChange', { app_state: 'active' });
    },
    /** A push message that arrives while the app is open. */
    push: (title: string, body: string, data: object) =>
      phone.emit('rnfb_messaging_message_received', { notification: { title, body }, data }),
    /** Shows a fresh screen of the route. */
    open(name: string, params?: object) {
      (context as { showRoute?: (name: string, params?: object) => void }).showRoute?.(name, params);
    },
    /** From the outermost navigator to the innermost, the name of the route in front. */
    routesInFront: () => (context as { routesInFront?: () => string[] }).routesInFront?.() ?? [],
    /** Presses the last button of that name, as a screen reader does. Says whether there is one that can be pressed. */
    tap(name: string | RegExp) {
      const button = flatten(views).findLast((view) => {
        const label = spokenAt(view);
        const state = view.props.accessibilityState as { disabled?: boolean } | undefined;
        return (typeof name === 'string' ? label === name : name.test(label)) && !state?.disabled;
      });
      if (button) dispatch?.(button.fiber, 'topClick', {});
      return !!button;
    },
    /** Types a text into the field of that name, as the keyboard does. Says whether there is one. */
    type(name: string, text: string) {
      const field = flatten(views).findLast(
        ({ type, props }) =>
          /TextInput/.test(type) && [props.accessibilityLabel, props.testID].includes(name),
      );
      if (field) dispatch?.(field.fiber, 'topChange', { text, eventCount: 1, target: 1 });
      return !!field;
    },
    /** Texts outside a `Text`: a browser draws them, a phone does not. */
    bareTexts: () =>
      flatten(views)
        .filter(({ type }) => !holdsText.test(type))
        .flatMap(({ children }) => children.filter(({ type }) => type === 'RCTRawText'))
        .map(({ props }) => String(props.text)),
    /** Where a screen reader stops without a word, and what an iPhone's cannot reach inside a button. */
    unheard: () =>
      audible(views)
        .filter(isStop)
        .flatMap((stop) => {
          const name = spokenAt(stop);
          const inside =
            system === 'ios' ? audible(stop.children).filter(({ props }) => props.role === 'button') : [];
          return [
            ...(/[\p{L}\p{N}]/u.test(name) ? [] : ['a stop without a word']),
            ...inside.map((button) => `"${spokenAt(button)}" lies inside "${name}"`),
          ];
        }),
    isSpinning: () =>
      flatten(views).some(
        ({ type, props }) => /ProgressBar|ActivityIndicator/.test(type) || props.testID === 'skeleton',
      ),
    texts: () => flatten(views).flatMap(({ props }) => (typeof props.text === 'string' ? [props.text] : [])),
    /** Texts that grow with the phone's font size. */
    scaled: () =>
      flatten(views)
        .filter(({ type, props }) => type === 'RCTText' && props.allowFontScaling !== false)
        .flatMap(({ children }) => children.map(({ props }) => props.text)),
    /** Whether a view of that type exists, be it on a covered screen. */
    holds: (type: RegExp) => {
      const has = (all: View[]): boolean => all.some((view) => type.test(view.type) || has(view.children));
      return has(views);
    },
    shows: (testID: string) => flatten(views).some(({ props }) => props.testID === testID),
    stop() {
      stopped = true;
      for (const timer of timers) clearTimeout(timer);
    },
  };
}

const newMemory = (): Memory => ({ disk: new Map(), keystore: new Map(), files: new Map() });

type Options = {
  /** The number of somebody who is signed in already. */
  as?: string;
  /** What an earlier run left on the phone, and the platform that it talked to. */
  before?: { memory: Memory; platform: Platform };
};

const built = new Map<System, ReturnType<typeof exportScript>>();

/** One build serves a whole file of tests. */
function build(system: System) {
  const own = built.get(system) ?? exportScript(system);
  built.set(system, own);
  return own;
}

/** Starts the newest build with a platform of its own, and waits for the first screen. */
export async function openRelease(system: System, { as, before }: Options = {}) {
  const { script, names } = await build(system);
  const platform = before?.platform ?? (await startPlatform({ testMode: true }));
  const memory = before?.memory ?? newMemory();
  if (as) {
    const { token } = await control<{ token: string }>(platform.url, 'session', { mobile: as });
    memory.disk.set('token', token);
  }
  let app: ReturnType<typeof startApp>;
  try {
    app = startApp(system, script, platform.url, memory);
  } catch (error) {
    await platform.close();
    throw error;
  }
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
    ...app,
    platform,
    memory,
    until,
    see: (text: string) => until(`"${text}"`, () => app.texts().includes(text)),
    close,
  };
}
