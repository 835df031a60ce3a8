import { fireEvent, render, screen } from '@testing-library/react-native';

import '@/translations';

import { DayCalendar } from './DayCalendar';

test('a phone draws the month, and offers no day beyond the latest', () => {
  const onSet = jest.fn<void, [Date]>();
  render(<DayCalendar today={new Date(2026, 4, 5)} maxDate={new Date(2026, 5, 10)} onSet={onSet} />);
  for (const name of ['Next month', '11 June 2026', '10 June 2026']) {
    fireEvent.press(screen.getByRole('button', { name }));
  }
  expect(onSet.mock.calls.map(([day]) => day.toDateString())).toEqual(['Wed Jun 10 2026']);
});
