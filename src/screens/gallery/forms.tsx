import {
  ApolloClient,
  ApolloLink,
  gql,
  InMemoryCache,
  Observable,
  type TypedDocumentNode,
} from '@apollo/client';
import { ApolloProvider } from '@apollo/client/react';
import { useTranslation } from 'react-i18next';

import { DatePicker } from '@/components/forms/fields/DatePicker';
import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { useForm } from '@/components/forms/formState/useForm';
import type { ListQuery } from '@/components/forms/picker/settings';
import { EmailCheck, FullName, Mobile, Pan } from '@/components/forms/rules';
import { ASelect } from '@/components/forms/selects/ASelect';
import { FormSelect } from '@/components/forms/selects/FormSelect';
import { MultiSelect } from '@/components/forms/selects/MultiSelect';
import { OptionSelect } from '@/components/forms/selects/OptionSelect';
import { Button } from '@/components/ui/Button';
import type { Filters } from '@/graphql/filters';

type Contact = { Id: string; FullName: string; Mobile: string; City: string };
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
  Team: Contact[];
  Product: string;
};

const first = ['Ravi', 'Asha', 'Kiran', 'Meena', 'Suresh', 'Divya', 'Arjun', 'Lakshmi'];
const last = ['Kumar', 'Iyer', 'Sharma', 'Venkatesan', 'Raman'];
const cities = ['Chennai', 'Madurai', 'Coimbatore', 'Tiruchirappalli'];
const people = Array.from({ length: 90 }, (_, at): Contact & { __typename: string } => ({
  __typename: 'Contact',
  Id: String(at + 1),
  FullName: `${first[at % first.length]} ${last[at % last.length]}`,
  Mobile: String(9840012345 + at * 7919),
  City: cities[at % cities.length] ?? '',
}));

/** A server of its own: "fail" in the search makes it fail. */
export const demoClient = new ApolloClient({
  cache: new InMemoryCache(),
  link: new ApolloLink(
    ({ variables }) =>
      new Observable((answer) => {
        const { Conditions = [], Pagination } = variables.Filters as Filters;
        const typed = (String(Conditions[0] ?? '').split(',')[2] ?? '').replaceAll('%', '').toLowerCase();
        const found = people.filter(({ FullName: name }) => name.toLowerCase().includes(typed));
        const { Skip = 0, Count = 30 } = Pagination ?? {};
        const timer = setTimeout(() => {
          if (typed === 'fail') answer.error(new Error('ERR_TOO_MANY_REQUESTS'));
          else
            answer.next({
              data: {
                Contacts: {
                  __typename: 'ContactList',
                  Count: found.length,
                  Contacts: found.slice(Skip, Skip + Count),
                },
              },
            });
          answer.complete();
        }, 400);
        return () => clearTimeout(timer);
      }),
  ),
});

const CONTACTS = gql`
  query galleryContacts($Filters: Filters) {
    Contacts(Filters: $Filters) {
      Count
      Contacts {
        Id
        FullName
        Mobile
        City
      }
    }
  }
` as TypedDocumentNode<
  { Contacts: { Count: number; Contacts: Contact[] } },
  { Filters: Filters }
> satisfies ListQuery;

const products = ['Home Loan', 'Personal Loan', 'Credit Card', 'Health Insurance', 'Motor Insurance'];
const options = products.map((label, value) => ({ label, value }));

export function FormsPage() {
  const { t } = useTranslation();
  const { control, handleSubmit } = useForm<Form>({ mode: 'all' });
  return (
    <ApolloProvider client={demoClient}>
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
        <DatePicker control={control} name="DoB" label="Date of Birth" maxDate={new Date()} />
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
          query={CONTACTS}
          itemKey="Id"
          dispKey={['FullName', 'Mobile', 'City']}
          searchFields={['FullName']}
          matchFullString
          required
        />
        <MultiSelect
          control={control}
          name="Team"
          label="Team"
          title="Team"
          query={CONTACTS}
          itemKey="Id"
          disp={['FullName']}
          defaultCondition
          newScreen
        />
        <Input control={control} name="Notes" label="Notes" multiline minHeight={96} />
        <Input control={control} name="Notes" label="Locked" disableInput defaultValue="Not to be changed" />
        <Button text="Submit" onClick={handleSubmit(() => {})} />
      </FormScroll>
    </ApolloProvider>
  );
}
