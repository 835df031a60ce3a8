import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { Password } from '@/components/forms/rules';
import { Loaded } from '@/components/ui/Loaded';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { FootButton } from '@/components/ui/WideButton';
import { CHANGEPASSWORD, ME } from '@/graphql/me';
import { useRead } from '@/hooks/useRead';
import { useSave } from '@/hooks/useSave';
import { updateMe } from '@/session/init';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { showMessage } from '@/utils/flash';

export default function ChangePassword() {
  const me = useRead(ME, {}, { fetchPolicy: 'cache-and-network' });
  return (
    <View style={styles.page}>
      <ScreenHeader headerName="Password Settings" />
      <Loaded read={me} failed="Server Error">
        <PasswordForm />
      </Loaded>
    </View>
  );
}

function PasswordForm() {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const [change, loading] = useSave(CHANGEPASSWORD);
  const { control, formState, handleSubmit, getValues } = usePlatformForm({
    mode: 'onChange',
    defaultValues: { oldPassword: '', newPassword1: '', newPassword2: '' },
  });
  const { isValid, isDirty } = formState;
  const ready = isValid && isDirty && !loading;

  const submit = handleSubmit(async ({ oldPassword, newPassword1 }) => {
    const { ok } = await change(
      { OldPassword: oldPassword, Password: newPassword1 },
      {
        label: t('Your new password'),
        hint: t('Send it again: if your old password is refused then, it did.'),
      },
    );
    if (!ok) return;
    showMessage({ message: t('Password Changed successfully'), type: 'success' });
    // The menu behind says whether there is one.
    void updateMe();
  });

  return (
    <FormScroll
      onDone={() => ready && submit()}
      footer={
        <FootButton
          text="Submit"
          color={Colors.altprimary}
          onClick={submit}
          busy={loading}
          disabled={!ready}
        />
      }
    >
      <Input
        control={control}
        name="oldPassword"
        label="Old Password"
        placeholder="Password (Any)"
        isPassword
        autoComplete="current-password"
      />
      <Input
        control={control}
        name="newPassword1"
        register={Password(t)}
        label="New Password"
        placeholder="New Password"
        isPassword
        autoComplete="new-password"
      />
      <Input
        control={control}
        name="newPassword2"
        register={{
          validate: (value) => value === getValues('newPassword1') || t('Passwords do not match'),
        }}
        label="Re-enter new password"
        placeholder="Re-enter new password"
        isPassword
        autoComplete="new-password"
      />
    </FormScroll>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.white },
});
