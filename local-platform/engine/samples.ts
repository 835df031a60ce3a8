import fs from 'node:fs';
import path from 'node:path';

/** Characters that the built-in PDF fonts have; the rupee sign is not among them. */
const pdfText = (text: string) =>
  text
    .replaceAll('₹', 'Rs. ')
    .replaceAll(/[^ -~]/g, '?')
    .replaceAll(/[\\()]/g, String.raw`\$&`);

const linesOnPage = 44;

/** A plain A4 document: a title and lines of text, on as many pages as they need. */
export function simplePdf(title: string, lines: string[]): Buffer {
  const pages: string[][] = [];
  for (let at = 0; at === 0 || at < lines.length; at += linesOnPage)
    pages.push(lines.slice(at, at + linesOnPage));
  const kids = pages.map((_, index) => `${4 + index * 2} 0 R`).join(' ');
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Kids [${kids}] /Count ${pages.length} >>`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>',
  ];
  for (const [index, page] of pages.entries()) {
    const text = page.map((line) => `(${pdfText(line)}) Tj T*`).join('\n');
    const content = `BT /F1 20 Tf 56 780 Td (${pdfText(title)}) Tj /F1 10 Tf 15 TL 0 -32 Td\n${text}\nET`;
    const font = '/Resources << /Font << /F1 3 0 R >> >>';
    objects.push(
      `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] ${font} /Contents ${5 + index * 2} 0 R >>`,
      `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
    );
  }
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

/** Mono frames of 417 bytes that hold nothing: 26 ms of silence each. */
export function silentMp3(seconds: number): Buffer {
  const frame = Buffer.alloc(417);
  frame.set([0xff, 0xfb, 0x90, 0xc4]);
  return Buffer.concat(Array.from({ length: Math.ceil(seconds * 38.28) }, () => frame));
}

let video: Buffer | undefined;

/** Four seconds of a ball that jumps. */
export function videoFile(): Buffer {
  video ??= fs.readFileSync(path.join(__dirname, '..', 'samples', 'sample.mp4'));
  return video;
}
