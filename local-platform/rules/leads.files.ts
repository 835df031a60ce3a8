import { cleanPath } from '../engine/files';
import { refuse } from '../engine/refusal';
import type { Api, Arguments, Call, Upload } from '../engine/rules';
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

type Holder = 'Loan' | 'CreditCard' | 'MutualFund' | 'Motor';
type Entry = { FileName?: string | null; DocType?: string | null };
/** The entries of these lists name their kinds; every other list holds one kind. */
const mixed = ['MutualDocs', 'MotorDocs'] as const;
type List = Paper | (typeof mixed)[number];
type Lists = { Id: string } & Partial<Record<List, readonly Entry[] | null>>;

const vehiclePapers = new Set(['RcCopyFront', 'RcCopyBack', 'PrevInsuranceCopy']);

/** Where a record lists a kind of paper; nowhere if it has no such kind. */
function listOf(type: Holder, kind: string): List | undefined {
  if (type === 'MutualFund') return /^\w{1,40}$/.test(kind) ? 'MutualDocs' : undefined;
  if (type === 'Motor' && kind !== 'KycFile') return vehiclePapers.has(kind) ? 'MotorDocs' : undefined;
  return isPaper(kind) ? kind : undefined;
}

const listings = (record: Lists | undefined, name: string) =>
  [...papers, ...mixed].flatMap((list) => record?.[list] ?? []).filter(({ FileName }) => FileName === name);

/** Papers of loans, cards, funds, vehicles and booked plots. */
export function leadFiles({ db, files, mutation, save }: Api) {
  function open(type: Holder, { Id }: Arguments, call: Call, kind: string) {
    const list = listOf(type, kind) ?? refuse('ERR_INVALID_FILE');
    const record = save(type, { Id }, call); // refuses whoever may not change it
    const isMixed = !isPaper(list);
    const isOfKind = ({ DocType }: Entry) => !isMixed || DocType === kind;
    const entries = (record as Lists)[list] ?? [];
    // All kinds share one folder, and so do a lead and its copies.
    const ParentId = db.get('Lead', record.Id)?.ParentId || record.Id;
    const family = [ParentId, ...db.where('Lead', { ParentId }).map((copy) => copy.Id)];
    return {
      Id: record.Id,
      list,
      mark: isMixed && { DocType: kind },
      isOfKind,
      lists: (name: string) => entries.some((entry) => isOfKind(entry) && entry.FileName === name),
      without: (name: string) => entries.filter((entry) => !isOfKind(entry) || entry.FileName !== name),
      /** The leads that list a file of this folder. */
      listers: (name: string) => family.filter((id) => listings(db.get(type, id), name).length),
      folder: `chat/${type.toLowerCase()}/${ParentId}`,
    };
  }

  function upload(type: Holder, args: Arguments, call: Call, kind = asText(args.DocType)) {
    const { Id, list, mark, isOfKind, lists, without, listers, folder } = open(type, args, call, kind);
    const { file, FileName: given } = paperOf(args);
    // The sender doesn't know the names of the other leads: this year's "policy.pdf" must not replace last year's. And
    // scanners name all files alike: only the very same file, sent again, takes the place of the first.
    const isAnother = lists(given) && !files.holds(`${folder}/${given}`, file);
    let FileName = given;
    if (isAnother || listers(given).some((id) => id !== Id)) {
      for (let count = 2; listers(FileName).length; count++)
        FileName = given.replace(/\.\w+$/, ` (${count})$&`);
    }
    const others = without(FileName);
    if (others.filter(isOfKind).length >= 5) return refuse('ERR_INVALID_FILE', 'Only 5 files of a kind');
    const saved = db.update(type, Id, {
      [list]: [...others, { FileName, ...mark, CreatedAt: new Date().toISOString() }],
    });
    if (listings(saved, FileName).length > 1)
      return refuse('ERR_INVALID_FILE', 'Another paper has this name');
    files.put(`${folder}/${FileName}`, file);
    return saved;
  }

  function remove(type: Holder, args: Arguments, call: Call) {
    const { Id, list, without, listers, folder } = open(type, args, call, asText(args.DocType));
    const FileName = fileName(args.FileName);
    const saved = db.update(type, Id, { [list]: without(FileName) });
    if (!listers(FileName).length) files.remove(`${folder}/${FileName}`);
    return saved;
  }

  const holders = { Loan: 'Loan', CreditCard: 'CreditCard', Mutual: 'MutualFund', Motor: 'Motor' } as const;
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
    const others = (plot.Docs ?? []).filter((known) => known.FileName !== FileName);
    return db.update('LeadPlot', plot.Id, { Docs: [...others, entry] });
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
