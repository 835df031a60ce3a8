import { useKept } from '@/entries/useKept';
import { useRead } from '@/hooks/useRead';

import { myCompanies, myRecordsOf } from './documents';
import type { GstType } from './GstChips';

/** Asked by itself: a server may keep it back, and the form then asks its user. */
const COMPANY_STATE = myRecordsOf('Companys', 'Id State');

type Party = { Id: string } | null | undefined;

/**
 * The kind of tax between a company and others: what the user has tapped for these parties, else what `follows` from their
 * states. That of the company is null where it has none, and undefined while it is not known. `last` was tapped last, for
 * whomever.
 */
export function useGstType(
  company: Party,
  others: Party[],
  follows: (companyState: string | null | undefined, last: GstType) => GstType | undefined,
) {
  const read = useRead(
    COMPANY_STATE,
    { Filters: { Conditions: [`Id,=,${company?.Id}`], Hierarchy: myCompanies } },
    { skip: !company, beside: true, forSave: true },
  );
  const companyState = company ? read.rows[0]?.State : null;
  const [{ tapped }, setTapped] = useKept<{ tapped?: { type: GstType; parties: string } }>(() => ({
    tapped: undefined,
  }));
  const parties = [company, ...others].map((party) => party?.Id).join(' ');
  const isTapped = tapped?.parties === parties;
  return {
    type: isTapped ? tapped.type : follows(companyState, tapped?.type ?? 'cgst_sgst'),
    isTapped,
    companyState,
    asking: read.state === 'loading',
    tap: (type: GstType) => setTapped({ tapped: { type, parties } }),
  };
}
