import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';

import { BottomBar } from './BottomBar';

it('has a tab for each route with an icon; a tap opens it, runs its action, or may be refused', () => {
  const icon = { active: 'home', inactive: 'home-outline' } as const;
  const onClick = jest.fn();
  const navigation = { navigate: jest.fn(), emit: jest.fn().mockReturnValue({}) };
  const props: ComponentProps<typeof BottomBar> = {
    state: { index: 0, routes: ['Home', 'Hidden', 'Leads', 'Call'].map((name) => ({ key: name, name })) },
    descriptors: {
      Home: { options: { icon } },
      Hidden: { options: {} },
      Leads: { options: { icon } },
      Call: { options: { icon, onClick } },
    },
    navigation,
  };
  render(<BottomBar {...props} />);
  expect(screen.getAllByRole('tab')).toHaveLength(3);
  fireEvent.press(screen.getByRole('tab', { name: 'Home' }));
  fireEvent.press(screen.getByRole('tab', { name: 'Call' }));
  expect(onClick).toHaveBeenCalledTimes(1);
  navigation.emit.mockReturnValueOnce({ defaultPrevented: true });
  fireEvent.press(screen.getByRole('tab', { name: 'Leads' }));
  expect(navigation.navigate).not.toHaveBeenCalled();
  fireEvent.press(screen.getByRole('tab', { name: 'Leads' }));
  expect(navigation.navigate).toHaveBeenCalledWith('Leads');
});
