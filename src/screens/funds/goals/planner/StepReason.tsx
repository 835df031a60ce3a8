import { useQuery } from '@apollo/client/react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { Imageurl } from '@/components/ui/Imageurl';
import { LoadError } from '@/components/ui/LoadError';
import { Press } from '@/components/ui/Press';
import { failureOf } from '@/graphql/failure';
import { useTheme } from '@/theme';

import { Notice } from '../../shared/blocks';
import { cards } from '../../shared/cards';
import { MF_GOAL_REASONS, type Reason } from '../documents';
import { horizonLabel, wholePercent } from '../figures';
import { CTA, goalStyles } from '../parts';
import { isEmergency, type StepProps } from './goal';
import { AmountField, StepPage } from './StepPage';

export function StepReason({ goal, update, next, step }: StepProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { data, loading, error, refetch } = useQuery(MF_GOAL_REASONS, {
    variables: { Filters: { Conditions: ['Active,=,true'], Sort: [{ Field: 'SortOrder', Order: 'asc' }] } },
  });
  const reasons = data?.MfGoalReasons?.MfGoalReasons ?? [];

  const choose = (reason: Reason) => {
    update({
      reason,
      horizonMonths: reason.DefaultHorizonMonths || goal.horizonMonths,
      expectedReturnPct: reason.DefaultReturnPct || goal.expectedReturnPct,
    });
    if (!isEmergency(reason)) next();
  };

  const salary = isEmergency(goal.reason) && (
    <>
      <AmountField
        autoFocus
        label={`${t('Monthly salary (take-home) ₹')} *`}
        leftComponent={<Text style={[Fonts.small, Fonts.textnumber]}>₹</Text>}
        amount={goal.salary}
        onAmount={(amount) => update({ salary: amount })}
      />
      <CTA label="Continue" disabled={goal.salary <= 0} onPress={next} />
    </>
  );

  return (
    <StepPage
      step={step}
      title="What is the goal?"
      intro="Pick the closest match — defaults for horizon and return follow your choice."
      actions={salary}
    >
      {reasons.length ? (
        <View style={goalStyles.grid}>
          {reasons.map((reason) => {
            const chosen = reason.Id === goal.reason?.Id;
            return (
              <Press
                key={reason.Id}
                label={t(reason.Name ?? '')}
                selected={chosen}
                onPress={() => choose(reason)}
                style={[
                  cards.card,
                  goalStyles.half,
                  styles.tile,
                  { borderColor: chosen ? Colors.primary : Colors.white },
                ]}
              >
                {reason.Icon ? (
                  <Imageurl path="dashboard/goals" name={reason.Icon} style={styles.icon} />
                ) : null}
                <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, Fonts.center]}>
                  {t(reason.Name ?? '')}
                </Text>
                <Text style={[Fonts.tiny, Fonts.textnumber, Fonts.center]}>
                  {`${horizonLabel(reason.DefaultHorizonMonths ?? 0)} · ${wholePercent(reason.DefaultReturnPct)} ${t('target')}`}
                </Text>
              </Press>
            );
          })}
        </View>
      ) : loading ? (
        <View style={goalStyles.waiting}>
          <ActivityInd />
        </View>
      ) : failureOf(error) ? (
        <LoadError block onRetry={() => refetch().catch(() => undefined)} />
      ) : (
        <Notice>
          {t('No reason tiles configured. Ask an admin to add some at /finance/mutualfunds/GoalReasons.')}
        </Notice>
      )}
    </StepPage>
  );
}

const styles = StyleSheet.create({
  tile: { alignItems: 'center', padding: 8, borderWidth: 2 },
  icon: { width: 54, height: 54 },
});
