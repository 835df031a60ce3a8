import { clearReferralCode } from '@/session/referral';
import { logout } from '@/session/session';
import { i18n } from '@/translations';
import { showMessage } from '@/utils/flash';

import { clearBiometricEnabled } from '../appLock';

/** Ends the session and leaves nothing of its user to the next one. The navigator then shows the sign-in screens. */
export async function signOut(): Promise<void> {
  try {
    await logout();
    await clearBiometricEnabled();
    await clearReferralCode();
    showMessage({ message: i18n.t('Logged out successfully!!'), type: 'success', position: 'top' });
  } catch (error) {
    console.error('Logout failed', error);
    showMessage({ message: i18n.t('Logout completed with errors'), type: 'danger', position: 'top' });
  }
}
