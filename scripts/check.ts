import { quick, schema } from './quick';
import { finish, runStep } from './steps';

await runStep(schema);
await Promise.all(quick.map(runStep));
finish();
