import { useQuery } from '@apollo/client/react';
import { useCallback } from 'react';

import { MYMOTORS } from './documents';
import { recordVariables } from './useRecord';

/** Whether an identifier is the key of a record that only the phone holds: the server's have hyphens. */
const isLocal = (Id: string | null | undefined): boolean => Boolean(Id && !Id.includes('-'));

/** The motor record of a lead. What was read stays while it is read again, and when that fails. */
export function useMotor(
  Id: string | null | undefined,
  fetchPolicy: 'cache-first' | 'cache-and-network' = 'cache-and-network',
) {
  const skip = !Id || isLocal(Id);
  const { data, previousData, loading, error, refetch } = useQuery(MYMOTORS, {
    variables: recordVariables(Id ?? ''),
    fetchPolicy,
    skip,
  });
  const motor = (data ?? previousData)?.MyMotors?.Motors?.find((row) => row.Id === Id);
  const reload = useCallback(async () => {
    // A failure has been reported where it happened.
    if (!skip) await refetch().catch(() => undefined);
  }, [refetch, skip]);
  return { motor, loading: loading && !motor, error, reload };
}
