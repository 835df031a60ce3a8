import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { List } from './List';

test('a record that comes twice keeps a place of its own each time', () => {
  jest.useFakeTimers();
  const rows = ['a', 'b', 'a', 'a'].map((Id) => ({ Id }));
  render(
    <List
      data={rows}
      keyExtractor={({ Id }) => Id}
      renderItem={({ index }) => <Text>{`row ${index}`}</Text>}
    />,
  );
  act(() => jest.runAllTimers());
  expect(screen.getAllByText(/^row \d$/)).toHaveLength(4);
});
