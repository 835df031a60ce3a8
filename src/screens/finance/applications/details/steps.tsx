import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text } from 'react-native';

import { CheckBox } from '@/components/forms/fields/CheckBox';
import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import type { FormControl } from '@/components/forms/formState/types';
import { Address, FullName, OnlyNumber, OnlyText, Pincode } from '@/components/forms/rules';
import { FormSelect } from '@/components/forms/selects/FormSelect';
import { OptionSelect } from '@/components/forms/selects/OptionSelect';
import { LeadFoot } from '@/components/leadWizard/LeadFoot';
import { FootButton } from '@/components/ui/WideButton';
import { useKept } from '@/entries/useKept';
import { useTheme } from '@/theme';

import { FinanceDocsGrid } from '../../shared/papers';
import {
  addressNames,
  companyNames,
  copyOf,
  isSameAddress,
  personalNames,
  startingTexts,
  type Texts,
} from './sections';
import { latest, useSection, type Step } from './useSection';

const educations = ['Graduate', 'Diploma', '12th passed', 'Post Graduation', 'Others'];

export function PersonalData(step: Step) {
  const { t } = useTranslation();
  const start = startingTexts(personalNames, step.getState().CustDetails ?? step.SubType.stored);
  const { control, filled, button } = useSection(step, ['CustDetails'], start);
  const needs = {
    Qualification: filled.Education,
    "Father's Name": filled.FatherName,
    "Mother's Name": filled.MotherName,
  };
  return (
    <FormScroll footer={<LeadFoot {...button} needs={needs} />}>
      <FormSelect
        control={control}
        name="Education"
        label="Qualification*"
        placeholder={t('Select_your_qualification*')}
        options={educations.map((value) => ({ label: t(value), value }))}
        required
      />
      <Input
        control={control}
        name="FatherName"
        label="Father's_Name*"
        placeholder="Enter_your_father's_name*"
        register={FullName(t)}
      />
      <Input
        control={control}
        name="MotherName"
        label="Mother's_Name*"
        placeholder="Enter_your_mother's_name*"
        register={FullName(t)}
      />
      <Input
        control={control}
        name="SpouseName"
        label="Spouse_Name"
        placeholder="Enter_your_spouse_name"
        register={OnlyText(t)}
      />
      <Input
        control={control}
        name="Purpose"
        label="Purpose"
        placeholder="Purpose_of_the_loan"
        register={OnlyText(t)}
      />
    </FormScroll>
  );
}

const ownerships = [
  { label: 'Own house', value: 'Own' },
  { label: 'Rental house', value: 'Rent' },
];
const households = [
  { label: 'Stay with Family', value: 'Family' },
  { label: 'Stay with Friends', value: 'Friends' },
];
const years = { type: 'number', maxLength: 2 } as const;

const addressNeeds = (filled: Partial<Record<string, boolean>>) => ({
  Ownership: filled.Ownership,
  'Staying with': filled.StayWithFamilyOrFriends,
  Address: filled.Address,
  Pincode: filled.Pincode,
  Years: filled.YearsStayAddr && filled.YearsStayCity,
});

function AddressFields({
  ownership,
  ...field
}: {
  control: FormControl<Texts>;
  ownership: string;
  disableInput?: boolean;
}) {
  const { t } = useTranslation();
  const stay = { ...field, ...years, placeholder: 'Enter the years*', register: OnlyNumber(t) };
  return (
    <>
      <OptionSelect {...field} name="Ownership" label={ownership} options={ownerships} required />
      <OptionSelect
        {...field}
        name="StayWithFamilyOrFriends"
        label="Staying with"
        options={households}
        required
      />
      <Input
        {...field}
        name="Address"
        label="Address*"
        placeholder="Enter your address*"
        register={Address(t)}
      />
      <Input
        {...field}
        name="Landmark"
        label="Landmark"
        placeholder="Enter your landmark"
        register={OnlyText(t)}
      />
      <Input
        {...field}
        name="Pincode"
        label="Pincode*"
        placeholder="Enter your Pincode*"
        type="digits"
        maxLength={6}
        register={Pincode(t)}
      />
      <Input {...stay} name="YearsStayAddr" label="Years staying at the current address*" />
      <Input {...stay} name="YearsStayCity" label="Years staying at the current city*" />
    </>
  );
}

export function PresentAddress(step: Step) {
  const present = latest(step, 'PresentAddress');
  // Who lives there for good has moved with it.
  const isPermanent = isSameAddress(present, latest(step, 'PermAddress'));
  const { control, filled, button } = useSection(
    step,
    isPermanent ? ['PresentAddress', 'PermAddress'] : ['PresentAddress'],
    startingTexts(addressNames, present),
  );
  return (
    <FormScroll footer={<LeadFoot {...button} needs={addressNeeds(filled)} />}>
      <AddressFields control={control} ownership="Ownership*" />
    </FormScroll>
  );
}

export function PermanentAddress(step: Step) {
  const present = latest(step, 'PresentAddress');
  const permanent = latest(step, 'PermAddress');
  const [{ same }, setSame] = useKept(() => ({ same: isSameAddress(present, permanent) }));
  const start = same ? copyOf(present) : startingTexts(addressNames, permanent);
  const { control, filled, button, reset } = useSection(step, ['PermAddress'], start);
  // Runs each time that the step is shown: the other address may have been corrected meanwhile.
  const follow = useEffectEvent(() => same && reset(copyOf(present)));
  useEffect(() => void follow(), []);

  const tick = (ticked: boolean) => {
    setSame({ same: ticked });
    reset(ticked ? copyOf(present) : startingTexts(addressNames, step.SubType.stored?.PermAddress));
  };

  return (
    <FormScroll footer={<LeadFoot {...button} needs={addressNeeds(filled)} />}>
      <CheckBox
        label="Same As Present Address"
        checked={same}
        onChange={tick}
        disabled={!present?.Address}
        style={styles.same}
      />
      <AddressFields control={control} ownership="Ownership" disableInput={same} />
    </FormScroll>
  );
}

export function CompanyDetails(step: Step) {
  const { t } = useTranslation();
  const start = startingTexts(companyNames, latest(step, 'CompanyDetails'));
  const { control, filled, button } = useSection(step, ['CompanyDetails'], start);
  const needs = {
    Address: filled.Address,
    Pincode: filled.Pincode,
    Years: filled.CurrWorkExp && filled.TotWorkExp,
  };
  return (
    <FormScroll footer={<LeadFoot {...button} text="Submit" needs={needs} />}>
      <Input
        control={control}
        name="Address"
        label="Company_Address*"
        placeholder="Enter_your_company_Address*"
        register={Address(t)}
      />
      <Input
        control={control}
        name="Landmark"
        label="Landmark"
        placeholder="Enter_company_landmark"
        register={OnlyText(t)}
      />
      <Input
        control={control}
        name="Pincode"
        label="Pincode*"
        placeholder="Enter_company_Pincode*"
        type="digits"
        maxLength={6}
        register={Pincode(t)}
      />
      <Input
        {...years}
        control={control}
        name="CurrWorkExp"
        label="Current_Work_Experience*"
        placeholder="Enter_your_current_work_experience*"
        register={OnlyNumber(t)}
      />
      <Input
        {...years}
        control={control}
        name="TotWorkExp"
        label="Total_Work_Experience*"
        placeholder="Enter_your_total_work_experience*"
        register={OnlyNumber(t)}
      />
    </FormScroll>
  );
}

const kinds = [{ name: 'KycFile' }, { name: 'BankStatement' }, { name: 'PaySlip' }];

/** All papers of the application, on one page. */
export function Papers({ SubType: application }: Step) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const tileText = (count: number, label: string) =>
    count ? `${count}\n${label} ${t('Files uploaded')}` : t('Upload {{label}}', { label });
  return (
    <>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.papers}>
        <FinanceDocsGrid {...application.papers} kinds={kinds} tileText={tileText} />
        <Text style={[Fonts.tiny, Fonts.center, { color: Colors.textGray400 }]}>
          {t('Maximum files size is 3MB')}
        </Text>
      </ScrollView>
      <FootButton text="Submit" onClick={application.finish} />
    </>
  );
}

const styles = StyleSheet.create({ same: { marginBottom: 8 }, papers: { gap: 16, paddingVertical: 20 } });
