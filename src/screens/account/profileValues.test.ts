import type { Me } from '@/utils/me';

import { dayFromServer, dayToServer } from '@/utils/dates';

import { inputOf, valuesOf } from './profileValues';
import { birthday } from './ProfileView';

const me = {
  FullName: 'Asha Natarajan',
  Profile: {
    DoB: '1999-11-28T00:00:00Z',
    Sex: null,
    Pincode: '600001',
    District: 'Chennai',
    State: 'Tamil Nadu',
  },
} as Me;

it('sends the chosen day, whatever the time zone', () => {
  expect(dayToServer(new Date(1999, 10, 28, 23, 30))).toBe('1999-11-28T00:00:00.000Z');
  const { DoB } = valuesOf(me, null);
  expect(inputOf({ ...valuesOf(me, null), DoB }, null, me).DoB).toBe('1999-11-28T00:00:00.000Z');
});

it('knows the server’s way to say "no date"', () => {
  expect(dayFromServer('0001-01-01T00:00:00Z')).toBeNull();
  expect([birthday('0001-01-01T00:00:00Z'), birthday(null), birthday('1999-11-28T00:00:00Z')]).toEqual([
    '-',
    '-',
    '28-11-1999',
  ]);
});

it('sends the place of the new postal code, and the stored one without a new one', () => {
  const values = valuesOf(me, null);
  const found = { District: 'Madurai', State: 'Tamil Nadu', i: 2, msg: '' };
  expect(inputOf(values, found, me).District).toBe('Madurai');
  expect(inputOf(values, null, me).District).toBe('Chennai');
});
