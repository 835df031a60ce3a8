import { useTranslation } from 'react-i18next';

import { DatePicker } from '@/components/forms/fields/DatePicker';
import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { useForm } from '@/components/forms/formState/useForm';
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

export function FormsPage() {
  const { t } = useTranslation();
  const { control, handleSubmit } = useForm<Form>({ mode: 'all' });
  return (
    <FormScroll onDone={handleSubmit(() => {})}>
      <Input control={control} name="Name" label="Full_Name" register={FullName(t)} />
      <Input
        control={control}
        name="Mobile"
        label="Mobile_Number"
        type="phone"
        maxLength={10}
        register={Mobile(t)}
      />
      <Input control={control} name="Email" label="Email" type="email" register={EmailCheck(t)} />
      <Input control={control} name="Pan" label="PAN" autoCapitalize="characters" register={Pan(t, true)} />
      <Input control={control} name="Password" label="Password" isPassword />
      <DatePicker control={control} name="DoB" label="Date of Birth" maxDate={today} />
      <OptionSelect
        control={control}
        name="Gender"
        label="Gender"
        required
        options={[
          { label: 'Male', value: 'M', icon: 'gender-male' },
          { label: 'Female', value: 'F', icon: 'gender-female' },
        ]}
      />
      <FormSelect control={control} name="Product" label="Product" options={options} required />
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
        itemKey="Id"
        disp={['UserName']}
        defaultCondition
        newScreen
      />
      <Input control={control} name="Notes" label="Notes" multiline minHeight={96} />
      <Input control={control} name="Notes" label="Locked" disableInput defaultValue="Not to be changed" />
      <Button text="Submit" onClick={handleSubmit(() => {})} />
    </FormScroll>
  );
}
