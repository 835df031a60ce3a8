/* oxlint-disable no-await-in-loop -- each walker takes one file after the other */
import { readdirSync, statSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { join } from 'node:path';

import { root, run } from './build';

/** They take long, however short they are. */
const longest = [
  'entries.test.ts',
  'opening.test.ts',
  'android.test.ts',
  'ios.test.ts',
  'scrambled.test.ts',
  'links.test.ts',
];

/** Runs one file and says so. Answers what went wrong, if anything. */
async function walk(name: string): Promise<string | undefined> {
  const start = Date.now();
  const seconds = () => Math.round((Date.now() - start) / 1000);
  try {
    const output = await run('node', ['--import', 'tsx', '--test', '--test-reporter=spec', `e2e/${name}`]);
    console.log(`  ✓ ${name}: ${/pass (\d+)/.exec(output)?.[1]} walks (${seconds()} s)`);
    return undefined;
  } catch (error) {
    console.log(`  ✗ ${name} (${seconds()} s)`);
    return String(error);
  }
}

/**
 * All files of walks, side by side. One that fails there runs again with the machine to itself, since browsers that
 * starve each other miss their moments. Its first failure is printed either way: it has a cause to be mended.
 */
export async function runWalks() {
  const length = (name: string) => statSync(join(root, 'e2e', name)).size;
  const all = readdirSync(join(root, 'e2e')).filter((name) => name.endsWith('.test.ts'));
  // What begins last should end soon.
  const waiting = [...new Set([...longest, ...all.toSorted((one, other) => length(other) - length(one))])];
  const failed: string[] = [];
  async function walker() {
    for (let name = waiting.shift(); name; name = waiting.shift()) {
      const problem = await walk(name);
      if (!problem) continue;
      console.log(problem);
      failed.push(name);
    }
  }
  await Promise.all(Array.from({ length: Math.ceil((availableParallelism() * 3) / 4) }, walker));

  const problems: string[] = [];
  for (const name of failed) {
    console.log(`  again, alone: ${name}`);
    const problem = await walk(name);
    if (problem) problems.push(problem);
  }
  if (problems.length) throw new Error(problems.join('\n'));
}
