import { Banner } from '@/components/ui/Banner';

import type { Open } from './open';

/** The way into the accounts. Its film keeps it out of the dashboard's own code. */
export default function AccountsBanner({ open }: { open: Open }) {
  return (
    <Banner
      title={'Accounts\nManagement'}
      sub="Manage Accounts Smartly."
      conclude="Grow Confidently."
      iconColor="#FFC551"
      lottie
      onPress={() => open('AccountsDashboard')}
    />
  );
}
