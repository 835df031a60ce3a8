import { readBytes } from './files';

const delimiters = '()<>[]{}/%';
const isNameEnd = (char: string | undefined) => !char || delimiters.includes(char) || /[\s\0]/.test(char);

/** The position after a text in brackets, which may hold brackets of its own. */
function skipText(pdf: string, from: number): number {
  let depth = 0;
  for (let at = from; at < pdf.length; at++) {
    if (pdf[at] === '\\') at++;
    else if (pdf[at] === '(') depth++;
    else if (pdf[at] === ')' && --depth === 0) return at + 1;
  }
  return pdf.length;
}

/** Whether the record that starts at or after a position has the entry "Encrypt" of its own, not in a record inside. */
function hasEncryptEntry(pdf: string, from: number): boolean {
  let depth = 0;
  let at = pdf.indexOf('<<', from);
  if (at < 0) return false;
  do {
    const two = pdf.slice(at, at + 2);
    if (two === '<<' || two === '>>') {
      depth += two === '<<' ? 1 : -1;
      at += 2;
    } else if (pdf[at] === '(') {
      at = skipText(pdf, at);
    } else if (pdf[at] === '/') {
      const start = ++at;
      while (!isNameEnd(pdf[at])) at++;
      if (depth === 1 && pdf.slice(start, at) === 'Encrypt') return true;
    } else {
      at++;
    }
  } while (depth > 0 && at < pdf.length);
  return false;
}

/** Where the file's last table of objects says that its description stands. */
function findTrailer(pdf: string): number {
  const pointer = pdf.lastIndexOf('startxref');
  const offset = Number(/^startxref\s+(\d+)/.exec(pdf.slice(pointer, pointer + 40))?.[1] ?? -1);
  const table = pdf.slice(offset, offset + 40);
  if (offset >= 0 && /^\s*\d+\s+\d+\s+obj/.test(table)) return offset;
  if (offset >= 0 && /^\s*xref/.test(table)) return pdf.indexOf('trailer', offset);
  // A damaged pointer: readers look for the last description then.
  return pdf.lastIndexOf('trailer');
}

/** Tells from a PDF's trailer whether it is protected; undefined when the bytes are no PDF that can be read. */
export function isEncryptedPdf(bytes: Uint8Array): boolean | undefined {
  let pdf = '';
  // One character for each byte, in pieces that fit the argument list of a call.
  for (let at = 0; at < bytes.length; at += 8192) {
    pdf += String.fromCharCode(...bytes.subarray(at, at + 8192));
    if (at === 0 && !pdf.slice(0, 1024).includes('%PDF-')) return undefined;
  }
  const trailer = findTrailer(pdf);
  return trailer < 0 ? undefined : hasEncryptEntry(pdf, trailer);
}

/** Whether a picked file is a PDF that opens only with a password. No answer for a file that cannot be read. */
export const checkIfPdfIsEncrypted = (uri: string): Promise<boolean | undefined> =>
  readBytes(uri).then(isEncryptedPdf, () => undefined);
