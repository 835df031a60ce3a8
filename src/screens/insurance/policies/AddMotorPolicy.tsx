import { useTranslation } from 'react-i18next';

import { Input } from '@/components/forms/fields/Input';
import { ASelect } from '@/components/forms/selects/ASelect';
import { FormSelect } from '@/components/forms/selects/FormSelect';
import { PRODUCTSUBTYPES } from '@/graphql/queries';
import type { ScreenProps } from '@/utils/navigation';

import { INSERTMYMOTORPOLICY, MYMOTORPOLICY } from '../shared/documents';
import { PolicyForm, policySelect, searchedInsurers } from './PolicyForm';

const bodyTypes = [
  'Scooter',
  'Motor Cycle',
  'Sedan',
  'SUV',
  'MUV',
  'Hatch',
  'Truck',
  'Trailer',
  'Bus',
  'Tanker',
];
const untouched = {
  RegNo: '',
  PolicyNum: '',
  BodyType: '',
  SubType: '',
  TpPremium: '',
  OdPremium: '',
  Insurer: '',
};

export default function AddMotorPolicy({ route }: ScreenProps<'AddMotorPolicy'>) {
  const { t } = useTranslation();
  return (
    <PolicyForm
      Id={route.params.Id}
      title="Add Motor Policy"
      query={MYMOTORPOLICY}
      mutation={INSERTMYMOTORPOLICY}
      message="Motor Policy added successfully!"
      untouched={untouched}
    >
      {(control) => (
        <>
          <Input control={control} name="RegNo" label="Registration Number" />
          <Input control={control} name="PolicyNum" label="Policy Number" />
          <FormSelect
            control={control}
            name="BodyType"
            label="Body Type"
            options={bodyTypes.map((value) => ({ value, label: t(value) }))}
          />
          <ASelect
            {...policySelect(control, 'SubType', 'Motor Type')}
            query={PRODUCTSUBTYPES}
            terms
            conditions={['Type,=,Motor Insurance']}
          />
          <Input control={control} name="TpPremium" type="decimal" label="TP Premium(Without GST)" />
          <Input control={control} name="OdPremium" type="decimal" label="OD Premium(Without GST)" />
          <ASelect {...policySelect(control, 'Insurer', 'Insurer')} {...searchedInsurers} />
        </>
      )}
    </PolicyForm>
  );
}
