import { useCallback, useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { fetchCaptcha } from '@/session/captcha';

type Captcha = NonNullable<Awaited<ReturnType<typeof fetchCaptcha>>>;

/** The question that the server may ask before it sends a code: `load` fetches it, and so does a wrong answer. */
export function useCaptcha() {
  const { t } = useTranslation();
  const [captcha, setCaptcha] = useState<Captcha | null>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const load = useCallback(
    () => fetchCaptcha(t).then((answer) => setCaptcha((known) => answer ?? known)),
    [t],
  );
  useEffect(() => () => clearTimeout(timer.current), []);

  const drop = useCallback(() => setCaptcha(null), []);
  /** Takes the server's refusal of a code request. */
  const captchaErrCb = useCallback(
    ({ reason }: { reason?: string | null }) => {
      if (!reason?.includes('INVALID_CAPTCHA')) return;
      setCaptcha(null);
      clearTimeout(timer.current);
      timer.current = setTimeout(() => void load(), 500);
    },
    [load],
  );
  return { captcha, drop, captchaErrCb, load };
}
