import { ApolloClient, ApolloLink } from '@apollo/client';
import { OperationTypeNode } from 'graphql';
import { of, Subject, take } from 'rxjs';

import { getMutationFromObj, getQueryFromObj, type Selection } from './builder';
import { createCache } from './cache';
import { newestLink } from './newestLink';
import { savedLink } from './savedLink';
import { sessionGate } from './sessionGate';

type Values = Record<string, unknown>;

let session = 1;
sessionGate.set({ logout: () => {}, getLoginGeneration: () => 1, getSessionNumber: () => session });

/** What the list shows of a row after the server has answered a save. */
async function after(
  row: Values,
  { Input, answer, onAnswer }: { Input: Values; answer: Values; onAnswer?: () => void },
  fetchPolicy?: 'no-cache',
) {
  const cache = createCache();
  const answered = new ApolloLink(() => {
    onAnswer?.();
    return of({ data: { Save: answer } });
  });
  const client = new ApolloClient({ cache, link: savedLink.concat(answered), devtools: { enabled: false } });
  const others = [{ __typename: 'User', Id: 'bala', FullName: 'Bala' }];
  const query = getQueryFromObj('', null, { Rows: selectionOf(row), Others: selectionOf(others[0]!) });
  client.writeQuery({ query, data: { Rows: [row], Others: others } });
  const mutation = getMutationFromObj('Save', selectionOf(answer), null, { Input: 'Map' });
  await client.mutate({ mutation, variables: { Input }, fetchPolicy, context: { sessionNumber: session } });
  const { Rows } = client.readQuery({ query }) as { Rows: Values[] };
  return { row: Rows[0], cache };
}

const selectionOf = (record: Values): Selection =>
  Object.fromEntries(
    Object.entries(record).map(([name, value]) => [
      name,
      typeof value === 'object' && value && !Array.isArray(value) ? selectionOf(value as Values) : true,
    ]),
  );

const contact = { __typename: 'Contact', Id: 'c', Email: 'old@x.in', MonthlyIncome: 50_000, Tags: ['a'] };
const asha = { __typename: 'User', Id: 'asha', FullName: 'Asha' };
const lead = { __typename: 'Lead', Id: 'l', Status: 'New', OwnerId: 'asha', Owner: asha };
const motor = { __typename: 'Motor', Id: 'm', RegNo: 'TN01', FuelType: 'Petrol' };

test.each<[string, Values, Values, Values, Values]>([
  [
    'what the answer leaves out, in the kind that the record holds',
    contact,
    { Email: 'new@x.in', MonthlyIncome: '60,000', Tags: ['b'] },
    {},
    { Email: 'new@x.in', MonthlyIncome: 60_000, Tags: ['b'] },
  ],
  ['an emptied field', contact, { Email: '', MonthlyIncome: '' }, {}, { Email: '', MonthlyIncome: null }],
  [
    'what the server made of it',
    contact,
    { Email: ' NEW@x.in', MonthlyIncome: 1 },
    { Email: 'new@x.in' },
    { Email: 'new@x.in', MonthlyIncome: 1 },
  ],
  ['the new owner', lead, { OwnerId: 'bala' }, {}, { OwnerId: 'bala', Owner: { FullName: 'Bala' } }],
  ['the old owner while the new one is unknown', lead, { OwnerId: 'x' }, {}, { Owner: { FullName: 'Asha' } }],
  ['that nobody owns it', lead, { OwnerId: null }, {}, { OwnerId: null, Owner: null }],
  [
    'what was corrected in a record inside',
    { ...lead, Contact: contact },
    { Contact: { Id: 'c', Email: 'new@x.in' } },
    { Contact: { __typename: 'Contact', MonthlyIncome: 7 } },
    { Status: 'New', Contact: { Email: 'new@x.in', MonthlyIncome: 7 } },
  ],
  [
    'a vehicle under its new number',
    motor,
    { RegNo: 'KA05', FuelType: 'Diesel' },
    { RegNo: 'KA05' },
    { RegNo: 'KA05', FuelType: 'Diesel' },
  ],
  [
    'the new name of its plan, and keeps its own day',
    { __typename: 'TaskSchedule', Id: 't', Name: 'Call', UserId: 'asha', StartDateTime: '2026-05-04' },
    { Name: 'Visit' },
    { Name: 'Visit', UserId: null, StartDateTime: null },
    { Name: 'Visit', UserId: 'asha', StartDateTime: '2026-05-04' },
  ],
])('a saved record shows %s', async (_case, stored, changes, answered, shown) => {
  const { __typename, Id } = stored;
  const { row } = await after(stored, {
    Input: { Id, ...changes },
    answer: { __typename, Id, ...answered },
  });
  expect(row).toMatchObject(shown);
});

test('a field that no screen has read stays out of the cache', async () => {
  const { cache } = await after(contact, { Input: { Id: 'c', Password: 'secret' }, answer: contact });
  expect(JSON.stringify(cache.extract())).not.toContain('secret');
});

test('the answer is kept where the caller wants nothing cached', async () => {
  const answer = { __typename: 'Contact', Id: 'c', Email: 'new@x.in' };
  const { row, cache } = await after(contact, { Input: {}, answer }, 'no-cache');
  expect(row).toMatchObject({ Email: 'new@x.in' });
  expect(cache.extract().ROOT_MUTATION).toEqual({ __typename: 'Mutation' });
});

test("an answer to the session before leaves the next user's records alone", async () => {
  const { row } = await after(contact, {
    Input: { Id: 'c', Email: 'new@x.in' },
    answer: { __typename: 'Contact', Id: 'c' },
    onAnswer: () => {
      session += 1;
    },
  });
  expect(row).toMatchObject({ Email: 'old@x.in' });
});

test('an answer from before the save does not bring the old record back when no newer one comes', async () => {
  const replies = new Subject<ApolloLink.Result>();
  const server = new ApolloLink(({ operationType }) =>
    operationType === OperationTypeNode.MUTATION
      ? of({ data: { Save: { __typename: 'Contact', Id: 'c' } } })
      : replies.pipe(take(1)),
  );
  const client = new ApolloClient({
    cache: createCache(),
    link: ApolloLink.from([savedLink, newestLink, server]),
    devtools: { enabled: false },
  });
  const query = getQueryFromObj('', null, { Rows: selectionOf(contact) });
  const asked = client.query({ query });
  await client.mutate({
    mutation: getMutationFromObj('Save', { Id: true }, null, { Input: 'Map' }),
    variables: { Input: { Id: 'c', Email: 'new@x.in' } },
    context: { sessionNumber: session },
  });
  replies.next({ data: { Rows: [contact] } });
  replies.error(new Error('no connection'));
  const { data } = await asked;
  const now = { Rows: [{ Email: 'new@x.in', MonthlyIncome: 50_000 }] };
  // Not even for a moment: whoever asked gets the answer before the cache tells him more.
  expect([data, client.readQuery({ query })]).toMatchObject([now, now]);
});

/** A client whose requests are answered one by one, in any order. */
function setUp() {
  const replies: Subject<ApolloLink.Result>[] = [];
  const server = new ApolloLink(() => {
    const reply = new Subject<ApolloLink.Result>();
    replies.push(reply);
    return reply.pipe(take(1));
  });
  const client = new ApolloClient({
    cache: createCache(),
    link: ApolloLink.from([savedLink, newestLink, server]),
    devtools: { enabled: false },
  });
  return { client, replies };
}

test('whoever has asked before gets the newest answer too, and not his own later', async () => {
  const { client, replies } = setUp();
  const query = getQueryFromObj('', null, { Rows: selectionOf(contact) });
  const context = { queryDeduplication: false };
  const asked = [1, 2].map(() => client.query({ query, fetchPolicy: 'network-only', context }));
  const now = { Rows: [{ ...contact, Email: 'new@x.in' }] };
  replies[1]!.next({ data: now });
  replies[0]!.next({ data: { Rows: [contact] } });
  const answers = (await Promise.all(asked)).map(({ data }) => data);
  expect([...answers, client.readQuery({ query })]).toEqual([now, now, now]);
});

test('a record that is saved while it is being asked for again is asked for once more', async () => {
  const { client, replies } = setUp();
  const mutation = getMutationFromObj('Approve', { Id: true }, null, { Id: 'Id' });
  const approve = () => {
    const sent = client.mutate({ mutation, variables: { Id: 'c' } });
    replies.at(-1)!.next({ data: { Approve: { __typename: 'Contact', Id: 'c' } } });
    return sent;
  };
  const rowsWith = (Email: string) => ({ data: { Rows: [{ ...contact, Email }] } });
  const asked = client.query({ query: getQueryFromObj('', null, { Rows: selectionOf(contact) }) });
  await approve();
  replies[0]!.next(rowsWith('old@x.in'));
  await approve();
  replies[2]!.next(rowsWith('first@x.in'));
  replies[4]!.next(rowsWith('second@x.in'));
  expect(await asked).toMatchObject(rowsWith('second@x.in'));
});

test('the late answer to a save does not bring back what others have changed meanwhile', async () => {
  const { client, replies } = setUp();
  const before = { ...lead, TcallerId: 'asha', Tcaller: asha, Contact: contact };
  const bala = { ...asha, Id: 'bala', FullName: 'Bala' };
  const query = getQueryFromObj('', null, { Rows: selectionOf(before) });
  client.writeQuery({ query, data: { Rows: [before] } });
  const mutation = getMutationFromObj('Save', selectionOf(before), null, { Input: 'Map' });
  const Contact = { Id: 'c', Email: 'new@x.in' };
  const changed = [
    { Status: 'Open' },
    { Status: 'Closed' },
    { Contact },
    { OwnerId: 'bala' },
    { TcallerId: null },
    { Contact: { Id: 'c', MonthlyIncome: 60_000 } },
  ];
  const saves = changed.map((changes) =>
    client.mutate({
      mutation,
      variables: { Input: { ...changes, Id: 'l' } },
      context: { sessionNumber: session },
    }),
  );
  replies[3]!.next({ data: { Save: { ...before, OwnerId: 'bala', Owner: bala } } });
  replies[4]!.next({ data: { Save: { ...before, TcallerId: null, Tcaller: null } } });
  replies[5]!.next({ data: { Save: { ...before, Contact: { ...contact, MonthlyIncome: 60_000 } } } });
  replies[2]!.next({ data: { Save: { ...before, Contact: { ...contact, ...Contact } } } });
  replies[0]!.next({ data: { Save: { ...before, Status: 'Open' } } });
  replies[1]!.next({ data: { Save: { ...before, Status: 'Closed' } } });
  await Promise.all(saves);
  expect(client.readQuery({ query })).toMatchObject({
    Rows: [{ Status: 'Closed', Owner: bala, Tcaller: null, Contact: { ...Contact, MonthlyIncome: 60_000 } }],
  });
});
