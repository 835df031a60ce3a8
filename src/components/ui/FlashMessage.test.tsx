import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { hideMessage, showMessage } from '@/utils/flash';

import { FlashMessage } from './FlashMessage';

jest.mock('@expo/vector-icons/Ionicons', () => 'Icon');
jest.useFakeTimers();

const show = (message: string) => act(() => showMessage({ message }));
const wait = (time: number) => act(() => jest.advanceTimersByTime(time));

test('a message stays for its time, counted from the last one', () => {
  showMessage({ message: 'Lost: nobody draws yet' });
  render(<FlashMessage />);
  expect(screen.toJSON()).toBeNull();
  show('First');
  wait(1000);
  show('Second');
  expect(screen.queryByText('First')).toBeNull();
  wait(2790);
  expect(screen.getByText('Second')).toBeTruthy();
  wait(300);
  expect(screen.toJSON()).toBeNull();
});

test('a message that comes while another leaves gets its full time', () => {
  render(<FlashMessage />);
  show('First');
  act(hideMessage);
  wait(100);
  show('Second');
  wait(2700);
  expect(screen.getByText('Second')).toBeTruthy();
});

test('its cross closes it', () => {
  render(<FlashMessage />);
  show('Saved');
  wait(500);
  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  wait(230);
  expect(screen.toJSON()).toBeNull();
});
