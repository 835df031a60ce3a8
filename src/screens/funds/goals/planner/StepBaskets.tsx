import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';

import { Loaded } from '@/components/ui/Loaded';
import { Notice } from '@/components/ui/Notice';
import { SmallButton } from '@/components/ui/SmallButton';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import { openPage } from '@/utils/contactLinks';
import { showMessage } from '@/utils/flash';
import { notePlace } from '@/utils/navigation';
import { GetErrValue } from '@/utils/string';

import { useAnswer } from '../../shared/useAnswer';
import { useServerFile } from '../../shared/useServerFile';
import { MF_GOAL_PLAN, MF_GOAL_PLAN_REPORT, MF_GOAL_TIME_MACHINE, type Replay } from '../documents';
import { goalStyles } from '../goalStyles';
import { BasketCard, ReplayPanel } from './BasketCard';
import { targetOf, type StepProps } from './goal';
import { StepPage } from './StepPage';
import { useBasketLoad } from './useBasketLoad';
import { useGoalSave } from './useGoalSave';

export function StepBaskets({ goal, update, step }: StepProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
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

  const read = useRead(MF_GOAL_PLAN, { Input: asked }, { fetchPolicy: 'no-cache' });
  const plan = read.answer;
  const baskets = plan?.Baskets ?? [];
  const { loadBasket, question } = useBasketLoad(goal);
  const { askToSave, saving } = useGoalSave({ goal, update });
  const report = useServerFile(MF_GOAL_PLAN_REPORT, {
    addressOf: (answer) => answer.MfGoalPlanReport?.PdfUrl,
    failed: (failure) => GetErrValue(failure, t),
    missing: 'Report URL missing',
  });
  const timeMachine = useAnswer(MF_GOAL_TIME_MACHINE);
  const [replaying, setReplaying] = useState<string[]>([]);
  const [opened, setOpened] = useState<string[]>([]);
  const [replays, setReplays] = useState<Replay[]>([]);
  const replayOf = (name: string) => replays.find(({ BasketName }) => BasketName === name);
  const warn = (message: string) => showMessage({ type: 'danger', message: t(message) });

  const onDownloadReport = async () => {
    const isHere = notePlace();
    const address = await report.ask({ Input: { ...asked, ...whose } });
    if (address && isHere() && !(await openPage(address)))
      warn("Couldn't open PDF — copy the link from logs");
  };

  const replay = async (BasketName: string) => {
    setReplaying((names) => [...names, BasketName]);
    const answer = await timeMachine.ask({ Input: { ...asked, BasketName } });
    setReplaying((names) => names.filter((name) => name !== BasketName));
    if (answer.failure) warn(answer.failure);
    setReplays((held) => [...(answer.data?.MfGoalTimeMachine?.Baskets ?? []), ...held]);
  };
  const togglePanel = (name: string) => {
    if (opened.includes(name)) return setOpened(opened.filter((other) => other !== name));
    setOpened([...opened, name]);
    if (!replayOf(name) && !replaying.includes(name)) void replay(name);
  };

  const planOf = (ChosenBasketName: string) => ({
    ...whose,
    ...asked,
    ReturnColumn: plan?.ReturnColumn ?? '',
    Warning: plan?.Warning ?? '',
    Baskets: baskets,
    ContactId: customer.Id,
    Title: Reason || 'Lumora',
    TargetAmount: targetOf(goal),
    ChosenBasketName,
    Status: 'Active',
  });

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
      <Loaded block read={read} failed={read.error && GetErrValue(read.error, t)} />
      {plan?.Warning ? <Notice tone="warning">{plan.Warning}</Notice> : null}
      {baskets.length > 0 && (
        <SmallButton
          quiet
          icon="download-outline"
          text={report.asking ? 'Building report…' : 'Download full report (PDF)'}
          busy={report.asking}
          onPress={onDownloadReport}
        />
      )}
      {baskets.map((basket) => {
        const { Name, Enabled, DisabledReason } = basket;
        const isOpen = opened.includes(Name);
        return (
          <BasketCard key={Name} basket={basket} isPick={Name === pick} column={plan?.ReturnColumn}>
            <View style={goalStyles.grid}>
              <SmallButton
                beside
                text={Enabled ? 'Load to Cart' : DisabledReason || 'Not for this horizon'}
                color={Colors.secondary}
                disabled={!Enabled}
                onPress={() => loadBasket(basket)}
              />
              <SmallButton
                quiet
                beside
                icon="time-outline"
                text={isOpen ? 'Hide' : 'Time Machine'}
                onPress={() => togglePanel(Name)}
              />
            </View>
            {isOpen && <ReplayPanel replay={replayOf(Name)} asking={replaying.includes(Name)} />}
            {Enabled ? (
              <SmallButton
                quiet
                icon="bookmark-outline"
                text={saving ? 'Saving…' : 'Save as Lumora & Map Folios'}
                disabled={saving}
                onPress={() => askToSave(planOf(Name))}
              />
            ) : null}
          </BasketCard>
        );
      })}
      {question}
    </StepPage>
  );
}
