import type { ReactNode } from 'react';
import type { TextInputProps, TextProps } from 'react-native';

type TextLike = ((props: TextProps | TextInputProps) => ReactNode) & { displayName?: string };

/** An icon is a letter of its font, from the areas where no letter has a sound. */
function isIcon({ children, accessibilityLabel }: TextProps) {
  const [letter] = Array.isArray(children) ? (children as unknown[]) : [children];
  const code = (typeof letter === 'string' && letter.codePointAt(0)) || 0;
  return !accessibilityLabel && ((code >= 0xe000 && code < 0xf900) || code >= 0xf0000);
}

const withDefaults = (original: TextLike): TextLike =>
  Object.assign(
    // Called, not created as an element: it costs no further layer for each text of the app.
    (props: TextProps | TextInputProps) =>
      original({
        ...props,
        allowFontScaling: false,
        maxFontSizeMultiplier: 1,
        // Otherwise a screen reader would stop at each icon and have nothing to say.
        ...('children' in props && isIcon(props) && { 'aria-hidden': true }),
      }),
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
      get: () => (replaced ??= withDefaults(original?.get?.call(toolkit) as TextLike)),
    });
  }
}
