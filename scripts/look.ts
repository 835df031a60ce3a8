// npm run look -- LeadView '{"Id":"…"}' --as partner --size small --language ta --out picture.png
import { parseArgs } from 'node:util';

import { openRoute, openWorld, phones } from '../e2e/harness';
import { signIns } from '../local-platform/server';

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    as: { type: 'string', default: 'partner' },
    size: { type: 'string', default: 'usual' },
    language: { type: 'string' },
    out: { type: 'string', default: 'dist-look.png' },
    full: { type: 'boolean', default: false },
    /** Root fields or paths that fail, to see the screen's error state. */
    fail: { type: 'string', multiple: true, default: [] },
    wait: { type: 'string', default: '1500' },
  },
});
const [route, params = '{}'] = positionals;
const user = signIns.find(({ key, mobile }) => values.as === key || values.as === mobile);
if (!user && values.as !== 'nobody') {
  throw new Error(`--as takes nobody, ${signIns.map(({ key }) => key).join(', ')}`);
}

const world = await openWorld();
try {
  const page = await world.openPhone({
    as: user?.mobile,
    size: values.size as keyof typeof phones,
    language: values.language === 'ta' ? 'ta' : undefined,
  });
  for (const call of values.fail) await world.control('fail', { call, times: 1000 });
  await page.getByTestId('splash').waitFor({ state: 'detached' });
  if (route) await openRoute(page, route, JSON.parse(params) as Record<string, unknown>);
  await page.waitForLoadState('networkidle').catch(() => undefined);
  await page.waitForTimeout(Number(values.wait));
  await page.screenshot({ path: values.out, fullPage: values.full });
  console.log(values.out);
  for (const fault of world.faults) console.error(fault);
} finally {
  await world.close();
}
