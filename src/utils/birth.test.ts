import { ageOn, birthFromAge, birthFromDay } from './birth';

const today = new Date(2026, 2, 10, 9);

test('age and birthday follow each other', () => {
  expect(birthFromAge('35', today)).toEqual({ age: '35', dob: new Date(1991, 0, 1), provisional: true });
  for (const age of ['', '0', '120', '3.5', '3x5'])
    expect(birthFromAge(age, today)).toEqual({ age, provisional: false });
  expect(birthFromDay(new Date(1990, 2, 10, 18), today).age).toBe('36');
  expect(birthFromDay(new Date(1990, 2, 11), today).age).toBe('35');
});

test('somebody is a year older from the first minute of his birthday, though it is stored as a moment of the morning', () => {
  const age = (now: Date) => ageOn('1990-03-10T00:00:00Z', now);
  expect([age(new Date(2026, 2, 9, 23, 59)), age(new Date(2026, 2, 10, 0, 1))]).toEqual([35, 36]);
});
