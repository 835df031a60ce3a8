import type { ReactNode } from 'react';
import type { TextInputProps, TextProps } from 'react-native';

type TextLike = ((props: TextProps | TextInputProps) => ReactNode) & { displayName?: string };

const withoutScaling = (original: TextLike): TextLike =>
  Object.assign(
    // Called, not created as an element: it costs no further layer for each text of the app.
    (props: TextProps | TextInputProps) =>
      original({ ...props, allowFontScaling: false, maxFontSizeMultiplier: 1 }),
    original,
  );

/**
 * Keeps every text and entry at its designed size, whatever font size the phone is set to.
 * Components written as functions take no default properties, so the toolkit hands out others in their place.
 * `Animated.Text` is not among them: it says `allowFontScaling={false}` where it is used.
 */
export function ignoreFontScale() {
  const toolkit = require('react-native') as Record<'Text' | 'TextInput', TextLike>;
  for (const name of ['Text', 'TextInput'] as const) {
    // The toolkit loads a component when it is first asked for; so does its replacement.
    const original = Object.getOwnPropertyDescriptor(toolkit, name);
    let replaced: TextLike | undefined;
    Object.defineProperty(toolkit, name, {
      configurable: true,
      enumerable: true,
      get: () => (replaced ??= withoutScaling(original?.get?.call(toolkit) as TextLike)),
    });
  }
}
