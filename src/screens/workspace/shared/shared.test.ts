import { Alert } from '@/platform/alert';
import { openLink } from '@/platform/openLink';

import { displayName, roleTitle } from './advisor';
import { AVATAR_GRADIENTS, gradientOfId } from './Gradient';
import { call, sendSms } from './reach';

jest.mock('@/platform/openLink');

it.each([
  ['POS', 'Lumora Planner'],
  ['BL', 'Venturist'],
  ['User', 'Lumora Planner'],
  ['Unheard', 'Lumora Planner'],
  [undefined, 'Lumora Planner'],
])('calls the role %p a %s', (role, title) => {
  expect(roleTitle(role)).toBe(title);
});

it('tidies and cuts a name, and has one for who has none', () => {
  expect(displayName('VENKATARAMAN SUBRAMANIAM IYER', 22)).toBe('Venkataraman Subramani...');
  expect(displayName('', 22)).toBe('Advisor');
});

it.each([
  ['abc', 0],
  ['abd', 1],
  ['😀', 1],
  [undefined, 0],
])('gives the identifier %p the colours at %i', (id, at) => {
  expect(gradientOfId(id)).toBe(AVATAR_GRADIENTS[at]);
});

it.each([
  [call, '+91 98400-12345;ext=#', 'customer', true, 'tel:+919840012345', undefined],
  [call, 'none', 'contact', true, undefined, 'No mobile number available for this contact.'],
  [sendSms, '98400 12345', 'customer', false, 'sms:9840012345', 'Could not open the messaging app.'],
  [call, '9840012345', 'member', false, 'tel:9840012345', 'Could not open.'],
] as const)(
  '%p reaches %p of a %s by digits alone, or says why not',
  async (reach, mobile, whom, opens, link, words) => {
    const alert = jest.spyOn(Alert, 'alert').mockReset().mockReturnValue();
    const open = jest.mocked(openLink).mockReset().mockResolvedValue(opens);
    await reach(mobile, whom);
    expect([open.mock.calls[0]?.[0], alert.mock.calls[0]?.[0]]).toEqual([link, words]);
  },
);
