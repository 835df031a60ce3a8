import { readFileSync } from 'node:fs';

const namesIn = (file: string, pattern: RegExp) =>
  Array.from(readFileSync(file, 'utf8').matchAll(pattern), ([, name]) => name);

test('the example names every setting of a build, and no other', () => {
  const read = ['src/settings/index.ts', 'app.config.ts'].flatMap((file) =>
    namesIn(file, /process\.env\.(\w+)/g),
  );
  expect(new Set(namesIn('.env.example', /^(\w+)=/gm))).toEqual(new Set(read));
});
