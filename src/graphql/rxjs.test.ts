import fs from 'node:fs';
import path from 'node:path';

import * as language from 'graphql/language';

import * as rxjs from './rxjs';

const root = path.join(__dirname, '../..');
const apollo = path.join(root, 'node_modules/@apollo/client');
/** Parts of the library that the app does not load. */
const unused = /__cjs|testing|legacyEntryPoints|^dev|link\/(schema|batch|ws|subscriptions)|ssr/;

const namesFrom = (library: string) => {
  const statement = new RegExp(`import \\{([^}]*)\\} from ['"]${library}['"]`, 'g');
  const files = [
    ...fs
      .readdirSync(apollo, { recursive: true, encoding: 'utf8' })
      .filter((file) => file.endsWith('.js') && !unused.test(file))
      .map((file) => path.join(apollo, file)),
    ...fs
      .readdirSync(path.join(root, 'src'), { recursive: true, encoding: 'utf8' })
      .filter((file) => /(?<!\.test)\.tsx?$/.test(file))
      .map((file) => path.join(root, 'src', file)),
  ];
  const names = files.flatMap((file) =>
    [...fs.readFileSync(file, 'utf8').matchAll(statement)].flatMap(([, list = '']) => list.split(',')),
  );
  return [...new Set(names.map((name) => name.trim().split(' ')[0] ?? ''))].filter(
    (name) => name && name !== 'type',
  );
};

// The bundler would put `undefined` in the place of a name that the smaller modules lack.
test.each([
  ['rxjs', rxjs],
  ['graphql', language],
])('what the bundler puts in the place of %s has every name that is imported', (library, replacement) => {
  const names = namesFrom(library);
  expect(names.length).toBeGreaterThan(3);
  expect(names.filter((name) => !(name in replacement))).toEqual([]);
});
