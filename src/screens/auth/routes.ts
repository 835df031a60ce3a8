import type { Loader } from '@/utils/navigation';

/** The screens before signing in. "Login" is the first one. */
export const authRoutes = {
  Login: () => import('./Login'),
  Otp: () => import('./OtpScreen'),
  PasswdLogin: () => import('./PasswdLogin'),
  SecurePasswd: () => import('./SecurePasswd'),
  Register: () => import('./RegisterScreen'),
  WebView: () => import('@/screens/shell/shared/WebViewScreen'),
} satisfies Record<string, Loader>;

type OnCode = {
  /** How the user came to the code: with an account, or sent by somebody. */
  isExistingUserFlow?: boolean;
  referralMobile?: string;
  /** When the code was sent or taken, if the page has come back after the phone had ended the app. */
  since?: number;
};

declare module '@/utils/navigation' {
  interface Routes {
    Login: { /** To begin with. */ mobile?: string } | undefined;
    Otp: { mobile: string; channel?: 'whatsapp' | 'sms' } & OnCode;
    PasswdLogin: { /** When the user chose another password. */ changedAt?: number } | undefined;
    SecurePasswd: { username?: string } | undefined;
    Register: { mobile?: string; otpId?: string } & OnCode;
  }
}
