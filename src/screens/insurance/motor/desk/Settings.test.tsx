import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import '@/translations';

import type { Motor } from '../../shared/documents';
import { PolicyType } from './Settings';

jest.mock('@/hooks/useNav', () => ({ useNav: () => ({}) }));

const car = (SubType: string, Slug: string, year: number) =>
  ({
    Type: 'Pvt Car',
    SubType,
    MotorSubType: { Name: SubType, Slug },
    RegistrationDate: `${year}-01-05T00:00:00Z`,
  }) as Motor;

test('the type that a corrected vehicle brings takes the place of the one that was chosen', async () => {
  const thisYear = new Date().getFullYear();
  const onChoose = () => Promise.resolve(true);
  const draw = (motor: Motor) => <PolicyType motor={motor} onChoose={onChoose} />;
  const { rerender } = render(draw(car('1OD_0TP', 'OD only', thisYear)));
  fireEvent.press(screen.getByRole('button', { name: /^Policy Type/ }));
  fireEvent.press(screen.getByRole('radio', { name: 'OD only for 1 Year' }));
  // The list has gone once only the box says it.
  await waitFor(() => screen.getByText('OD only for 1 Year'));
  rerender(draw(car('1OD_1TP', 'Comprehensive', 2012)));
  expect(screen.queryByText('OD only for 1 Year')).toBeNull();
});
