import { useQuery } from '@apollo/client/react';
import Ionicons from '@expo/vector-icons/Ionicons';
import { useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { EmptyState } from '@/components/ui/EmptyState';
import { List } from '@/components/ui/List';
import { LoadError } from '@/components/ui/LoadError';
import { Pill } from '@/components/ui/Pill';
import { Press } from '@/components/ui/Press';
import { failureOf } from '@/graphql/failure';
import { useNav } from '@/hooks/useNav';
import { useOnReturn } from '@/hooks/useOnReturn';
import { useSave } from '@/hooks/useSave';
import { Alert } from '@/platform/alert';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { term } from '@/translations';
import { showMessage } from '@/utils/flash';
import type { ScreenProps } from '@/utils/navigation';
import { getFistNameFromFullName } from '@/utils/string';

import { cards, FundPage, MetricCell } from '../../shared/cards';
import { DASH } from '../../shared/figures';
import { DELETE_LUMORA, MY_LUMORAS, type Lumora } from '../documents';
import { dotted, rupees, yearsLabel } from '../figures';
import { CTA, goalStyles } from '../parts';
import type { PresetContact } from '../planner/goal';
import { EditLumoraModal, GOAL_STATUSES } from './EditLumoraModal';

const presetOf = (goal: Lumora): PresetContact => ({
  Id: goal.ContactId,
  Name: goal.CustomerName,
  Mobile: goal.CustomerMobile,
  Pan: goal.CustomerPan,
  Dob: goal.CustomerDob,
});
const titleOf = (goal: Lumora) => goal.Title || goal.Reason || 'Lumora';

/** A customer without a contact is known by PAN, else by mobile, which a family may share. */
function isFor(goal: Lumora, whom: NonNullable<ScreenProps<'MyLumoras'>['route']['params']>) {
  const { contactId, customerName, customerPan, customerMobile } = whom;
  if (contactId) return goal.ContactId === contactId;
  if (!customerName) return true;
  if (customerPan && goal.CustomerPan) return goal.CustomerPan === customerPan;
  return Boolean(customerMobile) && goal.CustomerMobile === customerMobile;
}

export default function MyLumorasScreen({ route }: ScreenProps<'MyLumoras'>) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const nav = useNav();
  const { contactId, customerName, customerMobile, customerPan } = route.params ?? {};
  const { data, loading, error, refetch } = useQuery(MY_LUMORAS, {
    variables: { Filters: { Sort: [{ Field: 'CreatedAt', Order: 'desc' }] } },
  });
  const all = data?.MyMfGoalPlans?.MfGoalPlans ?? [];
  const goals = all.filter((goal) => isFor(goal, route.params ?? {}));
  const [remove, removing] = useSave(DELETE_LUMORA);
  const [editing, setEditing] = useState<Lumora>();
  const reload = () => void refetch().catch(() => undefined);
  useOnReturn(reload);

  const plan = (presetContact?: PresetContact) =>
    nav.push('MfGoalPlanner', presetContact && { presetContact });
  const planAnother = () => {
    if (contactId && goals[0]) plan(presetOf(goals[0]));
    else if (contactId && customerName)
      plan({ Id: contactId, Name: customerName, Mobile: customerMobile, Pan: customerPan });
    else plan();
  };
  const deleteGoal = async (Id: string) => {
    const { ok } = await remove({ Id });
    showMessage({ type: ok ? 'success' : 'danger', message: t(ok ? 'Lumora deleted' : 'Could not delete') });
    if (ok) reload();
  };
  const askToDelete = (goal: Lumora) =>
    Alert.alert(
      t('Delete Lumora?'),
      t('Remove "{{title}}" and its folio mappings?', { title: titleOf(goal) }),
      [
        { text: t('Cancel'), style: 'cancel' },
        { text: t('Delete'), style: 'destructive', onPress: () => void deleteGoal(goal.Id) },
      ],
    );

  return (
    <FundPage title={customerName ? `${t('Lumoras')} · ${customerName}` : 'Ze Devevur'}>
      <View style={styles.top}>
        <CTA
          icon="add"
          label={
            customerName
              ? t('New Lumora for {{name}}', { name: getFistNameFromFullName(customerName) })
              : 'New Lumora'
          }
          onPress={planAnother}
        />
      </View>
      {goals.length ? (
        <List
          data={goals}
          extraData={removing}
          keyExtractor={({ Id }) => Id}
          maintainVisibleContentPosition={{ disabled: true }}
          renderItem={({ item: goal }) => (
            <GoalCard goal={goal}>
              <View style={goalStyles.fill}>
                <CTA
                  quiet
                  icon="git-compare-outline"
                  label="Map Folios"
                  onPress={() => nav.navigate('LumoraFolioMap', { goalId: goal.Id, lumora: goal })}
                />
              </View>
              <IconButton label="Edit" icon="create-outline" onPress={() => setEditing(goal)} />
              <IconButton
                label="Delete"
                icon="trash-outline"
                color={Colors.error}
                disabled={removing}
                onPress={() => askToDelete(goal)}
              />
              <IconButton
                label="New goal for this customer"
                icon="add-circle-outline"
                onPress={() => plan(presetOf(goal))}
              />
            </GoalCard>
          )}
        />
      ) : loading && !all.length ? (
        <ActivityInd />
      ) : failureOf(error) ? (
        <LoadError block onRetry={reload} />
      ) : (
        <EmptyState
          message={t('No lumoras yet')}
          des={t('Build a plan in Lumora Grow and tap “Save as Lumora”.')}
        />
      )}
      {editing && (
        <EditLumoraModal
          lumora={editing}
          onClose={() => setEditing(undefined)}
          onSaved={() => {
            setEditing(undefined);
            reload();
          }}
        />
      )}
    </FundPage>
  );
}

function GoalCard({ goal, children }: { goal: Lumora; children: ReactNode }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const status = goal.Status || 'Active';
  const stats = [
    { label: 'Basket', value: t(term(goal.ChosenBasketName)) || DASH },
    { label: 'Target', value: rupees(goal.TargetAmount) },
    { label: 'Horizon', value: yearsLabel(goal.HorizonMonths) },
    { label: 'Return', value: `${goal.ExpectedReturnPct ?? 0}%` },
  ];
  return (
    <View role="group" accessibilityLabel={titleOf(goal)} style={[cards.card, cards.padded, cards.item]}>
      <View style={goalStyles.spread}>
        <View style={goalStyles.fill}>
          <Text numberOfLines={1} style={[Fonts.small, Fonts.bold, Fonts.textblue]}>
            {titleOf(goal)}
          </Text>
          <Text style={[Fonts.tiny, Fonts.textnumber]}>
            {dotted(goal.CustomerName || DASH, goal.CustomerMobile)}
          </Text>
        </View>
        <Pill
          text={t(term(status))}
          ink={GOAL_STATUSES.find(({ value }) => value === status)?.color ?? Colors.primary}
        />
      </View>
      <View style={goalStyles.grid}>
        {stats.map((stat) => (
          <MetricCell
            key={stat.label}
            {...stat}
            style={[goalStyles.half, styles.stat, { backgroundColor: Colors.shadowmediumblue }]}
          />
        ))}
      </View>
      <View style={styles.actions}>{children}</View>
    </View>
  );
}

type IconProps = { label: string; icon: IconName; color?: string; disabled?: boolean; onPress: () => void };

function IconButton({ label, icon, color, ...press }: IconProps) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  return (
    <Press label={t(label)} style={styles.icon} {...press}>
      <Ionicons name={icon} size={22} color={color ?? Colors.altprimary} />
    </Press>
  );
}

const styles = StyleSheet.create({
  top: { flexDirection: 'row', padding: 12 },
  stat: { paddingHorizontal: 10, paddingVertical: 6, borderRadius: 12 },
  actions: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  icon: { alignItems: 'center' },
});
