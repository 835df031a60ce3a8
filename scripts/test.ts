import { exportApp, exportForTests } from './build';
import { checkProjects } from './nativeProjects';
import { quick, schema } from './quick';
import { checkSizes } from './sizes';
import { finish, runStep } from './steps';
import { runWalks } from './walks';

await runStep(schema);
await Promise.all(quick.map(runStep));

// One export after the other: each already uses every core.
const web = await runStep({ name: 'web build', run: exportForTests });
const android = await runStep({ name: 'Android build', run: () => exportApp('android') });
await runStep({ name: 'iOS build', run: () => exportApp('ios') });
if (web && android) await runStep({ name: 'size budgets', run: checkSizes });
if (web) await runStep({ name: 'browser walks', run: runWalks });
await runStep({ name: 'native projects', run: checkProjects });
finish();
