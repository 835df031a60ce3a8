import path from 'node:path';

import { renderAsync, Resvg } from '@resvg/resvg-js';
import sharp from 'sharp';

import { fillIcons } from './sets';

const poppins = path.dirname(require.resolve('@expo-google-fonts/poppins/package.json'));
export const font = {
  fontFiles: [
    '700Bold/Poppins_700Bold',
    '600SemiBold/Poppins_600SemiBold',
    '500Medium/Poppins_500Medium',
  ].map((name) => path.join(poppins, `${name}.ttf`)),
  loadSystemFonts: false,
  defaultFontFamily: 'Poppins',
};

/** Words become shapes, so that no phone needs the font: an iPhone leaves out the words of a vector picture. */
export const withoutText = (drawing: string) =>
  drawing.includes('<text')
    ? new Resvg(drawing, { font })
        .toString()
        .replace(/>\s+</g, '><')
        .replace(/-?\d+\.\d{3,}/g, (number) => String(+Number(number).toFixed(2)))
    : drawing;

/** The pixels of a drawing, `scale` for each of its points. */
export const paint = async (drawing: string, scale: number) => {
  const whole = await fillIcons(drawing, scale);
  // Our font has no Tamil letters: those come from the machine's own.
  const loadSystemFonts = /\p{Script=Tamil}/u.test(drawing);
  const words = { font: { ...(drawing.includes('<text') && font), loadSystemFonts } };
  const drawn = await renderAsync(whole, { ...words, fitTo: { mode: 'zoom', value: scale } });
  return sharp(drawn.pixels, {
    raw: { width: drawn.width, height: drawn.height, channels: 4, premultiplied: true },
  });
};

/** Quick to make: somebody is waiting for it. */
export const asWebp = async (drawing: string, scale: number) =>
  (await paint(drawing, scale)).webp({ quality: 90, effort: 0 }).toBuffer();

/** For pictures that travel with the app: few colours, so small, yet without visible steps. */
export const asPng = async (drawing: string, scale: number) =>
  (await paint(drawing, scale)).png({ palette: true, quality: 100, effort: 7 }).toBuffer();

/** For what is printed. */
export const asFullPng = async (drawing: string, scale: number) =>
  (await paint(drawing, scale)).png({ compressionLevel: 6 }).toBuffer();
