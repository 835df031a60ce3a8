import names from '../src/settings/names.json';
import { mix } from './colour';
import { area, box, place, shaded } from './svg';

/** The firm's colours; a branded build changes them and the line. */
export const BRAND = {
  name: names.app,
  line: 'Insurance · Loans · Investments',
  navy: '#0d5b81',
  sky: '#31a6de',
  lime: '#c9d83e',
};

/** A T whose right arm is a leaf, in a 100 by 100 box. */
const mark = (body: readonly string[], leaf: readonly string[]) =>
  shaded(body, (fill) =>
    area('M8 17H36C50 17 58 26 58 40V91H52C44 91 39 86 39 78V45C20 45 9 35 8 17Z', fill),
  ) + shaded(leaf, (fill) => area('M65 43V37C65 21 73 12 86 12H93C93 31 83 43 65 43Z', fill));

const LEAF = ['#DDEB5E', '#AFC01E'];
export const coloured = () => mark(['#42B9EE', BRAND.navy], LEAF);
export const white = () => mark(['#FFFFFF', '#E3F4FD'], LEAF);

/** The mark on a white plate: on a white page the plate vanishes, on a dark one it carries the mark. */
export const logo = () => box(0, 0, 100, 100, 24, '#fff') + place(50, 50, 72, coloured());

const SKY_TO_NAVY = [mix(BRAND.sky, '#ffffff', 0.08), BRAND.navy];
const iconGround = (size: number, radius = 0) =>
  shaded(SKY_TO_NAVY, (fill) => box(0, 0, size, size, radius, fill)) +
  area(
    `M0 ${size * 0.72}C${size * 0.3} ${size * 0.55} ${size * 0.6} ${size * 0.92} ${size} ${size * 0.62}V${size}H0Z`,
    '#fff',
    0.06,
  );
/** The launcher's icon; the phone rounds its corners. */
export const appIcon = () => iconGround(100) + place(50, 50, 62, white());
/** Phones crop this one to a shape of their own, so the mark stays within the middle two thirds. */
export const adaptiveIcon = () => place(50, 50, 44, white());
export const favicon = () => iconGround(100, 22) + place(50, 50, 76, white());

export const wordmark = (x: number, y: number, size: number, colour: string) => {
  const [first = '', ...rest] = BRAND.name.split(' ');
  return `<text x="${x}" y="${y}" font-family="Poppins" font-size="${size}" fill="${colour}"><tspan font-weight="700">${first}</tspan><tspan font-weight="500"> ${rest.join(' ')}</tspan></text>`;
};
