import { act, fireEvent, render, screen } from '@testing-library/react-native';

import '@/translations';

import { SavedText } from './SavedText';

const field = (stored: number) => (
  <SavedText
    name="RequestedAmt"
    label="Amount"
    stored={stored}
    change={{ record: '', save: async () => true }}
  />
);
const box = () => screen.getByLabelText('Amount');

it.each([
  ['follows what the server stores', undefined, '50000'],
  ['keeps a correction that was typed while the text before it was saved', '55000', '55000'],
])('%s', (_what, typedOn, shown) => {
  const { rerender } = render(field(40000));
  fireEvent.changeText(box(), '50000');
  if (typedOn) fireEvent.changeText(box(), typedOn);
  rerender(field(50000));
  expect(box().props.value).toBe(shown);
});

it('follows the record again once what was typed is saved', async () => {
  const { rerender } = render(field(40000));
  fireEvent.changeText(box(), '50000');
  await act(async () => fireEvent.press(screen.getByLabelText('Save Amount')));
  rerender(field(50000));
  rerender(field(60000));
  expect(box().props.value).toBe('60000');
});

it.each([40000, 0])('has no tick left once %i is set to 0', async (stored) => {
  const { rerender } = render(field(stored));
  fireEvent.changeText(box(), '0');
  await act(async () => fireEvent.press(screen.getByLabelText('Save Amount')));
  rerender(field(0));
  expect(screen.queryByLabelText('Save Amount')).toBeNull();
  expect(box().props.value).toBe('');
});
