import { captionEndings } from '@/components/forms/upload/paperRules';
import { Papers, PapersGrid, type PaperKind } from '@/components/forms/upload/Papers';
import {
  DELETECREDITCARDDOC,
  DELETELOANDOC,
  UPLOADCREDITCARDDOC,
  UPLOADLOANDOC,
} from '@/screens/leads/shared/finance/documents';

import { DELETEMUTUALDOC, UPLOADMUTUALDOC } from './documents';

type GridProps = Parameters<typeof PapersGrid>[0];

const cardKinds: PaperKind[] = [
  { name: 'KycFile', label: 'Kyc File' },
  { name: 'BankStatement', label: 'Bank Statement' },
  { name: 'PaySlip', label: 'Pay Slip' },
];
const lending = {
  words: { deleted: 'Files deleted successfully' },
  alerts: ['type', 'size', 'limit'],
} as const;

const products = {
  Loan: {
    ...lending,
    folder: 'loan',
    kinds: [...cardKinds, { name: 'Additional' }],
    upload: UPLOADLOANDOC,
    remove: DELETELOANDOC,
  },
  CreditCard: {
    ...lending,
    folder: 'creditcard',
    kinds: cardKinds,
    upload: UPLOADCREDITCARDDOC,
    remove: DELETECREDITCARDDOC,
  },
  MutualFund: {
    folder: 'mutualfund',
    kinds: [{ name: 'Pan' }, { name: 'Aadhaar' }],
    upload: UPLOADMUTUALDOC,
    remove: DELETEMUTUALDOC,
    words: { uploaded: 'Uploaded successfully' },
    alerts: ['limit'],
    // Pictures count from 1, other files from 0.
    show: ({ DocType, FileName, tile, index }) => {
      if (tile !== 'picture') return { caption: `${DocType}${index}${captionEndings[tile]}` };
      return { caption: DocType === 'kycfile' ? FileName : `${DocType}${index + 1}${captionEndings[tile]}` };
    },
  },
} satisfies Record<string, Omit<GridProps, 'Id'>>;

export type PaperProduct = keyof typeof products;

export type OfRecord = {
  /** The lead's, like `parentId`. */
  id: string;
  parentId?: string | null;
  /** The loan, card or fund. */
  model?: object | null;
  lrefetch?: () => unknown;
};

const sourceOf = (type: PaperProduct, { id, parentId, model, lrefetch }: OfRecord): GridProps => ({
  ...products[type],
  Id: id,
  parentId,
  record: model,
  onChanged: lrefetch,
});

/** A tile for each kind of paper that the product asks for, or for the given `kinds`. */
export const FinanceDocsGrid = ({
  type,
  kinds = products[type].kinds,
  countFirst,
  tileText,
  ...record
}: OfRecord & { type: PaperProduct } & Partial<Pick<GridProps, 'kinds' | 'countFirst' | 'tileText'>>) => (
  <PapersGrid {...sourceOf(type, record)} kinds={kinds} countFirst={countFirst} tileText={tileText} />
);

/** The files of one kind of a fund. */
export const MutualDocUploads = ({ docType, ...record }: OfRecord & { docType: string }) => (
  <Papers key={docType} {...sourceOf('MutualFund', record)} kind={docType} />
);
