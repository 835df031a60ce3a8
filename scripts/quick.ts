import { run } from './build';
import type { Step } from './steps';

export const schema: Step = { name: 'schema', run: () => run('npx', ['tsx', 'scripts/schema.ts']) };

/** Types, lint, format and unit tests, side by side. */
export const quick: Step[] = [
  { name: 'types', run: () => run('npx', ['tsc', '--noEmit']) },
  { name: 'lint', run: () => run('npx', ['oxlint', '--type-aware', '--deny-warnings']) },
  { name: 'format', run: () => run('npx', ['oxfmt', '--check']) },
  {
    name: 'unit tests',
    run: async () => {
      const output = await run('npx', ['jest', '--silent']);
      console.log(
        output
          .split('\n')
          .filter((line) => /^(Tests|Test Suites):/.test(line))
          .join('\n'),
      );
    },
  },
];
