import { isEncryptedPdf } from './pdfCheck';

jest.mock('./files', () => ({ readBytes: jest.fn() }));

const bytes = (text: string) => Uint8Array.from(text, (char) => char.charCodeAt(0));
const body = '%PDF-1.7\n1 0 obj << /Type /Catalog >> endobj\n';

/** A file with a plain table of objects. */
const classic = (trailer: string, content = '') => {
  const start = body + content;
  return bytes(
    `${start}xref\n0 1\n0000000000 65535 f \ntrailer\n${trailer}\nstartxref\n${start.length}\n%%EOF\n`,
  );
};
/** A newer file, whose table is an object with the trailer's entries. */
const stream = (entries: string) =>
  bytes(
    `${body}7 0 obj\n<< /Type /XRef ${entries} >>\nstream\n\x00\x01\nendstream endobj\nstartxref\n${body.length}\n%%EOF`,
  );

test.each<[string, Uint8Array, boolean | undefined]>([
  ['plain', classic('<< /Size 1 /Root 1 0 R >>'), false],
  ['protected', classic('<< /Size 1 /Root 1 0 R /Encrypt 5 0 R >>'), true],
  ['protected, entry written inline', classic('<</Size 1/Encrypt<</Filter/Standard>>/Root 1 0 R>>'), true],
  ['the word only inside a text', classic('<< /Info (a \\) /Encrypt (b) ) /Root 1 0 R >>'), false],
  ['the word only in a record inside', classic('<< /Other << /Encrypt 1 >> /Root 1 0 R >>'), false],
  ['a longer name', classic('<< /EncryptMetadata false /Root 1 0 R >>'), false],
  ['the word only in the pages', classic('<< /Root 1 0 R >>', '2 0 obj << /Encrypt 1 >> endobj\n'), false],
  ['protected, newer form', stream('/Encrypt 5 0 R /Root 1 0 R'), true],
  ['plain, newer form', stream('/Root 1 0 R'), false],
  ['a wrong pointer', bytes(`${body}trailer << /Encrypt 5 0 R >>\nstartxref\n99999\n%%EOF`), true],
  ['cut off', bytes(body), undefined],
  ['a picture', bytes('\x89PNG /Encrypt trailer << /Encrypt 1 >>'), undefined],
])('%s', (_name, file, expected) => expect(isEncryptedPdf(file)).toBe(expected));
