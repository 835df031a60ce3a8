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

type Holder = 'Loan' | 'CreditCard' | 'MutualFund';
type Entry = { FileName?: string | null; DocType?: string | null };
type Lists = { Id: string } & Partial<Record<Paper | 'MutualDocs', readonly Entry[] | null>>;

const listings = (record: Lists | undefined, name: string) =>
  [...papers, 'MutualDocs' as const]
    .flatMap((list) => record?.[list] ?? [])
    .filter(({ FileName }) => FileName === name);

/** Papers of loans, cards, funds and booked plots. */
export function leadFiles({ db, files, mutation, save }: Api) {
  /** A loan and a card have a list for each kind; a fund has one, whose entries name theirs. */
  function open(type: Holder, { Id }: Arguments, call: Call, kind: string) {
    const isFund = type === 'MutualFund';
    if (isFund ? !/^\w{1,40}$/.test(kind) : !isPaper(kind)) return refuse('ERR_INVALID_INPUT', 'DocType');
    const record = save(type, { Id }, call); // refuses whoever may not change it
    const list = isPaper(kind) && !isFund ? kind : 'MutualDocs';
    const isOfKind = ({ DocType }: Entry) => !isFund || DocType === kind;
    return {
      Id: record.Id,
      list,
      mark: isFund && { DocType: kind },
      isOfKind,
      without: (name: string) =>
        ((record as Lists)[list] ?? []).filter((entry) => !isOfKind(entry) || entry.FileName !== name),
      folder: folderOf(db, type.toLowerCase(), record.Id),
    };
  }

  function upload(type: Holder, args: Arguments, call: Call, kind = asText(args.DocType)) {
    const { Id, list, mark, isOfKind, without, folder } = open(type, args, call, kind);
    const { file, FileName } = paperOf(args);
    const others = without(FileName);
    if (others.filter(isOfKind).length >= 5) return refuse('ERR_INVALID_FILE', 'Only 5 files of a kind');
    const saved = db.update(type, Id, {
      [list]: [...others, { FileName, ...mark, CreatedAt: new Date().toISOString() }],
    });
    // All kinds share one folder.
    if (listings(saved, FileName).length > 1)
      return refuse('ERR_INVALID_FILE', 'Another paper has this name');
    files.put(`${folder}/${FileName}`, file);
    return saved;
  }

  function remove(type: Holder, args: Arguments, call: Call) {
    const { Id, list, without, folder } = open(type, args, call, asText(args.DocType));
    const FileName = fileName(args.FileName);
    const saved = db.update(type, Id, { [list]: without(FileName) });
    // So do a lead and its copies.
    const ParentId = db.get('Lead', Id)?.ParentId || Id;
    const family = [ParentId, ...db.where('Lead', { ParentId }).map((copy) => copy.Id)];
    if (!family.some((id) => listings(db.get(type, id), FileName).length))
      files.remove(`${folder}/${FileName}`);
    return saved;
  }

  const holders = { Loan: 'Loan', CreditCard: 'CreditCard', Mutual: 'MutualFund' } as const;
  for (const [name, type] of Object.entries(holders)) {
    mutation(`Upload${name}Doc`, (args, call) => upload(type, args, call));
    mutation(`Delete${name}Doc`, (args, call) => remove(type, args, call));
  }
  mutation('UpdateLoanUploads', (args, call) => upload('Loan', args, call, 'Additional'));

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
