import { View } from 'react-native';

import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { useFilled } from '@/components/forms/formState/usePlatformForm';
import type { Picked } from '@/components/forms/picker/settings';
import { ASelect } from '@/components/forms/selects/ASelect';
import { startingContact } from '@/components/leadWizard/customer';
import { KnownCustomer } from '@/components/leadWizard/KnownCustomer';
import { LeadFoot } from '@/components/leadWizard/LeadFoot';
import { isAdvisor } from '@/components/leadWizard/leadInput';
import { LeadWizard, type LeadStep, type LeadStepProps } from '@/components/leadWizard/LeadWizard';
import { PersonField, type Person } from '@/components/leadWizard/PersonFields';
import { PincodeFields } from '@/components/leadWizard/PincodeFields';
import { ReferrerField } from '@/components/leadWizard/ReferrerField';
import { useCustomerForm } from '@/components/leadWizard/useCustomerForm';
import { useEnding, useInsertLead } from '@/components/leadWizard/useInsertLead';
import { FootButton } from '@/components/ui/WideButton';
import { PRODUCTSUBTYPES } from '@/graphql/queries';
import { useMe } from '@/utils/me';
import type { ScreenProps } from '@/utils/navigation';

import { INSERTMYLEAD } from '../shared/documents';
import { layout } from '../shared/layout';
import { newLead } from '../shared/newLead';
import { OtherInsDoc } from './OtherInsDoc';

const type = 'Other Insurance';
const ending = { productType: 'Insurance', subType: 'Other' };
const partnerSteps: LeadStep[] = [{ component: OtherDetails, title: type }];
const customerSteps: LeadStep[] = [...partnerSteps, { component: OtherDocs, title: 'Other Documents' }];

/** Makes a lead for any other insurance. A customer adds the papers at once, a partner in the lead. */
export default function Othersform({ route }: ScreenProps<'Othersform' | 'UserOthers'>) {
  if (route.name === 'UserOthers') return <LeadWizard steps={customerSteps} />;
  return <LeadWizard steps={partnerSteps} customer={{ type: 'Other' }} />;
}

type Values = Person & { Pincode: string; Description: string; Type?: Picked };

function OtherDetails(step: LeadStepProps) {
  const me = useMe();
  const answers = step.getState();
  const { control, place, handleSubmit, formState } = useCustomerForm<Values>({
    ...startingContact(null, answers),
    Description: '',
  });
  const { insert, busy } = useInsertLead(INSERTMYLEAD, { step, Producttype: type });
  const end = useEnding();

  const submit = handleSubmit(({ FullName, Mobile, Description, Type }) => {
    const contact = { FullName, Mobile, ...place.values };
    const insurance = { SubType: '', OtherInsurance: { Type: Type?.value ?? '' } };
    const lead = { ...newLead(me, answers, { type, contact, insurance }), Description };
    return insert(lead, (Id) => {
      if (step.getCurrentStep() < step.getTotalSteps() - 1) step.next();
      else end(Id, ending);
    });
  });

  const filled = useFilled(control);
  const needs = {
    Full_Name: filled.FullName,
    Mobile: !isAdvisor(me) || filled.Mobile,
    Pincode: filled.Pincode,
    'Insurance Type': filled.Type,
  };
  const waits = busy || place.looking;

  return (
    <FormScroll
      footer={<LeadFoot text="Next" needs={needs} errors={formState.errors} waits={waits} onClick={submit} />}
    >
      <ReferrerField {...step} among="all" />
      <KnownCustomer {...step} />
      <PersonField {...step} control={control} name="FullName" />
      {isAdvisor(me) && <PersonField {...step} control={control} name="Mobile" />}
      <PincodeFields control={control} name="Pincode" place={place} quiet />
      <Input control={control} name="Description" label="Description" />
      <ASelect
        control={control}
        name="Type"
        label="Insurance Type"
        title="Insurance Type"
        query={PRODUCTSUBTYPES}
        itemKey="Name"
        disp="Slug"
        terms
        conditions={[`Type,=,${type}`]}
        newScreen
        required
      />
    </FormScroll>
  );
}

/** The papers of the lead that was made. None is required. */
function OtherDocs({ getState }: LeadStepProps) {
  const { Id = '' } = getState();
  const end = useEnding();
  return (
    <>
      <View style={layout.fill}>
        <OtherInsDoc Id={Id} place="wizard" />
      </View>
      <FootButton text="Submit" onClick={() => end(Id, ending)} />
    </>
  );
}
