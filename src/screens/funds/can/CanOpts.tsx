import { Page } from '@/components/ui/Page';
import { useNav } from '@/hooks/useNav';
import { palette } from '@/theme/palette';

import { Hero } from '../shared/Hero';
import { MenuCard, type MenuEntry } from '../shared/MenuCard';

const entries: (MenuEntry & { activeButton: string })[] = [
  {
    activeButton: 'Registration',
    label: 'Can Registration',
    description: 'Open a new account for an investor',
    icon: 'account-plus',
    color: palette.primary,
  },
  {
    activeButton: 'CanStatus',
    label: 'Can Status',
    description: 'See whether a CAN is approved',
    icon: 'clipboard-text-search',
    color: palette.amber500,
  },
  {
    activeButton: 'CanImport',
    label: 'Import Can',
    description: 'Bring in a CAN that the investor already has',
    icon: 'cloud-download',
    color: '#16a085',
  },
];

export function CanOpts() {
  const nav = useNav();
  return (
    <Page title="Mutual Funds">
      <Hero title="Common Account Number" text="One account for every fund house" picture="can-hero" />
      {entries.map(({ activeButton, ...entry }) => (
        <MenuCard
          key={activeButton}
          {...entry}
          wide
          onPress={() => nav.push('MfContent', { activeButton })}
        />
      ))}
    </Page>
  );
}
