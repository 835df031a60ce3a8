import { useApolloClient } from '@apollo/client/react';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { isValidRegNo } from '@/components/forms/rules';
import { Alert } from '@/platform/alert';
import { requestCaptcha } from '@/session/captcha';
import { hideMessage } from '@/utils/flash';

import { GETVEHICLEREGDETAILS, type Registration } from '../documents';

export type Challenge = { picture?: string; CaptchaId?: string; message: string };

/**
 * Looks a registration number up. A step that comes back into sight tries again only while `isBlank`: the user's
 * corrections must stay, but a failed look-up or a cancelled captcha is not the last word.
 * Where the server wants a captcha first, `captcha` is what `CaptchaDialog` takes.
 */
export function useVehicleLookup(RegNo: string, isBlank: boolean, onFound: (found: Registration) => void) {
  const client = useApolloClient();
  const { t } = useTranslation();
  const [looking, setLooking] = useState(isBlank && isValidRegNo(RegNo));
  const [challenge, setChallenge] = useState<Challenge>();
  // What came back with the app has been asked for, and may have been corrected.
  const asked = useRef(isBlank ? undefined : RegNo);
  /** Only the newest look-up counts: a late answer tells of the vehicle whose number stood here before. */
  const turn = useRef(0);

  const fetchPicture = async (message = '') => {
    const own = turn.current;
    try {
      const { code, data, captchaId } = await requestCaptcha({ skipIp: true });
      if (code !== 1 || own !== turn.current) return;
      // The dialog says what the refusal's message does, which would lie over its buttons.
      hideMessage();
      setChallenge({ picture: data, CaptchaId: captchaId, message });
    } catch {
      if (own === turn.current) Alert.alert(t('Error'), t('Failed to load captcha. Please try again.'));
    }
  };

  const lookUp = async (solution?: { CaptchaId?: string; CaptchaValue: string }) => {
    const own = (turn.current += 1);
    setChallenge(undefined);
    setLooking(true);
    const answer = await client
      .query({
        query: GETVEHICLEREGDETAILS,
        variables: { Input: { RegNo, ...solution } },
        fetchPolicy: 'no-cache',
      })
      .catch(() => undefined);
    if (own !== turn.current) return;
    const refusal = answer?.error?.message ?? '';
    if (refusal.includes('ERR_CAPTCHA_REQUIRED')) await fetchPicture();
    else if (refusal.includes('ERR_CAPTCHA_INVALID'))
      await fetchPicture('Invalid captcha. Please try again.');
    else if (answer?.data?.GetVehicleRegDetails) onFound(answer.data.GetVehicleRegDetails);
    if (own === turn.current) setLooking(false);
  };

  const start = useEffectEvent((number: string) => {
    const isOther = asked.current !== number;
    const isDue = isOther || (isBlank && !looking && !challenge);
    if (isDue && isValidRegNo(number)) void lookUp();
    else if (isOther) {
      turn.current += 1;
      setLooking(false);
    }
    asked.current = number;
  });
  useEffect(() => start(RegNo), [RegNo]);

  return {
    looking,
    captcha: challenge && {
      challenge,
      onVerify: (CaptchaValue: string) => lookUp({ CaptchaId: challenge.CaptchaId, CaptchaValue }),
      onRefresh: () => fetchPicture(),
      onCancel: () => setChallenge(undefined),
    },
  };
}
