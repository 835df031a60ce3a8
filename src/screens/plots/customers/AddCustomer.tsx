import { useTranslation } from 'react-i18next';

import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { Address, EmailCheck, FullName, Mobile, Pincode } from '@/components/forms/rules';
import { Page } from '@/components/ui/Page';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { INSERT_CONTACT } from '@/graphql/queries';
import { useNav } from '@/hooks/useNav';
import { useSave } from '@/hooks/useSave';
import { contactTrace } from '@/screens/leads/shared/documents';
import { showMessage } from '@/utils/flash';

const blank = { FullName: '', Mobile: '', Email: '', Address: '', District: '', State: '', Pincode: '' };

export default function AddCustomer() {
  const { t } = useTranslation();
  const nav = useNav();
  const { control, handleSubmit } = usePlatformForm({ mode: 'all', defaultValues: blank });
  const [insert, saving] = useSave(INSERT_CONTACT);

  const save = handleSubmit(async ({ Pincode: pincode, ...texts }) => {
    const customer = pincode ? { ...texts, Pincode: Number(pincode) } : texts;
    const outcome = await insert({ Input: customer }, contactTrace(customer));
    if (!outcome.ok) return;
    showMessage({ message: t('Contact saved successfully'), type: 'success' });
    nav.goBack();
  });

  return (
    <Page fixed title="Enter Customer details">
      <FormScroll
        footer={
          <ScreenFoot bar>
            <WideButton text="Save" onClick={() => save()} busy={saving} />
          </ScreenFoot>
        }
      >
        <Input
          control={control}
          name="FullName"
          label="Full Name"
          placeholder="Enter full name"
          register={FullName(t)}
        />
        <Input
          control={control}
          name="Mobile"
          label="Mobile No"
          placeholder="Enter 10-digit mobile number"
          type="phone"
          register={Mobile(t)}
        />
        <Input
          control={control}
          name="Email"
          label="Email ID"
          placeholder="Enter email address"
          type="email"
          register={EmailCheck(t, true)}
        />
        <Input
          control={control}
          name="Address"
          label="Current Address"
          placeholder="Enter current address"
          multiline
          numberOfLines={3}
          minHeight={88}
          register={{ ...Address(t), required: false }}
        />
        <Input control={control} name="District" label="Current District" placeholder="Enter district" />
        <Input control={control} name="State" label="State" placeholder="Enter state" />
        <Input
          control={control}
          name="Pincode"
          label="Pincode"
          placeholder="Enter 6-digit pincode"
          type="digits"
          maxLength={6}
          register={{ ...Pincode(t), required: false }}
        />
      </FormScroll>
    </Page>
  );
}
