import { ApolloClient, ApolloLink, InMemoryCache } from '@apollo/client';
import { NEVER } from 'rxjs';

import { getMutationFromObj } from './builder';
import { changesUnderWay, sendInTurn } from './inTurn';

const [LEAD, CUSTOMER] = ['UpdateMyLead', 'UpdateMyContact'].map((name) =>
  getMutationFromObj(name, { Id: true }, null, { Input: 'Map' }),
);
type Input = { Id: string; [name: string]: unknown };
/** What one session has left without an answer is nothing to the next. */
let sessionNumber = 0;

const ofCustomer = (fields: object, lead = 'lead') => ({ Id: lead, Contact: { ...fields, Id: 'customer' } });

/** Sends these changes to a server that never answers. Gives what has reached it. */
async function send(...inputs: Input[]) {
  const sent: unknown[] = [];
  const server = new ApolloLink(({ variables }) => {
    sent.push(variables.Input);
    return NEVER;
  });
  const link = new ApolloLink(sendInTurn).concat(server);
  const client = new ApolloClient({ cache: new InMemoryCache(), link, devtools: { enabled: false } });
  sessionNumber += 1;
  for (const Input of inputs) {
    const mutation = Input.Id === 'customer' ? CUSTOMER! : LEAD!;
    void client.mutate({ mutation, variables: { Input }, context: { sessionNumber } });
  }
  await new Promise(setImmediate);
  return sent;
}

test.each<[string, Input, Input, boolean]>([
  ['a field of the record', { Id: 'lead', Status: 'Open' }, { Id: 'lead', Description: 'Call' }, false],
  ['its correction', { Id: 'lead', Status: 'Open' }, { Id: 'lead', Status: 'Closed' }, true],
  ["another field of a lead's customer", ofCustomer({ Email: 'a@x.in' }), ofCustomer({ Sex: 'F' }), false],
  ['a correction of him', ofCustomer({ Email: 'a@x.in' }), ofCustomer({ Email: 'b@x.in', Sex: 'F' }), true],
  [
    'a correction of him through another lead',
    ofCustomer({ Email: 'a@x.in' }),
    ofCustomer({ Email: 'b@x.in' }, 'other'),
    true,
  ],
  [
    'a correction of him by himself',
    ofCustomer({ Email: 'a@x.in' }),
    { Id: 'customer', Email: 'b@x.in' },
    true,
  ],
  ["the lead's field of that name", ofCustomer({ Pincode: 1 }), { Id: 'lead', Pincode: 2 }, false],
  ['another customer', ofCustomer({ Sex: 'F' }), { Id: 'lead', Contact: { Id: 'other', Sex: 'M' } }, true],
  ['a value of several parts', { Id: 'lead', Size: { Width: 1 } }, { Id: 'lead', Size: { Depth: 1 } }, true],
])('%s that is saved while a save has no answer', async (_what, first, next, waits) => {
  expect(await send(first, next)).toEqual(waits ? [first] : [first, next]);
});

test('a price waits for what it depends on, also where that is a value of the customer', async () => {
  await send(ofCustomer({ Email: 'a@x.in' }, 'priced'));
  expect(changesUnderWay('priced', ['DoB'])).toEqual([]);
  await send(ofCustomer({ DoB: '1990-05-04' }, 'priced'));
  expect(changesUnderWay('priced', ['DoB'])).toHaveLength(1);
});
