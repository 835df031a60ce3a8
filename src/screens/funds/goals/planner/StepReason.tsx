import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { Loaded } from '@/components/ui/Loaded';
import { Notice } from '@/components/ui/Notice';
import { Press } from '@/components/ui/Press';
import { WideButton } from '@/components/ui/WideButton';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';

import { MF_GOAL_REASONS, type Reason } from '../documents';
import { horizonLabel, wholePercent } from '../figures';
import { GoalPicture } from '../GoalPicture';
import { goalStyles } from '../goalStyles';
import { isEmergency, type StepProps } from './goal';
import { AmountField, StepPage } from './StepPage';

export function StepReason({ goal, update, next, step }: StepProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const reasons = useRead(MF_GOAL_REASONS, {
    Filters: { Conditions: ['Active,=,true'], Sort: [{ Field: 'SortOrder', Order: 'asc' }] },
  });

  const choose = (reason: Reason) => {
    update({ reason });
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
      <WideButton paired text="Continue" disabled={goal.salary <= 0} onClick={next} />
    </>
  );

  return (
    <StepPage
      step={step}
      title="What is the goal?"
      intro="Pick the closest match — defaults for horizon and return follow your choice."
      actions={salary}
    >
      <Loaded
        block
        read={reasons}
        empty={
          <Notice tone="warning">
            {t('No reason tiles configured. Ask an admin to add some at /finance/mutualfunds/GoalReasons.')}
          </Notice>
        }
      >
        <View style={goalStyles.grid}>
          {reasons.rows.map((reason) => {
            const chosen = reason.Id === goal.reason?.Id;
            return (
              <Press
                key={reason.Id}
                label={t(reason.Name ?? '')}
                selected={chosen}
                onPress={() => choose(reason)}
                style={[
                  cardStyle,
                  goalStyles.half,
                  styles.tile,
                  { borderColor: chosen ? Colors.primary : Colors.white },
                ]}
              >
                {reason.Icon ? <GoalPicture name={reason.Icon} style={styles.icon} /> : null}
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
      </Loaded>
    </StepPage>
  );
}

const styles = StyleSheet.create({
  tile: { alignItems: 'center', gap: 0, padding: 8, borderWidth: 2 },
  icon: { width: 54, height: 54 },
});
