import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { DatePicker } from '@/components/forms/fields/DatePicker';
import { FloatingLabelInput } from '@/components/forms/fields/FloatingLabelInput';
import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { useForm } from '@/components/forms/formState/useForm';
import { Address, EmailCheck, Mobile, Pan, Pincode } from '@/components/forms/rules';
import { ASelect } from '@/components/forms/selects/ASelect';
import { FormSelect } from '@/components/forms/selects/FormSelect';
import { OptionSelect } from '@/components/forms/selects/OptionSelect';
import { usePincodeCheck } from '@/components/leadWizard/PincodeFields';
import { ActivityInd } from '@/components/ui/ActivityInd';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { AboutRecord } from '@/entries/useKept';
import { PROFESSIONTYPES } from '@/graphql/queries';
import { usePincode } from '@/hooks/usePincode';
import { useTheme } from '@/theme';
import { ageOn } from '@/utils/birth';
import { adultSince, dayToServer, toDate } from '@/utils/dates';

import { UPDATEMYCONTACT, UPDATEMYLEAD } from '../shared/documents';
import { SavedText } from '../shared/SavedText';
import type { LeadRecord, LeadViewProps } from '../shared/section';
import { useFieldSave } from '../shared/useFieldSave';
import { useStoredValues } from '../shared/useStoredValues';

type Values = {
  DoB: Date;
  Age: string;
  Sex: string;
  MaritalStatus: string;
  EmploymentType: string;
  ProfessionType: { value?: string | null; label?: string | null };
};

const maritalStates = ['Single', 'Married', 'Divorced', 'Widow'];
const employments = [
  'Salaried',
  'Self Employed Business Owner',
  'Self Employed Professional',
  'NRI',
  'Pensioners',
  'Defence',
];
const genders = [
  { label: 'Male', value: 'M', icon: 'gender-male' as const },
  { label: 'Female', value: 'F', icon: 'gender-female' as const },
];

/** Whole years since birth; nothing for a date that says nothing. */
function ageOf(birth: unknown): string {
  const date = toDate(birth);
  return date && date.getFullYear() >= 1900 ? String(ageOn(date)) : '';
}

type Props = { model?: LeadRecord } & Pick<LeadViewProps, 'setActiveView'> &
  Partial<Pick<LeadViewProps, 'lrefetch'>>;

/** The customer of a lead. Every field saves itself. */
export function ContactCollapsible({ model, lrefetch, setActiveView }: Props) {
  const { Colors } = useTheme();
  return (
    <View style={{ flex: 1, backgroundColor: Colors.white }}>
      {model?.Contact && (
        <>
          <ScreenHeader headerName="Customer Details" onPress={() => setActiveView('ProductDetails')} />
          <AboutRecord value={model.Contact.Id}>
            <Fields leadId={model.Id} contact={model.Contact} reload={lrefetch} />
          </AboutRecord>
        </>
      )}
    </View>
  );
}

type FieldsProps = {
  leadId?: string;
  contact: NonNullable<LeadRecord['Contact']>;
  reload?: () => Promise<unknown>;
};

function Fields({ leadId, contact, reload }: FieldsProps) {
  const { t } = useTranslation();
  const { control } = useForm<Values>({ mode: 'all' });
  const { save, slow } = useFieldSave(leadId ? UPDATEMYLEAD : UPDATEMYCONTACT, { reload });
  const { ProfessionType } = contact;

  const named = (values: string[]) => values.map((value) => ({ label: t(value), value }));

  const keep = useStoredValues(control, {
    DoB: toDate(contact.DoB),
    Age: ageOf(contact.DoB),
    Sex: contact.Sex ?? '',
    MaritalStatus: contact.MaritalStatus || 'Single',
    EmploymentType: contact.EmploymentType ?? '',
    ProfessionType: ProfessionType ? { value: ProfessionType, label: ProfessionType } : undefined,
  });

  const change = (values: Record<string, unknown>) =>
    save(leadId ? { Id: leadId, Contact: { ...values, Id: contact.Id } } : { ...values, Id: contact.Id });
  const choose = (name: keyof Values, value: unknown, following?: object) =>
    void keep(name, change({ [name]: value, ...following }));
  const text = (name: 'Mobile' | 'Whatsapp' | 'Email' | 'Pan' | 'Address') => ({
    name,
    stored: contact[name],
    change,
  });

  return (
    <>
      <FormScroll>
        <SavedText {...text('Mobile')} label="Mobile" type="phone" register={Mobile(t)} />
        <SavedText {...text('Whatsapp')} label="Alternate Mobile" type="phone" register={Mobile(t)} />
        <SavedText {...text('Email')} label="Email" type="email" register={EmailCheck(t)} />
        <DatePicker
          control={control}
          name="DoB"
          label="Date of Birth"
          maxDate={adultSince()}
          onChange={(date) => choose('DoB', dayToServer(date))}
        />
        {Boolean(contact.DoB) && (
          <Input control={control} name="Age" label="Age" placeholder="—" disableInput />
        )}
        <OptionSelect
          control={control}
          name="Sex"
          label="Select Gender"
          options={genders}
          defaultValue={contact.Sex ?? ''}
          OnChange={(value) => choose('Sex', value)}
        />
        <FormSelect
          control={control}
          name="MaritalStatus"
          label="Marital Status"
          options={named(maritalStates)}
          required
          onChange={(value) => choose('MaritalStatus', value)}
        />
        <FormSelect
          control={control}
          name="EmploymentType"
          label="EmploymentType"
          placeholder="EmploymentType"
          options={named(employments)}
          required
          onChange={(value) => choose('EmploymentType', value)}
        />
        <ASelect
          control={control}
          name="ProfessionType"
          label="Profession Type"
          title="Profession Type"
          query={PROFESSIONTYPES}
          itemKey="Name"
          disp="Name"
          terms
          newScreen
          required
          onChange={(row) =>
            choose(
              'ProfessionType',
              row?.Name,
              contact.OtherProfession && row?.Name !== 'Others' ? { OtherProfession: null } : undefined,
            )
          }
        />
        <SavedText {...text('Pan')} label="Pan" autoCapitalize="characters" register={Pan(t)} />
        <SavedText {...text('Address')} label="Address" multiline register={Address(t)} />
        <SavedPlace contact={contact} change={change} />
      </FormScroll>
      {slow && <ActivityInd />}
    </>
  );
}

type PlaceProps = Pick<FieldsProps, 'contact'> & {
  change: (values: Record<string, unknown>) => Promise<boolean>;
};

function SavedPlace({ contact, change }: PlaceProps) {
  const { t } = useTranslation();
  const stored = contact.Pincode ? String(contact.Pincode) : '';
  const { control } = useForm<{ Pincode: string }>({ mode: 'all', defaultValues: { Pincode: stored } });
  const typed = control.getValues('Pincode');
  const place = usePincode(typed === stored ? undefined : typed);
  const { region } = place;
  const save = async (text: string) => {
    // Together, or a lost one would leave the pincode in another district.
    const isSaved = await change({ Pincode: text, District: region?.District, State: region?.State });
    if (isSaved && control.getValues('Pincode') === text) control.settle();
  };
  return (
    <>
      <Input
        {...usePincodeCheck(place)}
        control={control}
        name="Pincode"
        label="Pincode"
        type="digits"
        maxLength={6}
        register={Pincode(t)}
        defaultValue={stored}
        isEditing={Boolean(region)}
        onSave={(text) => void save(text)}
      />
      {(['District', 'State'] as const).map((name) => (
        <FloatingLabelInput
          key={name}
          label={t(name)}
          placeholder="—"
          value={region?.[name] || (contact[name] ?? '')}
          disableInput
        />
      ))}
    </>
  );
}
