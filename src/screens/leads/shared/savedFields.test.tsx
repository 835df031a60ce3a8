import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';

import { SavedOption, useChosen } from './savedFields';

function open(first: string) {
  const ends: (() => void)[] = [];
  const save = () => new Promise<void>((resolve) => ends.push(resolve));
  const { result, rerender } = renderHook((stored: string) => useChosen(stored, save), {
    initialProps: first,
  });
  return {
    read: (stored: string) => rerender(stored),
    shown: () => result.current[0],
    choose: (value: string) => act(() => result.current[1](value)),
    end: (index: number) => act(async () => ends[index]!()),
  };
}

test('a choice that is taken back at once stands while both are being saved', async () => {
  const { read, shown, choose, end } = open('Open');
  choose('Closed');
  choose('Open');
  read('Closed');
  await end(0);
  expect(shown()).toBe('Open');
  read('Open');
  await end(1);
  expect(shown()).toBe('Open');
  // From now on the record stands there, whoever changes it.
  read('Busy');
  expect(shown()).toBe('Busy');
});

test('a field says when its save takes longer', async () => {
  jest.useFakeTimers();
  let end = (_isSaved: boolean) => {};
  const change = () => new Promise<boolean>((resolve) => (end = resolve));
  const sign = () => screen.queryByLabelText('Loading');
  render(
    <SavedOption
      name="Smoking"
      label="Smoking"
      options={[{ label: 'Yes', value: true }]}
      inSight
      change={change}
    />,
  );
  fireEvent.press(screen.getByRole('radio', { name: 'Yes' }));
  expect(sign()).toBeNull();
  await act(() => jest.advanceTimersByTimeAsync(500));
  expect(sign()).not.toBeNull();
  await act(async () => end(true));
  expect(sign()).toBeNull();
  jest.useRealTimers();
});
