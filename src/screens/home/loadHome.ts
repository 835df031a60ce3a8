import { ME } from '@/utils/me';
import { isRoleGreaterOrEqual } from '@/utils/roles';

import { loadCustomerHome } from './CustomerHome';
import { restoreFigures } from './partner/lastFigures';

/** Fetches the home screen with all that its first picture shows. */
export async function loadHome() {
  const extra = isRoleGreaterOrEqual(ME()?.Role, 'POS') ? restoreFigures() : loadCustomerHome();
  const [home] = await Promise.all([import('./Dashboard'), extra]);
  return home;
}
