import { readdirSync } from 'node:fs';
import { join } from 'node:path';

import { exportApp, exportForTests, root, run } from './build';
import { quick, schema } from './quick';
import { checkSizes } from './sizes';
import { finish, runStep } from './steps';

await runStep(schema);
await Promise.all(quick.map(runStep));

// One export after the other: each already uses every core.
const web = await runStep({ name: 'web build', run: exportForTests });
const android = await runStep({ name: 'Android build', run: () => exportApp('android') });
await runStep({ name: 'iOS build', run: () => exportApp('ios') });
if (web && android) await runStep({ name: 'size budgets', run: checkSizes });
if (web) {
  const walks = readdirSync(join(root, 'e2e')).filter((name) => name.endsWith('.test.ts'));
  await runStep({
    name: 'browser walks',
    run: () =>
      run(
        'node',
        ['--import', 'tsx', '--test', '--test-concurrency=4', ...walks.map((name) => `e2e/${name}`)],
        {},
        true,
      ),
  });
}
await runStep({
  name: 'native projects',
  run: () => run('npx', ['expo', 'prebuild', '--no-install', '--clean'], { CI: '1' }),
});
finish();
