import { dayOf } from '../engine/clock';
import type { FileShelf, StoredFile } from '../engine/files';
import { writeSheets } from '../engine/sheets';
import type { Input } from '../engine/values';

type Cell = string | number | null | undefined;

const week = 7 * 24 * 60;

/** The address of a report. Screens keep it and open it again much later. */
export const reportAddress = (files: FileShelf, file: StoredFile, name: string) =>
  files.addressOf(files.linkTo(file, name, week));

export const rupees = (amount: number | null | undefined) =>
  `₹${(amount ?? 0).toLocaleString('en-IN', { minimumFractionDigits: 2, maximumFractionDigits: 2 })}`;

/** A day or a moment as "DD/MM/YYYY". */
export const writtenDay = (moment: unknown) => dayOf(moment)?.split('-').toReversed().join('/') ?? '';

export interface Report {
  title: string;
  /** The files' name without its ending. */
  name: string;
  facts: Record<string, Cell>;
  head: string[];
  rows: Cell[][];
  total?: Cell[];
}

/** One table as the files that `GenPdf` and `GenExcel` ask for. */
export async function reportFiles(files: FileShelf, { GenPdf, GenExcel }: Input, make: () => Report) {
  if (GenPdf !== true && GenExcel !== true) return {};
  const { title, name, facts, head, rows, total } = make();
  const pdf = () => files.pdf(title, [{ facts }, { head, rows, total }], { wide: head.length > 6 });
  const sheets = () =>
    writeSheets(
      { name: title, head, rows: total ? [...rows, total] : rows },
      { name: 'About', head: [title, ''], rows: Object.entries(facts) },
    );
  return {
    PdfUrl: GenPdf === true ? reportAddress(files, pdf(), `${name}.pdf`) : null,
    ExcelUrl: GenExcel === true ? reportAddress(files, await sheets(), `${name}.xlsx`) : null,
  };
}
