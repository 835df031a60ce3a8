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
    { ...sent, Status: 'Open', StatusReason: null },
  ],
  [
    { Status: 'Callback', callbackAt },
    { ...sent, Status: 'Callback', StatusReason: null, CallbackAt: '2031-03-14T10:30:00.000Z' },
  ],
])('%j is sent as %j', (entries, input) => {
  expect(isComplete(entries, true)).toBe(true);
  expect(inputOf(record, entries, true)).toEqual(input);
});

test('a campaign call asks for no reason, and its notes can be emptied', () => {
  const input = inputOf({ ...record, Notes: 'Busy' }, { Status: 'Rejected', Notes: '' }, false);
  expect(input).toEqual({ ...sent, Status: 'Rejected', Notes: '' });
});

test('a time that a colleague has agreed on during the call stays', () => {
  const input = inputOf(record, { Status: 'Callback', Notes: 'Busy' }, false);
  expect(input).toEqual({ ...sent, Status: 'Callback', Notes: 'Busy', CallbackAt: record.CallbackAt });
});

test('a template takes the name as it is, each time', () => {
  expect(signed('{{FullName}} here. Ask for {{FullName}}.', 'A $& B')).toBe('A $& B here. Ask for A $& B.');
});
