import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Page } from '@/components/ui/Page';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { useMe } from '@/utils/me';
import type { PlainRoute } from '@/utils/navigation';
import { isRoleGreaterOrEqual } from '@/utils/roles';

import { Chevron, IconBadge } from './shared/icons';
import { layout } from './shared/layout';
import { tones } from './shared/tones';

type Area = [
  title: string,
  text: string,
  icon: IconName,
  color: string,
  route: PlainRoute,
  leastRole?: string,
];

const areas: Area[] = [
  ['Invoices', 'View, create, approve invoices', 'document-text', tones.green, 'InvoiceDashboard'],
  ['Payouts', 'View, create, approve payouts', 'wallet', tones.orange, 'PayoutDashboard'],
  ['Customers', 'Manage customers', 'people', tones.cyan, 'ViewCustomers'],
  ['Vendors', 'Manage vendors', 'business', tones.coral, 'ViewVendors'],
  ['Bank Ledger', 'View bank transactions', 'card', tones.blue, 'BankLedgerDashboard'],
  [
    'Approvals',
    'Pending approvals',
    'checkmark-circle',
    tones.purple,
    'AccountingApprovals',
    'EnhAccountant',
  ],
];

export default function AccountsDashboard() {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const nav = useNav();
  const role = useMe()?.Role;
  return (
    <Page title="Accounts">
      <View>
        <Text role="heading" style={[Fonts.regular, Fonts.bold, Fonts.textblue]}>
          {t('Account Management')}
        </Text>
        <Text style={[Fonts.ltiny, Fonts.textnumber]}>
          {t('Manage invoices, payouts, and bank transactions')}
        </Text>
      </View>
      {areas
        .filter(([, , , , , leastRole]) => !leastRole || isRoleGreaterOrEqual(role, leastRole))
        .map(([title, text, icon, color, route]) => (
          <Card
            key={route}
            label={`${t(title)}, ${t(text)}`}
            onPress={() => nav.navigate(route)}
            edge={color}
            style={layout.row}
          >
            <IconBadge icon={icon} color={color} />
            <View style={layout.fill}>
              <Text style={[Fonts.small, Fonts.fw600, Fonts.textblue]}>{t(title)}</Text>
              <Text style={[Fonts.tiny, Fonts.textnumber]}>{t(text)}</Text>
            </View>
            <Chevron />
          </Card>
        ))}
    </Page>
  );
}
