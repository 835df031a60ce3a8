import { act, render, screen } from '@testing-library/react-native';

import '@/translations';

import { Loaded } from './Loaded';

jest.mock('@/hooks/useNav', () => ({ useNav: () => ({}) }));

test.each([
  ['Network request failed', ['Try again']],
  ['ERR_PERMISSION', []],
])('another try is offered only where it can help: %s', async (message, names) => {
  const read = { state: 'failed', error: new Error(message), reload: jest.fn() } as const;
  render(<Loaded block read={read} />);
  await act(async () => {});
  const buttons = screen.queryAllByRole('button').map((button) => button.props.accessibilityLabel);
  expect(buttons).toEqual(names);
});
