import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { FilterComp } from '@/components/forms/filterPanel/FilterComp';
import { useFilters } from '@/components/forms/filterPanel/useFilters';
import { EmptyState } from '@/components/ui/EmptyState';
import { List } from '@/components/ui/List';
import { Page } from '@/components/ui/Page';
import { useStayOffline } from '@/entries/useStayOffline';
import { reasonOf, titleOf } from '@/graphql/outcome';
import { useRead } from '@/hooks/useRead';
import { useRefresh } from '@/hooks/useRefresh';
import { useSave } from '@/hooks/useSave';
import { Alert } from '@/platform/alert';
import { INSERTRENEWALMOTORPOLICYLEAD, MYEXPIRINGMOTORPOLICIES } from '@/screens/leads/shared/documents';
import { useTheme } from '@/theme';
import { rootNavigation, type ScreenProps } from '@/utils/navigation';

import { renewalFields } from './fields';
import { myPolicies } from './policy';
import { PolicyCard, type Policy } from './PolicyCard';
import { Toastmessage, type Toast } from './Toastmessage';

/** The motor policies that end soon, the most urgent first. */
export default function MotorRenewals({ route: { params } }: ScreenProps<'MotorRenewals'>) {
  const { t } = useTranslation();
  const { Colors, Gutters } = useTheme();
  const { filters, ready, panel } = useFilters(renewalFields, {
    persistName: params?.resetFilter ? undefined : 'motorRenewalsFilter',
  });
  const policies = useRead(
    MYEXPIRINGMOTORPOLICIES,
    {
      Filters: {
        Conditions: filters.Conditions,
        Sort: [{ Field: 'PolicyExpiry', Order: 'asc' }],
        Hierarchy: myPolicies,
      },
    },
    { fetchPolicy: 'network-only', skip: !ready },
  );
  const { refreshing, refresh } = useRefresh(policies.reload);
  useStayOffline();
  const [toast, setToast] = useState<Toast>();
  const [press, busy] = useRenewal(setToast);

  return (
    <Page
      title="Motor Renewals"
      read={ready ? policies : { ...policies, state: 'loading' }}
      empty={
        <EmptyState
          message={t('No policies expiring soon')}
          des={t('No motor insurance policies expiring in the next 90 days')}
        />
      }
      fixed
      top={
        <View style={{ backgroundColor: Colors.white }}>
          <FilterComp {...panel} />
        </View>
      }
      over={toast && <Toastmessage {...toast} onClose={() => setToast(undefined)} />}
    >
      <List
        refreshing={refreshing}
        onRefresh={refresh}
        data={policies.rows}
        extraData={busy}
        keyExtractor={({ Id }) => Id}
        getItemType={({ RenewalMotor }) => (RenewalMotor ? 'renewed' : 'open')}
        renderItem={({ item }) => <PolicyCard policy={item} busy={busy} onPress={press} />}
        contentContainerStyle={Gutters.ltinyVPadding}
      />
    </Page>
  );
}

/** What a tap on a policy does: it opens the renewal lead, or offers to make one. */
function useRenewal(showToast: (toast: Toast | undefined) => void) {
  const { t } = useTranslation();
  const [insert, busy] = useSave(INSERTRENEWALMOTORPOLICYLEAD, {
    silent: true,
    // The server makes only one in three months.
    repeat: 'by hand',
  });

  const press = useCallback(
    ({ Id, Lead, RenewalMotor }: Policy) => {
      // A new lead may come late: it opens, as its dialog says, wherever the user is by then.
      const open = (leadId: string) =>
        rootNavigation.navigate('LeadView', { Id: leadId, ProductType: 'Motor Insurance' });
      const nameOf = (contact?: { FullName: string | null } | null) => ({
        name: contact?.FullName || t('customer'),
      });

      async function renew() {
        showToast(undefined);
        const outcome = await insert({ Input: { Id } });
        if (outcome.ok) {
          const lead = outcome.data.InsertRenewalMotorPolicyLead;
          if (!lead) return;
          const news = t(
            'Renewal lead created successfully for {{name}}. Opening lead...',
            nameOf(lead.Contact),
          );
          Alert.alert(t('Renewal Lead Created'), news, [{ text: t('OK'), onPress: () => open(lead.Id) }]);
        } else if (String(outcome.error).includes('ERR_DUPLICATE_RENEWAL_LEAD')) {
          const message = t('A renewal lead for this vehicle already exists within the last 3 months');
          showToast({ kind: 'warning', title: t('Renewal Lead Exists'), message });
        } else {
          const message = reasonOf(outcome, 'Failed to create renewal lead');
          showToast({ kind: 'error', title: t(titleOf(outcome, 'Error')), message });
        }
      }

      if (RenewalMotor) {
        if (RenewalMotor.Lead) open(RenewalMotor.Lead.Id);
        return;
      }
      Alert.alert(
        t('Create Renewal Lead'),
        t('Create a renewal lead for {{name}}?', nameOf(Lead?.Contact)),
        [
          { text: t('Cancel'), style: 'cancel' },
          { text: t('Renew'), onPress: () => void renew() },
        ],
        { cancelable: true },
      );
    },
    [insert, showToast, t],
  );
  return [press, busy] as const;
}
