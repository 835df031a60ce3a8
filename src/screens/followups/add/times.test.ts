import {
  handleEndDateChange,
  handleEndTimeChange,
  handleStartDateChange,
  handleStartTimeChange,
  type Span,
} from './times';

const at = (day: number, hour: number, minute = 0) => new Date(2026, 2, day, hour, minute);
const now = at(10, 14, 20);
const early = { refused: 'Please select a time at least 30 minutes from now.' };
const backwards = { refused: 'End time must be after the start time.' };
const late: Span = { start: at(12, 23, 45), end: at(13, 0, 15) };

test.each([
  [
    'a first day keeps the present time',
    handleStartDateChange,
    {},
    at(10, 9),
    [at(10, 14, 20), at(10, 14, 50)],
  ],
  [
    'another day keeps the chosen time',
    handleStartDateChange,
    late,
    at(15, 9),
    [at(15, 23, 45), at(16, 0, 15)],
  ],
  ['a time without a day is for today', handleStartTimeChange, {}, at(1, 15), [at(10, 15), at(10, 15, 30)]],
  ['too soon', handleStartTimeChange, {}, at(10, 14, 50), early],
  ['soon enough', handleStartTimeChange, {}, at(10, 14, 51), [at(10, 14, 51), at(10, 15, 21)]],
  ['an end day keeps the end time', handleEndDateChange, late, at(12, 9), [late.start, at(12, 0, 15)]],
  [
    'an end before the start',
    handleEndTimeChange,
    { start: at(12, 10), end: at(12, 11) },
    at(1, 10),
    backwards,
  ],
  ['an end on a later day', handleEndTimeChange, late, at(1, 0, 5), [late.start, at(13, 0, 5)]],
])('%s', (_title, change, span, picked, expected) => {
  const [start, end] = Array.isArray(expected) ? expected : [];
  expect(change(span, picked, now)).toEqual(Array.isArray(expected) ? { start, end } : expected);
});
