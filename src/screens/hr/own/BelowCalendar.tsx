import { useImperativeHandle, type Ref } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { EmptyState } from '@/components/ui/EmptyState';
import { Loaded } from '@/components/ui/Loaded';
import { isKnown } from '@/hooks/useRead';

import type { LeaveBalance } from '../documents';
import { Approvals } from '../team/Approvals';
import { RejectDialog } from '../team/RejectDialog';
import { TeamToday, useTeamToday } from '../team/TeamToday';
import { useApprovals } from '../team/useApprovals';
import { accents } from '../tones';
import { Heading, Words } from '../words';
import { availableOf, BalanceBar } from './Balance';
import { OwnRequests } from './OwnRequests';
import type { MyMonth } from './useMyMonth';

type Props = {
  mine: MyMonth;
  today: string;
  announce: (message: string) => void;
  /** Reads again what this part reads by itself. */
  ref: Ref<() => Promise<unknown>>;
};

/** The lower part of the dashboard, which begins to read once the upper one stands. */
export function BelowCalendar({ mine, today, announce, ref }: Props) {
  const { t } = useTranslation();
  const team = useTeamToday(today);
  const approvals = useApprovals(announce);
  useImperativeHandle(ref, () => () => Promise.all([approvals.reading.reload(), team.reading.reload()]));
  const { Leave, Override } = approvals.lists;
  const isDone = isKnown(approvals.reading) && !Leave.rows.length && !Override.rows.length;
  return (
    <>
      <TeamToday team={team} />
      {mine.balances.state === 'failed' && mine.daysKnown && <Loaded block read={mine.balances} />}
      <Balances balances={mine.balances.answer ?? []} />
      <OwnRequests
        title="Leave / WFH Requests"
        question="Cancel this leave request?"
        requests={mine.requests.slice(0, 5)}
      />
      <Approvals approvals={approvals} />
      {!mine.isEmployee && isDone && (
        <EmptyState icon="checkmark-done-circle-outline" message={t('No pending approvals')} />
      )}
      <RejectDialog approvals={approvals} />
    </>
  );
}

function Balances({ balances }: { balances: readonly LeaveBalance[] }) {
  const { t } = useTranslation();
  if (!balances.length) return null;
  return (
    <>
      <Heading title={t('Leave Balance')} />
      <View style={styles.balances}>
        {balances.map((balance) => (
          <Card key={balance.LeaveType} style={styles.balance}>
            <Words kind="figure" color={accents.blue}>
              {availableOf(balance)}
            </Words>
            <Words kind="name">{balance.LeaveType}</Words>
            <Words>{t('of {{days}} available', { days: balance.Accrued ?? 0 })}</Words>
            <BalanceBar balance={balance} color={accents.blue} />
          </Card>
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  balances: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  balance: { flexBasis: '40%', flexGrow: 1, gap: 0 },
});
