import type { StoredFile } from './files';

type Cell = string | number | boolean | null | undefined;

interface Sheet {
  name: string;
  head: string[];
  rows?: Cell[][];
}

export const sheetType = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet';

// Both libraries are loaded on first use: the platform starts without them.

/** A real xlsx file. Texts stay texts, also those that begin with "=". */
export async function writeSheets(...sheets: Sheet[]): Promise<StoredFile> {
  const write = require('write-excel-file/node') as typeof import('write-excel-file/node').default;
  const file = write(
    sheets.map(({ name, head, rows = [] }) => ({
      // What a spreadsheet program allows on a tab.
      sheet: name.replaceAll(/[[\]/\\:*?]/g, ' ').slice(0, 31),
      data: [head.map((value) => ({ value, fontWeight: 'bold' as const })), ...rows],
      stickyRowsCount: 1,
      columns: head.map((title, at) => ({
        width: Math.min(
          rows.reduce((widest, row) => Math.max(widest, String(row[at] ?? '').length), title.length) + 3,
          60,
        ),
      })),
    })),
  );
  return { body: await file.toBuffer(), type: sheetType };
}

/**
 * The rows of a file's first sheet, each cell as a text under its column's title; a date reads "YYYY-MM-DD". Empty
 * rows are left out. Nothing for a file that is no xlsx.
 */
export async function readSheet(
  body: Buffer,
): Promise<{ head: string[]; rows: Record<string, string>[] } | undefined> {
  const library = require('read-excel-file/node') as typeof import('read-excel-file/node');
  const cells = await library.readSheet(body).catch(() => undefined);
  if (!cells) return undefined;
  const [head = [], ...rows] = cells
    .map((row) =>
      row.map((cell) => (cell instanceof Date ? cell.toISOString().slice(0, 10) : String(cell ?? '').trim())),
    )
    .filter((row) => row.some(Boolean));
  return {
    head,
    rows: rows.map((row) => Object.fromEntries(head.map((title, at) => [title, row[at] ?? '']))),
  };
}
