import { render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import type { TextProps } from 'react-native';

import { ignoreFontScale } from './textDefaults';

const path = 'react-native/Libraries/Text/Text';
jest.mock(path, () => jest.requireActual(path));

it('keeps every text at its designed size', () => {
  ignoreFontScale();
  const { Text } = require('react-native') as { Text: ComponentType<TextProps> };
  render(<Text allowFontScaling>Hello</Text>);
  expect(screen.getByText('Hello').props).toMatchObject({
    allowFontScaling: false,
    maxFontSizeMultiplier: 1,
  });
});
