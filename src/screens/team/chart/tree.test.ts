import type { Member } from './documents';
import { getRoleColor } from './roleColors';
import { idOf, linesOf, Tree, type ReadLevel } from './tree';

const person = (UserId: string, DescendantCount = 0, Role = 'POS'): Member => ({
  UserId,
  DescendantCount,
  User: { Role },
});
const root = person('me');
const shown = (tree: Tree) =>
  linesOf(tree.entries, [root]).map(({ kind, member }) => (kind === 'person' ? idOf(member) : kind));

function open(read: ReadLevel) {
  const asked = jest.fn(read);
  return { tree: new Tree(root, asked), asked };
}

test('larger teams come first, then higher roles, and the own record only counts', async () => {
  const members = [person('me', 9), person('a'), person('b', 0, 'SM'), person('c', 4), person('d')];
  const { tree } = open(async () => ({ count: 4, members }));
  await tree.loadChildren(root);
  expect(shown(tree)).toEqual(['me', 'c', 'b', 'a', 'd']);
  expect(tree.entries.get('me')?.data.DescendantCount).toBe(9);
});

test('a level is asked for once, however it is opened and closed', async () => {
  const { tree, asked } = open(async () => ({ count: 0, members: [] }));
  await Promise.all([tree.loadChildren(root), tree.loadChildren(root)]);
  expect(shown(tree)).toEqual(['me', 'nobody']);
  tree.collapseAll();
  expect(shown(tree)).toEqual(['me']);
  await tree.loadChildren(root);
  expect([shown(tree), asked.mock.calls.length]).toEqual([['me', 'nobody'], 1]);
});

test('a level that failed is not empty, and is asked for again', async () => {
  const { tree, asked } = open(async () => ({ count: 1, members: [person('a')] }));
  asked.mockRejectedValueOnce(new Error('ERR_SERVER'));
  await tree.loadChildren(root);
  expect(shown(tree)).toEqual(['me', 'failed']);
  await tree.loadChildren(root);
  expect(shown(tree)).toEqual(['me', 'a']);
});

test('further pages are appended without their repeats, until one brings nobody new', async () => {
  const pages: Record<number, string> = { 0: 'ab', 2: 'bc', 3: 'c' };
  const { tree } = open(async (_, skip) => ({
    count: 5,
    members: Array.from(pages[skip] ?? '', (id) => person(id)),
  }));
  await tree.loadChildren(root);
  await tree.loadMoreChildren('me');
  expect(shown(tree)).toEqual(['me', 'a', 'b', 'c', 'more']);
  await tree.loadMoreChildren('me');
  expect(shown(tree)).toEqual(['me', 'a', 'b', 'c']);
});

test('an answer leaves the entries of other branches as they are', async () => {
  const { tree } = open(async (id) => ({ count: 2, members: [person(`${id}1`), person(`${id}2`)] }));
  await tree.loadChildren(root);
  const before = tree.entries;
  await tree.loadChildren(person('me1'));
  expect([...before.keys()].filter((id) => before.get(id) !== tree.entries.get(id))).toEqual(['me1']);
});

test.each([
  [undefined, '#2f55a2'],
  ['POS', '#24699e'],
  ['CBL', '#752b97'],
  ['Admin', '#30b571'],
])('the role %p is %p', (role, color) => expect(getRoleColor(role).color).toBe(color));
