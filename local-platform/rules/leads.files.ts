import { cleanPath } from '../engine/files';
import { refuse } from '../engine/refusal';
import type { Api, Arguments, Call, Upload } from '../engine/rules';
import type { Db } from '../engine/store';
import { asText } from '../engine/values';

const papers = ['KycFile', 'BankStatement', 'PaySlip', 'Additional'] as const;
type Paper = (typeof papers)[number];
const isPaper = (name: string): name is Paper => papers.some((paper) => paper === name);

const allowed = /\.(jpe?g|png|gif|pdf|xlsx?|docx?)$/i;

/** A file name without folders: where a file lies is decided here, not by the sender. */
export function fileName(value: unknown): string {
  const name = cleanPath(asText(value));
  return !name || name.includes('/') ? refuse('ERR_INVALID_FILE') : name;
}

function fileOf(value: unknown, largest: number): Upload {
  const file = value as Upload | undefined;
  if (!file?.body?.length) return refuse('ERR_DOC_MISSING');
  if (file.body.length > largest) return refuse('ERR_INVALID_FILE', 'The file is too large');
  return file;
}

/** The uploaded paper of a lead and its name, if its size and ending are allowed. */
export function paperOf(args: Arguments) {
  const file = fileOf(args.File, 3 * 1024 * 1024);
  const FileName = fileName(args.FileName ?? file.name);
  return allowed.test(FileName) ? { file, FileName } : refuse('ERR_INVALID_FILE');
}

/** A copied lead keeps its papers in the folder of the first one. */
export const folderOf = (db: Db, kind: string, leadId: string) =>
  `chat/${kind}/${db.get('Lead', leadId)?.ParentId || leadId}`;

/** Papers of loans, cards and booked plots. */
export function leadFiles({ db, files, mutation, save }: Api) {
  for (const type of ['Loan', 'CreditCard'] as const) {
    const kind = type.toLowerCase();

    const upload = (args: Arguments, call: Call, list: string) => {
      if (!isPaper(list)) return refuse('ERR_INVALID_INPUT', 'DocType');
      const record = save(type, { Id: args.Id }, call); // refuses whoever may not change it
      const { file, FileName } = paperOf(args);
      const others = (record[list] ?? []).filter((known) => known.FileName !== FileName);
      if (others.length >= 5) return refuse('ERR_INVALID_FILE', 'Only 5 files of a kind');
      files.put(`${folderOf(db, kind, record.Id)}/${FileName}`, file);
      const entry = { FileName, CreatedAt: new Date().toISOString() };
      return db.update(type, record.Id, { [list]: [...others, entry] });
    };

    mutation(`Upload${type}Doc`, (args, call) => upload(args, call, asText(args.DocType)));
    if (type === 'Loan') {
      mutation('UpdateLoanUploads', (args, call) => upload(args, call, 'Additional'));
    }
    mutation(`Delete${type}Doc`, (args, call) => {
      const list = asText(args.DocType);
      if (!isPaper(list)) return refuse('ERR_INVALID_INPUT', 'DocType');
      const record = save(type, { Id: args.Id }, call);
      const FileName = fileName(args.FileName);
      files.remove(`${folderOf(db, kind, record.Id)}/${FileName}`);
      return db.update(type, record.Id, {
        [list]: (record[list] ?? []).filter((known) => known.FileName !== FileName),
      });
    });
  }

  mutation('UploadPlotDoc', ({ Id, File, FileName: name }, call) => {
    const plot = save('LeadPlot', { Id }, call);
    const file = fileOf(File, 5 * 1024 * 1024);
    const FileName = fileName(name ?? file.name);
    files.put(`chat/plots/${plot.Id}/${FileName}`, file);
    const entry = { FileName, CreatedAt: new Date().toISOString() };
    return db.update('LeadPlot', plot.Id, { Docs: [...(plot.Docs ?? []), entry] });
  });
  mutation('DeletePlotDoc', ({ Id, FileName: name }, call) => {
    const plot = save('LeadPlot', { Id }, call);
    const FileName = fileName(name);
    files.remove(`chat/plots/${plot.Id}/${FileName}`);
    return db.update('LeadPlot', plot.Id, {
      Docs: (plot.Docs ?? []).filter((known) => known.FileName !== FileName),
    });
  });
}
