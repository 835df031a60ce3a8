import { useRead } from '@/hooks/useRead';
import { latestReportOf, MYCREDITREPORTS } from '@/screens/credit/shared/documents';
import { getJsonCreditReport } from '@/screens/credit/shared/report';
import { readAmount } from '@/utils/amounts';
import { useMe } from '@/utils/me';

/** 0 is the score of somebody without a credit history, which lenders accept. A missing score is none. */
export const isEligible = (score: number | undefined) => score === 0 || (score ?? 0) >= 700;

/** The bureau score in the signed-in user's newest report, if it is `wanted`. One that cannot be fetched or read counts as no report. */
export function useScore(wanted = true) {
  const me = useMe();
  const { data, state } = useRead(
    MYCREDITREPORTS,
    me ? { Filters: latestReportOf(me, 'mobile') } : undefined,
    // The report may have been made a moment ago: an earlier answer would hide it.
    { skip: !me?.Id || !wanted, fetchPolicy: 'network-only' },
  );
  const report = getJsonCreditReport(data)?.HtmlReport;
  return {
    loading: state === 'loading',
    hasReport: Boolean(report),
    score: readAmount(report?.SCORE?.BureauScore),
  };
}
