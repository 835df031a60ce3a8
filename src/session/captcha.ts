import { toBase64 } from '@/graphql/enc';
import { serverConfig } from '@/settings';
import { send } from '@/utils/http';
import type { Translate } from '@/utils/string';

import { readFields } from './http';
import { flash, reasonText, statusText, type Reply } from './refusals';

export type Captcha = {
  /** 1: a captcha to solve; 2: nothing to solve. */
  code: number;
  /** Address of the picture. */
  data?: string;
  captchaId?: string;
};

/** Android draws a picture that stands in its own address only when it is written in base64 there. */
function inBase64(address: string): string {
  const [, type = '', content] = /^data:([^,]*),(.*)$/is.exec(address) ?? [];
  if (content === undefined || /;base64$/i.test(type)) return address;
  return `data:${type};base64,${toBase64(content.replace(/(%[\da-f]{2})+/gi, decodeURIComponent))}`;
}

/** The server's answer to a request for a captcha. Throws when there is none. */
export async function requestCaptcha(body?: { skipIp: boolean }) {
  const { status, text } = await send(`${serverConfig.baseUrl}getCaptcha`, {
    headers: body && { 'content-type': 'application/json' },
    body: body && JSON.stringify(body),
  });
  if (status !== 200) throw new Error(`getCaptcha answered ${status}`);
  const { data, ...answer } = readFields<Captcha & Reply>(text);
  return { ...answer, ...(data && { data: inBase64(data) }) };
}

/** Asks for the captcha of the sign-in. Refusals are flashed here; null when there is none. */
export async function fetchCaptcha(t: Translate): Promise<Captcha | null> {
  try {
    const { code, reason, ...captcha } = await requestCaptcha();
    if (code === 1 || code === 2) return { code, ...captcha };
    flash(reasonText(reason, t));
  } catch (error) {
    const text = statusText(error, '');
    if (text) flash(t(text));
  }
  return null;
}
