import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { PdfPages } from './pdfView';

type Loading = { props: { source: { uri: string }; onError: () => void } };
const mockLoads: Loading[] = [];
jest.mock('react-native-pdf', () => {
  const { Component } = jest.requireActual<typeof import('react')>('react');
  // Like the library, it tells a failure to whoever it belongs to by then.
  class Pdf extends Component<Loading['props']> {
    override componentDidMount() {
      mockLoads.push(this);
    }
    override render() {
      return null;
    }
  }
  return { __esModule: true, default: Pdf };
});

test('a document that fails can be asked for again, and one that was left is no failure of the next', () => {
  const pages = (address: string) => (
    <PdfPages address={address} failure={(retry) => <Text onPress={retry}>Try again</Text>} />
  );
  const { rerender } = render(pages('english'));
  act(() => mockLoads.at(-1)!.props.onError());
  fireEvent.press(screen.getByText('Try again'));
  expect(mockLoads.map(({ props }) => props.source.uri)).toEqual(['english', 'english']);

  rerender(pages('tamil'));
  act(() => mockLoads[1]!.props.onError());
  expect(screen.queryByText('Try again')).toBeNull();
});
