import { useDay } from '@/hooks/useDay';
import { keepUp } from '@/screens/onboarding/shared/keepUp';
import { useMe } from '@/utils/me';
import { isRoleGreaterOrEqual } from '@/utils/roles';

import { CustomerHome } from './CustomerHome';
import { ExitOnBack } from './ExitOnBack';
import { PosDashboard } from './partner/PosDashboard';

/** The first screen after signing in, for partners and staff or for customers. */
export default function Dashboard() {
  const role = useMe()?.Role;
  // The partners' home counts and lists what is due on its day: each day gets its own. The back office may have moved
  // the user on meanwhile, which the start of the app would have noticed.
  const day = useDay(undefined, keepUp);
  return (
    <>
      {/* First, so that whatever opens on a home hears the back button before it. */}
      <ExitOnBack />
      {isRoleGreaterOrEqual(role, 'POS') ? <PosDashboard key={day} /> : <CustomerHome />}
    </>
  );
}
