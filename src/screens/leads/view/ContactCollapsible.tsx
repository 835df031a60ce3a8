import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { useForm } from '@/components/forms/formState/useForm';
import { Address, EmailCheck, Mobile, Pan, Pincode } from '@/components/forms/rules';
import { usePincodeCheck } from '@/components/leadWizard/PincodeFields';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { AboutRecord } from '@/entries/useKept';
import { PROFESSIONTYPES } from '@/graphql/queries';
import { usePincode } from '@/hooks/usePincode';
import { useTheme } from '@/theme';
import { ageOn } from '@/utils/birth';
import { adultSince, dayToServer, toDate } from '@/utils/dates';

import { UPDATEMYCONTACT, UPDATEMYLEAD } from '../shared/documents';
import { fieldsOf, FixedText, SavedDate, SavedOption, SavedSelect } from '../shared/savedFields';
import { SavedText } from '../shared/SavedText';
import type { LeadRecord, LeadViewProps } from '../shared/section';
import { useChange, useReopened, type Change } from '../shared/useChange';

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
  const change = useChange(leadId ? UPDATEMYLEAD : UPDATEMYCONTACT, contact.Id, {
    reload,
    message: 'Changes saved Successfully!!',
    leadId,
  });
  const named = (values: string[]) => values.map((value) => ({ label: t(value), value }));
  const of = fieldsOf(contact, change);

  return (
    <FormScroll>
      <SavedText {...of('Mobile', 'Mobile')} type="phone" register={Mobile(t)} />
      <SavedText {...of('Whatsapp', 'Alternate Mobile')} type="phone" register={Mobile(t)} />
      <SavedText {...of('Email', 'Email')} type="email" register={EmailCheck(t)} />
      <SavedDate
        {...of('DoB', 'Date of Birth')}
        maxDate={adultSince()}
        fields={(day) => ({ DoB: dayToServer(day) })}
      />
      {Boolean(contact.DoB) && <FixedText label="Age" text={ageOf(contact.DoB)} />}
      <SavedOption {...of('Sex', 'Select Gender')} options={genders} inSight />
      <SavedOption
        {...of('MaritalStatus', 'Marital Status', contact.MaritalStatus || 'Single')}
        options={named(maritalStates)}
      />
      <SavedOption
        {...of('EmploymentType', 'EmploymentType')}
        placeholder="EmploymentType"
        options={named(employments)}
      />
      <SavedSelect
        {...of('ProfessionType', 'Profession Type')}
        query={PROFESSIONTYPES}
        terms
        fields={({ Name }) => ({
          ProfessionType: Name,
          ...(contact.OtherProfession && Name !== 'Others' && { OtherProfession: null }),
        })}
      />
      <SavedText {...of('Pan', 'Pan')} autoCapitalize="characters" register={Pan(t)} />
      <SavedText {...of('Address', 'Address')} multiline register={Address(t)} />
      <SavedPlace contact={contact} change={change} />
    </FormScroll>
  );
}

type PlaceProps = Pick<FieldsProps, 'contact'> & { change: Change };

function SavedPlace({ contact: newest, change }: PlaceProps) {
  const { t } = useTranslation();
  const contact = useReopened(newest, change);
  const stored = contact.Pincode ? String(contact.Pincode) : '';
  const { control } = useForm<{ Pincode: string }>({ mode: 'all', defaultValues: { Pincode: stored } });
  const typed = control.getValues('Pincode');
  const place = usePincode(typed === stored ? undefined : typed);
  const { region } = place;
  const save = async (text: string) => {
    // Together, or a lost one would leave the pincode in another district.
    const isSaved = await change.save({ Pincode: text, District: region?.District, State: region?.State });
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
        isEditing
        onSave={region && ((text) => void save(text))}
      />
      {(['District', 'State'] as const).map((name) => (
        <FixedText key={name} label={name} text={region?.[name] || contact[name]} />
      ))}
    </>
  );
}
