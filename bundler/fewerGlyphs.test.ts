import { mkdirSync, mkdtempSync, readFileSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

type Resolve = (context: { dev: boolean }, name: string, platform: string) => { filePath: string };
const { withFewerGlyphs } = require('./fewerGlyphs') as {
  withFewerGlyphs: (root: string, resolve: Resolve) => Resolve;
};

test('a release keeps the icons that the code names, wherever they stand in it', () => {
  const root = mkdtempSync(join(tmpdir(), 'glyphs-'));
  mkdirSync(join(root, 'src', 'screens'), { recursive: true });
  writeFileSync(
    join(root, 'src', 'screens', 'Home.tsx'),
    `<Ionicons name={open ? 'close' : "home-outline"} />`,
  );
  const resolve = withFewerGlyphs(root, (_context, name) => ({ filePath: name }));
  const find = (dev: boolean, set: string) =>
    resolve({ dev }, `./vendor/react-native-vector-icons/glyphmaps/${set}.json`, 'android').filePath;

  const kept = JSON.parse(readFileSync(find(false, 'Ionicons'), 'utf8')) as object;
  expect(Object.keys(kept).toSorted()).toEqual(['close', 'home-outline', 'open']);
  expect(find(false, 'Feather')).toContain('vendor');
  expect(find(true, 'Ionicons')).toContain('vendor');
});
