import { backdrop, type Frame } from './backdrops';
import { mix, TINT } from './colour';
import { monogram } from './monograms';
import { bust, isPerson, PEOPLE, somebody, type Sex } from './people';
import { ART, isArt } from './pieces';
import { prop } from './props';
import { arrange, blob, ground, leaves, spark } from './stage';
import { clipped, dot, page, place, resetIds, shaded } from './svg';

/** What a name of the table means; sizes are points at a phone of ordinary width. */
export type Spec = Frame & {
  kind: Kind;
  /** The name itself, for monograms. */
  label: string;
  sex?: Sex;
};

/** An object, and at most one accent at its lower right. */
const icon = ({ width, height, objects: [main = 'doc', accent] }: Spec) => {
  const [size, x, y] = [Math.min(width, height), width / 2, height / 2];
  const shadow = ground(x, y + size * 0.44, size * 0.36);
  if (!accent) return shadow + place(x, y - size * 0.02, size * 0.88, prop(main));
  return (
    shadow +
    place(x - size * 0.05, y - size * 0.05, size * 0.82, prop(main)) +
    place(x + size * 0.28, y + size * 0.25, size * 0.4, prop(accent))
  );
};

/** An object alone, as large as fits: for what lies close to other things. */
const plain = ({ width, height, objects: [main = 'star'] }: Spec) =>
  place(width / 2, height / 2, Math.min(width, height) * 0.98, prop(main));

/** An object on a pale ground, for badges and empty states. */
const spot = ({ width, height, tint, objects: [main = 'doc', right, left], number }: Spec) => {
  const [size, x, y] = [Math.min(width, height), width / 2, height / 2];
  const [pale, strong] = TINT[tint];
  return (
    blob(x - size * 0.47, y - size * 0.47, size * 0.94, size * 0.94, pale, number) +
    ground(x, y + size * 0.33, size * 0.3) +
    place(x, y - size * 0.01, size * 0.64, prop(main)) +
    (right ? place(x + size * 0.27, y + size * 0.23, size * 0.3, prop(right)) : '') +
    (left ? place(x - size * 0.3, y - size * 0.22, size * 0.24, prop(left)) : '') +
    spark(x + size * 0.34, y - size * 0.27, size * 0.06, strong, 0.8) +
    spark(x - size * 0.34, y + size * 0.18, size * 0.035, '#c9d83e') +
    dot(x + size * 0.24, y - size * 0.38, size * 0.014, '#F3A11F')
  );
};

/** Objects without a ground, for coloured places; one alone fills the picture. */
const stand = ({ width, height, objects }: Spec) => {
  const [only = '', more] = objects;
  if (!more) return place(width / 2, height / 2, Math.min(height, width * 1.3), prop(only));
  return arrange(width / 2, height * 0.52, Math.min(height * 0.96, width * 0.66), objects);
};

/** A picture with a story: objects on a pale ground, with leaves at their feet. */
const scene = ({ width, height, tint, objects, number }: Spec) => {
  const size = Math.min(height * 0.94, width * 0.62);
  const [x, y] = [width / 2, height * 0.52];
  const [pale, strong] = TINT[tint];
  return (
    blob(x - size * 0.74, y - size * 0.5, size * 1.48, size * 0.96, pale, number) +
    dot(x + size * 0.5, y - size * 0.1, size * 0.26, '#fff', 0.45) +
    leaves(x - size * 0.6, y + size * 0.42, size * 0.0055) +
    leaves(x + size * 0.63, y + size * 0.42, size * 0.0046, true) +
    arrange(x, y, size, objects) +
    spark(x - size * 0.34, y - size * 0.42, size * 0.05, '#F3A11F') +
    spark(x + size * 0.36, y - size * 0.46, size * 0.035, strong) +
    spark(x + size * 0.74, y - size * 0.02, size * 0.035, '#c9d83e') +
    dot(x - size * 0.7, y - size * 0.06, size * 0.016, strong)
  );
};

const person = ({ width, height, tint, objects: [who = ''], label, sex }: Spec) => {
  const [size, x, y] = [Math.min(width, height), width / 2, height / 2];
  const [pale, strong] = TINT[tint];
  const disc = (fill: string) => dot(x, y, size * 0.5, fill);
  return (
    shaded([mix(pale, '#ffffff', 0.3), mix(pale, strong, 0.35)], disc) +
    clipped(
      disc('#000'),
      place(x, y + size * 0.07, size * 0.86, bust(isPerson(who) ? PEOPLE[who] : somebody(label, sex))),
    )
  );
};

const art = ({ objects: [name = '', ...objects], ...frame }: Spec) => {
  if (!isArt(name)) throw new Error(`no piece "${name}"`);
  return ART[name]({ ...frame, objects });
};

const KINDS = { icon, plain, spot, stand, scene, person, art, bg: backdrop, logo: monogram };
export type Kind = keyof typeof KINDS;
export const isKind = (word: string): word is Kind => Object.hasOwn(KINDS, word);

/** Usual sizes in points. */
export const SIZE: Record<Kind, readonly [width: number, height: number]> = {
  icon: [120, 120],
  plain: [100, 100],
  spot: [150, 150],
  stand: [200, 200],
  scene: [340, 230],
  person: [120, 120],
  art: [360, 200],
  bg: [360, 200],
  logo: [80, 80],
};

export const compose = (spec: Spec) => {
  resetIds();
  return page(spec.width, spec.height, KINDS[spec.kind](spec));
};
