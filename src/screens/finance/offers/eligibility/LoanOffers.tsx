import { useQuery } from '@apollo/client/react';
import { useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { LoadError } from '@/components/ui/LoadError';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { failureOf } from '@/graphql/failure';
import { under } from '@/graphql/filters';
import { useNav } from '@/hooks/useNav';
import { MYLEADS } from '@/screens/leads/shared/view/documents';
import type { ScreenProps } from '@/utils/navigation';

import { maxLoanOf } from '../../shared/capacity';
import { isEligible, useScore } from '../../shared/useScore';
import { VaromaxPrompt } from '../../shared/VaromaxPrompt';
import { look } from '../look';
import { Acknowledgement, LowScore, MinusCibil } from './views';

/** What a customer can expect of the personal loan that was just applied for. */
export default function LoanOffers({ route: { params } }: ScreenProps<'LoanOffers'>) {
  const { itemId: Id, productType: type = 'Loan' } = params;
  const nav = useNav();
  const [converting, setConverting] = useState(false);
  const { score, hasReport, loading: scoring } = useScore();
  const { data, loading, error, refetch } = useQuery(MYLEADS({ ProductType: type }, 'MyLeads'), {
    variables: { Filters: { Conditions: [`Id,=,${Id}`], Hierarchy: under('OwnerId', 'ReferrerId') } },
  });
  const lead = data?.MyLeads?.Leads?.find((found) => found.Id === Id);
  const loan = lead?.Finance?.Loan;

  function content() {
    if (!lead && failureOf(error))
      return <LoadError block onRetry={() => refetch().catch(() => undefined)} />;
    if ((loading && !lead) || scoring) return <ActivityInd />;
    if (!hasReport || lead?.Status === 'Declined') {
      return (
        <Outcome action="Track Application" onPress={() => nav.navigate('ApplicationsLoanDetails', { Id })}>
          <Acknowledgement />
        </Outcome>
      );
    }
    if (!isEligible(score)) {
      return (
        <Outcome action="Fix now" onPress={() => setConverting(true)}>
          <LowScore score={score} />
        </Outcome>
      );
    }
    return (
      <Outcome
        action="Continue your application"
        onPress={() => nav.navigate('UpdatePersonalDetails', { Id, type })}
      >
        <MinusCibil
          score={score}
          maxLoan={maxLoanOf(lead?.Contact?.MonthlyIncome, loan?.ExistingEMI)}
          requested={loan?.RequestedAmt}
        />
      </Outcome>
    );
  }

  return (
    <View style={look.screen}>
      {/* Behind this screen lies the form that was just sent. */}
      <ScreenHeader headerName="Loan Eligibility" onPress={() => nav.popTo('CommonDashboard')} />
      {content()}
      <VaromaxPrompt lead={lead} open={converting} close={() => setConverting(false)} />
    </View>
  );
}

function Outcome({
  action,
  onPress,
  children,
}: {
  action: string;
  onPress: () => void;
  children: ReactNode;
}) {
  return (
    <>
      <ScrollView contentContainerStyle={styles.content}>{children}</ScrollView>
      <ScreenFoot style={look.foot}>
        <WideButton text={action} onClick={onPress} />
      </ScreenFoot>
    </>
  );
}

const styles = StyleSheet.create({ content: { flexGrow: 1, paddingTop: 14 } });
