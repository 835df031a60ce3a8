import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';

import { ValueSlider } from '@/components/forms/fields/ValueSlider';
import { Card } from '@/components/ui/Card';
import { Chips } from '@/components/ui/Chips';
import { WideButton } from '@/components/ui/WideButton';
import { useTheme } from '@/theme';

import { useWorded } from '../../shared/useWorded';
import { horizonLabel, rupees } from '../figures';
import { goalStyles } from '../goalStyles';
import { isEmergency, type Goal, type StepProps } from './goal';
import { amountNeeded, futureValue, PROJECTION_TYPES } from './projections';
import { AmountField, StepPage } from './StepPage';

type Entry = Pick<StepProps, 'goal' | 'update'>;

export function StepTarget({ goal, update, next, back, step }: StepProps) {
  const emergency = isEmergency(goal.reason);
  return (
    <StepPage
      step={step}
      title={emergency ? 'Emergency fund target' : 'Your investment'}
      intro={
        emergency
          ? "Set how many months' salary you want as your emergency corpus, then pick a timeline to build it."
          : 'Enter your amount and see rough estimates for each basket type.'
      }
      actions={
        <>
          <WideButton paired outlined text="Go_back" onClick={back} />
          <WideButton paired text="See recommended baskets" disabled={goal.amount <= 0} onClick={next} />
        </>
      }
    >
      {emergency ? (
        <EmergencyEntry goal={goal} update={update} />
      ) : (
        <InvestmentEntry goal={goal} update={update} />
      )}
      <Estimates goal={goal} />
    </StepPage>
  );
}

function EmergencyEntry({ goal, update }: Entry) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { emergencyMonths, horizonMonths, salary, targetAmount } = goal;
  const caption = [Fonts.ltiny, Fonts.fw600, Fonts.textblue];
  return (
    <Card>
      <View>
        <Text style={caption}>{`${t('Months of salary to cover')}: ${emergencyMonths}`}</Text>
        <ValueSlider
          label={t('Months of salary to cover')}
          min={1}
          max={24}
          value={emergencyMonths}
          onChange={(months) => update({ emergencyMonths: months })}
        />
      </View>
      <View style={[goalStyles.inset, { backgroundColor: Colors.skyblue }]}>
        <Text
          style={[Fonts.small, Fonts.bold, Fonts.textblue]}
        >{`${t('Target corpus')}: ${rupees(targetAmount)}`}</Text>
        <Text style={[Fonts.tiny, Fonts.textnumber]}>
          {t('{{months}} months × {{salary}} / month', { months: emergencyMonths, salary: rupees(salary) })}
        </Text>
      </View>
      <View>
        <Text style={caption}>{`${t('Period to build this fund')}: ${horizonMonths} ${t('months')}`}</Text>
        <ValueSlider
          label={t('Period to build this fund')}
          min={1}
          max={36}
          value={horizonMonths}
          onChange={(months) => update({ horizonMonths: months })}
        />
      </View>
    </Card>
  );
}

const ways = [
  { label: 'I know my investment', value: 'invest' },
  { label: 'I know my target', value: 'target' },
] as const;
const modes = [{ value: 'Lumpsum' }, { label: 'Monthly SIP', value: 'Sip' }] as const;

function InvestmentEntry({ goal, update }: Entry) {
  const worded = useWorded();
  const field = goal.inputMode === 'target' ? 'targetAmount' : 'amount';
  const paid = goal.mode === 'Sip' ? 'Monthly SIP amount (₹)' : 'One-time investment (₹)';
  return (
    <Card>
      <Chips
        even
        caption="Plan by"
        options={worded(ways)}
        value={goal.inputMode}
        onChange={(inputMode) => update({ inputMode })}
      />
      <Chips
        even
        caption="Mode"
        options={worded(modes)}
        value={goal.mode}
        onChange={(mode) => update({ mode })}
      />
      <AmountField
        label={field === 'amount' ? paid : 'Target corpus (₹)'}
        amount={goal[field]}
        onAmount={(amount) => update({ [field]: amount })}
      />
    </Card>
  );
}

function Estimates({ goal }: { goal: Goal }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const [given, project, caption] =
    goal.inputMode === 'invest'
      ? [goal.amount, futureValue, 'in {{horizon}}']
      : [
          goal.targetAmount,
          amountNeeded,
          goal.mode === 'Sip' ? '/ month for {{horizon}}' : 'one-time for {{horizon}}',
        ];
  if (given <= 0) return null;
  return (
    <Card>
      <Text style={[Fonts.ssmall, Fonts.bold, Fonts.textblue]}>
        {t(
          isEmergency(goal.reason)
            ? 'Monthly SIP required per basket type'
            : 'Rough estimates across basket types',
        )}
      </Text>
      <View style={goalStyles.grid}>
        {PROJECTION_TYPES.map(({ name, returnPct, color }) => (
          <View
            key={name}
            accessible
            style={[goalStyles.half, goalStyles.inset, { gap: 0, backgroundColor: `${color}14` }]}
          >
            <Text style={[Fonts.ltiny, Fonts.bold, { color }]}>{t(name)}</Text>
            <Text style={[Fonts.tiny, Fonts.textnumber]}>{`${returnPct}% / ${t('yr')}`}</Text>
            <Text style={[Fonts.small, Fonts.bold, Fonts.textblue]}>
              {rupees(project(given, goal, returnPct))}
            </Text>
            <Text style={[Fonts.tiny, Fonts.textnumber]}>
              {t(caption, { horizon: horizonLabel(goal.horizonMonths) })}
            </Text>
          </View>
        ))}
      </View>
      <Text style={[Fonts.tiny, Fonts.textnumber]}>
        {t('Rough estimates only — actual returns vary by market cycle.')}
      </Text>
    </Card>
  );
}
