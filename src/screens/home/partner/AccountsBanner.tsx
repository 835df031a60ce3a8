import { useTranslation } from 'react-i18next';

import { Banner } from '@/components/ui/Banner';

import type { Open } from './open';

/** The way into the accounts. Its film keeps it out of the dashboard's own code. */
export default function AccountsBanner({ open }: { open: Open }) {
  const { t } = useTranslation();
  return (
    <Banner
      title={t('Accounts\nManagement')}
      sub={t('Manage Accounts Smartly.')}
      conclude={t('Grow Confidently.')}
      iconColor="#FFC551"
      lottie
      onPress={() => open('AccountsDashboard')}
    />
  );
}
