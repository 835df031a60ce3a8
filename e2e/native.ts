// Stand-ins for the native modules that the app's script calls. Each takes and gives what the named source does.
import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import { WebSocket } from 'ws';

import { root } from '../scripts/build';
import * as cipher from '../src/platform/__fixtures__/crypto';
import type { Dialogs } from '../src/platform/__fixtures__/dialogs';
import type { Has, System } from './linked';
import { flatten, type View } from './surface';

type Native = Record<string, unknown>;
type Part = { fieldName: string; string?: string; uri?: string; name?: string; type?: string };
type Body = { string?: string; formData?: Part[] };
type Motion = { toValue?: number; frames?: number[]; iterations?: number };

/** What stays on a phone when the app ends: the entries of its store, those of its keystore, and its files. */
export type Memory = {
  disk: Map<string, string>;
  keystore: Map<string, string>;
  files: Map<string, Uint8Array<ArrayBuffer>>;
};

export type Phone = {
  system: System;
  memory: Memory;
  addressOf: (url: string) => string;
  emit: (name: string, event: unknown) => void;
  onFault: (text: string) => void;
  later: (task: () => void, delay?: number) => unknown;
  /** Until when a modal still closes, by `performance.now()`. */
  closing: { until: number };
  /** The text messages that the user sent. */
  messages: string[];
  dialogs: Dialogs;
  /** The players that can be heard. */
  heard: Set<object>;
  /** What the phone says of its connection. Requests go through all the same, so that one which is sent is seen. */
  network: { isOn: boolean };
};

const size = { width: 360, height: 780 };
const pixels = { width: 1080, height: 2340, scale: 3, fontScale: 1, densityDpi: 480 };
const window = { ...size, scale: 3, fontScale: 1 };
const reactNativeVersion = { major: 0, minor: 86, patch: 3 };

const sendOnce = readFileSync(join(root, 'native/SendOnce.kt'), 'utf8');
const sendsBodiesOnce = sendOnce.includes('isOneShot() = ');
const looksAtLine = sendOnce.includes('getInputStream().read()');

/**
 * OkHttp (RetryAndFollowUpInterceptor.kt) sends again what gets no answer on a kept line, and hands over the second
 * answer: nobody hears of the first try. Here the server has hung up on each line that has rested since its last answer,
 * so what may go out only once is lost with it, unless the app looks first.
 */
async function transfer({ system, addressOf }: Phone, url: string, request: RequestInit): Promise<Response> {
  const attempt = () => fetch(addressOf(url), request);
  if (system === 'ios') return attempt();
  if (!request.body || !sendsBodiesOnce) return attempt().catch(attempt);
  if (!looksAtLine) throw new Error('unexpected end of stream');
  return attempt();
}

function heightOf(view: View) {
  const types = flatten([view]).map(({ type }) => type);
  if (types.some((type) => type.endsWith('ScrollView'))) return 600;
  return 24 + 24 * types.filter((type) => type === 'RCTRawText').length;
}

/** React Native's own modules, and those of packages written for it. */
export function reactModules(phone: Phone): Record<string, Native> {
  const { system, memory, addressOf, emit, later, dialogs } = phone;
  const { disk, files } = memory;
  const isAndroid = system === 'android';
  /** Texts and files of a form; one that is not there fails the request. */
  const bodyOf = ({ string, formData }: Body) => {
    if (!formData) return string;
    const form = new FormData();
    for (const { fieldName, string: text, uri, name, type } of formData) {
      const bytes = files.get(uri ?? '');
      if (uri && !bytes) throw new Error(`Could not retrieve file for uri ${uri}`);
      if (bytes) form.append(fieldName, new Blob([bytes], { type }), name);
      else form.append(fieldName, text ?? '');
    }
    return form;
  };
  const send = async (
    id: number,
    url: string,
    { body, ...init }: Omit<RequestInit, 'body'> & { body: Body },
  ) => {
    try {
      const answer = await transfer(phone, url, { ...init, body: bodyOf(body) });
      emit('didReceiveNetworkResponse', [id, answer.status, Object.fromEntries(answer.headers), url]);
      emit('didReceiveNetworkData', [id, await answer.text()]);
      emit('didCompleteNetworkResponse', [id, '', false]);
    } catch (error) {
      emit('didCompleteNetworkResponse', [id, String(error), false]);
    }
  };
  let requests = 0;
  const sockets = new Map<number, WebSocket>();

  return {
    // A screen that was left goes only when its fade has ended. shouldUseTurboAnimatedModule.js tells the name.
    [isAndroid ? 'NativeAnimatedModule' : 'NativeAnimatedTurboModule']: {
      startAnimatingNode(_id: number, _node: number, motion: Motion, done: (end: object) => void) {
        if (motion.iterations === -1) return;
        later(() => done({ finished: true, value: motion.toValue }), (motion.frames?.length ?? 10) * 16);
      },
    },
    // NativeIdleCallbacks.cpp
    NativeIdleCallbacksCxx: {
      requestIdleCallback: (task: (deadline: object) => void) =>
        later(() => task({ didTimeout: false, timeRemaining: () => 50 }), 1),
      cancelIdleCallback: clearTimeout,
    },
    // NativeDOM.cpp answers at once. What scrolls fills the page, anything else is as high as its lines.
    NativeDOMCxx: {
      measureLayout: (view: View, _from: View, _failed: () => void, done: (...layout: number[]) => void) =>
        done(0, 0, size.width, heightOf(view)),
    },
    NativeMicrotasksCxx: { queueMicrotask: (task: () => void) => queueMicrotask(task) },
    NativePerformanceCxx: { now: () => performance.now() },
    // AndroidInfoModule.kt, RCTPlatform.mm
    PlatformConstants: {
      getConstants: () =>
        isAndroid
          ? { reactNativeVersion, Version: 34, Release: '14' }
          : { reactNativeVersion, osVersion: '26.1', systemName: 'iOS', interfaceIdiom: 'phone' },
    },
    // DeviceInfoModule.kt, RCTDeviceInfo.mm
    DeviceInfo: {
      getConstants: () => ({
        Dimensions: isAndroid
          ? { windowPhysicalPixels: pixels, screenPhysicalPixels: pixels }
          : { window, screen: window },
      }),
    },
    I18nManager: { getConstants: () => ({ isRTL: false, localeIdentifier: 'en_IN' }) },
    SourceCode: {
      getConstants: () => ({
        scriptURL: isAndroid ? 'assets://index.android.bundle' : 'file:///app/main.jsbundle',
      }),
    },
    RNCSafeAreaContext: {
      getConstants: () => ({
        initialWindowMetrics: {
          frame: { x: 0, y: 0, ...size },
          insets: isAndroid
            ? { top: 24, right: 0, bottom: 24, left: 0 }
            : { top: 47, right: 0, bottom: 34, left: 0 },
        },
      }),
    },
    // ImageLoaderModule.kt answers an object, RCTImageLoader.mm a pair.
    ImageLoader: { getSize: async () => (isAndroid ? { width: 1200, height: 900 } : [1200, 900]) },
    // A phone set to reduced motion shows the splash only shortly.
    ...(isAndroid
      ? {
          DialogManagerAndroid: dialogs.android,
          IntentAndroid: { getInitialURL: async () => null },
          // PermissionsModule.kt
          PermissionsAndroid: {
            checkPermission: async () => true,
            requestPermission: async () => 'granted',
            shouldShowRequestPermissionRationale: async () => false,
          },
          AccessibilityInfo: { isReduceMotionEnabled: (answer: (on: boolean) => void) => answer(true) },
        }
      : {
          AlertManager: dialogs.iphone,
          LinkingManager: { getInitialURL: async () => null },
          AccessibilityManager: {
            getCurrentReduceMotionState: (answer: (on: boolean) => void) => answer(true),
          },
        }),
    NativeRNFBTurboApp: {
      NATIVE_FIREBASE_APPS: [{ appConfig: { name: '[DEFAULT]' }, options: {} }],
      FIREBASE_RAW_JSON: '{}',
    },
    // Its package calls only what it finds in the module.
    NativeRNFBTurboMessaging: {
      getInitialNotification: async () => null,
      getToken: async () => 'device',
      deleteToken: async () => {},
    },
    // AsyncStorageModule.java, RNCAsyncStorage.mm
    RNCAsyncStorage: {
      getAllKeys: (done: (error: null, keys: string[]) => void) => done(null, [...disk.keys()]),
      multiGet: (keys: string[], done: (errors: null, pairs: [string, string | null][]) => void) =>
        done(
          null,
          keys.map((key) => [key, disk.get(key) ?? null]),
        ),
      multiSet(pairs: [string, string][], done: (errors: null) => void) {
        for (const [key, value] of pairs) disk.set(key, value);
        done(null);
      },
      multiRemove(keys: string[], done: (errors: null) => void) {
        for (const key of keys) disk.delete(key);
        done(null);
      },
    },
    // WebSocketModule.kt, RCTWebSocketModule.mm
    WebSocketModule: {
      connect(url: string, _protocols: string[], _options: object, id: number) {
        const socket = new WebSocket(addressOf(url.replace(/^ws/, 'http')).replace(/^http/, 'ws'));
        sockets.set(id, socket);
        socket.on('open', () => emit('websocketOpen', { id, protocol: '' }));
        socket.on('message', (data: Buffer) =>
          emit('websocketMessage', { id, type: 'text', data: data.toString() }),
        );
        socket.on('close', (code) => emit('websocketClosed', { id, code, reason: '' }));
        socket.on('error', ({ message }) => emit('websocketFailed', { id, message }));
      },
      send: (text: string, id: number) => sockets.get(id)?.send(text),
      close: (_code: number, _reason: string, id: number) => sockets.get(id)?.close(),
    },
    // NetworkingModule.kt gets the request's number, RCTNetworking.mm gives it.
    Networking: {
      sendRequest: isAndroid
        ? (method: string, url: string, id: number, headers: [string, string][], body: Body) =>
            void send(id, url, { method, headers, body })
        : (
            { method, url, headers, data }: RequestInit & { url: string; data: Body },
            started: (id: number) => void,
          ) => {
            requests += 1;
            started(requests);
            void send(requests, url, { method, headers, body: data });
          },
    },
  };
}

type Listener = (event: object) => void;

export class SharedObject {
  private readonly listeners = new Map<string, Set<Listener>>();
  addListener(name: string, listener: Listener) {
    const own = this.listeners.get(name) ?? new Set();
    this.listeners.set(name, own.add(listener));
    return { remove: () => void own.delete(listener) };
  }
  removeAllListeners(name: string) {
    this.listeners.delete(name);
  }
  emit(name: string, event: object) {
    this.listeners.get(name)?.forEach((listener) => listener(event));
  }
  release() {}
}

/** Expo's modules. */
export function expoModules(phone: Phone): Record<string, Native> {
  const { system, closing, messages, network } = phone;
  const { keystore } = phone.memory;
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
      this.response.answer = await transfer(phone, url, { ...init, body });
    }
    cancel() {}
  }
  class VideoPlayer extends SharedObject {
    currentTime = 0;
    play() {}
    pause() {}
    replace() {}
  }
  let isComposing = false;
  return {
    // ExpoSMSModule.swift opens the composer over what is in front. If that closes just then, the composer never
    // shows, and every later message is refused.
    ExpoSMS: {
      isAvailableAsync: async () => true,
      async sendSMSAsync(_numbers: string[], text: string) {
        if (isComposing) throw new Error('A message is pending already');
        isComposing = system === 'ios' && closing.until > performance.now();
        if (isComposing) return new Promise(() => {});
        messages.push(text);
        return { result: 'sent' };
      },
    },
    // NetworkModule.kt, NetworkModule.swift
    ExpoNetwork: {
      getNetworkStateAsync: async () => ({
        type: network.isOn ? 'WIFI' : 'NONE',
        isConnected: network.isOn,
        isInternetReachable: network.isOn,
      }),
    },
    ExpoVideo: { VideoPlayer, VideoThumbnail: SharedObject },
    ExponentConstants: { manifest: '{}' },
    ExpoContactsNext: {
      [system === 'ios' ? 'ContactNext' : 'Contact']: SharedObject,
      ...(system === 'ios' && { Group: SharedObject, Container: SharedObject }),
      requestPermissionsAsync: async () => ({ granted: true, status: 'granted' }),
    },
    ExpoFetchModule: { NativeRequest, NativeResponse },
    ExpoCryptoAES: cipher,
    ExpoCrypto: {
      getRandomValues: (bytes: Uint8Array<ArrayBuffer>) => void crypto.getRandomValues(bytes),
      randomUUID: () => crypto.randomUUID(),
    },
    // SecureStoreModule.kt, SecureStoreModule.swift
    ExpoSecureStore: {
      getValueWithKeyAsync: async (name: string) => keystore.get(name) ?? null,
      async setValueWithKeyAsync(value: unknown, name: string) {
        if (typeof value !== 'string') throw new TypeError('The keystore takes texts only');
        keystore.set(name, value);
      },
    },
  };
}

/** What every module has, whatever its source says. */
const common = new Set([
  'addListener',
  'removeListener',
  'removeListeners',
  'removeAllListeners',
  'getConstants',
]);

/**
 * The modules that the phone links, by name. Of those, what is not played here does nothing; what their native source
 * does not name is missing.
 */
export function modulesBy(
  linked: Map<string, Has>,
  played: Record<string, Native>,
  otherwise: (key: string) => unknown,
) {
  for (const [name, members] of Object.entries(played)) {
    const has = linked.get(name);
    const invented = Object.keys(members).find((key) => !has?.(key) && !common.has(key));
    if (invented) throw new Error(`The phone has no ${name}.${invented}`);
  }
  const made = new Map<string, Native>();
  return (name: string) => {
    const has = linked.get(name);
    if (!has) return null;
    const known = made.get(name);
    if (known) return known;
    const module = new Proxy(played[name] ?? {}, {
      has: (target, key) => key in target || (typeof key === 'string' && has(key)),
      get(target, key) {
        if (typeof key === 'symbol' || key === 'then' || key in target) return Reflect.get(target, key);
        return common.has(key) || has(key) ? otherwise(key) : undefined;
      },
    });
    made.set(name, module);
    return module;
  };
}

export const byName = (find: (name: string) => unknown) =>
  new Proxy({}, { get: (_, name) => (typeof name === 'string' ? (find(name) ?? undefined) : undefined) });
