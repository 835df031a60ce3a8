import type { Face } from './font';

export type { Face };

/** The browser has to be told what stands in for a font that is still loading. */
export const family = (face: Face): string => `${face}, system-ui, sans-serif`;

export const drawnFace = (face: Face) => ({ fontFamily: family(face) });
