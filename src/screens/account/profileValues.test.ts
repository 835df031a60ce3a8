import { dayToServer } from '@/utils/dates';
import type { Me } from '@/utils/me';

import { inputOf, valuesOf } from './profileValues';
import { birthday } from './ProfileView';

const me = {
  FullName: 'Asha Natarajan',
  Profile: {
    DoB: '1999-11-28T00:00:00Z',
    Sex: null,
    Pincode: '600001',
  },
} as Me;

it('sends the chosen day, whatever the time zone', () => {
  expect(dayToServer(new Date(1999, 10, 28, 23, 30))).toBe('1999-11-28T00:00:00.000Z');
  const place = { Pincode: 600_001, District: 'Chennai', State: 'Tamil Nadu' };
  expect(inputOf(valuesOf(me), place)).toMatchObject({ DoB: '1999-11-28T00:00:00.000Z', Pincode: '600001' });
});

it('knows the server’s way to say "no date"', () => {
  expect([birthday('0001-01-01T00:00:00Z'), birthday(null), birthday('1999-11-28T00:00:00Z')]).toEqual([
    '-',
    '-',
    '28-11-1999',
  ]);
});
