import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { DatePicker } from '@/components/forms/fields/DatePicker';
import { Input } from '@/components/forms/fields/Input';
import type { FormControl } from '@/components/forms/formState/types';
import { FullName, Mobile } from '@/components/forms/rules';
import { isAdvisor } from '@/components/leadWizard/leadInput';
import { useTheme } from '@/theme';
import { useMe } from '@/utils/me';

import { Foot } from './parts';

/** The fields and the button that the forms for a new lead share. */

export type Person = { FullName: string; Mobile: string; DoB?: Date };
export type Picked = { value: string; label: string };

type FieldProps<V extends Person> = { control: FormControl<V> };
/** The form has more fields than these pieces know of. */
const ofPerson = <V extends Person>(control: FormControl<V>) => control as unknown as FormControl<Person>;

export function NameField<V extends Person>({ control }: FieldProps<V>) {
  const { t } = useTranslation();
  return <Input control={ofPerson(control)} name="FullName" label="Full_Name" register={FullName(t)} />;
}

/** Only advisors are asked: a customer's lead has the number of the account. */
export function MobileField<V extends Person>({ control }: FieldProps<V>) {
  const { t } = useTranslation();
  if (!isAdvisor(useMe())) return null;
  return (
    <Input control={ofPerson(control)} name="Mobile" label="Mobile" type="number" register={Mobile(t)} />
  );
}

export function BirthdayField<V extends Person>({ control, maxDate }: FieldProps<V> & { maxDate?: Date }) {
  return <DatePicker control={ofPerson(control)} name="DoB" label="Date_of_Birth" maxDate={maxDate} />;
}

type FootProps = {
  text: string;
  /** The labels of the fields that the button waits for, each with its value. */
  needs: Record<string, unknown>;
  /** The messages that fields show. */
  errors: object;
  /** Something is on its way, or wrong outside the form's rules. */
  waits: boolean;
  onClick: () => unknown;
  busy?: boolean;
  testID?: string;
};

/** The form's button. While it waits for empty fields it names them: they may lie out of sight. */
export function LeadFoot({ needs, errors, waits, ...button }: FootProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const missing = Object.keys(needs).filter((label) => !needs[label]);
  return (
    <>
      {missing.length > 0 && (
        <Text numberOfLines={1} style={[Fonts.tiny, styles.missing, { color: Colors.textGray400 }]}>
          {t('Still needed: {{fields}}', { fields: missing.map((label) => t(label)).join(', ') })}
        </Text>
      )}
      <Foot {...button} disabled={waits || missing.length > 0 || Object.keys(errors).length > 0} />
    </>
  );
}

const styles = StyleSheet.create({ missing: { paddingHorizontal: 16, paddingTop: 8, marginBottom: -2 } });
