import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { Input } from '@/components/forms/fields/Input';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { Password } from '@/components/forms/rules';
import { useNav } from '@/hooks/useNav';
import { securepasswrd } from '@/session/auth';
import { useTheme } from '@/theme';
import { showMessage } from '@/utils/flash';
import type { ScreenProps } from '@/utils/navigation';

import { AuthPage } from './AuthPage';
import { TextLink } from './TextLink';

/** The change of password that the server demands before it lets a user in. */
export default function SecurePasswd({ route }: ScreenProps<'SecurePasswd'>) {
  const username = route.params?.username;
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const nav = useNav();
  const [loading, setLoading] = useState(false);
  const { control, formState, handleSubmit, getValues } = usePlatformForm({
    mode: 'onChange',
    defaultValues: { newpassword: '', confirmpassword: '' },
  });
  const { isValid, isDirty } = formState;
  const ready = isValid && isDirty;

  const submit = handleSubmit(({ newpassword }) => {
    if (username) return securepasswrd({ UserName: username, Password: newpassword }, t, setLoading);
    showMessage({ message: t('Request Invalid'), type: 'danger' });
  });

  const lock = <MaterialCommunityIcons name="lock-outline" size={22} color={Colors.shadowblue} />;
  return (
    <AuthPage
      title={t('Security Update: Change Your Password')}
      onBack={nav.goBack}
      onDone={() => ready && !loading && submit()}
      button={{ text: 'Sign_In', onClick: submit, busy: loading, disabled: !ready }}
      otherWay={<TextLink text={t('Login_with_OTP')} onPress={() => nav.navigate('Login')} />}
    >
      <Input
        control={control}
        name="newpassword"
        register={Password(t)}
        label="New Password"
        placeholder="New Password"
        isPassword
        autoComplete="new-password"
        leftComponent={lock}
      />
      <Input
        control={control}
        name="confirmpassword"
        register={{ validate: (value) => value === getValues('newpassword') || t('ERR_PWD_MISMATCH') }}
        label="Confirm Password"
        placeholder="Confirm Password"
        isPassword
        autoComplete="new-password"
        leftComponent={lock}
      />
    </AuthPage>
  );
}
