import { useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { Loaded } from '@/components/ui/Loaded';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { MYLEADS } from '@/screens/leads/shared/view/documents';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';

import { maxLoanOf } from '../../shared/capacity';
import { applicationOf } from '../../shared/documents';
import { isEligible, useScore } from '../../shared/useScore';
import { VaromaxPrompt } from '../../shared/VaromaxPrompt';
import { offerStyles } from '../offerStyles';
import { Acknowledgement, LowScore, MinusCibil } from './views';

/** What a customer can expect of the personal loan that was just applied for. */
export default function LoanOffers({ route: { params } }: ScreenProps<'LoanOffers'>) {
  const { itemId: Id, productType: type = 'Loan' } = params;
  const nav = useNav();
  const { Colors } = useTheme();
  const [converting, setConverting] = useState(false);
  const { score, hasReport, loading: scoring } = useScore();
  const { rows, ...read } = useRead(MYLEADS({ ProductType: type }, 'MyLeads'), applicationOf(Id));
  const lead = rows.find((found) => found.Id === Id);
  const loan = lead?.Finance?.Loan;

  function content() {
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
    <View style={[styles.screen, { backgroundColor: Colors.shadowmediumblue }]}>
      {/* Behind this screen lies the form that was just sent. */}
      <ScreenHeader headerName="Loan Eligibility" onPress={() => nav.popTo('CommonDashboard')} />
      <Loaded read={scoring && read.state !== 'failed' ? { ...read, state: 'loading' } : read}>
        {content()}
      </Loaded>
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
      <ScreenFoot style={offerStyles.foot}>
        <WideButton text={action} onClick={onPress} />
      </ScreenFoot>
    </>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 }, content: { flexGrow: 1, paddingTop: 14 } });
