import { act, fireEvent, render, screen, within } from '@testing-library/react-native';

import { beginTry, hideMessage, showMessage } from '@/utils/flash';

import { FlashMessage } from './FlashMessage';
import { Modal } from './Modal';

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

test('the next try ends bad news, unless it goes out at once', () => {
  render(<FlashMessage />);
  const tryAgain = () => {
    act(beginTry);
    wait(300);
  };
  act(() => showMessage({ message: 'Refused', type: 'danger' }));
  tryAgain();
  screen.getByText('Refused');
  tryAgain();
  expect(screen.toJSON()).toBeNull();
  act(() => showMessage({ message: 'Saved', type: 'success' }));
  wait(300);
  tryAgain();
  screen.getByText('Saved');
});

test('who ends his own message leaves the next one', () => {
  render(<FlashMessage />);
  show('Checking');
  show('Perhaps saved');
  act(() => hideMessage('Checking'));
  wait(300);
  screen.getByText('Perhaps saved');
});

test('its cross closes it', () => {
  render(<FlashMessage />);
  show('Saved');
  wait(500);
  fireEvent.press(screen.getByRole('button', { name: 'Dismiss' }));
  wait(230);
  expect(screen.toJSON()).toBeNull();
});

test('it shows inside an open modal, and outlives it', () => {
  const app = (visible: boolean) => (
    <>
      <Modal testID="modal" visible={visible} />
      <FlashMessage />
    </>
  );
  render(app(true));
  show('Saved');
  within(screen.getByTestId('modal')).getByText('Saved');
  expect(screen.getAllByText('Saved')).toHaveLength(1);
  screen.rerender(app(false));
  expect(screen.getAllByText('Saved')).toHaveLength(1);
});

test('words meant for programs are not shown, and doubt is not covered by a claim of failure', () => {
  render(<FlashMessage />);
  show('Request failed with status code 500');
  screen.getByText('Something went wrong. Please try again.');
  const doubt = () => act(() => showMessage({ message: 'Perhaps saved', type: 'danger', firm: true }));
  doubt();
  show('Not saved');
  screen.getByText('Perhaps saved');
  wait(1000);
  show('Something else');
  screen.getByText('Something else');
  doubt();
  act(hideMessage);
  show('The outcome of the next try');
  screen.getByText('The outcome of the next try');
});
