import { freeName, papersOf, tileOf } from './paperRules';

const papers = papersOf({
  Id: 'm1',
  Addons: ['ZeroDep'],
  Others: null,
  KycFile: [{ FileName: 'scan.jpg' }, { FileName: 'notes', DocType: null }],
  MotorDocs: [
    { FileName: 'scan (2).jpg', DocType: 'RcCopyFront' },
    { FileName: 'my.policy.pdf', DocType: 'RcCopyFront' },
  ],
});

test('a file is of the kind that it names, else of its list', () => {
  expect(papers.map(({ DocType }) => DocType)).toEqual(['KycFile', 'KycFile', 'RcCopyFront', 'RcCopyFront']);
});

test('a file that takes the name of a deleted one has another address', () => {
  const storedAt = (CreatedAt: string) =>
    papersOf({ KycFile: [{ FileName: 'scan.jpg', CreatedAt }] })[0]?.stamp;
  expect(storedAt('2026-03-05T09:30:00Z')).not.toBe(storedAt('2026-03-05T09:31:00Z'));
});

const taken = papers.map(({ FileName }) => FileName);
test.each([
  ['pan.jpg', 'pan.jpg'],
  ['scan.jpg', 'scan (3).jpg'],
  ['my.policy.pdf', 'my.policy (2).pdf'],
  ['notes', 'notes (2)'],
])('"%s" is stored as "%s"', (name, stored) => {
  expect(freeName(name, taken)).toBe(stored);
});

test.each([
  ['SCAN.PDF', 'pdf'],
  ['sheet.XLSX', 'excel'],
  ['letter.Rtf', 'word'],
  ['my.document.png', 'picture'],
  ['bill.pdf.jpg', 'picture'],
])('"%s" gets the %s tile', (name, tile) => {
  expect(tileOf(name)).toBe(tile);
});
