import { useQuery } from '@apollo/client/react';

import { useBackButton } from '@/hooks/useBackButton';
import { useNav } from '@/hooks/useNav';
import { useMe } from '@/utils/me';

import { latestReportOf, MYCREDITREPORTS } from '../shared/documents';
import { ReportPage } from './ReportPage';

/** The signed-in user's own credit report, the newest one with a score. */
export default function UserCreditReport() {
  const me = useMe();
  const nav = useNav();
  const asked = useQuery(MYCREDITREPORTS, {
    skip: !me,
    variables: me ? { Filters: latestReportOf(me) } : undefined,
  });
  useBackButton(nav.goBack);
  return (
    <ReportPage
      asked={asked}
      onGetLatest={() => nav.navigate('ApplyForCreditScore', { refetch: asked.refetch })}
    />
  );
}
