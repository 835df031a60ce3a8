import type { Rec } from '../engine/records';
import { refuse } from '../engine/refusal';
import type { Api, Arguments, Call } from '../engine/rules';
import { asText } from '../engine/values';
import { fileName, folderOf, paperOf } from './leads.files';

const kinds = ['RcCopyFront', 'RcCopyBack', 'PrevInsuranceCopy', 'KycFile'];

/** The papers of a vehicle: those about its owner in `KycFile`, all others in `MotorDocs`. */
export function motorPapers({ db, files, mutation, save }: Api) {
  function open({ Id, DocType: given }: Arguments, call: Call) {
    const kind = asText(given);
    if (!kinds.includes(kind)) return refuse('ERR_INVALID_INPUT', 'DocType');
    const motor = save('Motor', { Id }, call); // refuses whoever may not change it
    const [list, DocType] = kind === 'KycFile' ? (['KycFile'] as const) : (['MotorDocs', kind] as const);
    const isOfKind = (paper: { DocType?: string | null }) => !DocType || paper.DocType === DocType;
    const without = (name: string) =>
      (motor[list] ?? []).filter((paper) => !isOfKind(paper) || paper.FileName !== name);
    return { motor, list, DocType, isOfKind, without, folder: folderOf(db, 'motor', motor.Id) };
  }
  const holders = ({ KycFile, MotorDocs }: Rec<'Motor'>, name: string) =>
    [...(KycFile ?? []), ...(MotorDocs ?? [])].filter(({ FileName }) => FileName === name).length;

  mutation('UploadMotorDoc', (args, call) => {
    const { motor, list, DocType, isOfKind, without, folder } = open(args, call);
    const { file, FileName } = paperOf(args);
    const others = without(FileName);
    if (others.filter(isOfKind).length >= 5) return refuse('ERR_INVALID_FILE', 'Only 5 files of a kind');
    const entry = { FileName, DocType, CreatedAt: new Date().toISOString() };
    const saved = db.update('Motor', motor.Id, { [list]: [...others, entry] });
    // All kinds share one folder.
    if (holders(saved, FileName) > 1) return refuse('ERR_INVALID_FILE', 'Another paper has this name');
    files.put(`${folder}/${FileName}`, file);
    return saved;
  });

  mutation('DeleteMotorDoc', (args, call) => {
    const { motor, list, without, folder } = open(args, call);
    const FileName = fileName(args.FileName);
    const saved = db.update('Motor', motor.Id, { [list]: without(FileName) });
    if (!holders(saved, FileName)) files.remove(`${folder}/${FileName}`);
    return saved;
  });
}
