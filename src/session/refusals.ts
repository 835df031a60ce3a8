import { showMessage } from '@/utils/flash';
import { statusOf } from '@/utils/http';
import { GetErrText, type Translate } from '@/utils/string';

/** What the calls that need no sign-in answer. */
export type Reply = { result: string; reason: string };

export const UNREACHABLE = 'ERR_SERVER_UNREACHABLE';

export const flash = (message: string, type: 'danger' | 'warning' | 'success' = 'danger') =>
  showMessage({ message, type, position: 'top' });

/** What a refusal by reason means to the user; one without a reason must not look like an empty message. */
export const reasonText = (reason: string | undefined, t: Translate): string => t(reason || UNREACHABLE);

/** The same by status. */
export const statusText = (error: unknown, other: string): string =>
  ({ 406: 'ERR_NOT_SERVICABLE', 429: 'ERR_TOO_MANY_REQUESTS' })[statusOf(error) ?? 0] ?? other;

const registrationTexts: Record<string, string> = {
  REFERRER_LEVEL_TOO_LOW:
    "The person who referred you can't sponsor this role. Choose a lower role, or ask for a referral from a higher-level partner.",
  ROLE_NOT_ALLOWED: "This role isn't available for self-signup.",
  OTP_NOT_FOUND: 'OTP expired or invalid. Please request a new OTP.',
  MOBILE_NOT_FOUND: 'Mobile number is required.',
  MOBILE_NOT_MATCHING: "The mobile number doesn't match the one the OTP was sent to.",
  USERNAME_NOT_FOUND: 'Username is required.',
  EMAIL_NOT_FOUND: 'Email is required.',
  ERR_DUP_USER_NAME: 'This username is already taken. Please choose a different one.',
  ERR_DUP_EMAIL: 'This email address is already registered. Please use a different email.',
  ERR_DUP_MOBILE: 'This mobile number is already registered. Please log in instead.',
};

/** Why no account was made. */
export function registrationText(reason = ''): string {
  const code = GetErrText(reason);
  return (
    (Object.hasOwn(registrationTexts, code) && registrationTexts[code]) ||
    'Registration failed. Please try again.'
  );
}
