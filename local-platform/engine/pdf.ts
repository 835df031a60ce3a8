type Cell = string | number | null | undefined;

/** Columns take the room that their texts need; those of figures stand to the right. */
interface PdfTable {
  head: string[];
  rows: Cell[][];
  total?: Cell[];
}

/** Lines over one span, whose ends are written below it. A point's first number runs from 0 to 1. */
interface PdfChart {
  lines: { name: string; points: (readonly [along: number, value: number])[] }[];
  from: string;
  to: string;
}

/** A text is a paragraph. */
export type PdfBlock =
  | string
  | { heading: string; newPage?: boolean }
  | { facts: Record<string, Cell> }
  | PdfTable
  | PdfChart;

export interface PdfOptions {
  /** The page lies on its side, for tables of many columns. */
  wide?: boolean;
}

const margin = 40;
const padding = 5;
const ink = { text: '0.15 0.15 0.23', brand: '0.23 0.19 0.52', faint: '0.42 0.42 0.5', white: '1 1 1' };
const ground = { stripe: '0.96 0.97 0.99', total: '0.9 0.9 0.97' };
const pens = [
  '0.19 0.65 0.87',
  '0.91 0.49 0.3',
  '0.08 0.5 0.24',
  '0.65 0.28 0.62',
  '0.86 0.08 0.24',
  ink.text,
];

/** Characters that the built-in fonts have; the rupee sign is not among them. */
const plain = (cell: Cell) =>
  (typeof cell === 'number' ? cell.toLocaleString('en-IN', { maximumFractionDigits: 4 }) : (cell ?? ''))
    .replaceAll(/₹ ?/g, 'Rs. ')
    .replaceAll(/[‘’]/g, "'")
    .replaceAll(/[“”]/g, '"')
    .replaceAll(/[–—−·•]/g, '-')
    .replaceAll(/[^\S\n]/g, ' ')
    .replaceAll(/[^ -~\n]/g, '?');

/** Helvetica's widths in parts of its size: exact for figures, so that they line up, and generous for letters. */
const widths: [RegExp, number][] = [
  [/[ .,:;!'/|fijltI]/, 0.278],
  [/[-()r]/, 0.333],
  [/[%@mwMW]/, 0.889],
  [/[A-Z&]/, 0.722],
];
const widthOf = (text: string, size: number) =>
  Array.from(text).reduce((sum, sign) => sum + (widths.find(([kind]) => kind.test(sign))?.[1] ?? 0.556), 0) *
  size;

function wrap(text: string, size: number, room: number): string[] {
  return text.split('\n').flatMap((paragraph) => {
    const lines: string[] = [];
    let line = '';
    let used = 0;
    for (const sign of paragraph) {
      line += sign;
      used += widthOf(sign, size);
      if (used <= room + 0.01 || line.length === 1) continue;
      const cut = line.lastIndexOf(' ') + 1 || line.length - 1;
      lines.push(line.slice(0, cut).trimEnd());
      line = line.slice(cut);
      used = widthOf(line, size);
    }
    return [...lines, line];
  });
}

/** Narrow columns keep what they need; the wide ones share the rest. */
function share(needs: number[], room: number): number[] {
  const total = needs.reduce((sum, need) => sum + need, 0);
  if (total <= room) return needs.map((need) => (need * room) / total);
  let [left, columns] = [room, needs.length];
  for (const need of needs.toSorted((one, other) => one - other)) {
    if (need > left / columns) break;
    left -= need;
    columns -= 1;
  }
  return needs.map((need) => Math.min(need, left / columns));
}

type Look = { size: number; color?: string; bold?: boolean };
type Column = { width: number; right?: boolean };

/** Lays blocks on A4 pages from the top down. */
class Layout {
  readonly pages: string[][] = [];
  readonly width: number;
  readonly height: number;
  readonly room: number;
  #y = 0;

  constructor(wide: boolean) {
    [this.width, this.height] = wide ? [842, 595] : [595, 842];
    this.room = this.width - 2 * margin;
    this.turn();
  }

  turn() {
    this.pages.push([]);
    this.#y = this.height - margin;
  }

  #fits(height: number) {
    return this.#y - height >= margin + 10;
  }

  #row(cells: string[], columns: Column[], look: Look, fill?: string, onTurn?: () => void) {
    const step = look.size * 1.3;
    const lines = columns.map(({ width }, at) => wrap(cells[at] ?? '', look.size, width - 2 * padding));
    const height = Math.max(...lines.map(({ length }) => length)) * step + 7;
    if (!this.#fits(height)) {
      this.turn();
      onTurn?.();
    }
    const page = this.pages.at(-1) ?? [];
    if (fill) page.push(`${fill} rg ${margin} ${this.#y - height} ${this.room} ${height} re f`);
    let x = margin;
    for (const [at, { width, right }] of columns.entries()) {
      for (const [index, line] of (lines[at] ?? []).entries()) {
        const start = right ? x + width - padding - widthOf(line, look.size) : x + padding;
        page.push(drawn(line, start, this.#y - 3 - look.size - index * step, look));
      }
      x += width;
    }
    this.#y -= height;
  }

  paragraph(text: string, look: Look) {
    // Bold letters are a little wider.
    for (const line of wrap(plain(text), look.size, this.room * (look.bold ? 0.92 : 1))) {
      if (!this.#fits(look.size * 1.5)) this.turn();
      this.#y -= look.size * 1.5;
      this.pages.at(-1)?.push(drawn(line, margin, this.#y + look.size * 0.4, look));
    }
    this.#y -= 4;
  }

  heading(text: string, newPage = false) {
    // A heading never ends a page.
    if (newPage || !this.#fits(90)) this.turn();
    else this.#y -= 8;
    this.paragraph(text, { size: 13, color: ink.brand, bold: true });
  }

  facts(facts: Record<string, Cell>) {
    const columns = [{ width: 170 }, { width: this.room - 170 }];
    for (const [at, fact] of Object.entries(facts).entries())
      this.#row(fact.map(plain), columns, { size: 10 }, at % 2 ? undefined : ground.stripe);
    this.#y -= 10;
  }

  chart({ lines, from, to }: PdfChart) {
    const values = lines.flatMap(({ points }) => points.map(([, value]) => value));
    if (!values.length) return;
    const [height, left, look] = [150, margin + 32, { size: 8, color: ink.faint }];
    if (!this.#fits(height + 50)) this.turn();
    const low = values.reduce((least, value) => Math.min(least, value));
    const span = values.reduce((most, value) => Math.max(most, value)) - low || 1;
    const [floor, right] = [this.#y - height - 8, margin + this.room];
    const page = this.pages.at(-1) ?? [];
    for (const part of [0, 0.25, 0.5, 0.75, 1]) {
      const y = floor + part * height;
      page.push(`${ground.total} RG 0.5 w ${left} ${y} m ${right} ${y} l S`);
      page.push(drawn((low + part * span).toFixed(1), margin, y - 3, look));
    }
    page.push(drawn(plain(from), left, floor - 12, look));
    page.push(drawn(plain(to), right - widthOf(to, look.size), floor - 12, look));
    this.#y = floor - 18;
    for (const [at, { name, points }] of lines.entries()) {
      const color = pens[at % pens.length];
      const path = points.map(([along, value], index) => {
        const [x, y] = [left + along * (right - left), floor + ((value - low) / span) * height];
        return `${x.toFixed(1)} ${y.toFixed(1)} ${index ? 'l' : 'm'}`;
      });
      if (path.length) page.push(`${color} RG 1.2 w 1 j ${path.join(' ')} S`);
      this.paragraph(name, { size: 8, color, bold: true });
    }
    this.#y -= 6;
  }

  table({ head, rows, total }: PdfTable) {
    const size = head.length > 7 ? 7.5 : 9;
    const body = [...rows, ...(total ? [total] : [])].map((row) => row.map(plain));
    const needs = head.map(
      (title, at) =>
        body.reduce((most, row) => Math.max(most, widthOf(row[at] ?? '', size)), widthOf(title, size * 1.1)) +
        2 * padding,
    );
    const columns = share(needs, this.room).map((width, at) => ({
      width,
      right: at > 0 && body.every((row) => /^[-+(]?(Rs\. )?-?[\d,.]*[ %)]*$/.test(row[at] ?? '')),
    }));
    const drawHead = () =>
      this.#row(head.map(plain), columns, { size, color: ink.white, bold: true }, ink.brand);
    if (!this.#fits(60)) this.turn();
    drawHead();
    for (const [at, row] of body.entries()) {
      const bold = at === rows.length;
      const stripe = at % 2 ? ground.stripe : undefined;
      this.#row(row, columns, { size, bold }, bold ? ground.total : stripe, drawHead);
    }
    this.#y -= 10;
  }
}

function drawn(text: string, x: number, y: number, { size, color = ink.text, bold }: Look): string {
  const escaped = text.replaceAll(/[\\()]/g, String.raw`\$&`);
  return `BT ${color} rg /F${bold ? 2 : 1} ${size} Tf ${x.toFixed(1)} ${y.toFixed(1)} Td (${escaped}) Tj ET`;
}

function bind({ pages, width, height }: Layout): Buffer {
  const font = (name: string) =>
    `<< /Type /Font /Subtype /Type1 /BaseFont /${name} /Encoding /WinAnsiEncoding >>`;
  const kids = pages.map((_, index) => `${5 + index * 2} 0 R`).join(' ');
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Kids [${kids}] /Count ${pages.length} >>`,
    font('Helvetica'),
    font('Helvetica-Bold'),
    ...pages.flatMap((page, index) => {
      const content = page.join('\n');
      const fonts = '/Resources << /Font << /F1 3 0 R /F2 4 0 R >> >>';
      return [
        `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 ${width} ${height}] ${fonts} /Contents ${6 + index * 2} 0 R >>`,
        `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
      ];
    }),
  ];
  let text = '%PDF-1.4\n';
  const places = objects.map((object, index) => {
    const place = text.length;
    text += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(place).padStart(10, '0')} 00000 n \n`;
  });
  const table = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join('')}`;
  return Buffer.from(
    `${text}${table}trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${text.length}\n%%EOF\n`,
    'latin1',
  );
}

/** A document of A4 pages, each a JPEG picture that fills it. */
export function bindPictures(pages: readonly Buffer[]): Buffer {
  const numbers = pages.map((_, index) => 3 + index * 3);
  const pieces: Buffer[] = [];
  const places: number[] = [];
  let length = 0;
  const write = (...parts: (string | Buffer)[]) => {
    for (const part of parts) {
      const piece = typeof part === 'string' ? Buffer.from(part, 'latin1') : part;
      pieces.push(piece);
      length += piece.length;
    }
  };
  write('%PDF-1.4\n');
  const object = (...parts: (string | Buffer)[]) => {
    places.push(length);
    write(`${places.length} 0 obj\n`, ...parts, '\nendobj\n');
  };
  object('<< /Type /Catalog /Pages 2 0 R >>');
  object(
    `<< /Type /Pages /Kids [${numbers.map((number) => `${number} 0 R`).join(' ')}] /Count ${pages.length} >>`,
  );
  for (const [index, picture] of pages.entries()) {
    const [number = 0, content] = [numbers[index], 'q 595 0 0 842 0 0 cm /P Do Q'];
    const { width, height } = sizeOfJpeg(picture);
    object(
      `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Resources << /XObject << /P ${number + 1} 0 R >> >> /Contents ${number + 2} 0 R >>`,
    );
    object(
      `<< /Type /XObject /Subtype /Image /Width ${width} /Height ${height} /ColorSpace /DeviceRGB /BitsPerComponent 8 /Filter /DCTDecode /Length ${picture.length} >>\nstream\n`,
      picture,
      '\nendstream',
    );
    object(`<< /Length ${content.length} >>\nstream\n${content}\nendstream`);
  }
  const start = length;
  const table = places.map((place) => `${String(place).padStart(10, '0')} 00000 n \n`).join('');
  write(
    `xref\n0 ${places.length + 1}\n0000000000 65535 f \n${table}trailer\n<< /Size ${places.length + 1} /Root 1 0 R >>\nstartxref\n${start}\n%%EOF\n`,
  );
  return Buffer.concat(pieces);
}

/** Its frame header says how large a JPEG picture is. */
function sizeOfJpeg(picture: Buffer) {
  let at = 2;
  while (at < picture.length - 9) {
    const marker = picture.readUInt16BE(at);
    if (marker >= 0xffc0 && marker <= 0xffc3)
      return { height: picture.readUInt16BE(at + 5), width: picture.readUInt16BE(at + 7) };
    at += 2 + picture.readUInt16BE(at + 2);
  }
  throw new Error('This is no JPEG picture');
}

/** A report on as many numbered pages as it needs; a table repeats its head on each. */
export function writePdf(title: string, blocks: PdfBlock[], { wide = false }: PdfOptions = {}): Buffer {
  const layout = new Layout(wide);
  layout.paragraph(title, { size: 20, color: ink.brand, bold: true });
  for (const block of blocks) {
    if (typeof block === 'string') layout.paragraph(block, { size: 10 });
    else if ('heading' in block) layout.heading(block.heading, block.newPage);
    else if ('facts' in block) layout.facts(block.facts);
    else if ('lines' in block) layout.chart(block);
    else layout.table(block);
  }
  for (const [at, page] of layout.pages.entries()) {
    const foot = `${plain(title).slice(0, 90)}  |  Page ${at + 1} of ${layout.pages.length}`;
    page.push(drawn(foot, margin, margin - 14, { size: 8, color: ink.faint }));
  }
  return bind(layout);
}
