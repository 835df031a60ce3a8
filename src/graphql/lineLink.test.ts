import { ApolloClient, ApolloLink, gql, InMemoryCache } from '@apollo/client';
import { Observable, type Subscriber } from 'rxjs';

import { onConnection } from '@/platform/connection';
import { isInFront } from '@/utils/navigation';

import { lineLink } from './lineLink';
import type { RequestWishes } from './wishes';

jest.mock('@/utils/navigation');
jest.useFakeTimers();

const reconnect = jest.mocked(onConnection).mock.calls[0]![0];

type Request = { name: string; answers: Subscriber<ApolloLink.Result> };
/** What holds a connection, in the order in which it went out. */
let open: Request[] = [];
const names = () => open.map(({ name }) => name).join(' ');

const server = new ApolloLink(
  ({ operationName: name = '' }) =>
    new Observable((answers) => {
      const request = { name, answers };
      open.push(request);
      return () => void (open = open.filter((other) => other !== request));
    }),
);
const client = new ApolloClient({
  cache: new InMemoryCache(),
  link: lineLink.concat(server),
  devtools: { enabled: false },
});

/** Asks on the screen in front, unless another is named. */
const ask = (name: string, context: RequestWishes = {}) =>
  client
    .query<{ Count: number }>({
      query: gql(`query ${name} { Count }`),
      fetchPolicy: 'no-cache',
      context: { askedOn: 'front', repeat: true, ...context },
    })
    .then(({ data }) => data?.Count);
/** Answers one of those that hold a connection. */
const answer = ({ answers }: Request, Count = 1) => {
  answers.next({ data: { Count, Done: true } });
  answers.complete();
};
const save = () => void client.mutate({ mutation: gql('mutation Save { Done }') }).catch(() => {});
const wait = (time: number) => jest.advanceTimersByTimeAsync(time);

beforeEach(() => {
  jest.mocked(isInFront).mockImplementation((key) => key === 'front');
});
afterEach(async () => {
  for (const request of open) answer(request);
  await wait(0);
});

const askAll = (questions: string, context?: RequestWishes) =>
  questions.split(' ').forEach((name) => void ask(name, context));

test.each([
  ['A B C D', 2000, 'B C D Save A', 'C D Save A B'],
  // The line may only be slow.
  ['A B C D', 500, 'A B C D Save', 'B C D Save A'],
  // What went out once more holds a connection, too.
  ['A B C', 21_000, 'A A B Save C', 'B Save C A'],
  // One connection is free.
  ['A B C', 2000, 'A B C Save', 'A B C Save'],
])('a save takes the place of a question: %s, %i ms ago', async (asked, time, atOnce, later) => {
  askAll(asked);
  await wait(time);
  save();
  await wait(0);
  expect(names()).toBe(atOnce);
  await wait(1000);
  expect(names()).toBe(later);
});

test.each<[string, string, RequestWishes, string]>([
  ['a screen that was left', 'front', { askedOn: 'left' }, 'B C D Next A'],
  ['a screen that reads again', 'front', { askedOn: 'none', isRepeated: true }, 'B C D Next A'],
  ['a list further down', 'front', { askedOn: 'none' }, 'A B C D Next'],
  ['its own screen', 'front', {}, 'A B C D Next'],
  ['another one, when its own was left', 'left', {}, 'A B C D Next'],
])('a question takes the place of one of %s', async (_whose, askedOn, others, after) => {
  askAll('A B C D', others);
  await wait(2000);
  void ask('Next', { askedOn });
  await wait(0);
  expect(names()).toBe(after);
});

test('nobody gives way as long as answers come', async () => {
  askAll('A B C D E', { askedOn: 'left' });
  await wait(900);
  answer(open[0]!);
  await wait(900);
  void ask('Next');
  await wait(0);
  expect(names()).toBe('B C D E Next');
});

test('one that gets no answer goes out once more, and the first answer counts', async () => {
  const first = ask('A');
  // It may only be asked once, as with a code that counts once.
  void ask('B', { repeat: undefined });
  await wait(9000);
  expect(names()).toBe('A B');
  await wait(2000);
  expect(names()).toBe('A B A');
  answer(open[0]!);
  expect([await first, names()]).toEqual([1, 'B']);
});

test('what a save waits for goes out once more before all else, and what a form is filled from does not', async () => {
  void ask('A', { forSave: true });
  void ask('B', { forSave: true, isUrgent: true });
  await wait(4000);
  expect(names()).toBe('A B B');
});

test('the others follow once its answer tells that the line is well again', async () => {
  askAll('A B C D');
  await wait(11_000);
  expect(names()).toBe('B C D A');
  answer(open[3]!);
  await wait(0);
  expect(names()).toBe('B C D B C D');
});

test('all goes out anew over a new connection', async () => {
  void ask('A');
  const second = ask('B');
  await wait(0);
  const [, lost] = open;
  reconnect(false);
  expect(open).toContain(lost);
  reconnect(true);
  expect([names(), open.includes(lost!)]).toEqual(['A B', false]);
  answer(open[1]!, 2);
  expect(await second).toBe(2);
});
