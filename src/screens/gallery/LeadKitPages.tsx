import { useQuery } from '@apollo/client/react';

import { FormScroll } from '@/components/forms/FormScroll';
import { PapersGrid } from '@/components/forms/upload/Papers';
import { startingContact } from '@/components/leadWizard/customer';
import { KnownCustomer } from '@/components/leadWizard/KnownCustomer';
import { isAdvisor, leadInput } from '@/components/leadWizard/leadInput';
import { LeadWizard, type LeadStep, type LeadStepProps } from '@/components/leadWizard/LeadWizard';
import { PersonField } from '@/components/leadWizard/PersonFields';
import { PincodeFields } from '@/components/leadWizard/PincodeFields';
import { ReferrerField } from '@/components/leadWizard/ReferrerField';
import { useCustomerForm } from '@/components/leadWizard/useCustomerForm';
import { useEnding, useInsertLead } from '@/components/leadWizard/useInsertLead';
import { Button } from '@/components/ui/Button';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { DELETELOANDOC, INSERTMYLEAD, UPLOADLOANDOC } from '@/screens/leads/shared/finance/documents';
import { TileMenu } from '@/screens/leads/shared/TileMenu';
import { useMe } from '@/utils/me';

import { kinds, LOAN, newestLoan } from './UploadPage';

const product = {
  Vertical: 'Finance',
  ProductType: 'CreditFix',
  Status: 'Open',
  Finance: { ProductType: 'CreditFix', CreditFix: { PaymentStatus: 'Pending' } },
};

function Details(step: LeadStepProps) {
  const me = useMe();
  const { FullName, Pincode } = startingContact(me, step.getState());
  const { control, place, handleSubmit, formState } = useCustomerForm({ FullName, Pincode });
  const { insert, busy } = useInsertLead(INSERTMYLEAD);
  const end = useEnding();

  const submit = handleSubmit((entered) =>
    insert({ ...product, ...leadInput(me, step.getState(), { ...entered, ...place.values }) }, (Id) =>
      end(Id, { productType: 'CreditFix' }),
    ),
  );

  return (
    <FormScroll>
      <ReferrerField {...step} />
      <KnownCustomer {...step} />
      <PersonField {...step} control={control} name="FullName" />
      <PincodeFields control={control} name="Pincode" place={place} />
      <Button text="Submit" onClick={submit} disabled={!formState.isValid || !place.found || busy} />
    </FormScroll>
  );
}

const steps: LeadStep[] = [{ title: 'Personal Details', component: Details }];

/** The smallest lead wizard, for a partner or a customer, whoever is signed in. It makes a real lead. */
export function LeadWizardPage() {
  return <LeadWizard steps={steps} customer={isAdvisor(useMe()) && { type: 'CreditFix' }} />;
}

/** A product's part of a lead, with the papers of the newest loan behind its second tile. */
export function LeadTilesPage() {
  const { data } = useQuery(LOAN, { variables: { Filters: newestLoan } });
  const loan = data?.MyLeads?.Leads?.[0]?.Finance?.Loan;
  const papers = (close: () => void) => (
    <>
      <ScreenHeader headerName="Upload Documents" onPress={close} />
      <FormScroll>
        <PapersGrid
          Id={loan?.Id ?? ''}
          folder="loan"
          record={loan}
          kinds={kinds}
          upload={UPLOADLOANDOC}
          remove={DELETELOANDOC}
        />
      </FormScroll>
    </>
  );
  return (
    <TileMenu
      setActiveView={() => {}}
      loading={!data}
      tiles={[
        { txt: 'Upload \nDocuments', img: 'upload.png', page: papers },
        { txt: 'View\nPolicy', img: 'viewpolicy.png', onClick: () => {} },
      ]}
    />
  );
}
