import { isAnswered, isKnown, useRead } from '@/hooks/useRead';

import { myCompanies, myRecordsOf } from './documents';

/** Asked by itself: a server may keep it back, and the form goes without it. */
const COMPANY_STATE = myRecordsOf('Companys', 'Id State');

/** The company's state, which decides about IGST: null where it has none, undefined while that is not known. */
export function useStateOf(company: { Id: string } | undefined) {
  const read = useRead(
    COMPANY_STATE,
    { Filters: { Conditions: [`Id,=,${company?.Id}`], Hierarchy: myCompanies } },
    { skip: !company, beside: true },
  );
  return {
    state: isKnown(read) ? (read.rows[0]?.State ?? null) : undefined,
    awaited: read.state === 'loading',
    /** The line has swallowed it. */
    isLost: Boolean(company) && read.state === 'failed' && !isAnswered(read),
    reload: read.reload,
  };
}
