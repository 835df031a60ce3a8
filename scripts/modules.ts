import { mkdirSync, readFileSync } from 'node:fs';
import { join, relative } from 'node:path';

import { exportApp, root } from './build';

/** What runs until somebody who is signed in sees the home screen. */
const start = [
  'index.ts',
  'src/session/init.ts',
  'src/navigation/RootTree.tsx',
  'src/screens/home/CommonDashboard.tsx',
];

/** The modules that an Android phone runs before the home screen, each with the module that first asked for it. */
export async function findStartModules() {
  const file = join(root, '.cache/modules.json');
  mkdirSync(join(root, '.cache'), { recursive: true });
  await exportApp('android', { MODULE_GRAPH: file }, 'modules');
  const graph = JSON.parse(readFileSync(file, 'utf8')) as Record<string, string[]>;
  const askedBy = new Map<string, string>();
  const next = start.map((path) => join(root, path));
  for (const path of next) askedBy.set(path, '');
  for (const path of next) {
    for (const need of graph[path] ?? []) {
      if (askedBy.has(need)) continue;
      askedBy.set(need, path);
      next.push(need);
    }
  }
  return new Map([...askedBy].map(([path, by]) => [relative(root, path), by && relative(root, by)]));
}
