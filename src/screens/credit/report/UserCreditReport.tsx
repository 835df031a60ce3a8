import { useBackButton } from '@/hooks/useBackButton';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useMe } from '@/utils/me';

import { latestReportOf, MYCREDITREPORTS } from '../shared/documents';
import { ReportPage } from './ReportPage';

/** The signed-in user's own credit report, the newest one with a score. */
export default function UserCreditReport() {
  const me = useMe();
  const nav = useNav();
  const read = useRead(MYCREDITREPORTS, me ? { Filters: latestReportOf(me) } : undefined, { skip: !me });
  useBackButton(nav.goBack);
  return (
    <ReportPage
      read={read}
      onGetLatest={() => nav.navigate('ApplyForCreditScore', { refetch: read.reload })}
    />
  );
}
