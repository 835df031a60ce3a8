import { useTranslation } from 'react-i18next';

import type { FormControl } from '../formState/types';
import { Address, Pincode } from '../rules';
import { Input } from './Input';

type Values = { Address: string; Pincode: string; District: string; State: string };
type Props = {
  control: FormControl<Values>;
  /** Called with each change of the pincode, so that the form can look up its place. */
  onPincode: (text: string) => void;
  /** Why the pincode leads nowhere. */
  pincodeError?: string;
  testIDs: Partial<Record<keyof Values, string>>;
};

/** Where the user lives. District and state follow from the pincode, so nobody types them. */
export function AddressFields({ control, onPincode, pincodeError, testIDs }: Props) {
  const { t } = useTranslation();
  return (
    <>
      <Input
        control={control}
        name="Address"
        register={Address(t)}
        label="Address"
        placeholder="Enter_your_address"
        autoComplete="street-address"
        testID={testIDs.Address}
      />
      <Input
        control={control}
        name="Pincode"
        register={Pincode(t)}
        label="Pincode"
        placeholder="Enter_your_Pincode"
        type="number"
        maxLength={6}
        autoComplete="postal-code"
        errorMessage={pincodeError}
        onChange={onPincode}
        testID={testIDs.Pincode}
      />
      {(['District', 'State'] as const).map((name) => (
        <Input
          key={name}
          control={control}
          name={name}
          label={name}
          placeholder={name}
          disableInput
          testID={testIDs[name]}
        />
      ))}
    </>
  );
}
