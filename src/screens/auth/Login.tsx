import { useFocusEffect, usePreventRemove } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { CheckBox } from '@/components/forms/fields/CheckBox';
import { Input } from '@/components/forms/fields/Input';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { Mobile } from '@/components/forms/rules';
import { getReqId } from '@/graphql/enc';
import { useNav } from '@/hooks/useNav';
import { family } from '@/platform/font';
import { getAppSignatures, requestPhoneNumber } from '@/platform/sms';
import { sendOtp } from '@/session/auth';
import { fetchAndStoreReferral } from '@/session/referral';
import { buildConfig } from '@/settings';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';
import { useAuth } from '@/utils/store';

import { AuthPage } from './AuthPage';
import { CaptchaRow } from './CaptchaRow';
import { isMobile, withoutCountry } from './mobile';
import { ReferralEntry } from './ReferralEntry';
import { Tabs } from './Tabs';
import { TextLink } from './TextLink';
import { useCaptcha } from './useCaptcha';

type Fields = { Mobile: string; VerifyValue?: string };
const tabs = ['Existing User', 'New User'] as const;

export default function Login({ route }: ScreenProps<'Login'>) {
  const { t, i18n } = useTranslation();
  const { Fonts } = useTheme();
  const nav = useNav();
  const { token } = useAuth();
  const [tab, setTab] = useState<(typeof tabs)[number]>('Existing User');
  const [bySms, setBySms] = useState(false);
  const [sending, setSending] = useState(false);
  const [referral, setReferral] = useState('');
  const [referralError, setReferralError] = useState('');
  const { mobile: known = '' } = route.params ?? {};
  const { captcha, drop, captchaErrCb, load } = useCaptcha();
  const { control, watch, setValue, handleSubmit } = usePlatformForm<Fields>({
    mode: 'onTouched',
    defaultValues: { Mobile: known },
  });
  const mobile = watch('Mobile');
  const isNew = tab === 'New User';

  // Until somebody is signed in, this screen stays below all others.
  usePreventRemove(!token, () => {});
  useEffect(() => void fetchAndStoreReferral(), []);
  usePhoneNumber(!known, (number) => setValue('Mobile', number, { shouldValidate: true }));

  // A captcha serves once: who comes back for another code gets a new one.
  const isSpent = useRef(true);
  const renewCaptcha = useCallback(() => {
    if (!isSpent.current) return;
    isSpent.current = false;
    void load();
  }, [load]);
  useFocusEffect(renewCaptcha);

  const send = async (values: Fields) => {
    const invalid = isNew && !/^\d{10}$/.test(referral);
    setReferralError(invalid ? 'Enter a valid 10-digit referral mobile number' : '');
    if (invalid) return;
    setSending(true);
    const [Signature = ''] = await getAppSignatures();
    const request = {
      ...values,
      Signature,
      ReqId: getReqId(values.Mobile),
      Channel: bySms ? ('sms' as const) : ('whatsapp' as const),
      ...(captcha?.code === 1 ? { Id: captcha.captchaId } : {}),
    };
    const params = isNew ? { referralMobile: referral } : { isExistingUserFlow: true };
    isSpent.current = true;
    await sendOtp(request, setSending, t, 'loginScreen', {
      refused: (answer) => {
        isSpent.current = false;
        captchaErrCb(answer);
      },
      lost: renewCaptcha,
      params,
    });
  };
  const submit = () => handleSubmit(send)();

  return (
    <AuthPage
      title={t('Verify_\nMobile_Number')}
      button={{
        text: bySms ? 'Send OTP via SMS' : 'Send OTP via WhatsApp',
        onClick: submit,
        busy: sending,
        disabled: !isMobile(mobile),
        testID: 'login.SubmitButton',
      }}
      otherWay={
        !isNew && (
          <View style={styles.other}>
            <Text style={[Fonts.ltiny, Fonts.textblue]}>{t('loginWithPass')}</Text>
            <TextLink
              text={t('Login_with_Password')}
              onPress={() => nav.navigate('PasswdLogin')}
              testID="login.Link"
            />
          </View>
        )
      }
    >
      <Tabs tabs={tabs} selected={tab} onSelect={setTab} />
      <Input
        control={control}
        name="Mobile"
        register={Mobile(t)}
        label="Mobile_Number"
        placeholder="Enter_mobile_number"
        errorMessage={mobile.length === 10 && !isMobile(mobile) ? t('Invalid_Mobile_Number') : ''}
        type="phone"
        autoComplete="tel-national"
        textContentType="telephoneNumber"
        leftComponent={<Text style={[Fonts.small, Fonts.fw500, Fonts.textblue, styles.country]}>+91</Text>}
        // The Tamil placeholder fits in smaller letters only.
        inputStyles={mobile ? styles.digits : i18n.language === 'ta' && Fonts.ssmall}
        onChange={(text) => {
          if (captcha && buildConfig.captchaExemptMobiles.includes(text)) drop();
        }}
        testID="login.MobileInput"
      />
      {isNew && (
        <ReferralEntry
          value={referral}
          error={referralError}
          onChange={(digits) => {
            setReferral(digits);
            setReferralError('');
          }}
        />
      )}
      {captcha?.data ? (
        <CaptchaRow key={captcha.data} control={control} picture={captcha.data} onDrop={drop} />
      ) : null}
      <CheckBox label="Send OTP via SMS" checked={bySms} onChange={setBySms} />
    </AuthPage>
  );
}

/** Offers the phone's own number shortly after the screen has opened, unless it is known. */
function usePhoneNumber(isWanted: boolean, onNumber: (number: string) => void) {
  const take = useEffectEvent(onNumber);
  useEffect(() => {
    if (!isWanted) return;
    let gone = false;
    const timer = setTimeout(() => {
      requestPhoneNumber().then(
        (number) => number && !gone && take(withoutCountry(number)),
        () => {},
      );
    }, 500);
    return () => {
      gone = true;
      clearTimeout(timer);
    };
  }, [isWanted]);
}

const styles = StyleSheet.create({
  other: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  country: { paddingRight: 10 },
  digits: { fontFamily: family('Poppins-Medium'), fontSize: 18, letterSpacing: 1 },
});
