import { act, render, screen } from '@testing-library/react-native';
import { useTranslation } from 'react-i18next';
import { Text } from 'react-native';

import { setItem } from '@/platform/deviceStore';

import { i18n, initializeI18n } from '.';
import { en } from './en';
import { ta } from './ta';

afterEach(() => act(() => i18n.changeLanguage('en')));

it.each([
  ['en', 'ERR_INVALID_OTP', {}, 'Invalid OTP. Please try again'],
  ['en', 'Submit', {}, 'Submit'],
  ['en', 'sent_to', {}, ''],
  ['en', 'Sign_in,_\nYour_Account', {}, 'Good to 👋\nSee you again'],
  ['en', 'VERIFY_QUIZ_24HOURS', { time: '2 hours' }, 'Retake available in 2 hours.'],
  ['en', 'Switched to {{name}}', { name: '<A & B> $t(of) {{x}}' }, 'Switched to <A & B> $t(of) {{x}}'],
  ['en', 'Pay: $t(login). Now', {}, 'Pay: $t(login). Now'],
  ['en', 'Total_Int.', {}, 'Total Int.'],
  ['en', 'for', { count: 3, context: 'loan' }, 'for'],
  ['ta', 'Submit', {}, 'சமர்ப்பி'],
  ['ta', 'A_4-digit_OTP', {}, ''],
  ['ta', 'VERIFY_QUIZ_24HOURS', { time: '2 மணி' }, '2 மணி இல் மீண்டும் எடுக்க இயலும்.'],
  ['ta', 'Nobody wrote this', {}, 'Nobody wrote this'],
  ['fr', 'ERR_GST', {}, 'Please enter a valid GST Number.'],
])('reads a key as a whole text: %s %s', async (language, key, values, text) => {
  await i18n.changeLanguage(language);
  expect(i18n.t(key, values)).toBe(text);
});

it('has a Tamil text with the same markers for every English one', () => {
  const markers = (text = '') => text.match(/{{\w+}}/g) ?? [];
  for (const [key, text] of Object.entries(en)) {
    expect(ta).toHaveProperty([key]);
    expect(markers(ta[key])).toEqual(markers(text));
  }
});

it('draws what is open again in the language chosen, and starts in it next time', async () => {
  const Label = () => <Text>{useTranslation().t('login')}</Text>;
  render(<Label />);
  screen.getByText('Login');

  await act(() => i18n.changeLanguage('ta'));
  screen.getByText('உள்நுழைக');

  await act(() => i18n.changeLanguage('en'));
  await setItem('selectedLanguage', 'ta');
  await act(() => initializeI18n());
  screen.getByText('உள்நுழைக');
});
