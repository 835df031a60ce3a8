/* oxlint-disable no-await-in-loop -- a phone shows one screen after the other */
import { parseArgs } from 'node:util';

import { openWorld, phones } from '../e2e/harness';
import { openStage } from '../e2e/opening';
import { byUser, featureNames, mobileOf, openingsOf, type Opening } from '../e2e/rows';

const usage = `Takes a picture of a screen, or with --all of a feature's screens side by side:

npm run look -- LeadView '{"Id":"…"}' --as partner
npm run look -- --all leads

--as        who is signed in: a key or a number that "npm start" prints, or "nobody"
--size      ${Object.keys(phones).join(', ')}
--language  en, ta
--fail      a call that fails, such as MyLeads; "*" for all. May be repeated
--wait      milliseconds before the picture is taken
--out       the picture's file`;

function leave(problem: string): never {
  console.error(problem);
  process.exit(1);
}

function readOptions() {
  try {
    return parseArgs({
      allowPositionals: true,
      options: {
        help: { type: 'boolean' },
        all: { type: 'string' },
        as: { type: 'string' },
        size: { type: 'string' },
        language: { type: 'string' },
        out: { type: 'string', default: 'dist-look.png' },
        fail: { type: 'string', multiple: true, default: [] },
        wait: { type: 'string', default: '500' },
      },
    });
  } catch (error) {
    return leave(`${(error as Error).message}\n\n${usage}`);
  }
}
const { values, positionals } = readOptions();
if (values.help) {
  console.log(usage);
  process.exit();
}
const [route, params] = positionals;

/** A given name, if it is one of these. Otherwise it says which there are, those that begin alike first. */
function oneOf<Name extends string>(what: string, given: string, names: readonly Name[]): Name {
  const found = names.find((name) => name === given);
  if (found) return found;
  const start = given.slice(0, 4).toLowerCase();
  const alike = names.filter((name) => name.toLowerCase().startsWith(start));
  const listed = [...new Set([...alike, ...names.toSorted()])].join(', ');
  return leave(`There is no ${what} "${given}". There are: ${listed}`);
}

const size = oneOf(
  'size',
  values.size ?? (values.all ? 'small' : 'usual'),
  Object.keys(phones) as (keyof typeof phones)[],
);
const language = oneOf('language', values.language ?? 'en', ['en', 'ta']) === 'ta' ? 'ta' : undefined;

function readParams(text: string) {
  try {
    return JSON.parse(text) as object;
  } catch {
    return leave(`The parameters are no JSON: ${text}`);
  }
}

async function chooseRows(): Promise<Opening[]> {
  if (values.all) {
    const rows = await openingsOf(oneOf('feature', values.all, featureNames));
    const nameOf = (row: Opening) => row.page ?? row.route;
    if (route) oneOf(`screen of "${values.all}"`, route, rows.map(nameOf));
    return rows.filter((row) => !route || nameOf(row) === route);
  }
  const all = (await Promise.all(featureNames.map(openingsOf))).flat();
  const name = oneOf(
    'screen',
    route ?? (values.as === 'nobody' ? 'Login' : 'CommonDashboard'),
    all.map((row) => row.route),
  );
  const known = all.filter((row) => row.route === name);
  const plain = known.filter(({ taps }) => !taps);
  const row = plain.find(({ as }) => as === (values.as ?? 'partner')) ?? plain[0];
  const read = params ? readParams(params) : undefined;
  const given = read && { params: () => read };
  return [{ ...row, ...given, route: name, title: name, as: values.as ?? row?.as ?? 'partner' }];
}

const chosen = byUser(await chooseRows());
try {
  for (const [as] of chosen) mobileOf(as);
} catch (error) {
  leave((error as Error).message);
}
const world = await openWorld();
try {
  const pictures: string[] = [];
  for (const [as, rows] of chosen) {
    const stage = await openStage(world, as, { size, language, sharp: !values.all });
    for (const call of values.fail) await world.control('fail', { call, times: 1000 });
    for (const row of rows) {
      // Buttons have other names in Tamil, and may be missing on a screen that failed.
      const stray = await stage.show(row, { tap: !values.fail.length }).catch(() => [`a tap failed`]);
      for (const fault of stray) console.error(`${row.title}: ${fault}`);
      if (stray.length) process.exitCode = 1;
      await stage.page.waitForTimeout(Number(values.wait));
      const picture = await stage.page.screenshot({ path: values.all ? undefined : values.out });
      const source = `data:image/png;base64,${picture.toString('base64')}`;
      pictures.push(`<figure><figcaption>${row.title}</figcaption><img src="${source}"></figure>`);
    }
    await stage.close();
    if (values.fail.length) await world.control('reset');
  }
  if (values.all) await drawSheet(pictures);
  console.log(values.out);
  for (const fault of world.faults) console.error(fault);
} finally {
  await world.close();
}

async function drawSheet(pictures: string[]) {
  const columns = Math.min(pictures.length, 6);
  const page = await world.browser.newPage({ viewport: { width: columns * 332, height: 300 } });
  await page.setContent(`<style>
    body { margin: 0; display: flex; flex-wrap: wrap; background: #dde3ee; font: 13px sans-serif }
    figure { margin: 6px; width: 320px } figcaption { height: 18px; overflow: hidden } img { width: 100% }
  </style>${pictures.join('')}`);
  await page.screenshot({ path: values.out, fullPage: true });
}
