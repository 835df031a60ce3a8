// What was entered on a screen stands there again after the phone has ended the app.
// `OPEN=leads,chat` takes only those features.
/* oxlint-disable no-await-in-loop -- a phone shows one screen after the other */
import assert from 'node:assert/strict';
import { describe, test } from 'node:test';

import { fieldsOn, fillIn, refuseSaves } from './filling';
import { openStage } from './opening';
import { byUser, chosenFeatures, openingsOf, type Opening } from './rows';
import { shareWorld } from './world';

const world = await shareWorld({ sideBySide: true });
type Stage = Awaited<ReturnType<typeof openStage>>;

/** By the fields' names. */
const valuesOn = async ({ page }: Stage) =>
  new Map((await fieldsOn(page)).map(({ name, value }) => [name, value]));

/** What its user has entered and does not find again. */
async function lostOn(stage: Stage, row: Opening): Promise<string[]> {
  const { page, settle, inFront } = stage;
  const before = await valuesOn(stage);
  if (!before.size) return [];
  const place = String(await inFront());
  await fillIn(page, settle);
  const next = String(await inFront());
  if (next !== place) return [`filling it in led to ${next}`];
  const entered = [...(await valuesOn(stage))].filter(([name, value]) => before.get(name) !== value);
  if (!entered.length) return [];

  await stage.endApp();
  // What a screen keeps by itself stands there when it is opened again.
  if (String(await inFront()) !== place) await stage.show(row);
  const found = await valuesOn(stage);
  return entered
    .filter(([name, value]) => found.get(name) !== value)
    .map(([name, value]) => `"${name}" held "${value}", and now "${found.get(name) ?? 'is gone'}"`);
}

async function faultsOf(as: string, rows: Opening[]) {
  const stage = await openStage(world, as);
  await stage.page.addInitScript(refuseSaves);
  await stage.page.evaluate(refuseSaves);
  const faults: string[] = [];
  for (const row of rows) {
    const stray = await stage.show(row);
    const lost = stray.length ? stray : await lostOn(stage, row).catch((error: unknown) => [String(error)]);
    const wrong = !row.forgets ? lost : lost.length ? [] : ['forgets nothing, and need not say so'];
    faults.push(...wrong.map((fault) => `${row.title}: ${fault}`));
  }
  await stage.close();
  return faults;
}

describe('what was entered outlasts the app', { concurrency: 3 }, () => {
  for (const feature of chosenFeatures) {
    test(feature, async () => {
      const rows = (await openingsOf(feature)).filter(({ as, leadsTo }) => as !== 'nobody' && !leadsTo);
      const faults: string[] = [];
      for (const [as, own] of byUser(rows)) faults.push(...(await faultsOf(as, own)));
      assert.deepEqual(faults, []);
    });
  }
});
