import { chromium, type Browser, type Page } from 'playwright-core';

import { startPlatform } from '../local-platform/server';
import { exportForTests } from '../scripts/build';
import { findChromium } from '../scripts/setup.mjs';
import { moveClock } from './clock';

export const phones = {
  small: { width: 360, height: 640 },
  usual: { width: 390, height: 844 },
  large: { width: 412, height: 915 },
};

/** What a phone's own bars and corners take from the screen. */
export const insets = { top: 47, bottom: 34 };

export type Platform = Awaited<ReturnType<typeof startPlatform>>;

const launchBrowser = (flags: string[] = []): Promise<Browser> =>
  chromium.launch({
    executablePath: findChromium(),
    args: [
      '--disable-gpu',
      '--disable-quic',
      '--no-first-run',
      '--disable-background-networking',
      '--disable-component-update',
      '--disable-sync',
      // The browser's own pages would each cost a process at every start.
      '--disable-features=LocalNetworkAccessChecks,PreloadTopChromeWebUI,InitialWebUI,WebUIOmniboxPopup,WebUIOmniboxAimPopup,WebUIReloadButton,MediaRouter,Translate,OptimizationHints',
      '--autoplay-policy=no-user-gesture-required',
      '--use-fake-ui-for-media-stream',
      '--use-fake-device-for-media-stream',
      ...flags,
    ],
  });

/** Runs in the page. The splash asks first whether the phone is set to reduced motion, and is short on one that is. */
const shortenSplash = `{
  const { prototype } = MediaQueryList;
  const usual = Object.getOwnPropertyDescriptor(prototype, 'matches');
  Object.defineProperty(prototype, 'matches', {
    configurable: true,
    get() {
      if (!this.media.includes('reduced-motion')) return usual.get.call(this);
      Object.defineProperty(prototype, 'matches', usual);
      return true;
    },
  });
}`;

/** Test controls of a platform. */
export async function control<Answer = unknown>(
  url: string,
  name: string,
  body: Record<string, unknown> = {},
): Promise<Answer> {
  const answer = await fetch(`${url}test/${name}`, {
    method: 'POST',
    // A phone's script takes long to start, and the platform ends a connection that rests meanwhile.
    headers: { 'content-type': 'application/json', connection: 'close' },
    body: JSON.stringify(body),
  });
  if (!answer.ok) throw new Error(`test/${name}: ${answer.status} ${await answer.text()}`);
  return (await answer.json()) as Answer;
}

/** The app on a phone of its own, with a platform of its own and, without a `staticDir`, from a fresh build. */
export async function openWorld(options: { key?: string; staticDir?: string; flags?: string[] } = {}) {
  const staticDir = options.staticDir ?? process.env.WALK_DIST ?? (await exportForTests());
  const platform = await startPlatform({ port: 0, testMode: true, key: options.key, staticDir });
  const browser = await launchBrowser(options.flags);
  const faults: string[] = [];

  /** A phone: pages of one phone share what is stored on it. `as` signs that number in before the app starts. */
  async function openPhone({
    as,
    size = 'usual',
    language,
    sharp,
    zone = 'Asia/Kolkata',
    path = '',
    wholeSplash,
    bars,
  }: {
    as?: string;
    size?: keyof typeof phones;
    language?: 'ta';
    sharp?: boolean;
    zone?: string;
    /** The link that starts the app. */
    path?: string;
    wholeSplash?: boolean;
    /** The phone's own bars lie over the app, as on every new phone. */
    bars?: boolean;
  } = {}) {
    const context = await browser.newContext({
      viewport: phones[size],
      deviceScaleFactor: sharp ? 2 : 1,
      hasTouch: true,
      isMobile: true,
      locale: 'en-IN',
      timezoneId: zone,
    });
    await context.addInitScript(moveClock);
    if (!wholeSplash) await context.addInitScript(shortenSplash);
    // React takes this for its work where there is one, and so draws at once. As messages, a busy browser would let that
    // work wait behind its frames: a sheet that slides in then stands still on its way, and jumps from under the click.
    await context.addInitScript('globalThis.setImmediate = (work) => queueMicrotask(work)');
    const token = as && (await controlHere<{ token: string }>('session', { mobile: as })).token;
    await context.addInitScript(
      ([storedToken, storedLanguage]) => {
        // Web pages inside the app have no business with the phone's store.
        if (window.top !== window || localStorage.getItem('phone') === 'used') return;
        localStorage.setItem('phone', 'used');
        if (storedToken) localStorage.setItem('token', storedToken);
        if (storedLanguage) localStorage.setItem('selectedLanguage', storedLanguage);
      },
      [token, language] as const,
    );
    // The app takes two quick taps on one spot for one. A walk means each of its clicks, however fast they come;
    // only `dblclick` is a double tap. With `byFinger` set on the page the app judges as on a phone.
    await context.addInitScript(
      `addEventListener('click', ({ detail }) => (globalThis.tapIsMeant = !globalThis.byFinger && detail < 2), true)`,
    );
    const page = await context.newPage();
    page.setDefaultTimeout(15_000);
    // On a busy machine the app takes long to start.
    page.setDefaultNavigationTimeout(60_000);
    page.on('pageerror', (error) => faults.push(String(error)));
    if (bars) {
      const devtools = await context.newCDPSession(page);
      await devtools.send('Emulation.setSafeAreaInsetsOverride', { insets });
    }
    await page.goto(platform.url + path);
    return page;
  }

  const controlHere = <Answer = unknown>(name: string, body?: Record<string, unknown>) =>
    control<Answer>(platform.url, name, body);

  return {
    platform,
    browser,
    openPhone,
    control: controlHere,
    /** Errors that no screen caught. */
    faults,
    lastCode: async (mobile: string) => (await controlHere<{ code: string }>('otp', { mobile })).code,
    async close() {
      await browser.close();
      await platform.close();
    },
  };
}

export type World = Awaited<ReturnType<typeof openWorld>>;

/** Opens a screen by its route name, as a link inside the app would. */
export async function openRoute(page: Page, name: string, params: Record<string, unknown> = {}) {
  await page.waitForFunction(
    () => 'openRoute' in globalThis && !document.querySelector('[data-testid="splash"]'),
  );
  await page.evaluate(
    ([route, given]) =>
      (globalThis as unknown as { openRoute: (name: string, params: object) => void }).openRoute(
        route,
        given,
      ),
    [name, params] as const,
  );
}
