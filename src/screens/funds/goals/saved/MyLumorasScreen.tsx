import Ionicons from '@expo/vector-icons/Ionicons';
import { type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { confirm } from '@/components/ui/confirm';
import { EmptyState } from '@/components/ui/EmptyState';
import { List } from '@/components/ui/List';
import { Loaded } from '@/components/ui/Loaded';
import { Page } from '@/components/ui/Page';
import { Pill } from '@/components/ui/Pill';
import { SmallButton } from '@/components/ui/SmallButton';
import { WideButton } from '@/components/ui/WideButton';
import { useOpened } from '@/entries/useOpened';
import { findGone } from '@/graphql/readRows';
import { useNav } from '@/hooks/useNav';
import { useOnReturn } from '@/hooks/useOnReturn';
import { useRead } from '@/hooks/useRead';
import { useSave } from '@/hooks/useSave';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import { showMessage } from '@/utils/flash';
import type { ScreenProps } from '@/utils/navigation';
import { getFistNameFromFullName, joined } from '@/utils/string';

import { DASH } from '../../shared/figures';
import { layout } from '../../shared/layout';
import { MetricCell } from '../../shared/Metrics';
import { DELETE_LUMORA, MY_LUMORAS, newestFirst, type Lumora } from '../documents';
import { rupees, yearsLabel } from '../figures';
import { goalStyles } from '../goalStyles';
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
  const read = useRead(MY_LUMORAS, newestFirst);
  const goals = read.rows.filter((goal) => isFor(goal, route.params ?? {}));
  const [remove, removing] = useSave(DELETE_LUMORA);
  const { opened: editing, open: edit, close } = useOpened<Lumora>();
  useOnReturn(read.reload);

  const plan = (presetContact?: PresetContact) =>
    nav.push('MfGoalPlanner', presetContact && { presetContact });
  const planAnother = () => {
    if (contactId && goals[0]) plan(presetOf(goals[0]));
    else if (contactId && customerName)
      plan({ Id: contactId, Name: customerName, Mobile: customerMobile, Pan: customerPan });
    else plan();
  };
  const deleteGoal = async (Id: string) => {
    const outcome = await remove({ Id }, { find: findGone(MY_LUMORAS, newestFirst, Id) });
    if (outcome.ok) {
      showMessage({ type: 'success', message: t('Lumora deleted') });
      await read.reload();
      // Without an answer the user has been told that it may be done.
    } else if (!outcome.unanswered) showMessage({ type: 'danger', message: t('Could not delete') });
  };
  const askToDelete = (goal: Lumora) =>
    confirm(
      t('Delete Lumora?'),
      t('Remove "{{title}}" and its folio mappings?', { title: t(titleOf(goal)) }),
      { text: 'Delete', style: 'destructive', onPress: () => deleteGoal(goal.Id) },
    );

  return (
    <Page fixed title={customerName ? `${t('Lumoras')} · ${customerName}` : 'Ze Devevur'}>
      <View style={styles.top}>
        <WideButton
          Icon={<Ionicons name="add" size={20} color={Colors.textGray800} />}
          text={
            customerName
              ? t('New Lumora for {{name}}', { name: getFistNameFromFullName(customerName) })
              : 'New Lumora'
          }
          onClick={planAnother}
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
              <SmallButton
                quiet
                beside
                icon="git-compare-outline"
                text="Map Folios"
                onPress={() => nav.navigate('LumoraFolioMap', { goalId: goal.Id, lumora: goal })}
              />
              <SmallButton quiet label={t('Edit')} icon="create-outline" onPress={() => edit(goal)} />
              <SmallButton
                quiet
                label={t('Delete')}
                icon="trash-outline"
                color={Colors.error}
                disabled={removing}
                onPress={() => askToDelete(goal)}
              />
              <SmallButton
                quiet
                label={t('New goal for this customer')}
                icon="add-circle-outline"
                onPress={() => plan(presetOf(goal))}
              />
            </GoalCard>
          )}
        />
      ) : (
        <Loaded read={read}>
          <EmptyState
            message={t('No lumoras yet')}
            des={t('Build a plan in Lumora Grow and tap “Save as Lumora”.')}
          />
        </Loaded>
      )}
      {editing && (
        <EditLumoraModal
          lumora={editing}
          onClose={close}
          onSaved={() => {
            close();
            void read.reload();
          }}
        />
      )}
    </Page>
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
    <Card role="group" accessibilityLabel={t(titleOf(goal))} style={layout.item}>
      <View style={goalStyles.spread}>
        <View style={layout.fill}>
          <Text numberOfLines={1} style={[Fonts.small, Fonts.bold, Fonts.textblue]}>
            {t(titleOf(goal))}
          </Text>
          <Text style={[Fonts.tiny, Fonts.textnumber]}>
            {joined(' · ', goal.CustomerName || DASH, goal.CustomerMobile)}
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
    </Card>
  );
}

const styles = StyleSheet.create({
  top: { padding: 16, paddingBottom: 12 },
  stat: { paddingHorizontal: 10, paddingVertical: 6, borderRadius: 12 },
  actions: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
