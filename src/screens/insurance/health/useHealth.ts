import { useQuery } from '@apollo/client/react';

import { MYHEALTHS } from '../shared/healthDocuments';
import { recordVariables } from '../shared/useRecord';

/** The health record of a lead. What was read stays while it is read again, and when that fails. */
export function useHealth(Id: string | undefined) {
  const { data, previousData, loading, error, refetch } = useQuery(MYHEALTHS, {
    variables: recordVariables(Id ?? ''),
    skip: !Id,
  });
  const reload = async () => {
    // A failure has been reported where it happened.
    if (Id) await refetch().catch(() => undefined);
  };
  return { health: (data ?? previousData)?.MyHealths?.Healths?.[0], loading, error, reload };
}
