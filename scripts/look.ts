// npm run look -- LeadView ['{"Id":"…"}'] --as partner --size small --language ta --fail MyLeads --out picture.png
// npm run look -- --all leads
/* oxlint-disable no-await-in-loop -- a phone shows one screen after the other */
import { parseArgs } from 'node:util';

import { openWorld, type phones } from '../e2e/harness';
import { openStage } from '../e2e/opening';
import { byUser, featureNames, openingsOf, type Opening } from '../e2e/rows';

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    /** A feature whose screens are drawn side by side. With a route, only that one's rows. */
    all: { type: 'string' },
    as: { type: 'string' },
    size: { type: 'string' },
    language: { type: 'string' },
    out: { type: 'string', default: 'dist-look.png' },
    /** Root fields or paths that fail, to see the screen's error state; "*" for all. */
    fail: { type: 'string', multiple: true, default: [] },
    wait: { type: 'string', default: '500' },
  },
});
const [route, params] = positionals;
const size = (values.size ?? (values.all ? 'small' : 'usual')) as keyof typeof phones;
const language = values.language === 'ta' ? 'ta' : undefined;

async function chooseRows(): Promise<Opening[]> {
  if (values.all)
    return (await openingsOf(values.all)).filter((row) => !route || (row.page ?? row.route) === route);
  const name = route ?? (values.as === 'nobody' ? 'Login' : 'CommonDashboard');
  const known = (await Promise.all(featureNames.map(openingsOf))).flat().filter((row) => row.route === name);
  const plain = known.filter(({ taps }) => !taps);
  const row = plain.find(({ as }) => as === (values.as ?? 'partner')) ?? plain[0];
  const given = params ? { params: () => JSON.parse(params) as object } : undefined;
  return [{ ...row, ...given, route: name, title: name, as: values.as ?? row?.as ?? 'partner' }];
}

const world = await openWorld();
try {
  const pictures: string[] = [];
  for (const [as, rows] of byUser(await chooseRows())) {
    const stage = await openStage(world, as, { size, language, sharp: !values.all });
    for (const call of values.fail) await world.control('fail', { call, times: 1000 });
    for (const row of rows) {
      // Buttons have other names in Tamil, and may be missing on a screen that failed.
      await stage
        .show(row, { tap: !values.fail.length })
        .catch(() => console.error(`${row.title}: a tap failed`));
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
