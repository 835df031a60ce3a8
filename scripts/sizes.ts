import { readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';

import { openWorld } from '../e2e/harness';
import { openRelease } from '../e2e/phone';
import { signIns } from '../local-platform/server';
import { exportApp, exportForTests } from './build';

export type Measure = { name: string; value: number; unit: string; budget?: number };

export const partner = signIns.find(({ key }) => key === 'partner')?.mobile;

const kB = (bytes: number) => Math.ceil(bytes / 1024);

/**
 * Runs in the page, where no time passes between the home and the count: what is fetched later serves other screens.
 * The home is drawn behind the splash.
 */
const noteHome = `new MutationObserver((_, observer) => {
  if (!document.body?.textContent.includes('Quick Actions')) return;
  observer.disconnect();
  globalThis.scriptsBeforeHome = performance
    .getEntriesByType('resource')
    .map(({ name }) => new URL(name).pathname)
    .filter((path) => path.endsWith('.js'));
}).observe(document, { childList: true, subtree: true })`;

/** The scripts that the browser fetches until the home screen stands, in bytes as they travel. */
async function weighStart() {
  const dist = await exportForTests();
  const world = await openWorld({ staticDir: dist });
  const page = await world.openPhone({ as: partner, wholeSplash: true });
  await page.getByTestId('splash').waitFor({ state: 'detached' });
  await page.addInitScript(noteHome);
  await page.reload();
  const found = await page.waitForFunction('globalThis.scriptsBeforeHome');
  const scripts = new Set((await found.jsonValue()) as string[]);
  const sizes = [...scripts].map((path) => gzipSync(readFileSync(join(dist, path))).length);
  await world.close();
  return sizes.reduce((sum, size) => sum + size, 0);
}

async function countModules(as?: string) {
  const phone = await openRelease('android', { as });
  await phone.close();
  return phone.startModules.length;
}

/** What a build weighs: the same on every machine, so each has a budget that holds. */
export async function measureSizes(): Promise<Measure[]> {
  // What the walks run has hooks and a gallery more.
  const code = join(await exportApp('android', {}, 'release'), '_expo/static/js/android');
  const android = readdirSync(code).reduce((sum, name) => sum + statSync(join(code, name)).size, 0);
  return [
    {
      name: 'web scripts before the home screen, gzipped',
      value: kB(await weighStart()),
      unit: 'kB',
      budget: 600,
    },
    { name: 'Android bytecode with every screen', value: kB(android), unit: 'kB', budget: 11.5 * 1024 },
    {
      name: 'Android modules run before the sign-in screen',
      value: await countModules(),
      unit: '',
      budget: 950,
    },
    {
      name: 'Android modules run before the home screen',
      value: await countModules(partner),
      unit: '',
      budget: 950,
    },
  ];
}

export const toRow = ({ name, value, unit, budget }: Measure) =>
  `${name.padEnd(52)}${`${value} ${unit}`.padEnd(12)}${budget ? `budget ${budget} ${unit}` : ''}`.trimEnd();

export async function checkSizes() {
  const measures = await measureSizes();
  console.log(measures.map(toRow).join('\n'));
  const over = measures.filter(({ value, budget = Infinity }) => value > budget);
  if (over.length) throw new Error(`over budget:\n${over.map(toRow).join('\n')}`);
}
