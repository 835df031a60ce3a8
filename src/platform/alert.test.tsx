import { AppState, Platform, type AppStateStatus } from 'react-native';

import { i18n } from '@/translations';

import { Dialogs } from './__fixtures__/dialogs';
import { Alert } from './alert';

const mockPhone = new Dialogs();
jest.mock('react-native/Libraries/NativeModules/specs/NativeDialogManagerAndroid', () => ({
  __esModule: true,
  get default() {
    return mockPhone.android;
  },
}));
const tell = jest.spyOn(AppState, 'addEventListener').mock.calls.map(([, listener]) => listener);
const turnTo = (state: AppStateStatus) => {
  mockPhone.isBehind = state === 'background';
  tell.forEach((listener) => listener(state));
};
const titles = () => mockPhone.open.map(({ title }) => title);

/** Asks, and notes the answer. */
let answers: string[] = [];
const ask = (title: string, cancelable = false) =>
  Alert.alert(
    title,
    undefined,
    ['No', 'Yes'].map((text) => ({ text, onPress: () => answers.push(`${title} ${text}`) })),
    { cancelable, onDismiss: () => answers.push(`${title} –`) },
  );

beforeEach(() => {
  answers = [];
  jest.replaceProperty(Platform, 'OS', 'android');
});

it('puts one question after the other', () => {
  ask('Sent?');
  ask('Allowed?');
  expect(titles()).toEqual(['Sent?']);
  mockPhone.press('Yes');
  expect(titles()).toEqual(['Allowed?']);
  mockPhone.press('No');
  expect(titles()).toEqual([]);
  expect(answers).toEqual(['Sent? Yes', 'Allowed? No']);
});

it.each([
  [
    'another dialog of the phone closes it',
    () => [
      ask('Sent?'),
      mockPhone.android.showAlert(
        {},
        () => {},
        () => {},
      ),
    ],
  ],
  ['the font size changes', () => [ask('Sent?'), turnTo('background'), mockPhone.close(), turnTo('active')]],
  ['it comes while its user is away', () => [turnTo('background'), ask('Sent?'), turnTo('active')]],
])('asks again when %s', (_name, disturb) => {
  disturb();
  expect(titles()).toEqual(['Sent?']);
  mockPhone.press('Yes');
  expect([titles(), answers]).toEqual([[], ['Sent? Yes']]);
});

it('takes a tap beside a dialog that allows it for an answer, but not its new opening', () => {
  ask('Delete?', true);
  turnTo('active');
  expect([titles(), answers]).toEqual([['Delete?'], []]);
  mockPhone.close();
  expect([titles(), answers]).toEqual([[], ['Delete? –']]);
});

it('speaks the language of the app on a dialog without buttons of its own', async () => {
  await i18n.changeLanguage('ta');
  Alert.alert('Saved');
  expect(mockPhone.press('சரி')).toBe(true);
});
