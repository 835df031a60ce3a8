import { Images } from './Images';

const leaves = (tree: object, name = 'Images'): [string, unknown][] =>
  Object.entries(tree).flatMap(([key, part]: [string, unknown]) => {
    const own = `${name}.${key}`;
    const isGroup = typeof part === 'object' && part !== null && !('testUri' in part) && !('layers' in part);
    return isGroup ? leaves(part, own) : [[own, part] as [string, unknown]];
  });

test('all leaves are there, each of its kind', () => {
  const found = leaves(Images());
  expect(found).toHaveLength(115);
  const kinds = found.map(([, part]) => typeof part === 'function');
  expect(kinds.filter(Boolean)).toHaveLength(21);
  expect(found.filter(([, part]) => part === undefined)).toEqual([]);
  expect(Images().screens.user.tick).toMatchObject({ nm: 'tick' });
  expect(Images().screens.user.Varomax).not.toBe(Images().screens.user.dashboard.varomax);
});
