import type { authRoutes } from '../../src/screens/auth/routes';
import type { Rows } from '../rows';

const as = 'nobody';

export const rows: Rows<typeof authRoutes> = {
  Login: { as, noWayBack: 'the first screen' },
  Otp: { as, params: () => ({ mobile: '9000000007' }) },
  PasswdLogin: { as },
  SecurePasswd: { as, params: () => ({ username: 'bala' }) },
  Register: { as, params: () => ({ mobile: '9876543210' }) },
  WebView: { as, params: () => ({ url: 'about:blank', headerName: 'Privacy Policy' }) },
};
