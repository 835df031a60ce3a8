import Ionicons from '@expo/vector-icons/Ionicons';
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Input } from '@/components/forms/fields/Input';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { EmailCheck, UserName } from '@/components/forms/rules';
import { useAskFirst } from '@/entries/useTyped';
import { useNav } from '@/hooks/useNav';
import { getReferrerName, register } from '@/session/auth';
import { keepCodePage } from '@/session/codePage';
import { getReferralCode } from '@/session/referral';
import { buildConfig } from '@/settings';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import type { ScreenProps } from '@/utils/navigation';

import { AuthPage } from './AuthPage';
import { RoleChoice } from './RoleChoice';

export default function RegisterScreen({ route }: ScreenProps<'Register'>) {
  const { params } = route;
  const { mobile = '', otpId = '', referralMobile } = params;
  const { t } = useTranslation();
  const { Fonts, Colors } = useTheme();
  const nav = useNav();
  useAskFirst();
  useEffect(() => keepCodePage({ name: 'Register', params }), [params]);
  const [role, setRole] = useState('');
  const [loading, setLoading] = useState(false);
  const { control, formState, handleSubmit } = usePlatformForm({
    mode: 'onChange',
    defaultValues: { UserName: '', Email: '', ReferralMobile: referralMobile ?? '' },
  });
  const ready = formState.isValid && !!role;

  const submit = handleSubmit(async (values) => {
    const Referrer = (await getReferralCode().catch(() => null)) ?? '';
    await register({ ...values, Mobile: mobile, OtpId: otpId, Role: role, Referrer }, t, setLoading);
  });

  return (
    <AuthPage
      title={t('Become_a_member')}
      subtitle={
        <Text style={[Fonts.ssmall, { color: Colors.textGray400 }]}> {buildConfig.registerSlogan}</Text>
      }
      onBack={nav.goBack}
      button={{
        text: 'Register',
        onClick: submit,
        busy: loading,
        disabled: !ready,
        testID: 'enter.Register',
      }}
    >
      {referralMobile ? <ReferredBy mobile={referralMobile} /> : null}
      <Input
        control={control}
        name="UserName"
        register={UserName(t)}
        label="Username"
        placeholder="Username"
        autoComplete="username-new"
        textContentType="username"
        testID="enter.Username"
      />
      <Input
        control={control}
        name="Email"
        register={EmailCheck(t)}
        label="Email_Address"
        placeholder="Enter_your_email_address"
        type="email"
        autoComplete="email"
        leftComponent={<MaterialCommunityIcons name="email-outline" size={20} color={Colors.shadowblue} />}
        testID="enter.Email"
      />
      <RoleChoice value={role} onChange={setRole} />
      {!referralMobile && (
        <Input
          control={control}
          name="ReferralMobile"
          register={{ pattern: { value: /^\d{10}$/, message: t('Enter a valid 10-digit mobile number') } }}
          label="Referral Mobile (Optional)"
          placeholder="Enter referrer's mobile number"
          type="phone"
        />
      )}
    </AuthPage>
  );
}

/** Who sent the new user. The number stands alone when the server knows no name for it. */
function ReferredBy({ mobile }: { mobile: string }) {
  const { t } = useTranslation();
  const { Fonts, Colors } = useTheme();
  const [name, setName] = useState<string | null>(null);
  useEffect(() => {
    let gone = false;
    void getReferrerName(mobile).then((answer) => !gone && setName(answer));
    return () => {
      gone = true;
    };
  }, [mobile]);
  return (
    <View style={[styles.banner, { borderColor: Colors.primLightDarker }]}>
      <Ionicons name="person-circle" size={36} color={Colors.altprimary} />
      <View style={styles.who}>
        <Text style={[Fonts.tiny, { color: Colors.textGray400 }]}>{t('Referred by')}</Text>
        {name && <Text style={[Fonts.small, Fonts.bold, Fonts.textblue]}>{name}</Text>}
        <Text style={name ? [Fonts.tiny, Fonts.textblue] : [Fonts.small, Fonts.bold, Fonts.textblue]}>
          {mobile}
        </Text>
      </View>
      <Ionicons name="checkmark-circle" size={24} color={Colors.success} />
    </View>
  );
}

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 14,
    marginBottom: 20,
    borderWidth: 1,
    borderRadius: 16,
    backgroundColor: palette.white,
  },
  who: { flex: 1 },
});
