import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Keyboard } from 'react-native';

import { TextBox } from '@/components/forms/fields/TextBox';
import { Button } from '@/components/ui/Button';
import { Press } from '@/components/ui/Press';

import { noteSaving } from './resting';

jest.useFakeTimers();

const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
const later = (time: number) => new Promise((resolve) => setTimeout(resolve, time));

type Props = { work: () => Promise<unknown>; take: (label: string) => void; next?: boolean };
const Forms = ({ work, take, next }: Props) => (
  <>
    <TextBox accessibilityLabel="Income" value="5250" onChangeText={() => take('Income')} />
    <Press label="Smokes" checked={false} onPress={() => take('Smokes')} />
    <Press label="Back to search" onPress={() => take('Back to search')} />
    <Button text="Submit" onClick={() => work().catch(() => undefined)} />
    {next && <TextBox accessibilityLabel="Next form" value="" onChangeText={() => take('Next form')} />}
  </>
);

/** What still takes something. */
function alive(take: jest.Mock) {
  take.mockClear();
  for (const name of ['Income', 'Next form']) {
    const box = screen.getByLabelText(name);
    if (!box.props.readOnly) fireEvent.changeText(box, '52500');
  }
  for (const name of ['Smokes', 'Back to search']) fireEvent.press(screen.getByLabelText(name));
  return take.mock.calls.flat();
}

const all = ['Income', 'Next form', 'Smokes', 'Back to search'];
const others = ['Next form', 'Back to search'];

test.each<[string, () => Promise<unknown>, string[]]>([
  ['a look-up is at work', () => later(1000), all],
  ['a save', () => (noteSaving(), later(1000)), others],
  ['a save that will be refused', () => (noteSaving(), later(1000).then(() => Promise.reject())), others],
])('while %s', async (_what, work, expected) => {
  const closeKeyboard = jest.spyOn(Keyboard, 'dismiss').mockClear();
  const take = jest.fn();
  render(<Forms work={work} take={take} />);
  fireEvent.press(screen.getByLabelText('Submit'));
  await wait(500);
  screen.rerender(<Forms work={work} take={take} next />);
  expect(alive(take)).toEqual(expected);
  expect(closeKeyboard).toHaveBeenCalledTimes(expected === all ? 0 : 1);
  await wait(1000);
  expect(alive(take)).toEqual(all);
});

test('what an iPhone corrects as its keyboard goes is not in the save, and is not taken', async () => {
  const take = jest.fn();
  render(<Forms work={() => (noteSaving(), later(1000))} take={take} next />);
  const closing = jest.spyOn(Keyboard, 'dismiss');
  closing.mockImplementation(() => fireEvent.changeText(screen.getByLabelText('Income'), '52500'));
  fireEvent.press(screen.getByLabelText('Submit'));
  closing.mockRestore();
  expect(take).not.toHaveBeenCalled();
  await wait(1000);
  expect(alive(take)).toContain('Income');
});
