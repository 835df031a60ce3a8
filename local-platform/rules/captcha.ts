import { randomBytes, randomInt } from 'node:crypto';

import { withoutText } from '../../artwork/render';
import type { Db } from '../engine/store';
import { asText } from '../engine/values';

const alphabet = 'ABCDEFGHJKMNPQRSTUVWXYZ23456789';

const randomText = (length: number) =>
  Array.from({ length }, () => alphabet[randomInt(alphabet.length)]).join('');

/** The letters, each turned and moved a little, over a few lines. */
function draw(text: string): string {
  const letters = Array.from(text, (letter, index) => {
    const place = `translate(${65 + (index - (text.length - 1) / 2) * 20} ${30 + randomInt(8)}) rotate(${randomInt(50) - 25})`;
    return `<text transform="${place}" font-size="${19 + randomInt(7)}">${letter}</text>`;
  });
  const lines = Array.from(
    { length: 4 },
    () => `<path d="M0 ${randomInt(50)} Q65 ${randomInt(50)} 130 ${randomInt(50)}" stroke-opacity=".35"/>`,
  );
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" width="130" height="50" viewBox="0 0 130 50"><rect width="130" height="50" rx="6" fill="#eef0fb"/><g fill="none" stroke="#7474b9" stroke-width="1.5">${lines.join('')}</g><g font-family="Poppins" font-weight="700" text-anchor="middle" fill="#3b3085">${letters.join('')}</g></svg>`;
  return `data:image/svg+xml;base64,${Buffer.from(withoutText(picture)).toString('base64')}`;
}

/** Captchas that were handed out. Each serves once, solved or not. */
class Captchas {
  latest = '';
  #open = new Map<string, string>();

  issue(length: number): object {
    const captchaId = randomBytes(12).toString('hex');
    this.latest = randomText(length);
    this.#open.set(captchaId, this.latest);
    return { code: 1, captchaId, data: draw(this.latest) };
  }

  solves(id: unknown, value: unknown): boolean {
    const text = this.#open.get(asText(id));
    this.#open.delete(asText(id));
    return text !== undefined && asText(value).trim().toUpperCase() === text;
  }
}

const ofPlatform = new WeakMap<Db, Captchas>();

/** One call hands out the captchas of the sign-in and those of the vehicle look-up. */
export function captchasOf(db: Db): Captchas {
  const captchas = ofPlatform.get(db) ?? new Captchas();
  ofPlatform.set(db, captchas);
  return captchas;
}
