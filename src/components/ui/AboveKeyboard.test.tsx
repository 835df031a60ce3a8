import { act, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { AboveKeyboard } from './AboveKeyboard';
import { Modal } from './Modal';

/** Where the area stands: below a status bar and a header, and above a phone's own bar of 34 points. */
const place = { top: 103, height: 741 };
const keyboard = { screenX: 0, screenY: 508, width: 390, height: 336 };

const move = (event: 'Show' | 'Hide') =>
  act(() => {
    DeviceEventEmitter.emit(`keyboardWill${event}`, {
      endCoordinates: keyboard,
      duration: 0,
      easing: 'keyboard',
    });
  });
/** What each area leaves to the keyboard, the lowest layer first. */
const paddings = () =>
  screen
    .UNSAFE_getAllByType(View)
    .map(({ props }) => StyleSheet.flatten(props.style as ViewStyle)?.paddingBottom)
    .filter((padding) => padding !== undefined);

beforeEach(() => {
  jest
    .spyOn(View.prototype, 'measureInWindow')
    .mockImplementation((tell) => tell(0, place.top, 390, place.height));
});

it('ends where the keyboard begins, wherever on the screen it stands', () => {
  const Foot = () => (
    <SafeAreaInsetsContext.Consumer>
      {(insets) => <Text testID="page">{insets?.bottom}</Text>}
    </SafeAreaInsetsContext.Consumer>
  );
  render(
    <SafeAreaInsetsContext value={{ top: 47, right: 0, bottom: 34, left: 0 }}>
      <AboveKeyboard>
        <Foot />
      </AboveKeyboard>
    </SafeAreaInsetsContext>,
  );
  move('Show');
  expect(paddings()).toEqual([place.top + place.height - keyboard.screenY]);
  // The phone's own bar lies under the keyboard.
  expect(screen.getByTestId('page')).toHaveTextContent('0');
  move('Hide');
  expect(paddings()).toEqual([0]);
  expect(screen.getByTestId('page')).toHaveTextContent('34');
});

it('leaves the screen as it is while somebody types in a dialog', () => {
  render(
    <AboveKeyboard>
      <Text>Page</Text>
      <Modal>
        <Text>Dialog</Text>
      </Modal>
    </AboveKeyboard>,
  );
  move('Show');
  expect(paddings()).toEqual([0, 336]);
});
