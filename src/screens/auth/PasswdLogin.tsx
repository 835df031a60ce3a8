import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { Input } from '@/components/forms/fields/Input';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { Required, UserName } from '@/components/forms/rules';
import { useNav } from '@/hooks/useNav';
import { passwordLogin } from '@/session/auth';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';

import { AuthPage } from './AuthPage';
import { TextLink } from './TextLink';

export default function PasswdLogin({ route }: ScreenProps<'PasswdLogin'>) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const nav = useNav();
  const [loading, setLoading] = useState(false);
  const { control, formState, handleSubmit, resetField } = usePlatformForm({
    mode: 'onChange',
    defaultValues: { UserName: '', Password: '' },
  });
  const changedAt = route.params?.changedAt;
  useEffect(() => {
    // The one that was typed before is outdated.
    if (changedAt) resetField('Password');
  }, [changedAt, resetField]);
  const { isValid, isDirty } = formState;
  const ready = isValid && isDirty;
  const submit = handleSubmit((values) => passwordLogin(values, t, setLoading));

  return (
    <AuthPage
      title={t('Sign_in,_\nYour_Account')}
      onBack={nav.goBack}
      onDone={() => ready && !loading && submit()}
      button={{ text: 'Sign_In', onClick: submit, busy: loading, disabled: !ready, testID: 'signIn.Button' }}
      otherWay={
        <TextLink text={t('Login_with_OTP')} onPress={() => nav.navigate('Login')} testID="otp.Link" />
      }
    >
      <Input
        control={control}
        name="UserName"
        register={UserName(t)}
        label="Username"
        placeholder="Username"
        autoComplete="username"
        leftComponent={<MaterialCommunityIcons name="account-outline" size={22} color={Colors.shadowblue} />}
        testID="registered.Username"
      />
      <Input
        control={control}
        name="Password"
        register={Required(t)}
        label="Password"
        placeholder="Password"
        isPassword
        autoComplete="current-password"
        leftComponent={<MaterialCommunityIcons name="lock-outline" size={22} color={Colors.shadowblue} />}
        testID="registered.Password"
      />
    </AuthPage>
  );
}
