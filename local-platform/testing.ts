import { userOf } from './data/users';
import type { Rec } from './engine/records';
import { startPlatform } from './server';

/** The platform of the running test, once its file has called `sharePlatform`. */
export let platform: Awaited<ReturnType<typeof startPlatform>>;

/** One platform for all tests of a file, or a `fresh` one for each. Its lines are added to `printed`. */
export function sharePlatform({ fresh = false, printed = [] as string[] } = {}) {
  (fresh ? beforeEach : beforeAll)(async () => {
    platform = await startPlatform({ testMode: true, print: (line) => void printed.push(line) });
  });
  (fresh ? afterEach : afterAll)(() => platform.close());
}

export const db = () => platform.core.db;
export const idOf = (key: string) => userOf(db(), key).Id;

/** Who asks: a key of `signIns`, or any user's record. */
type Who = string | Rec<'User'>;

function runAs(who: Who, query: string, variables: Record<string, unknown>) {
  const user = typeof who === 'string' ? userOf(db(), who) : who;
  return platform.core.graph.run({ query, variables }, platform.core.callFor(user));
}

/** The answer of a document's one root field, or the refusal's text. */
export async function ask<Answer>(who: Who, query: string, variables = {}) {
  const { data, errors } = await runAs(who, query, variables);
  return (errors?.[0]?.message ?? Object.values(data ?? {})[0]) as Answer;
}

/** The same for a mutation that takes an `Input`. */
export const send = <Answer = { Id: string }>(who: Who, field: string, Input: object, selection = 'Id') =>
  ask<Answer>(who, `mutation ($Input: Map) { ${field}(Input: $Input) { ${selection} } }`, { Input });

/** The same as `ask`, but a refusal is thrown. */
export async function demand<Answer>(who: Who, query: string, variables = {}) {
  const { data, errors } = await runAs(who, query, variables);
  if (errors) throw errors[0];
  return Object.values(data ?? {})[0] as Answer;
}
