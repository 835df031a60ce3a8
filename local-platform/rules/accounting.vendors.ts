import { notServed, refuse } from '../engine/refusal';
import type { Api, Upload } from '../engine/rules';
import type { Db } from '../engine/store';
import { asInput, asText } from '../engine/values';
import { keepsBooks, ownsCompany, refused, type Desk } from './accounting.approvals';
import { parties } from './accounting.parties';
import { papers } from './onboarding';

export const vendorParty = { word: 'Vendor', numbers: ['OneTimeLimit', 'MonthlyLimit', 'YearlyLimit'] };

export const hasVerifiedKyc = (db: Db, UserId: string) => db.find('Kyc', { UserId })?.Status === 'VERIFIED';

const maxFile = 3 * 1024 * 1024;

/** What everybody with a verified KYC has handed in. */
const proofs = Object.entries(papers).flatMap(([DocType, paper]) =>
  paper.files.map((FileName) => ({ DocType, FileName })),
);

/** Those whom a company pays, and the papers kept of them and of their payouts. */
export function vendors(api: Api, desk: Desk) {
  const { db, files, list, mutation } = api;

  list('KycVerifiedUsers', 'User', {
    rows: (call) =>
      (keepsBooks(db, call) ? db.all('User') : refuse('ERR_PERMISSION'))
        .filter(({ Id }) => hasVerifiedKyc(db, Id))
        .map(({ Id, UserName, FullName, PosId, Email, Mobile }) => ({
          Id,
          UserName,
          FullName,
          PosId,
          Email,
          Mobile,
          KycDocs: proofs,
        })),
  });

  parties(api, desk, {
    ...vendorParty,
    more(input) {
      const UserId = asText(input.UserId) || null;
      const DefaultPurposeId = asText(input.DefaultPurposeId) || null;
      if (UserId && !hasVerifiedKyc(db, UserId))
        refuse('ERR_INVALID_VALUE', 'The KYC of this user is not verified');
      if (DefaultPurposeId && db.get('LedgerEntryType', DefaultPurposeId)?.Direction !== 'D')
        refuse('ERR_INVALID_VALUE', 'Choose a purpose of payment');
      return { UserId, DefaultPurposeId };
    },
    isUsed: (CompanyVendorId) => !!db.find('Payout', { CompanyVendorId }),
  });

  mutation('DeleteVendorKycDoc', notServed);
  mutation('DeletePayoutDoc', notServed);

  for (const [field, type, key, column] of [
    ['UploadVendorKycDoc', 'CompanyVendor', 'VendorId', 'KycDocs'],
    ['UploadPayoutDoc', 'Payout', 'PayoutId', 'Docs'],
  ] as const) {
    mutation(field, (args, call) => {
      const input = asInput(args.Input);
      const id = asText(input[key]);
      const row = db.get(type, id);
      if (!row || !ownsCompany(db, row.CompanyId, call)) return refuse('ERR_NO_RECORDS');
      const file = args.File as Upload | null | undefined;
      const ending = /^(?:image\/(jpeg|png|gif|webp|heic)|application\/(pdf))$/.exec(file?.type ?? '');
      if (!file || !ending) return refused('Please choose a picture or a PDF');
      if (file.body.length > maxFile) return refused('The file is larger than 3 MB');
      const before = (asInput(row)[column] ?? []) as object[];
      const Doc = {
        FileName: `${type}/${id}/${before.length + 1}.${ending[1] ?? ending[2]}`,
        DocType: asText(input.DocType),
        CreatedAt: new Date().toISOString(),
      };
      files.keep(Doc.FileName, file);
      db.update(type, id, { [column]: [...before, Doc] });
      return { Success: true, Message: 'Document uploaded successfully', Doc };
    });
  }
}
