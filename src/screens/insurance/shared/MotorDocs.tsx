import { type Paper, type PaperTile } from '@/components/forms/upload/paperRules';
import { Papers, PapersGrid, type PaperKind } from '@/components/forms/upload/Papers';
import { serverConfig } from '@/settings';

import { DELETEMOTORDOC, UPLOADMOTORDOC, type Motor } from './documents';

export const motorPapers = [
  { name: 'RcCopyFront', label: 'Rc Copy Front' },
  { name: 'RcCopyBack', label: 'Rc Copy Back' },
  { name: 'PrevInsuranceCopy', label: 'Previous Insurance Copy' },
  { name: 'KycFile', label: 'Kyc File' },
];

type Source = {
  /** Of the lead, and so of its motor record. */
  id: string;
  /** A renewal keeps its files in the folder of the lead that it renews. */
  parentId?: string | null;
  model?: Partial<Pick<Motor, 'KycFile' | 'MotorDocs'>> | null;
  /** Called after each upload and deletion. */
  lrefetch?: () => unknown;
};

/** The copy of an issued policy is filed by the server, in a place of its own and without an ending. */
const POLICY_COPY = /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}\/PolicyCopy$/i;

function show({ FileName, DocType, tile }: Paper & { tile: PaperTile }) {
  if (POLICY_COPY.test(FileName)) {
    return { tile: 'pdf', address: `${serverConfig.uploadUrl}lead/insurance/motor/${FileName}` } as const;
  }
  return DocType === 'KycFile' && tile === 'picture' ? { caption: FileName } : undefined;
}

const sourceOf = ({ id, parentId, model, lrefetch }: Source) => ({
  Id: id,
  parentId,
  folder: 'motor',
  record: model,
  upload: UPLOADMOTORDOC,
  remove: DELETEMOTORDOC,
  onChanged: lrefetch,
  show,
});

const pictures = {
  endings: ['jpg', 'jpeg', 'png', 'gif'],
  words: { wrongType: 'Only image files are allowed (.jpg, .jpeg, .png)' },
};

/** A vehicle's papers of one kind. `onlyImage` takes pictures alone. */
export function MotorDocs({
  docType,
  onlyImage,
  ...source
}: Source & { docType: string; onlyImage?: boolean }) {
  return <Papers {...sourceOf(source)} {...(onlyImage && pictures)} kind={docType} />;
}

/** A tile for each kind, which opens its papers. */
export function MotorDocsGrid({
  kinds,
  countFirst,
  ...source
}: Source & { kinds: readonly PaperKind[]; countFirst?: boolean }) {
  return <PapersGrid {...sourceOf(source)} kinds={kinds} countFirst={countFirst} />;
}
