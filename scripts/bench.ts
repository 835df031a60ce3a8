import { openRoute, openWorld } from '../e2e/harness';
import { signIns } from '../local-platform/server';
import { findStartModules } from './modules';
import { measureSizes } from './sizes';

const splash = 3300;
const kB = (bytes: number) => `${Math.round(bytes / 1024)} kB`;

async function startTime(as?: string) {
  const world = await openWorld();
  const page = await world.openPhone({ as });
  await page.getByTestId('splash').waitFor({ state: 'detached' });
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const start = Date.now();
  await page.reload({ waitUntil: 'commit' });
  await page.getByTestId('splash').waitFor({ state: 'visible' });
  const seen = Date.now() - start;
  await page.getByTestId('splash').waitFor({ state: 'detached' });
  await page.locator('[role=button]').first().waitFor();
  const ready = Date.now() - start;
  await world.close();
  return { seen, ready: ready - splash };
}

async function reopenTime() {
  const world = await openWorld();
  const page = await world.openPhone({ as: signIns[0]?.mobile });
  await openRoute(page, 'Language');
  const english = page.getByText('தமிழ்');
  await english.waitFor();
  await openRoute(page, 'CommonDashboard');
  await english.waitFor({ state: 'hidden' });
  const start = Date.now();
  await openRoute(page, 'Language');
  await english.waitFor();
  const time = Date.now() - start;
  await world.close();
  return time;
}

const sizes = await measureSizes();
const modules = await findStartModules();
const signedOut = await startTime();
const signedIn = await startTime(signIns[0]?.mobile);

const rows: [string, string, string][] = [
  ['splash visible, CPU slowed 4 times', `${signedIn.seen} ms`, ''],
  ['sign-in screen, splash aside', `${signedOut.ready} ms`, '2000 ms'],
  ['home screen, splash aside', `${signedIn.ready} ms`, '2000 ms'],
  ['web entry, gzipped', kB(sizes.webEntry), '700 kB'],
  ['Android bytecode', kB(sizes.androidBytecode), '14336 kB'],
  ['modules before the first screen', String(modules.size), '1000'],
  ['a screen already seen', `${await reopenTime()} ms`, '100 ms'],
];
console.log(['measure'.padEnd(40), 'measured'.padEnd(12), 'budget'].join(''));
for (const [name, measured, budget] of rows) console.log(name.padEnd(40) + measured.padEnd(12) + budget);
