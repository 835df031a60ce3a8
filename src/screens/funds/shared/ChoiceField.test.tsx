import { fireEvent, render, screen } from '@testing-library/react-native';

import type { ReadState } from '@/hooks/useRead';

import { ChoiceField } from './ChoiceField';

jest.mock('@/hooks/useNav', () => ({ useNav: () => ({}) }));

test('says that there are no choices once the server has answered', () => {
  const field = (state: ReadState) => {
    const read = { state, asking: false, reload: async () => {} };
    return <ChoiceField label="Bank" choices={[]} read={read} value={undefined} onChange={() => {}} />;
  };
  const says = () => ['Try again', 'No options'].filter((text) => screen.queryByText(text));
  render(field('loading'));
  fireEvent.press(screen.getByLabelText(/^Bank/));
  expect(says()).toEqual([]);
  screen.rerender(field('failed'));
  expect(says()).toEqual(['Try again', 'No options']);
  screen.rerender(field('empty'));
  expect(says()).toEqual(['No options']);
});
