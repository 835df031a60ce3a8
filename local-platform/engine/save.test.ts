import { parse } from 'graphql';

import { Model } from './model';
import type { Row } from './records';
import { refuse } from './refusal';
import { noRules, type Call, type RecordRules } from './rules';
import { Saver } from './save';
import { servedSchema } from './sdl';
import { Store } from './store';

const schema = servedSchema(
  parse(`
    scalar Id
    type Contact { Id: Id!  Name: String  OwnerId: Id }
    type Loan { Id: Id!  LeadId: Id  Amount: Int  Tenure: Int  Address: Address }
    type Address { City: String  Street: String }
    type Lead {
      Id: Id!  RefNo: String  Status: String  OwnerId: Id  ContactId: Id  Contact: Contact  Loan: Loan  Loans: [Loan!]
    }
    type Query { Lead: Lead }
  `),
);

const rules: Record<string, RecordRules> = {
  Lead: { ...noRules(), owners: ['OwnerId'], readOnly: new Set(['RefNo']), parts: ['Loan.LeadId'] },
  Contact: { ...noRules(), owners: ['OwnerId'] },
  Loan: {
    ...noRules(),
    owners: ['Lead.OwnerId'],
    check: [
      ({ Amount }) => {
        if (Number(Amount) > 1000) refuse('ERR_AMOUNT', 'The amount must be above 0');
      },
    ],
  },
};
const person = (id: string) =>
  ({ me: { Id: id }, isMine: (other: unknown) => other === id, reaches: () => false }) as unknown as Call;
const [asha, bala] = [person('asha'), person('bala')];

let store: Store;
let saver: Saver;
let lead: Row;

beforeEach(() => {
  store = new Store();
  saver = new Saver(new Model(schema, store, (type) => rules[type] ?? noRules()));
  const input = {
    Status: 'Open',
    RefNo: 'mine',
    Contact: { Name: 'Ravi' },
    Loan: { Amount: '500', Tenure: 12 },
  };
  lead = saver.insert('Lead', input, asha);
});

test('saves related records with a new one, which belongs to whoever made it', () => {
  expect(lead).toMatchObject({ OwnerId: 'asha', Status: 'Open' });
  expect(lead).not.toHaveProperty('RefNo');
  expect(store.get('Contact', lead.ContactId)).toMatchObject({ Name: 'Ravi', OwnerId: 'asha' });
  expect(store.all('Loan')).toMatchObject([{ LeadId: lead.Id, Amount: 500 }]);
});

test('changes only what was sent, also inside embedded records', () => {
  saver.update('Lead', { Id: lead.Id, Loan: { Address: { City: 'Salem', Street: 'Main' } } }, asha);
  saver.update('Lead', { Id: lead.Id, Loan: { Address: { City: 'Erode' } } }, asha);
  expect(store.all('Loan')).toMatchObject([{ Amount: 500, Address: { City: 'Erode', Street: 'Main' } }]);
  expect(store.get('Lead', lead.Id)).toMatchObject({ Status: 'Open' });
});

test.each([
  ['changing', () => saver.update('Lead', { Id: lead.Id, Status: 'Won' }, bala)],
  ['deleting', () => saver.remove('Lead', lead.Id, bala)],
  ['a part of it', () => saver.update('Loan', { Id: store.all('Loan')[0]?.Id, Amount: 1 }, bala)],
  ['making one for', () => saver.insert('Lead', { OwnerId: 'asha' }, bala)],
  ['naming', () => saver.insert('Lead', { ContactId: lead.ContactId }, bala)],
  ['choosing', () => saver.insert('Lead', { Contact: { Id: lead.ContactId } }, bala)],
  [
    "changing the customer through a lead of one's own",
    () => saver.insert('Lead', { Contact: { Id: lead.ContactId, Name: 'Stolen' } }, bala),
  ],
])('refuses %s what belongs to somebody else', (_name, act) => {
  expect(() => store.atomic(act)).toThrow('ERR_PERMISSION');
  expect(store.get('Contact', lead.ContactId)).toMatchObject({ Name: 'Ravi' });
});

test('a refusal half-way leaves everything as it was', () => {
  const input = {
    Id: lead.Id,
    Status: 'Won',
    Contact: { Id: lead.ContactId, Name: 'Changed' },
    Loan: { Amount: 5000 },
  };
  expect(() => store.atomic(() => saver.update('Lead', input, asha))).toThrow('ERR_AMOUNT');
  expect(store.get('Lead', lead.Id)).toMatchObject({ Status: 'Open' });
  expect(store.find('Contact', { Name: 'Ravi' })).toBeDefined();
});

test('deleting takes the parts along', () => {
  saver.remove('Lead', lead.Id, asha);
  expect([store.all('Lead').length, store.all('Loan').length, store.all('Contact').length]).toEqual([
    0, 0, 1,
  ]);
});
