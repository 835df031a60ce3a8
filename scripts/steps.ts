// What `npm test` and `npm run check` have in common: steps that print one line each, and their output when they fail.
export type Step = { name: string; run: () => Promise<unknown> };

const results: { name: string; passed: boolean }[] = [];

export async function runStep({ name, run }: Step): Promise<boolean> {
  const start = Date.now();
  let passed = true;
  let problem = '';
  try {
    await run();
  } catch (error) {
    passed = false;
    problem = error instanceof Error ? error.message : String(error);
  }
  results.push({ name, passed });
  console.log(`${passed ? '✓' : '✗'} ${name} (${((Date.now() - start) / 1000).toFixed(1)} s)`);
  if (!passed) console.log(problem);
  return passed;
}

/** Prints the closing line and leaves with its result. */
export function finish(): never {
  const failed = results.filter(({ passed }) => !passed);
  for (const { name } of failed) console.log(`failed: ${name}`);
  console.log(`${results.length - failed.length} passed, ${failed.length} failed`);
  process.exit(failed.length ? 1 : 0);
}
