import { adultSince } from './dates';

it('counts eighteen whole years', () => {
  expect(adultSince(new Date(2026, 11, 26))).toEqual(new Date(2008, 11, 26));
});
