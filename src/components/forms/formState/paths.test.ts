import { deepCopy, getAt, leafPaths, merge, removeAt, setAt } from './paths';

const check = () => true;

test('a copy shares nothing and keeps what JSON would lose', () => {
  const file = new Blob(['x']);
  const original = { at: new Date(5), check, pattern: /a/i, none: undefined, list: [{ n: 1 }], file };
  const copy = deepCopy(original);
  expect(copy).toEqual(original);
  expect(Object.keys(copy)).toContain('none');
  expect(copy.check).toBe(check);
  expect(copy.file).toBe(file);
  copy.at.setTime(9);
  copy.list[0] = { n: 2 };
  expect(original.at.getTime()).toBe(5);
  expect(original.list).toEqual([{ n: 1 }]);
});

test('writing makes what is missing, shares the rest and leaves frozen values alone', () => {
  const before = Object.freeze({ Owner: Object.freeze({ Name: 'Asha' }), Other: Object.freeze({}) });
  const after = setAt(before, 'Holder[1].Name', 'Ravi');
  expect(after).toEqual({ ...before, Holder: [undefined, { Name: 'Ravi' }] });
  expect(after.Other).toBe(before.Other);
  expect(getAt(after, 'Holder.1.Name')).toBe('Ravi');
  expect(getAt(setAt(before, 'Owner.Name', 'Kiran'), 'Owner.Name')).toBe('Kiran');
  expect(before.Owner.Name).toBe('Asha');
  expect(removeAt(after, 'Holder.1.Name')).toEqual({ ...before, Holder: [undefined, {}] });
});

test('leaf paths name plain values only', () => {
  const values = { a: { b: 1, c: undefined }, list: ['x'], empty: [], when: new Date(), none: null };
  expect(leafPaths(values)).toEqual(['a.b', 'a.c', 'list.0', 'none']);
});

test('merging keeps the keys that a patch leaves out and replaces lists', () => {
  expect(merge({ a: { b: 1, c: 2 }, list: [1, 2] }, { a: { b: undefined }, list: [3] })).toEqual({
    a: { b: undefined, c: 2 },
    list: [3],
  });
});
