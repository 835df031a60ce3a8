import { notServed } from '../engine/refusal';
import type { Api, Call } from '../engine/rules';
import { serveCans } from './funds.cans';
import { serveDashboard } from './funds.dashboard';
import { serveGains } from './funds.gains';
import { kinds, type KindId } from './funds.ledger';
import { servePortfolios } from './funds.portfolios';
import { serveResearch } from './funds.research';
import { investorFor, mayRead, mayReadCan } from './funds.rights';
import { serveSchemes } from './funds.schemes';
import { serveSearches } from './funds.search';

/** In the schema, but without rules here. A later file's rule for one of them takes its place. */
const unserved = [
  'UpdateCan',
  'UpdateHolder',
  'AddMfBank',
  'EditMfBank',
  'DeleteMfUtilBank',
  'AddMfNominee',
  'EditMfNominee',
  'DeleteMfUtilNom',
  'UploadCanProof',
  'DeleteCanProof',
];

export default function funds(api: Api) {
  const { db, record, mutation } = api;
  const ofInvestor = ({ MfUserId }: { MfUserId?: string | null }, call: Call) =>
    investorFor(db, MfUserId, call) !== undefined;
  const ofCan = ({ MfCanId }: { MfCanId?: string | null }, call: Call) => mayReadCan(db, MfCanId, call);

  record('MfUser', { see: (investor, call) => mayRead(db, investor, call) });
  record('MfFolio', { see: ofInvestor });
  record('MfSipReg', { see: ({ MfFolioId }, call) => ofInvestor(db.get('MfFolio', MfFolioId) ?? {}, call) });
  record('MfTransaction', {
    see: ofInvestor,
    fields: {
      TxnType: ({ TxnTypeId }) =>
        TxnTypeId && { TxnTypeId, TxnType: TxnTypeId, TxnDesc: kinds[TxnTypeId as KindId][0] },
      MfuCat: ({ MfuSchemeId }) => db.get('MfuCat', db.get('MfuScheme', MfuSchemeId)?.MfuCatId),
      MfuSubCat: ({ MfuSchemeId }) => db.get('MfuScheme', MfuSchemeId)?.MfuSubCat,
    },
  });

  record('MfCan', {
    see: ({ Id }, call) => mayReadCan(db, Id, call),
    fields: { PrimaryHolder: ({ Id }) => db.find('MfHolder', { MfCanId: Id, HolderType: 'PR' }) },
  });
  for (const type of ['MfHolder', 'MfBank', 'MfNominee', 'MfTransact'] as const) record(type, { see: ofCan });
  record('MfPayeezz', { see: ofCan, fields: { BankDetail: ({ BankId }) => db.get('MfBank', BankId) } });

  serveSchemes(api);
  servePortfolios(api);
  serveDashboard(api);
  serveSearches(api);
  serveGains(api);
  serveResearch(api);
  serveCans(api);

  for (const field of unserved) mutation(field, notServed);
}
