import { userOf } from './data/users';
import { startPlatform } from './server';

/** The platform of the running test, once its file has called `sharePlatform`. */
export let platform: Awaited<ReturnType<typeof startPlatform>>;

/** One platform for all tests of a file, or a `fresh` one for each. */
export function sharePlatform({ fresh = false } = {}) {
  (fresh ? beforeEach : beforeAll)(async () => {
    platform = await startPlatform({ testMode: true, print: () => {} });
  });
  (fresh ? afterEach : afterAll)(() => platform.close());
}

export const db = () => platform.core.db;

const runAs = (key: string, query: string, variables: Record<string, unknown>) =>
  platform.core.graph.run({ query, variables }, platform.core.callFor(userOf(db(), key)));

/** The answer of a document's one root field to a seeded user, or the refusal's text. */
export async function ask<Answer>(key: string, query: string, variables = {}) {
  const { data, errors } = await runAs(key, query, variables);
  return (errors?.[0]?.message ?? Object.values(data ?? {})[0]) as Answer;
}

/** The same, but a refusal is thrown. */
export async function demand<Answer>(key: string, query: string, variables = {}) {
  const { data, errors } = await runAs(key, query, variables);
  if (errors) throw errors[0];
  return Object.values(data ?? {})[0] as Answer;
}
