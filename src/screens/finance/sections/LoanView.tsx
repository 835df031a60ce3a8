import { useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { lazyPart } from '@/components/navigation/lazyScreen';
import { CustomAlert } from '@/components/ui/CustomAlert';
import { useRead } from '@/hooks/useRead';
import { useSave } from '@/hooks/useSave';
import { MYLOANS } from '@/screens/leads/shared/finance/documents';
import type { SectionProps } from '@/screens/leads/shared/section';
import { TileMenu } from '@/screens/leads/shared/TileMenu';
import { copyTrace, INSERTDUPLICATEMYLEAD } from '@/screens/leads/shared/view/documents';
import { useTheme } from '@/theme';
import { showMessage } from '@/utils/flash';

import { recordOf } from '../shared/documents';
import { VaromaxPrompt } from '../shared/VaromaxPrompt';
import { FoirView } from './FoirView';
import { LoanForm } from './LoanForm';
import { detailsTile, loanRights } from './loanTiles';
import { ServiceableBanks } from './ServiceableBanks';
import { UploadDocuments } from './UploadDocuments';

const EmiCalc = lazyPart(async () => ({
  default: (await import('@/screens/calculators/shared/EmiCalc')).EmiCalc,
}));
const Foir = lazyPart(async () => ({ default: (await import('@/screens/calculators/shared/Foir')).Foir }));

/** The loan part of a lead: what can be done with it, what the income carries, and who lends at the customer's place. */
export default function LoanView(props: SectionProps) {
  const { lead, Me, headerTitle, navigation, lrefetch } = props;
  const { Id } = lead;
  const { t } = useTranslation();
  const own = lead.Finance?.Loan;
  const fetched = useRead(MYLOANS, recordOf(Id), { skip: Boolean(own) });
  const loan = own ?? fetched.rows[0];
  // Only the lead brings the EMI and the customer's income.
  const read = { ...fetched, reload: () => Promise.all([fetched.reload(), lrefetch()]) };
  const may = loanRights(lead, Me?.Role);

  const [question, setQuestion] = useState<'convert' | 'copy'>();
  const dismiss = () => setQuestion(undefined);
  const [insertCopy] = useSave(INSERTDUPLICATEMYLEAD);
  const copy = async () => {
    dismiss();
    const { ok } = await insertCopy({ Input: { Id } }, copyTrace(lead));
    if (ok) showMessage({ message: t('Lead duplicated successfully!!'), type: 'success' });
  };

  // Blanks at the end of a picture's name belong to the stored name.
  const { reportId } = may;
  return (
    <>
      <TileMenu
        {...props}
        tiles={[
          {
            ...detailsTile(headerTitle),
            page: (close) => <LoanForm {...props} read={read} loan={loan} onClose={close} />,
          },
          {
            txt: 'Upload \nDocuments',
            img: 'upload.png',
            page: (close) => (
              <UploadDocuments {...props} type="Loan" read={read} record={loan} onClose={close} />
            ),
          },
          {
            txt: 'EMI\nCalculator',
            img: 'calculator.png',
            page: (close) => (
              <CalculatorPage>
                <EmiCalc amt={loan?.RequestedAmt} handleBackPress={close} setShowEmi={close} />
              </CalculatorPage>
            ),
          },
          may.converts && { txt: 'Varomax\nService', img: 'vmx.png', onClick: () => setQuestion('convert') },
          may.copies && { txt: 'Lead\nDuplicate', img: 'duplicate.png', onClick: () => setQuestion('copy') },
          reportId !== undefined && {
            txt: 'View Credit\nReport',
            img: 'c-report.png ',
            onClick: () => navigation.navigate('ViewReport', { Id: reportId }),
          },
          may.requestsReport && {
            txt: 'Add Credit \nReport',
            img: 'c-report.png ',
            onClick: () => navigation.navigate('AddCreditReport', { Id, prefetch: lrefetch }),
          },
          may.assesses && {
            txt: 'Eligibility \nCalculator',
            img: 'eligible-cal.png',
            page: (close) => (
              <CalculatorPage>
                <Foir handleBackPress={close} />
              </CalculatorPage>
            ),
          },
          may.assesses && {
            txt: 'Company \nCategory',
            img: 'company.png ',
            onClick: () => navigation.navigate('FindCompanyCategory', { Id }),
          },
        ]}
      >
        <FoirView income={lead.Contact?.MonthlyIncome} emi={own?.ExistingEMI} />
        <ServiceableBanks Pincode={lead.Contact?.Pincode} model={lead} />
      </TileMenu>
      <VaromaxPrompt
        lead={lead}
        open={question === 'convert'}
        close={dismiss}
        message="Lead converted varomax successfully!!"
      />
      <CustomAlert
        isVisible={question === 'copy'}
        message={t('Do you want to duplicate this lead?')}
        onConfirm={copy}
        onCancel={dismiss}
      />
    </>
  );
}

function CalculatorPage({ children }: { children: ReactNode }) {
  const { Colors, Layout } = useTheme();
  return <View style={[Layout.fill, { backgroundColor: Colors.primary }]}>{children}</View>;
}
