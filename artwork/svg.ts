import { TONE, type Tone } from './colour';

/** Directions of a gradient, as x1, y1, x2, y2 within the shape's own box. */
export type Run = readonly [number, number, number, number];
const SLANT: Run = [0, 0, 1, 1];
export const DOWN: Run = [0, 0, 0, 1];
export const ACROSS: Run = [0, 0, 1, 0];

let count = 0;
/** Identifiers start afresh with each picture, so that a name always gives the same text. */
export const resetIds = () => {
  count = 0;
};
const newId = () => `g${(count++).toString(36)}`;

const stops = (colours: readonly string[]) =>
  colours
    .map((colour, i) => `<stop offset="${+(i / (colours.length - 1)).toFixed(3)}" stop-color="${colour}"/>`)
    .join('');

/** Draws with a gradient: `draw` gets what to put into a `fill` or `stroke`. */
export const shaded = (
  colours: Tone | readonly string[],
  draw: (fill: string) => string,
  run: Run = SLANT,
) => {
  const id = newId();
  const [x1, y1, x2, y2] = run;
  const list: readonly string[] = typeof colours === 'string' ? TONE[colours] : colours;
  return `<linearGradient id="${id}" x1="${x1}" y1="${y1}" x2="${x2}" y2="${y2}">${stops(list)}</linearGradient>${draw(`url(#${id})`)}`;
};

/** A soft round light or shadow that fades out towards its edge. */
export const glow = (x: number, y: number, rx: number, ry: number, colour: string, strength: number) => {
  const id = newId();
  const stop = (offset: number, share: number) =>
    `<stop offset="${offset}" stop-color="${colour}" stop-opacity="${+(strength * share).toFixed(3)}"/>`;
  return `<radialGradient id="${id}">${stop(0, 1)}${stop(0.55, 0.4)}${stop(1, 0)}</radialGradient><ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="url(#${id})"/>`;
};

const faded = (opacity: number) => (opacity < 1 ? ` opacity="${opacity}"` : '');
export const box = (x: number, y: number, w: number, h: number, r: number, fill: string, opacity = 1) =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="${r}" fill="${fill}"${faded(opacity)}/>`;
export const dot = (x: number, y: number, r: number, fill: string, opacity = 1) =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}"${faded(opacity)}/>`;
export const oval = (x: number, y: number, rx: number, ry: number, fill: string, opacity = 1) =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}"${faded(opacity)}/>`;
export const area = (d: string, fill: string, opacity = 1) =>
  `<path d="${d}" fill="${fill}"${faded(opacity)}/>`;
export const line = (d: string, colour: string, width: number, opacity = 1) =>
  `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"${faded(opacity)}/>`;

/** Sets a drawing of 100 by 100 with its middle at x, y, `size` large. */
export const place = (x: number, y: number, size: number, drawing: string, turn = 0) =>
  `<g transform="translate(${+x.toFixed(2)} ${+y.toFixed(2)}) scale(${+(size / 100).toFixed(4)})${turn ? ` rotate(${turn})` : ''} translate(-50 -50)">${drawing}</g>`;

export const group = (transform: string, drawing: string) => `<g transform="${transform}">${drawing}</g>`;

export const clipped = (shape: string, drawing: string) => {
  const id = newId();
  return `<clipPath id="${id}">${shape}</clipPath><g clip-path="url(#${id})">${drawing}</g>`;
};

export const page = (w: number, h: number, drawing: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}" viewBox="0 0 ${w} ${h}">${drawing}</svg>`;

/** A number from a text, well spread and always the same. */
export const seed = (text: string) => {
  let hash = 2166136261;
  for (const letter of text) hash = Math.imul(hash ^ (letter.codePointAt(0) ?? 0), 16777619);
  hash ^= hash >>> 15;
  hash = Math.imul(hash, 2246822507);
  return (hash ^ (hash >>> 13)) >>> 0;
};
export const pick = <T>(list: readonly T[], number: number): T => {
  const found = list[number % list.length];
  if (found === undefined) throw new Error('nothing to pick from');
  return found;
};
