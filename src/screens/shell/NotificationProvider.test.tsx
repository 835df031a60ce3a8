import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { NotificationService } from '@/utils/notificationService';

// Loaded here, so that the first notice need not wait for it.
import './NotificationModal';
import { NotificationProvider } from './NotificationProvider';

it('puts the last notice over the app, and opens what it points to once it is closed', async () => {
  render(<NotificationProvider>{null}</NotificationProvider>);
  const onViewPress = jest.fn();
  act(() => NotificationService.show({ title: '', message: '' }));
  await screen.findByText('New Lead');
  expect(screen.queryByRole('button', { name: 'View' })).toBeNull();

  act(() =>
    NotificationService.show({ title: 'New Message from Sales Team', message: 'Hello', onViewPress }),
  );
  screen.getByText('New Message from');
  screen.getByText('Sales Team');
  expect(screen.queryByText('New Lead')).toBeNull();
  fireEvent.press(screen.getByRole('button', { name: 'View' }));
  expect(onViewPress).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('Sales Team')).toBeNull();
});
