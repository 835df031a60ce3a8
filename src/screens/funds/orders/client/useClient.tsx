import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useTranslation } from 'react-i18next';

import { Card } from '@/components/ui/Card';
import { Loaded } from '@/components/ui/Loaded';
import { SectionHeader } from '@/components/ui/SectionHeader';
import { useKept } from '@/entries/useKept';

import type { CanRecord } from '../../shared/accounts/documents';
import { DASH } from '../../shared/figures';
import { FactRow } from '../../shared/Metrics';
import { useIsAdvisor, useOwnInvestor } from '../queries';
import { CanPicker } from './CanPicker';

/**
 * Whom a screen works for: an advisor's client, or else the user. `section` draws that. `onAnother` tells when another
 * client is chosen: one who was only taken off finds his order as it was.
 */
export function useClient(onAnother: () => void) {
  const { t } = useTranslation();
  const isAdvisor = useIsAdvisor();
  const [{ picked, latest }, keep] = useKept<{ picked: CanRecord | null; latest?: string }>(() => ({
    picked: null,
    latest: undefined,
  }));
  const own = useOwnInvestor(isAdvisor);
  const investor = own.answer;
  const can = (isAdvisor ? picked : investor?.MfCan) ?? undefined;
  const pick = (next: CanRecord | null) => {
    keep({ picked: next, latest: next?.Id ?? latest });
    if (next && next.Id !== latest) onAnother();
  };

  const section = (
    <Card>
      <SectionHeader iconSet={MaterialCommunityIcons} icon="account-circle" title={t('Client')} />
      {isAdvisor ? (
        <CanPicker value={picked} onChange={pick} />
      ) : (
        <Loaded block read={own}>
          <FactRow label="CAN" value={can?.CanId || DASH} />
          <FactRow label="Holder" value={can?.PrimaryHolder?.HolderName || investor?.FullName || DASH} />
        </Loaded>
      )}
    </Card>
  );
  return {
    can,
    pan: can?.PrimaryHolder?.PanPekrnNo || investor?.Pan || '',
    loading: own.state === 'loading',
    section,
  };
}
