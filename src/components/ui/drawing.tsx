import type { ComponentType } from 'react';
import type { ImageSourcePropType } from 'react-native';
import type { SvgProps } from 'react-native-svg';

type Drawing = ComponentType<SvgProps>;
/** A packaged picture or an address, or a drawing, bare or as the default member of its module. */
export type PictureSource = ImageSourcePropType | Drawing | { default: Drawing };

function drawingOf(source: PictureSource | undefined): Drawing | undefined {
  if (typeof source === 'function') return source;
  if (typeof source !== 'object' || source === null) return undefined;
  if ('default' in source) return drawingOf(source.default);
  // Components wrapped by `memo` or `forwardRef` are objects too.
  return '$$typeof' in source ? (source as unknown as Drawing) : undefined;
}

/** The drawing of a source, as large as its box and centred; nothing for a picture. */
export function draw(source: PictureSource | undefined, fit: 'meet' | 'slice') {
  const Drawing = drawingOf(source);
  return Drawing && <Drawing width="100%" height="100%" preserveAspectRatio={`xMidYMid ${fit}`} />;
}
