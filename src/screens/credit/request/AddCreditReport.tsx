import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { under } from '@/graphql/filters';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { palette } from '@/theme/palette';
import type { ScreenProps } from '@/utils/navigation';

import { MYEXPREQS } from '../shared/documents';
import { AddCRform } from './AddCRform';

const pollTime = 4000;

/** A lead's latest request: the report as soon as it holds one, else the form to ask for it. */
export default function AddCreditReport({ route }: ScreenProps<'AddCreditReport'>) {
  const nav = useNav();
  const isFocused = useIsFocused();
  const { Id, prefetch } = route.params;
  const { rows, state, reload } = useRead(
    MYEXPREQS,
    {
      Filters: {
        Conditions: [`CreditReportId,=,${Id}`],
        Limit: 1,
        Sort: [{ Field: 'CreatedAt', Order: 'desc' }],
        Hierarchy: under(
          'OwnerId',
          'CreditReport.Lead.OwnerId',
          'CreditReport.Lead.ReferrerId',
          'CreditReport.Lead.TcallerId',
        ),
      },
    },
    { skip: !Id, fetchPolicy: 'cache-and-network' },
  );
  const [request] = rows;
  const isAccepted = !!request && !request.ErrorString;
  const reportId = isAccepted && request.HtmlReport ? request.CreditReportId : undefined;
  /** The lead's customer has yet to confirm. */
  const isWaiting = isAccepted && !request.HtmlReport && request.Type === 'Normal';

  useEffect(() => {
    if (reportId) nav.replace('ViewReport', { Id: reportId });
  }, [reportId, nav]);
  useEffect(() => {
    if (!isWaiting || !isFocused) return;
    const timer = setInterval(() => void reload(), pollTime);
    return () => clearInterval(timer);
  }, [isWaiting, isFocused, reload]);

  return (
    <View style={styles.page}>
      {/* It reads the lead meanwhile. */}
      <AddCRform
        Id={Id}
        // Each request counts at the bureau: none is offered while nobody knows whether there is a report.
        earlier={reportId ? 'loading' : state}
        isWaiting={isWaiting}
        prefetch={prefetch}
        onAnswer={reload}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: palette.white } });
