import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { getReqId } from '@/graphql/enc';
import { useNav } from '@/hooks/useNav';
import { family } from '@/platform/font';
import { listenForMessages } from '@/platform/sms';
import { otpLogin, sendOtp } from '@/session/auth';
import { keepCodePage } from '@/session/codePage';
import { useTheme } from '@/theme';
import { getImage } from '@/utils/images';
import type { ScreenProps } from '@/utils/navigation';

import { AuthPage } from './AuthPage';
import { OtpBoxes } from './OtpBoxes';
import { maskMobile, readOtp } from './otpCode';

const resendAfter = 30_000;

type Params = ScreenProps<'Otp'>['route']['params'];

/** Another number is another code: everything begins anew. */
export default function OtpScreen({ route }: ScreenProps<'Otp'>) {
  return <Verification key={route.params.mobile} params={route.params} />;
}

function Verification({ params }: { params: Params }) {
  const { mobile, isExistingUserFlow, referralMobile } = params;
  const { t } = useTranslation();
  const { Fonts, Colors } = useTheme();
  const nav = useNav();
  const [code, setCode] = useState('');
  const [spent, setSpent] = useState('');
  const [loading, setLoading] = useState(false);
  const [since, setSince] = useState(() => params.since ?? Date.now());
  useEffect(() => keepCodePage({ name: 'Otp', params: { ...params, since } }), [params, since]);
  const secondsLeft = useCountdown(since);

  const verify = (otp: string) => {
    setSpent(otp);
    const flow = isExistingUserFlow
      ? { isExistingUserFlow }
      : referralMobile
        ? { referralMobile }
        : undefined;
    return otpLogin({ Mobile: mobile, Otp: otp, ReqId: getReqId(mobile) }, t, setLoading, flow);
  };
  useOtpFromMessage(loading, (otp) => {
    setCode(otp);
    setLoading(true);
    // Time enough to see the code arrive in its boxes.
    return setTimeout(() => void verify(otp), 1500);
  });

  const resend = (Channel: 'whatsapp' | 'sms') => {
    setSince(Date.now());
    setSpent(code);
    void sendOtp({ Mobile: mobile, Channel }, setLoading, t, 'otpScreen', {
      // A code that has run out vouches for nobody: the message asks for the letters, which stand on the screen before.
      refused: ({ reason }) => reason?.includes('INVALID_CAPTCHA') && nav.goBack(),
    });
  };

  // Tamil says it all behind the number.
  const before = t('A_4-digit_OTP');
  const plain = [Fonts.ssmall, { color: Colors.textGray400 }];
  return (
    <AuthPage
      title={t('OTP_Verification').replace('\n ', '\n')}
      subtitle={
        <Text style={[plain, styles.subtitle]}>
          {before && `${before} `}
          <Text style={styles.strong}>{maskMobile(mobile)}</Text>
          {t('sent_to')}
        </Text>
      }
      background={getImage('auth/otp', 'otpbg.jpg')}
      onBack={nav.goBack}
      button={{
        text: 'Verify_OTP',
        onClick: () => verify(code),
        busy: loading,
        disabled: code.length !== 4,
        testID: 'otp.SubmitButton',
      }}
    >
      <OtpBoxes value={code} spent={spent} onChange={setCode} editable={!loading} testID="otp.OtpInput" />
      <View style={styles.resend}>
        <Text style={plain}>{t('Didnt_get_the_code')}</Text>
        {secondsLeft > 0 ? (
          <Text style={[plain, styles.strong]}>
            {`${t('Resend_code_in')} ${secondsLeft} ${t('Second')}`.trim()}
          </Text>
        ) : (
          <View style={styles.links}>
            <Text style={plain}>{t('Resend via')} </Text>
            <Link label="WhatsApp" onPress={() => resend('whatsapp')} testID="otp.ResendOtp" />
            <Text style={plain}>|</Text>
            <Link label="SMS" onPress={() => resend('sms')} />
          </View>
        )}
      </View>
    </AuthPage>
  );
}

function Link({ label, onPress, testID }: { label: string; onPress: () => void; testID?: string }) {
  const { t } = useTranslation();
  const { Fonts, Colors } = useTheme();
  return (
    <Press
      label={`${t('Resend via')} ${label}`}
      role="link"
      onPress={onPress}
      testID={testID}
      style={styles.link}
    >
      <Text style={[Fonts.ssmall, styles.strong, { color: Colors.textLink }]}>{label}</Text>
    </Press>
  );
}

/** Counts the seconds down until the code may be asked for again, also while the app is in the background. */
function useCountdown(since: number) {
  const [now, setNow] = useState(Date.now);
  const left = Math.max(0, Math.ceil((resendAfter - Math.max(0, now - since)) / 1000));
  const running = left > 0;
  useEffect(() => {
    if (!running) return;
    const timer = setInterval(() => setNow(Date.now()), 1000);
    return () => clearInterval(timer);
  }, [running]);
  return left;
}

/** Reads one code from the messages that arrive; none while a code is being checked. */
function useOtpFromMessage(loading: boolean, onCode: (otp: string) => ReturnType<typeof setTimeout>) {
  const take = useEffectEvent((message: string) => {
    const otp = loading ? undefined : readOtp(message);
    return otp && onCode(otp);
  });
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const stop = listenForMessages((message) => {
      const taken = take(message);
      if (!taken) return;
      stop();
      timer = taken;
    });
    return () => {
      stop();
      clearTimeout(timer);
    };
  }, []);
}

const styles = StyleSheet.create({
  subtitle: { marginTop: 8 },
  strong: { fontFamily: family('Poppins-SemiBold') },
  resend: { marginTop: 20, gap: 2 },
  links: { flexDirection: 'row', alignItems: 'center' },
  link: { paddingHorizontal: 8 },
});
