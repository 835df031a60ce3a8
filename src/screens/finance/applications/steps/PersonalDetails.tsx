import { useQuery } from '@apollo/client/react';
import { useTranslation } from 'react-i18next';

import { loan as ids } from '@/components/forms/automationIds';
import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { useFilled } from '@/components/forms/formState/usePlatformForm';
import { Address, DoB, EmailCheck, MonthlyIncome } from '@/components/forms/rules';
import { startingContact } from '@/components/leadWizard/customer';
import { KnownCustomer } from '@/components/leadWizard/KnownCustomer';
import { LeadFoot } from '@/components/leadWizard/LeadFoot';
import { isAdvisor } from '@/components/leadWizard/leadInput';
import { BirthdayField, PersonField } from '@/components/leadWizard/PersonFields';
import { PincodeFields } from '@/components/leadWizard/PincodeFields';
import { useCustomerForm } from '@/components/leadWizard/useCustomerForm';
import { useEnding, useInsertLead } from '@/components/leadWizard/useInsertLead';
import { ActivityInd } from '@/components/ui/ActivityInd';
import { ME } from '@/graphql/me';
import { requestFilters } from '@/screens/credit/shared/input';
import { useReportRequest } from '@/screens/credit/shared/useReportRequest';
import { INSERTMYLEAD } from '@/screens/leads/shared/finance/documents';
import { adultSince } from '@/utils/dates';
import { showMessage } from '@/utils/flash';
import { useMe, type Me } from '@/utils/me';
import { GetErrValue } from '@/utils/string';

import {
  applicationInput,
  needsReport,
  reportInput,
  type ApplicationStep,
  type Entered,
} from '../application';

/** The last step of every application: who applies. It makes the lead and opens what follows. */
export function PersonalDetails(step: ApplicationStep) {
  const known = useMe();
  const { data, loading } = useQuery(ME, { fetchPolicy: 'cache-and-network' });
  if (loading && !data) return <ActivityInd />;
  return <Form {...step} me={data?.Me ?? known} />;
}

function Form({ me, ...step }: ApplicationStep & { me: Me | null }) {
  const { getState, SubType: wish } = step;
  const { t } = useTranslation();
  const isPartner = isAdvisor(me);
  const isLoan = wish.producttype === 'Loan';
  const isFund = wish.producttype === 'Mutual Fund';
  const own = me?.Role === 'User' ? me.Profile : undefined;
  const start = startingContact(me, getState());
  const { control, place, handleSubmit, formState } = useCustomerForm<Entered & { Pincode: string }>(
    {
      // Only what is asked stands among the values.
      FullName: start.FullName,
      Email: start.Email,
      ...(isFund && { MonthlyIncome: '' }),
      ...(isLoan && { DoB: start.DoB }),
      ...(isPartner && { Mobile: start.Mobile }),
      ...(isPartner && isFund && { Pan: start.Pan }),
      ...(isLoan && !isPartner && { Address: own?.Address || '' }),
      Pincode: start.Pincode,
    },
    // The bureau asks for the place, which a customer's own record knows without the directory.
    own,
  );
  const { insert, busy } = useInsertLead(INSERTMYLEAD, { step, message: 'Lead Added successfully' });
  const [requestReport] = useReportRequest({ silent: true });
  const end = useEnding();

  /** The application stands whatever the bureau says. */
  async function askBureau(entered: Entered) {
    const outcome = await requestReport({
      Input: reportInput(me, entered, place.values),
      Filters: requestFilters,
    });
    // A lost answer is not told: the user would take it for the application's, and the next screen looks for the report.
    const answer = outcome.ok && outcome.data.ExpRequest?.ErrorString;
    const refusal = outcome.ok ? answer && new Error(answer) : !outcome.unanswered && outcome.error;
    if (refusal) showMessage({ message: GetErrValue(refusal, t), type: 'danger' });
  }

  const submit = handleSubmit((entered) => {
    const answers = getState();
    const ending = { productType: wish.producttype, subType: wish.type };
    return insert(applicationInput(me, wish, answers, entered, place.values), async (Id) => {
      if (!needsReport(me, wish, answers))
        return end(Id, { ...ending, RequestedAmt: answers.Finance?.Loan?.RequestedAmt });
      await askBureau(entered);
      return end(Id, ending);
    });
  });

  const filled = useFilled(control);
  const needs = {
    Full_Name: filled.FullName,
    Email_Address: filled.Email,
    MonthlyIncome: !isFund || filled.MonthlyIncome,
    Date_of_Birth: !isLoan || filled.DoB,
    Mobile: !isPartner || filled.Mobile,
    Pan: filled.Pan !== false,
    Address: filled.Address !== false,
    Pincode: filled.Pincode,
  };

  return (
    <FormScroll
      testID={ids.loanScroll}
      footer={
        <LeadFoot
          text="Submit"
          testID={ids.loanSubmitDetails}
          needs={needs}
          errors={formState.errors}
          waits={!formState.isValid || place.looking || Boolean(place.region?.msg)}
          busy={busy}
          onClick={submit}
        />
      }
    >
      <KnownCustomer {...step} />
      <PersonField
        {...step}
        control={control}
        name="FullName"
        placeholder="Enter_full_name_as_per_your_pan_card"
        testID={ids.loanFullName}
      />
      <Input
        control={control}
        name="Email"
        type="email"
        label="Email_Address"
        placeholder="Enter_your_email_address"
        register={EmailCheck(t)}
        testID={ids.loanEmail}
      />
      {isFund && (
        <Input
          control={control}
          name="MonthlyIncome"
          type="number"
          label="MonthlyIncome"
          register={MonthlyIncome(t)}
        />
      )}
      {isLoan && (
        <BirthdayField
          {...step}
          control={control}
          placeholder="Select_your_date_of_birth"
          maxDate={adultSince()}
          register={DoB(t)}
          testID={ids.loanDOB}
        />
      )}
      {isPartner && <PersonField {...step} control={control} name="Mobile" />}
      {isPartner && isFund && <PersonField {...step} control={control} name="Pan" />}
      {isLoan && !isPartner && (
        <Input
          control={control}
          name="Address"
          label="Address"
          placeholder="Enter_your_address"
          register={Address(t)}
          testID={ids.loanAddress}
        />
      )}
      <PincodeFields
        control={control}
        name="Pincode"
        place={place}
        placeholder="Enter_your_Pincode"
        testID={ids.loanPincode}
      />
    </FormScroll>
  );
}
