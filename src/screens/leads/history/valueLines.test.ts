import { valueLines } from './valueLines';

test('each value stands beside its key, and what lies deep moves to the right', () => {
  const value = {
    Status: 'Open',
    Amount: 5000,
    Done: true,
    DoB: '1990-03-05T12:00:00Z',
    CallbackAt: new Date(2031, 2, 14, 16, 30).toISOString(),
    Reason: null,
    Contact: { FullName: 'Asha Rao', Address: { City: 'Salem' } },
    Tags: ['new'],
  };
  expect(valueLines(value).map(({ key, text, indent }) => `${indent} ${key}: ${text}`)).toEqual([
    '0 Status: Open',
    '0 Amount: 5000',
    '0 Done: true',
    '0 DoB: 05 Mar 1990',
    '0 CallbackAt: 14 Mar 2031, 04:30 pm',
    '0 Reason: ',
    '0 Contact: ',
    '0 FullName: Asha Rao',
    '0 Address: ',
    '20 City: Salem',
    '0 Tags: ',
    '0 0: new',
  ]);
  expect(valueLines(null)).toEqual([]);
});
