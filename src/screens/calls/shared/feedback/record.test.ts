import { inputOf, isComplete, signed } from './record';

const callbackAt = new Date('2031-03-14T10:30:00Z');
const record = { Id: 'a', Duration: 42, CallbackAt: '2030-01-01T00:00:00Z' };
const sent = { Id: 'a', Duration: 42, CallbackAt: null };

test.each([{}, { Status: 'Declined' }, { Status: 'Followup' }])('%j lacks something', (entries) => {
  expect(isComplete(entries, true)).toBe(false);
});

test.each([
  [
    { Status: 'Rejected', StatusReason: 'Age' },
    { ...sent, Status: 'Rejected', StatusReason: 'Age' },
  ],
  [
    { Status: 'Open', StatusReason: 'Age', callbackAt, Notes: '' },
    { ...sent, Status: 'Open' },
  ],
  [
    { Status: 'Callback', callbackAt },
    { ...sent, Status: 'Callback', CallbackAt: '2031-03-14T10:30:00.000Z' },
  ],
])('%j is sent as %j', (entries, input) => {
  expect(isComplete(entries, true)).toBe(true);
  expect(inputOf(record, entries)).toEqual(input);
});

test('what was stored is taken back: the notes, and with another status its reason', () => {
  const stored = { ...record, Status: 'New', Notes: 'Busy', StatusReason: 'Age' };
  expect(inputOf(stored, { Status: 'Open', Notes: '' })).toEqual({
    ...sent,
    Status: 'Open',
    Notes: '',
    StatusReason: null,
  });
  expect(inputOf(stored, { Status: 'New', Notes: 'Busy' })).not.toHaveProperty('StatusReason', null);
});

test('a time that a colleague has agreed on during the call stays', () => {
  const input = inputOf(record, { Status: 'Callback', Notes: 'Busy' });
  expect(input).toEqual({ ...sent, Status: 'Callback', Notes: 'Busy', CallbackAt: record.CallbackAt });
});

test('a template takes the name as it is, each time', () => {
  expect(signed('{{FullName}} here. Ask for {{FullName}}.', 'A $& B')).toBe('A $& B here. Ask for A $& B.');
});
