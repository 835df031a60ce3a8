import { useQuery } from '@apollo/client/react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { useNav } from '@/hooks/useNav';
import { useSave } from '@/hooks/useSave';
import { Alert } from '@/platform/alert';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import { writeAmount } from '@/utils/amounts';
import { openPage } from '@/utils/contactLinks';
import { showMessage } from '@/utils/flash';
import { GetErrValue } from '@/utils/string';

import { Notice } from '../../shared/blocks';
import { addBasket } from '../../shared/orders/cart';
import { useAnswer } from '../../shared/useAnswer';
import { useServerFile } from '../../shared/useServerFile';
import {
  MF_GOAL_PLAN,
  MF_GOAL_PLAN_REPORT,
  MF_GOAL_TIME_MACHINE,
  SAVE_LUMORA,
  type Basket,
  type Replay,
} from '../documents';
import { yearsLabel } from '../figures';
import { CTA, goalStyles } from '../parts';
import { BasketCard, ReplayPanel } from './BasketCard';
import type { StepProps } from './goal';
import { StepPage } from './StepPage';

export function StepBaskets({ goal, step }: StepProps) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const nav = useNav();
  const { customer, dnaBasketName: pick } = goal;
  const Reason = goal.reason?.Name ?? '';
  const asked = {
    Reason,
    HorizonMonths: goal.horizonMonths,
    ExpectedReturnPct: goal.expectedReturnPct,
    Amount: goal.amount,
    Mode: goal.mode,
  };
  const whose = {
    CustomerName: customer.Name,
    CustomerMobile: customer.Mobile,
    CustomerPan: customer.Pan,
    CustomerDob: customer.Dob,
  };

  const { data, loading, error, refetch } = useQuery(MF_GOAL_PLAN, {
    variables: { Input: asked },
    fetchPolicy: 'no-cache',
    notifyOnNetworkStatusChange: true,
  });
  const plan = data?.MfGoalPlan;
  const baskets = plan?.Baskets ?? [];
  const [save, saving] = useSave(SAVE_LUMORA);
  const report = useServerFile(MF_GOAL_PLAN_REPORT, {
    addressOf: (answer) => answer.MfGoalPlanReport?.PdfUrl,
    failed: (failure) => GetErrValue(failure, t),
    missing: 'Report URL missing',
  });
  const timeMachine = useAnswer(MF_GOAL_TIME_MACHINE);
  const [opened, setOpened] = useState<string[]>([]);
  const [replays, setReplays] = useState<Replay[]>([]);
  const replayOf = (name: string) => replays.find(({ BasketName }) => BasketName === name);
  const warn = (message: string) => showMessage({ type: 'danger', message: t(message) });

  const onDownloadReport = async () => {
    const address = await report.ask({ Input: { ...asked, ...whose } });
    if (address && !(await openPage(address))) warn("Couldn't open PDF — copy the link from logs");
  };

  const replay = async (BasketName: string) => {
    const answer = await timeMachine.ask({ Input: { ...asked, BasketName } });
    if (answer.failure) warn(answer.failure);
    setReplays((held) => [...(answer.data?.MfGoalTimeMachine?.Baskets ?? []), ...held]);
  };
  const togglePanel = (name: string) => {
    if (opened.includes(name)) return setOpened(opened.filter((other) => other !== name));
    setOpened([...opened, name]);
    if (!replayOf(name)) void replay(name);
  };

  const loadBasket = async ({ Name, Allocations }: Basket) => {
    if (!Allocations?.length) return;
    const purpose = {
      GoalCustomerName: customer.Name,
      GoalCustomerMobile: customer.Mobile,
      GoalCustomerPan: customer.Pan,
      GoalReason: Reason,
      GoalBasket: Name,
    };
    const funds = Allocations.map(({ MfuScheme, Amount }) => ({ scheme: MfuScheme, amount: Amount }));
    if (!(await addBasket(goal.mode === 'Sip' ? 'Sip' : 'Purchase', purpose, funds))) return;
    showMessage({ type: 'success', message: t('{{name}} basket loaded to cart', { name: t(term(Name)) }) });
    nav.push('MfCart');
  };

  const Title = Reason || 'Lumora';
  const TargetAmount = goal.targetAmount || goal.amount;
  const saveGoal = async (ChosenBasketName: string) => {
    const advice = { ReturnColumn: plan?.ReturnColumn ?? '', Warning: plan?.Warning ?? '', Baskets: baskets };
    const outcome = await save({
      Input: {
        ...whose,
        ...asked,
        ...advice,
        ContactId: customer.Id,
        Title,
        TargetAmount,
        ChosenBasketName,
        Status: 'Active',
      },
    });
    // Without an answer the user has been told that it may be saved: a second try could make it twice.
    if (!outcome.ok) return outcome.unanswered ? undefined : warn('Could not save lumora');
    showMessage({ type: 'success', message: t('Lumora saved') });
    const goalId = outcome.data.SaveMfGoalPlan?.Id;
    if (goalId) nav.push('LumoraFolioMap', { goalId });
  };
  const askToSave = ({ Name }: Basket) => {
    if (!customer.Id) return warn('Pick a customer first');
    const lines = [
      t('{{goal}} for {{customer}}', { goal: t(Title), customer: customer.Name || t('customer') }),
      `${t('Basket')}: ${t(term(Name))}`,
      `${t('Horizon')}: ${yearsLabel(goal.horizonMonths)}  •  ${t('Target')}: ${writeAmount(TargetAmount, { upTo: 3 })}`,
    ];
    Alert.alert(t('Save this Lumora?'), lines.join('\n'), [
      { text: t('Cancel'), style: 'cancel' },
      { text: t('Save'), onPress: () => void saveGoal(Name) },
    ]);
  };

  return (
    <StepPage
      step={step}
      title="Recommended baskets"
      intro="Pick a basket and we'll load every fund in it into your cart with the right per-fund amount."
    >
      <Notice tone="info">
        <Text style={Fonts.fw600}>{t('Match Rate')}</Text>
        {t(
          ' — share of funds in each category that beat your target return historically. Higher = stronger track record for your goal.',
        )}
        {pick ? <Text style={Fonts.bold}>{`\n${t('🧬 DNA Pick')}: ${t(term(pick))}`}</Text> : null}
      </Notice>
      {loading && (
        <View style={goalStyles.waiting}>
          <ActivityInd />
        </View>
      )}
      {error && !loading && (
        <>
          <Notice tone="error">{GetErrValue(error, t)}</Notice>
          <CTA quiet icon="refresh" label="Try again" onPress={() => refetch().catch(() => undefined)} />
        </>
      )}
      {plan?.Warning ? <Notice>{plan.Warning}</Notice> : null}
      {baskets.length > 0 && (
        <CTA
          quiet
          icon={report.asking ? 'hourglass-outline' : 'download-outline'}
          label={report.asking ? 'Building report…' : 'Download full report (PDF)'}
          disabled={report.asking}
          onPress={onDownloadReport}
        />
      )}
      {baskets.map((basket) => {
        const { Name, Enabled, DisabledReason } = basket;
        const isOpen = opened.includes(Name);
        return (
          <BasketCard key={Name} basket={basket} isPick={Name === pick} column={plan?.ReturnColumn}>
            <View style={goalStyles.grid}>
              <CTA
                label={Enabled ? 'Load to Cart' : DisabledReason || 'Not for this horizon'}
                disabled={!Enabled}
                onPress={() => loadBasket(basket)}
              />
              <CTA
                quiet
                icon="time-outline"
                label={isOpen ? 'Hide' : 'Time Machine'}
                onPress={() => togglePanel(Name)}
              />
            </View>
            {isOpen && <ReplayPanel replay={replayOf(Name)} asking={timeMachine.asking} />}
            {Enabled ? (
              <CTA
                quiet
                icon="bookmark-outline"
                label={saving ? 'Saving…' : 'Save as Lumora & Map Folios'}
                disabled={saving}
                onPress={() => askToSave(basket)}
              />
            ) : null}
          </BasketCard>
        );
      })}
    </StepPage>
  );
}
