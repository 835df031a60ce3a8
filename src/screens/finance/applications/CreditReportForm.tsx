import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { CheckBox } from '@/components/forms/fields/CheckBox';
import { Input } from '@/components/forms/fields/Input';
import { SelectComp } from '@/components/forms/fields/SelectComp';
import { FormScroll } from '@/components/forms/FormScroll';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { EmailCheck, FullName, Mobile, Pan, Pincode } from '@/components/forms/rules';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { FootButton } from '@/components/ui/WideButton';
import { useKept } from '@/entries/useKept';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';

// As the post-office directory names them, "Null" included.
const states =
  `Andaman & Nicobar Islands, Andhra Pradesh, Arunachal Pradesh, Assam, Bihar, Chandigarh, Chattisgarh,
  Dadra & Nagar Haveli, Daman & Diu, Delhi, Goa, Gujarat, Haryana, Himachal Pradesh, Jammu & Kashmir, Jharkhand,
  Karnataka, Kerala, Lakshadweep, Ladakh, Madhya Pradesh, Maharashtra, Manipur, Meghalaya, Mizoram, Nagaland, Null,
  Odisha, Pondicherry, Punjab, Rajasthan, Sikkim, Tamil Nadu, Telangana, Tripura, Uttar Pradesh, Uttarakhand,
  West Bengal`
    .split(/,\s+/)
    .map((name) => ({ label: name, value: name }));

/** Checks a person's details for a credit report. The server takes none of them from here. */
export default function CreditReportForm() {
  const { t } = useTranslation();
  const { Colors, Layout } = useTheme();
  const nav = useNav();
  const [{ agreed }, setAgreed] = useKept(() => ({ agreed: false }));
  const { control, handleSubmit, formState } = usePlatformForm({
    mode: 'onChange',
    defaultValues: { FullName: '', Mobile: '', Email: '', Pan: '', Pincode: '', District: '', State: '' },
  });
  const waits = !formState.isDirty || Object.keys(formState.errors).length > 0;

  return (
    <View style={[Layout.fill, { backgroundColor: Colors.white }]}>
      <ScreenHeader headerName="Personal Details" />
      <FormScroll
        footer={<FootButton text="Next" disabled={waits} onClick={handleSubmit(() => nav.goBack())} />}
      >
        <Input control={control} name="FullName" label="Full Name" register={FullName(t)} />
        <Input control={control} name="Mobile" label="Mobile" type="phone" register={Mobile(t)} />
        <Input control={control} name="Email" label="Email" type="email" register={EmailCheck(t)} />
        <Input control={control} name="Pan" label="Pan" autoCapitalize="characters" register={Pan(t)} />
        <Input
          control={control}
          name="Pincode"
          label="Pincode"
          type="digits"
          maxLength={6}
          register={Pincode(t)}
        />
        <Input control={control} name="District" label="District" />
        <SelectComp control={control} name="State" label="State" options={states} />
        <CheckBox
          label="By clicking this, you agree to the Terms & Uses"
          checked={agreed}
          onChange={(ticked) => setAgreed({ agreed: ticked })}
        />
      </FormScroll>
    </View>
  );
}
