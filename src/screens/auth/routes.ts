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

/** How the user came to the code: with an account, or sent by somebody. */
type SignInFlow = { isExistingUserFlow?: boolean; referralMobile?: string };

declare module '@/utils/navigation' {
  interface Routes {
    Login: undefined;
    Otp: { mobile: string; channel?: 'whatsapp' | 'sms' } & SignInFlow;
    PasswdLogin: { /** When the user chose another password. */ changedAt?: number } | undefined;
    SecurePasswd: { username?: string } | undefined;
    Register: { mobile?: string; otpId?: string; referralMobile?: string };
  }
}
