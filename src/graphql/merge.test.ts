import { merge, repeatsSome, type Clash, type Values } from './merge';

const payout = {
  Id: 'p',
  Amount: 61_500,
  Notes: '',
  PayoutDate: '2026-03-05T00:00:00Z',
  CompanyVendor: { Id: 'asha', VendorName: 'Asha' },
  Items: [
    { Id: 'i1', Rate: 500, Description: 'Desk' },
    { Id: 'i2', Rate: 700, Description: 'Chair' },
  ],
  ApprovalStatus: 'Approved',
};
const untouched = {
  Id: 'p',
  Amount: '61500',
  Notes: '',
  PayoutDate: '2026-03-05',
  CompanyVendorId: 'asha',
  Items: [
    { Rate: 500, Description: 'Desk', Unit: 'OTH' },
    { Rate: 700, Description: 'Chair', Unit: 'OTH' },
  ],
  ApprovalStatus: 'Approved',
  Remark: 'of the form alone',
};

test.each<[string, Values, Values, Values, string[]]>([
  ['nobody else has changed it', { Notes: 'Paid' }, {}, {}, []],
  ['what the user has left alone follows', { Notes: 'Paid' }, { Amount: 12_963 }, { Amount: '12963' }, []],
  ['a day', {}, { PayoutDate: '2026-03-09T10:00:00Z' }, { PayoutDate: '2026-03-09' }, []],
  ['a related record', {}, { CompanyVendor: { Id: 'bala' } }, { CompanyVendorId: 'bala' }, []],
  ['a related record that is taken out', {}, { CompanyVendor: null }, { CompanyVendorId: null }, []],
  ['what is emptied stays empty', { Amount: '1' }, { Notes: null }, {}, []],
  ['both have come to the same', { Notes: 'paid ' }, { Notes: 'Paid' }, {}, []],
  [
    'both have changed the same',
    { Notes: 'Paid' },
    { Notes: 'Stopped', Amount: 1 },
    { Amount: '1' },
    ['Notes'],
  ],
  ['an approval is no entry', {}, { ApprovalStatus: 'Pending' }, {}, []],
  [
    'rows follow one by one',
    { Items: [{ ...untouched.Items[0], Rate: 550 }, untouched.Items[1]] },
    {
      Items: [
        { ...payout.Items[0], Id: 'j1' },
        { ...payout.Items[1], Id: 'j2', Rate: 750 },
      ],
    },
    {
      Items: [
        { ...untouched.Items[0], Rate: 550 },
        { ...untouched.Items[1], Rate: 750 },
      ],
    },
    [],
  ],
  [
    'rows that were left alone follow in their new number',
    {},
    { Items: [payout.Items[1]] },
    { Items: [{ Rate: 700, Description: 'Chair', Unit: 'OTH' }] },
    [],
  ],
  ['rows that both have added or changed', { Items: [] }, { Items: [payout.Items[1]] }, {}, ['Items']],
])('a save over a newer record: %s', (_case, entered, theirs, expected, both) => {
  const clashes: Clash[] = [];
  const sent = { ...untouched, ...entered };
  expect(merge(sent, payout, { ...payout, ...theirs }, clashes)).toEqual({ ...sent, ...expected });
  expect(clashes.map(({ name }) => name)).toEqual(both);
});

test('a note that the form took from elsewhere is no entry, nor is what every record begins with', () => {
  const plan = { Notes: 'Meet the secretary', TaskNotes: null, TaskStatus: null };
  const clashes: Clash[] = [];
  const theirs = { ...plan, TaskNotes: 'Bring the file', TaskStatus: 'Pending' };
  expect(merge({ TaskNotes: plan.Notes, TaskStatus: 'Completed' }, plan, theirs, clashes)).toEqual({
    TaskNotes: 'Bring the file',
    TaskStatus: 'Completed',
  });
  expect(clashes).toEqual([]);
});

test.each([
  [{ Id: 'p', Notes: 'Paid' }, false],
  [{ Id: 'p', Notes: 'Paid', Amount: '61,500' }, true],
  [{ Id: 'p', Items: [{ Rate: 1, Description: 'Desk' }] }, true],
  [{ Id: 'p', Remark: 'unknown' }, false],
])('%j can undo something: %s', (sent, expected) => expect(repeatsSome(sent, payout)).toBe(expected));
