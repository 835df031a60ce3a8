import { Input } from '@/components/forms/fields/Input';
import { ASelect } from '@/components/forms/selects/ASelect';
import { PRODUCTS } from '@/graphql/queries';
import type { ScreenProps } from '@/utils/navigation';

import { INSERTMYHEALTHPOLICY, MYHEALTHPOLICY } from '../shared/healthDocuments';
import { PolicyForm, policySelect, searchedInsurers } from './PolicyForm';

const untouched = { PolicyNum: '', Premium: 0, Insurer: '', ProductName: '' };

export default function AddHealthPolicy({ route }: ScreenProps<'AddHealthPolicy'>) {
  return (
    <PolicyForm
      Id={route.params.Id}
      title="Add Health Policy"
      query={MYHEALTHPOLICY}
      mutation={INSERTMYHEALTHPOLICY}
      message="Policy added successfully"
      untouched={untouched}
      endsToday
    >
      {(control) => (
        <>
          <Input control={control} name="PolicyNum" label="Policy Number" />
          <Input control={control} name="Premium" type="decimal" label="Premium" />
          <ASelect
            {...policySelect(control, 'Insurer', 'Institution')}
            {...searchedInsurers}
            placeholder="-"
          />
          <ASelect
            {...policySelect(control, 'ProductName', 'ProductName')}
            query={PRODUCTS}
            conditions={['Type,=,Health Insurance']}
            matchSpaces
            placeholder="-"
          />
        </>
      )}
    </PolicyForm>
  );
}
