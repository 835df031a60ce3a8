import type { ReactNode } from 'react';
import type { TextInputProps, TextProps } from 'react-native';

type TextLike = ((props: TextProps | TextInputProps) => ReactNode) & { displayName?: string };
type Module = { default: TextLike };

const withoutScaling = (original: TextLike): TextLike =>
  Object.assign(
    // Called, not created as an element: it costs no further layer for each text of the app.
    (props: TextProps | TextInputProps) =>
      original({ ...props, allowFontScaling: false, maxFontSizeMultiplier: 1 }),
    original,
  );

/**
 * Keeps every text and entry at its designed size, whatever font size the phone is set to.
 * Components written as functions take no default properties, so the components themselves are replaced,
 * in the modules from which the toolkit hands them out.
 */
export function ignoreFontScale() {
  const text = require('react-native/Libraries/Text/Text') as Module;
  text.default = withoutScaling(text.default);
  const input = require('react-native/Libraries/Components/TextInput/TextInput') as Module;
  input.default = withoutScaling(input.default);
}
