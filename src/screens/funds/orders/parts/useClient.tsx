import { useState } from 'react';

import { LoadError } from '@/components/ui/LoadError';
import { failureOf } from '@/graphql/failure';

import type { CanRecord } from '../../shared/accounts/documents';
import { DASH } from '../../shared/figures';
import { Card, KvPill } from '../../shared/blocks';
import { CanPicker } from './CanPicker';
import { useIsAdvisor, useOwnInvestor } from './queries';

/** Whom a screen works for: an advisor's client, or else the user. `section` draws that, `onChange` tells of another. */
export function useClient(onChange?: () => void) {
  const isAdvisor = useIsAdvisor();
  const [picked, setPicked] = useState<CanRecord | null>(null);
  const { investor, loading, error, refetch } = useOwnInvestor(isAdvisor);
  const can = isAdvisor ? picked : investor?.MfCan;
  const pick = (next: CanRecord | null) => {
    setPicked(next);
    onChange?.();
  };

  const section = (
    <Card icon="account-circle" title="Client">
      {isAdvisor ? (
        <CanPicker value={picked} onChange={pick} />
      ) : failureOf(error) && !investor ? (
        <LoadError block onRetry={() => refetch().catch(() => {})} />
      ) : (
        <>
          <KvPill k="CAN" v={can?.CanId || DASH} />
          <KvPill k="Holder" v={can?.PrimaryHolder?.HolderName || investor?.FullName || DASH} />
        </>
      )}
    </Card>
  );
  return { can, pan: can?.PrimaryHolder?.PanPekrnNo || investor?.Pan || '', loading, section };
}
