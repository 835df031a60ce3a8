import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { Stepper } from '@/components/forms/Stepper';
import { AnimatedMultiStep } from '@/components/forms/wizard/AnimatedMultiStep';
import { HeaderWithSteps } from '@/components/forms/wizard/HeaderWithSteps';
import { Page } from '@/components/ui/Page';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { MYLEADS, UPDATEMYCREDITCARDCUST, UPDATEMYLOANCUST } from '@/screens/leads/shared/finance/documents';
import { useTheme } from '@/theme';
import { showMessage } from '@/utils/flash';
import type { ScreenProps } from '@/utils/navigation';

import { applicationOf } from '../../shared/documents';
import { Papers, CompanyDetails, PermanentAddress, PersonalData, PresentAddress } from './steps';
import type { Application, Submitted } from './useSection';

/** `getStep` counts in this order. */
const steps = [
  { name: 'PersonalData', title: 'Personal Details', component: PersonalData },
  { name: 'PresentAddress', title: 'Present Address', component: PresentAddress },
  { name: 'PermanentAddress', title: 'Permanent Address', component: PermanentAddress },
  { name: 'CompanyDetails', title: 'Company Details', component: CompanyDetails },
  { name: 'AadhaarPan', title: 'Upload documents', component: Papers },
];
const titles = steps.map(({ title }) => title);

/** What the lender needs to know for a loan or a card. Each step is saved on its own, so it can be taken up later. */
export default function UpdatePersonalDetails({ route: { params } }: ScreenProps<'UpdatePersonalDetails'>) {
  const { Id, type, step } = params;
  const { t } = useTranslation();
  const { Colors, Layout } = useTheme();
  const nav = useNav();
  const { rows, ...read } = useRead(MYLEADS, applicationOf(Id), { fetchPolicy: 'network-only', skip: !Id });
  const [lead] = rows;
  const record = lead?.Finance?.Loan ?? lead?.Finance?.CreditCard;
  if (!lead || !record)
    return <Page read={lead ? { ...read, state: 'empty' } : read} empty="No applications found" />;

  const product =
    type === 'Loan'
      ? ({ mutation: UPDATEMYLOANCUST, tracking: 'ApplicationsLoanDetails' } as const)
      : type === 'CreditCard'
        ? ({ mutation: UPDATEMYCREDITCARDCUST, tracking: 'ApplicationsCCDetails' } as const)
        : undefined;

  const application: Application = {
    stored: record.CustDetails,
    papers: {
      type: lead.Finance?.Loan ? 'Loan' : 'CreditCard',
      id: Id,
      parentId: lead.ParentId,
      model: record,
      lrefetch: read.reload,
    },
    mutation: product?.mutation,
    Id: record.Id,
    readAgain: read.readAgain,
    onSaved() {
      showMessage({ message: t('Details submitted successfully'), type: 'success' });
      void read.reload();
    },
    finish: () => (product ? nav.navigate(product.tracking, { Id }) : nav.navigate('MyApplications')),
  };

  return (
    <View style={[Layout.fill, { backgroundColor: Colors.white }]}>
      <AnimatedMultiStep<Submitted, Application>
        steps={steps}
        initialStep={step && steps[step] ? step : 0}
        SubType={application}
        header={({ getCurrentStep, back }) => (
          <View style={{ backgroundColor: Colors.primary }}>
            <HeaderWithSteps
              currentStep={getCurrentStep()}
              stepNames={titles}
              back={back}
              Color="transparent"
            >
              <View style={styles.stepper}>
                <Stepper currentStep={getCurrentStep()} totalSteps={steps.length} />
              </View>
            </HeaderWithSteps>
          </View>
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({ stepper: { paddingTop: 10 } });
