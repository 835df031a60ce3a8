import * as deviceStore from '@/platform/deviceStore';
import { getInstallReferrer } from '@/platform/installReferrer';

const REFERRAL_KEY = 'referralCode';

/** Keeps the code of whoever shared the app, when the store installed it from a shared link. */
export async function fetchAndStoreReferral(): Promise<void> {
  try {
    const text = (await getInstallReferrer()) ?? '';
    // The app's own store link hands over the bare user name.
    const code = /^[^=\s]+$/.test(text) ? text : new URLSearchParams(text).get('referrer');
    if (code) await deviceStore.setItem(REFERRAL_KEY, code);
  } catch {
    // Signing in works without it.
  }
}

export const getReferralCode = (): Promise<string | null> => deviceStore.getItem(REFERRAL_KEY);

export const clearReferralCode = (): Promise<void> => deviceStore.removeItem(REFERRAL_KEY).catch(() => {});
