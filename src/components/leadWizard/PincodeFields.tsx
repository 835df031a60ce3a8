import Ionicons from '@expo/vector-icons/Ionicons';
import type { FieldValues } from 'react-hook-form';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { look } from '@/components/forms/fields/fieldStyles';
import { FloatingLabelInput } from '@/components/forms/fields/FloatingLabelInput';
import { Input } from '@/components/forms/fields/Input';
import type { FieldProps, FormControl } from '@/components/forms/formState/types';
import { Address, Pincode } from '@/components/forms/rules';
import { Press } from '@/components/ui/Press';
import { Spinner } from '@/components/ui/Spinner';
import type { Place } from '@/hooks/usePincode';
import { useTheme } from '@/theme';

type Props<V extends FieldValues> = Pick<FieldProps<V>, 'control' | 'name'> & {
  /** From `usePincode`, which also gives the field its first value. */
  place: Place;
  /** Says nothing about a pincode that the directory lacks. */
  quiet?: boolean;
  placeholder?: string;
  testID?: string;
  /** Of the two fields that follow from the pincode. */
  testIDs?: { District?: string; State?: string };
};

/** What the field of a pincode says of its look-up, and at its end the way to ask again. */
export function usePincodeCheck(place: Place, quiet?: boolean) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const unknown = !quiet && place.region?.msg;
  const problem = place.failed ? 'The pincode could not be checked.' : unknown;
  return {
    errorMessage: problem ? t(problem) : undefined,
    onChange: place.lookUp,
    rightComponent: place.looking ? (
      <View style={[look.end, { justifyContent: 'center', minWidth: 44 }]}>
        <Spinner small />
      </View>
    ) : place.failed ? (
      <Press label={t('Try again')} onPress={place.retry} style={look.end}>
        <Ionicons name="refresh" size={22} color={Colors.primary} />
      </Press>
    ) : undefined,
  };
}

/** A pincode with its district and state. The form holds only the pincode; all three are in `place.values`. */
export function PincodeFields<V extends FieldValues>({ place, quiet, testIDs, ...field }: Props<V>) {
  const { t } = useTranslation();
  const check = usePincodeCheck(place, quiet);

  return (
    <>
      <Input
        {...field}
        {...check}
        label="Pincode"
        type="digits"
        maxLength={6}
        autoComplete="postal-code"
        register={Pincode(t)}
        defaultValue={place.start}
      />
      {(['District', 'State'] as const).map((name) => (
        <FloatingLabelInput
          key={name}
          label={t(name)}
          placeholder="—"
          value={place.values[name]}
          disableInput
          testID={testIDs?.[name]}
        />
      ))}
    </>
  );
}

type AddressProps = {
  control: FormControl<{ Address: string; Pincode: string }>;
  place: Place;
  testIDs?: Partial<Record<'Address' | 'Pincode' | 'District' | 'State', string>>;
};

/** Where somebody lives, in a form that holds `Address` and `Pincode`. */
export function AddressFields({ control, place, testIDs }: AddressProps) {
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
        testID={testIDs?.Address}
      />
      <PincodeFields
        control={control}
        name="Pincode"
        place={place}
        placeholder="Enter_your_Pincode"
        testID={testIDs?.Pincode}
        testIDs={testIDs}
      />
    </>
  );
}
