import { openWorld } from './harness';
import { userOf } from '../local-platform/data/users';
import { mobileOf } from './rows';
import { openWorkspace, tab } from './workspace';
const count = Number(process.env.COUNT ?? 4000);
const who = process.env.WHO ?? 'tl';
const world = await openWorld();
const { db } = world.platform.core;
const OwnerId = userOf(db, who).Id;
const contacts = Array.from({ length: count }, (_, at) => db.insert('Contact', { FullName: `Person ${at}`, Mobile: String(7_000_000_000 + at), OwnerId }));
contacts.forEach(({ Id: ContactId }, at) => db.insert('Followup', { ContactId, OwnerId, CreatedById: OwnerId, Type: 'Call', Status: 'Open', Notes: `Note ${at}`, StartDate: new Date(Date.now() + at * 3_600_000).toISOString(), CreatedAt: new Date(Date.now() - at * 60_000).toISOString() }));
const page = await world.openPhone({ as: mobileOf(who), size: 'small' });
page.setDefaultTimeout(120_000);
await openWorkspace(page);
await page.waitForTimeout(3000);
const devtools = await page.context().newCDPSession(page);
await devtools.send('Performance.enable');
await devtools.send('HeapProfiler.enable');
const read = async () => {
  await devtools.send('HeapProfiler.collectGarbage');
  const { metrics } = await devtools.send('Performance.getMetrics');
  const get = (name: string) => metrics.find((m) => m.name === name)!.value;
  return { task: get('TaskDuration'), script: get('ScriptDuration'), heap: get('JSHeapUsedSize') / 1e6 };
};
const measure = async (name: string, action: () => Promise<unknown>) => {
  const before = await read(); const start = Date.now();
  await action();
  const wall = Date.now() - start;
  await page.waitForTimeout(1500);
  const after = await read();
  console.log(name, 'wall', wall, 'ms; busy', Math.round((after.task - before.task) * 1000), 'ms; script', Math.round((after.script - before.script) * 1000), 'ms; heap', before.heap.toFixed(1), '→', after.heap.toFixed(1), 'MB');
};
await measure('first opening', async () => {
  await tab(page, 'Prospects').click();
  await page.getByText('View all follow-ups').filter({ visible: true }).waitFor();
});
await page.screenshot({ path: '/tmp/w/prospects.png' });
await measure('list', async () => {
  await page.getByText('View all follow-ups').filter({ visible: true }).click();
  await page.getByText(/^Person \d+$/).filter({ visible: true }).first().waitFor();
});
console.log(world.faults);
await world.close();
process.exit();
