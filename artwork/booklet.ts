import { BRAND } from './brand';
import { TINT } from './colour';
import { look } from './names';
import { foot, FOOT, paintWords, plain, type Sender } from './personal';
import { brochure, letterhead, text } from './prints';
import { prop } from './props';
import { ACROSS, box, dot, group, page, place, resetIds, shaded } from './svg';
import { motifOf } from './themes';

/** A text is a paragraph. A table's first column names its rows, and `bars` draws its last one. */
export type Part =
  | string
  | { heading: string }
  | { facts: Record<string, string> }
  | { head: string[]; rows: string[][]; bars?: string }
  | { selling: true };

const [width, height, margin] = [595, 842, 36];
const room = width - 2 * margin;
const [top, end] = [122, height - FOOT - 16];
const ink = { text: '#3B4A5E', strong: BRAND.navy, faint: '#5E7287', stripe: '#F1F7FC' };

/** Generous, so that no line runs out of its place: Tamil letters are wide, and their signs take room too. */
const widthOf = (words: string, size: number) =>
  Array.from(words).reduce(
    (sum, sign) => sum + (/\p{Script=Tamil}/u.test(sign) ? 0.78 : /[A-Z@₹mwMW]/.test(sign) ? 0.74 : 0.56),
    0,
  ) * size;

function wrapped(words: string, size: number, space: number): string[] {
  const lines = [''];
  for (const word of words.split(/\s+/)) {
    const longer = `${lines.at(-1)} ${word}`.trim();
    if (lines.at(-1) && widthOf(longer, size) > space) lines.push(word);
    else lines[lines.length - 1] = longer;
  }
  return lines;
}

/** The largest size at which a text fits on one line. */
const fitting = (words: string, size: number, space: number) =>
  Math.min(size, (size * space) / widthOf(words, size));

const units: Record<string, number> = { K: 1e3, L: 1e5, Cr: 1e7 };

/** "2.8 L" is more than "90.3 K". */
const amountIn = (cell = '') =>
  (Number(cell.replaceAll(/[^\d.-]/g, '')) || 0) * (units[cell.split(' ')[1] ?? ''] ?? 1);

class Sheets {
  readonly pages: string[] = [];
  #y = end;

  constructor(readonly number: number) {}

  get #strong() {
    return TINT[motifOf(this.number).tint][1];
  }

  #draw(needed: number, drawing: (y: number) => string) {
    if (this.#y + needed > end) {
      this.pages.push('');
      this.#y = top;
    }
    this.pages[this.pages.length - 1] += drawing(this.#y);
    this.#y += needed;
  }

  #lines(words: string, size: number, colour: string, weight: 500 | 600 | 700) {
    for (const line of wrapped(plain(words), size, room))
      this.#draw(size * 1.5, (y) => text(margin, y + size, line, { size, colour, weight }));
  }

  add(part: Part) {
    if (typeof part === 'string') {
      this.#lines(part, 12.5, ink.text, 500);
      this.#y += 10;
    } else if ('heading' in part) {
      // A heading never ends a page.
      if (this.#y > end - 230) this.#y = end;
      this.#y += 8;
      this.#lines(part.heading, 19, ink.strong, 700);
      this.#draw(14, (y) => box(margin, y, 44, 4, 2, BRAND.lime));
    } else if ('facts' in part) this.#facts(part.facts);
    else if ('selling' in part) this.#selling();
    else this.#table(part.head, part.rows, part.bars);
  }

  #facts(facts: Record<string, string>) {
    const entries = Object.entries(facts);
    const cell = (room - 12) / 2;
    const card = ([name, value]: [string, string], x: number, y: number) =>
      box(x, y, cell, 52, 12, ink.stripe) +
      box(x, y + 14, 4, 24, 2, this.#strong) +
      text(x + 16, y + 21, plain(name), { size: 9.5, colour: ink.faint, weight: 500 }) +
      text(x + 16, y + 39, plain(value) || '—', {
        size: fitting(value, 13.5, cell - 28),
        colour: ink.strong,
      });
    for (let at = 0; at < entries.length; at += 2) {
      this.#draw(62, (y) =>
        entries
          .slice(at, at + 2)
          .map((entry, column) => card(entry, margin + column * (cell + 12), y))
          .join(''),
      );
    }
    this.#y += 10;
  }

  /** What speaks for the product, with its pictures. */
  #selling() {
    const { titles, objects } = motifOf(this.number);
    const cell = (room - 24) / 3;
    this.#draw(178, (y) =>
      titles
        .map((title, at) => {
          const [x, middle] = [margin + at * (cell + 12), margin + at * (cell + 12) + cell / 2];
          return (
            box(x, y, cell, 164, 16, TINT[motifOf(this.number).tint][0]) +
            dot(middle, y + 56, 42, '#fff', 0.75) +
            place(middle, y + 56, 66, prop(objects[at] ?? 'star')) +
            title
              .map((line, row) =>
                text(middle, y + 124 + row * 17, line, {
                  size: fitting(line, 12.5, cell - 16),
                  colour: ink.strong,
                  anchor: 'middle',
                }),
              )
              .join('')
          );
        })
        .join(''),
    );
  }

  #table(head: string[], rows: string[][], bars?: string) {
    const cell = room / head.length;
    const line = (cells: string[], y: number, colour: string, weight: 500 | 600) =>
      cells
        .map((words, at) =>
          text(at ? margin + (at + 1) * cell - 12 : margin + 12, y + 16, plain(words), {
            size: fitting(words, 10.5, cell - 20),
            colour,
            weight,
            anchor: at ? 'end' : 'start',
          }),
        )
        .join('');
    const title = (y: number) =>
      shaded([BRAND.navy, BRAND.sky], (fill) => box(margin, y, room, 24, 8, fill), ACROSS) +
      line(head, y, '#fff', 600);
    if (bars) this.#bars(bars, rows);
    this.#draw(26, title);
    for (const [at, row] of rows.entries()) {
      if (this.#y + 24 > end) {
        this.#y = end;
        this.#draw(26, title);
      }
      this.#draw(
        24,
        (y) => (at % 2 ? '' : box(margin, y, room, 24, 4, ink.stripe)) + line(row, y, ink.text, 500),
      );
    }
    this.#y += 14;
  }

  #bars(title: string, rows: string[][]) {
    const values = rows.map((row) => row.slice(1).reduce((sum, cell) => sum + amountIn(cell), 0));
    const [most, step] = [Math.max(...values, 1), (room - 24) / rows.length];
    const bar = Math.min(34, step * 0.62);
    this.#draw(196, (y) => {
      const floor = y + 158;
      return (
        box(margin, y, room, 182, 16, '#FAFCFE') +
        text(margin + 14, y + 22, plain(title), { size: 11, colour: ink.faint }) +
        box(margin + 12, floor, room - 24, 1.2, 0, '#CBD9E6') +
        values
          .map((value, at) => {
            const [x, tall] = [margin + 12 + step * (at + 0.5), Math.max(3, (value / most) * 116)];
            return (
              shaded([BRAND.sky, BRAND.navy], (fill) => box(x - bar / 2, floor - tall, bar, tall, 5, fill)) +
              text(x, floor + 14, plain(rows[at]?.[0] ?? ''), {
                size: 8.5,
                colour: ink.faint,
                weight: 500,
                anchor: 'middle',
              })
            );
          })
          .join('')
      );
    });
  }
}

/** A cover, and the firm's paper with what there is to say, signed by the sender: A4 pages as JPEG pictures. */
export async function booklet(thumbnail: string, parts: readonly Part[], sender?: Sender): Promise<Buffer[]> {
  resetIds();
  const motif = look(thumbnail);
  const sheets = new Sheets(motif.number);
  for (const part of parts) sheets.add(part);
  const signed = sender ? foot(height - FOOT, width, sender) : '';
  const cover = brochure({ ...motif, width: 420, height: 594 - (sender ? (FOOT * 420) / width : 0) });
  const paper = letterhead({ ...motif, width, height });
  const drawings = [
    group(`scale(${width / 420})`, cover) + signed,
    ...sheets.pages.map((content) => paper + content + signed),
  ];
  return Promise.all(
    drawings.map(async (drawing) =>
      (await paintWords(page(width, height, drawing), width, height, 2)).jpeg({ quality: 88 }).toBuffer(),
    ),
  );
}
