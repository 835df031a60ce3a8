import PhoneChooser from '@react-native-community/datetimepicker';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Platform } from 'react-native';

import '@/translations';

import { DatePanel } from './DatePanel';

jest.mock('@react-native-community/datetimepicker', () => jest.fn(() => null));
const given = () => jest.mocked(PhoneChooser).mock.lastCall?.[0] as Record<string, unknown>;

const grownUp = new Date(2008, 5, 1);
afterEach(() => jest.restoreAllMocks());

// RNDateTimePickerComponentView.mm: the wheels go to their limit without an event.
test('"Done" on untouched wheels gives the day that they show', () => {
  jest.replaceProperty(Platform, 'OS', 'ios');
  const onSet = jest.fn();
  render(<DatePanel value={new Date(2026, 5, 1)} maxDate={grownUp} onSet={onSet} onDismiss={() => {}} />);
  fireEvent.press(screen.getByRole('button', { name: 'Done' }));
  expect(onSet).toHaveBeenCalledWith(grownUp);
});

// RNDatePickerDialogFragment.java takes 1970 for the first day when it gets only a last one, and datetimepicker.android.js
// opens the chooser anew, at its first value, for each new function.
test('Android offers days before 1970, and keeps its wheels when the screen is drawn again', () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  const answers: string[] = [];
  const draw = (name: string) => (
    <DatePanel value={grownUp} maxDate={grownUp} onSet={() => answers.push(name)} onDismiss={() => {}} />
  );
  const { rerender } = render(draw('first'));
  const before = given();
  expect(Number(before.minimumDate)).toBeLessThan(Number(new Date(1930, 0, 1)));
  rerender(draw('second'));
  expect(given()).toEqual(before);
  (given().onValueChange as (event: null, date: Date) => void)(null, grownUp);
  expect(answers).toEqual(['second']);
});
