import { useTranslation } from 'react-i18next';

import { DatePicker } from '@/components/forms/fields/DatePicker';
import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { EmailCheck, FullName, Mobile, Pan } from '@/components/forms/rules';
import { ASelect } from '@/components/forms/selects/ASelect';
import { FormSelect } from '@/components/forms/selects/FormSelect';
import { MultiSelect } from '@/components/forms/selects/MultiSelect';
import { OptionSelect } from '@/components/forms/selects/OptionSelect';
import { Button } from '@/components/ui/Button';
import { MYCONTACTS, MYUSERS } from '@/graphql/queries';

type Form = {
  Name: string;
  Mobile: string;
  Email: string;
  Pan: string;
  Notes: string;
  Locked: string;
  Password: string;
  Gender: string;
  DoB: Date;
  Contact: { value: string; label: string };
  Team: { UserName: string }[];
  Product: string;
};

const today = new Date();
const products = ['Home Loan', 'Personal Loan', 'Credit Card', 'Health Insurance', 'Motor Insurance'];
const options = products.map((label, value) => ({ label, value }));

const entered: Partial<Form> = {
  Name: 'Lakshmi Venkataraman Subramanian',
  Mobile: '9876543210',
  Email: 'lakshmi@example.in',
  Pan: 'ABCDE1234',
  Password: 'Monsoon#26',
  Gender: 'F',
  DoB: new Date(1991, 11, 31),
  Contact: { value: '7', label: 'Ravi Pillai | 9876501234' },
  Team: [{ UserName: 'asha' }, { UserName: 'nandini' }, { UserName: 'farah' }],
  Product: 'Home Loan',
  Notes: 'Calls back after the monsoon sale, wants to see two offers side by side.',
};

/** Every field of a form, empty. */
export const FormsPage = () => <Fields />;

/** The same fields filled in, one changed and not saved yet, some refused. */
export const FilledPage = () => <Fields defaultValues={entered} refused />;

function Fields({ defaultValues, refused }: { defaultValues?: Partial<Form>; refused?: boolean }) {
  const { t } = useTranslation();
  const { control, handleSubmit } = usePlatformForm<Form>({ mode: 'all', defaultValues });
  const refusal = (code: string) => (refused ? t(code) : undefined);
  return (
    <FormScroll onDone={handleSubmit(() => {})}>
      <Input
        control={control}
        name="Name"
        label="Full_Name"
        register={FullName(t)}
        errorMessage={refusal('ERR_ALPHABETS_ONLY')}
      />
      <Input control={control} name="Mobile" label="Mobile_Number" type="phone" register={Mobile(t)} />
      <Input
        control={control}
        name="Email"
        label="Email"
        type="email"
        defaultValue={refused ? 'old@example.in' : undefined}
        register={EmailCheck(t)}
        isEditing
        onSave={() => {}}
      />
      <Input
        control={control}
        name="Pan"
        label="Pan"
        autoCapitalize="characters"
        register={Pan(t, true)}
        errorMessage={refusal('INVALID_PAN_NUMBER')}
      />
      <Input control={control} name="Password" label="Password" isPassword />
      <DatePicker control={control} name="DoB" label="Date_of_Birth" maxDate={today} />
      <OptionSelect
        control={control}
        name="Gender"
        label="Select_Gender"
        required
        options={[
          { label: 'Male', value: 'M', icon: 'gender-male' },
          { label: 'Female', value: 'F', icon: 'gender-female' },
        ]}
      />
      <FormSelect
        control={control}
        name="Product"
        label="Product Name"
        options={options}
        required
        errorMessage={refusal('REQ_FIELD')}
      />
      <ASelect
        control={control}
        name="Contact"
        label="Contact"
        title="Contacts"
        query={MYCONTACTS}
        itemKey="Id"
        dispKey={['FullName', 'Mobile']}
        searchFields={['FullName']}
        matchFullString
        newScreen
        required
      />
      <MultiSelect
        control={control}
        name="Team"
        label="Team"
        title="Team"
        query={MYUSERS}
        itemKey="UserName"
        disp={['UserName']}
        newScreen
      />
      <Input control={control} name="Notes" label="Note" multiline minHeight={96} />
      <Input control={control} name="Locked" label="State" disableInput defaultValue="Tamil Nadu" />
      <Button text="Submit" onClick={handleSubmit(() => {})} />
    </FormScroll>
  );
}
