import { endingOf, stampOf } from '@/utils/uploads';

/** A stored file of a record, and the kind of document that it is. */
export type Paper = { FileName: string; DocType: string; stamp?: string };
export type PaperTile = 'pdf' | 'excel' | 'word' | 'picture';

export const MOST_PAPERS = 5;
export const pictureEndings = ['jpg', 'jpeg', 'png', 'gif'];
export const paperEndings = [...pictureEndings, 'pdf', 'xlsx', 'xls', 'doc', 'docx'];

type Stored = Paper & { CreatedAt: string | null };

/** All files of a record. Some lists are named after their kind; others mix kinds and mark each file. */
export function papersOf(record: object | null | undefined): Paper[] {
  return Object.entries(record ?? {}).flatMap(([list, rows]: [string, unknown]) =>
    (Array.isArray(rows) ? (rows as (Partial<Stored> | null)[]) : []).flatMap((row) =>
      row?.FileName
        ? [{ FileName: row.FileName, DocType: row.DocType || list, stamp: stampOf(row.CreatedAt) }]
        : [],
    ),
  );
}

/** A record's papers share one folder, and scanners name all files alike: a taken name gets a number, or it would replace that file. */
export function freeName(name: string, taken: readonly string[]): string {
  const ending = endingOf(name);
  const tail = ending ? `.${ending}` : '';
  const stem = name.slice(0, name.length - tail.length);
  let free = name;
  for (let number = 2; taken.includes(free); number++) free = `${stem} (${number})${tail}`;
  return free;
}

export function tileOf(name: string): PaperTile {
  const ending = endingOf(name) ?? '';
  if (/^pdf$/i.test(ending)) return 'pdf';
  if (/^xlsx?$/i.test(ending)) return 'excel';
  return /^(docx?|rtf)$/i.test(ending) ? 'word' : 'picture';
}

/** What follows the kind in a file's caption. */
export const captionEndings: Record<PaperTile, string> = {
  pdf: ' .pdf',
  excel: ' .xls',
  word: ' .doc',
  picture: '.jpg',
};
