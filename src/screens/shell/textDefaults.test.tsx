import { render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import type { TextProps } from 'react-native';

import { ignoreFontScale } from './textDefaults';

const path = 'react-native/Libraries/Text/Text';
jest.mock(path, () => jest.requireActual(path));

beforeAll(ignoreFontScale);
const toolkit = () => require('react-native') as { Text: ComponentType<TextProps> };

it('keeps every text at its designed size', () => {
  const { Text } = toolkit();
  render(<Text allowFontScaling>Hello</Text>);
  expect(screen.getByText('Hello').props).toMatchObject({
    allowFontScaling: false,
    maxFontSizeMultiplier: 1,
  });
});

it.each([
  ['an icon', String.fromCodePoint(0xf100), undefined, true],
  ['an icon of a large set', String.fromCodePoint(0xf0001), undefined, true],
  ['an icon with a name', String.fromCodePoint(0xf100), 'Favourite', undefined],
  ['a smile', '🙂', undefined, undefined],
])('lets a screen reader pass over what has no sound: %s', (_what, letter, label, isHidden) => {
  const { Text } = toolkit();
  render(
    <Text testID="text" accessibilityLabel={label}>
      {letter}
      {undefined}
    </Text>,
  );
  const text = screen.getByTestId('text', { includeHiddenElements: true });
  expect(text.props.accessibilityElementsHidden).toBe(isHidden);
});
