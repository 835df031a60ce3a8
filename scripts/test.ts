import { compileScript, exportForTests, exportScript } from './build';
import { checkProjects } from './nativeProjects';
import { quick, schema } from './quick';
import { checkSizes } from './sizes';
import { finish, runStep } from './steps';
import { runWalks } from './walks';

await runStep(schema);
await Promise.all(quick.map(runStep));

// One export after the other: each already uses every core.
const web = await runStep({ name: 'web build', run: exportForTests });
const android = await runStep({ name: 'Android build', run: () => exportScript('android') });
const ios = await runStep({ name: 'iOS build', run: () => exportScript('ios') });
await Promise.all([
  web && android && runStep({ name: 'size budgets', run: checkSizes }),
  ios && runStep({ name: 'iOS bytecode', run: () => compileScript('ios') }),
  runStep({ name: 'native projects', run: checkProjects }),
  web && runStep({ name: 'browser walks', run: runWalks }),
]);
finish();
