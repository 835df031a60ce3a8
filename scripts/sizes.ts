import { readdirSync, readFileSync, statSync } from 'node:fs';
import { basename, join } from 'node:path';
import { gzipSync } from 'node:zlib';

import { openAndroid } from '../e2e/android';
import { signIns } from '../local-platform/server';
import { exportApp, exportForTests } from './build';

export type Measure = { name: string; value: number; unit: string; budget?: number };

export const partner = signIns.find(({ key }) => key === 'partner')?.mobile;

const kB = (bytes: number) => Math.ceil(bytes / 1024);
const files = (folder: string): string[] =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .map((name) => join(folder, name))
    .filter((path) => statSync(path).isFile());

/** What the page loads by itself, and the files that it fetches for the first screen, signed in or not. */
const early = /^(__start|__pieces|__expo-metro-runtime|index|init|RootTree|Login|CommonDashboard)-\w+\.js$/;

async function countModules(as?: string) {
  const phone = await openAndroid({ as });
  await phone.close();
  return phone.startModules.length;
}

/** What a build weighs: the same on every machine, so each has a budget that holds. */
export async function measureSizes(): Promise<Measure[]> {
  const scripts = files(join(await exportForTests(), '_expo')).filter((path) => early.test(basename(path)));
  const entry = scripts.reduce((sum, path) => sum + gzipSync(readFileSync(path)).length, 0);
  const bytecode = files(await exportApp('android')).filter((path) => path.endsWith('.hbc'));
  const android = bytecode.reduce((sum, path) => sum + statSync(path).size, 0);
  return [
    { name: 'web scripts before the first screen, gzipped', value: kB(entry), unit: 'kB', budget: 700 },
    { name: 'Android bytecode with every screen', value: kB(android), unit: 'kB', budget: 14 * 1024 },
    {
      name: 'Android modules run before the sign-in screen',
      value: await countModules(),
      unit: '',
      budget: 1000,
    },
    {
      name: 'Android modules run before the home screen',
      value: await countModules(partner),
      unit: '',
      budget: 1000,
    },
  ];
}

export const toRow = ({ name, value, unit, budget }: Measure) =>
  `${name.padEnd(52)}${`${value} ${unit}`.padEnd(12)}${budget ? `budget ${budget} ${unit}` : ''}`.trimEnd();

export async function checkSizes() {
  const measures = await measureSizes();
  console.log(measures.map(toRow).join('\n'));
  const over = measures.filter(({ value, budget = Infinity }) => value > budget);
  if (over.length) throw new Error(`over budget:\n${over.map(toRow).join('\n')}`);
}
