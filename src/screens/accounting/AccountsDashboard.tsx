import { useTranslation } from 'react-i18next';
import { ScrollView, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { useMe } from '@/utils/me';
import type { PlainRoute } from '@/utils/navigation';
import { isRoleGreaterOrEqual } from '@/utils/roles';

import { edgeOf, look, tones } from './shared/look';
import { Page } from './shared/Page';
import { Chevron, IconBadge } from './shared/pieces';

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
      <ScrollView contentContainerStyle={look.column}>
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
            <Press
              key={route}
              label={`${t(title)}, ${t(text)}`}
              onPress={() => nav.navigate(route)}
              style={[look.card, look.row, edgeOf(color)]}
            >
              <IconBadge icon={icon} color={color} />
              <View style={look.fill}>
                <Text style={[Fonts.small, Fonts.fw600, Fonts.textblue]}>{t(title)}</Text>
                <Text style={[Fonts.tiny, Fonts.textnumber]}>{t(text)}</Text>
              </View>
              <Chevron />
            </Press>
          ))}
      </ScrollView>
    </Page>
  );
}
