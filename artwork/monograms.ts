import type { Spec } from './compose';
import { area, box, dot, line, pick, place, shaded } from './svg';

const COLOURS = [
  ['#1B86C4', '#0d5b81'],
  ['#5B86F0', '#13379B'],
  ['#F08A5A', '#C8432F'],
  ['#33B27B', '#0F7A58'],
  ['#8B74EC', '#4B35A8'],
  ['#E3A12F', '#B5691A'],
  ['#D46AB6', '#8A2D7B'],
  ['#23B5C4', '#0B6C86'],
  ['#E2586A', '#A3243F'],
  ['#5E7287', '#2B3D52'],
] as const;
const SHAPES = [
  (fill: string) => box(12, 12, 76, 76, 21, fill),
  (fill: string) => dot(50, 50, 40, fill),
  (fill: string) =>
    `<path d="M50 14L81 32V68L50 86L19 68V32Z" fill="${fill}" stroke="${fill}" stroke-width="8" stroke-linejoin="round"/>`,
  (fill: string) =>
    area('M12 50A38 38 0 0 1 50 12H78a10 10 0 0 1 10 10V50A38 38 0 0 1 50 88H22a10 10 0 0 1-10-10Z', fill),
  (fill: string) =>
    area('M50 10C61 17 73 20 86 21V48C86 69 71 83 50 91C29 83 14 69 14 48V21C27 20 39 17 50 10Z', fill),
] as const;

/** Words that many names share, so they tell nothing. */
const COMMON = /^(of|the|and|ltd|limited|logo|co|company|private|pvt|na|n)$/i;
export const initials = (name: string) => {
  const words = name
    .replace(/([a-z])([A-Z])/g, '$1 $2')
    .split(/[^\p{L}\p{N}]+/u)
    .filter((word) => word && !COMMON.test(word));
  const [first = '?', second] = words;
  if (second) return `${first[0] ?? ''}${second[0] ?? ''}`.toUpperCase();
  return first.slice(0, first.length <= 3 ? 3 : 2).toUpperCase();
};

/** A sign of our own for a firm: its initials, never an imitation of its mark. */
export const sign = (name: string, number: number) => {
  const letters = initials(name);
  const size = letters.length > 2 ? 26 : letters.length > 1 ? 34 : 44;
  return (
    shaded(pick(COLOURS, number), pick(SHAPES, number >>> 5)) +
    line('M23 40C27 27 36 21 47 20', '#fff', 3, 0.4) +
    `<text x="50" y="${50 + size * 0.355}" font-size="${size}" font-weight="700" fill="#fff" font-family="Poppins" text-anchor="middle">${letters}</text>`
  );
};

export const monogram = ({ width, height, label, number }: Spec) =>
  box(0, 0, width, height, 0, '#fff') +
  place(width / 2, height / 2, Math.min(width, height), sign(label, number));
