import { useApolloClient } from '@apollo/client/react';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';

import { ErrorLine } from '@/components/forms/fields/ErrorLine';
import { FloatingLabelInput } from '@/components/forms/fields/FloatingLabelInput';
import { FormScroll } from '@/components/forms/FormScroll';
import { complaintOf } from '@/components/forms/formState/validate';
import { CustomMinAmount } from '@/components/forms/rules';
import { Card } from '@/components/ui/Card';
import { Chips } from '@/components/ui/Chips';
import { Loaded } from '@/components/ui/Loaded';
import { Notice } from '@/components/ui/Notice';
import { Spinner } from '@/components/ui/Spinner';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useKept } from '@/entries/useKept';
import { failureOf } from '@/graphql/failure';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { amountOf } from '@/utils/amounts';
import { showMessage } from '@/utils/flash';
import { useMe } from '@/utils/me';
import { GetErrValue } from '@/utils/string';

import { MYMFUSER } from '../../shared/accounts/documents';
import { layout } from '../../shared/layout';
import { daysUpTo, type BuyKind, type OrderScheme } from '../../shared/orders/input';
import { SchemeLine } from '../../shared/SchemeLine';
import { useAnswer } from '../../shared/useAnswer';
import { useWorded } from '../../shared/useWorded';
import { findOpenPlan, isClosed, NO_MINIMUM, where } from '../queries';
import type { Step } from './steps';

const days = daysUpTo(31);
const quickAmounts = ['100', '500', '1000', '2000', '5000'].map((value) => ({ value, label: `₹${value}` }));

type Entries = { kind: BuyKind; day?: number; text?: string };

/** Reopens the wizard on an open plan of a closed scheme. Answers whether it is still looking for one. */
function useOpenVariant(Scheme: OrderScheme): boolean {
  const { t } = useTranslation();
  const client = useApolloClient();
  const nav = useNav();
  const [searching, setSearching] = useState(isClosed(Scheme) && Boolean(Scheme.FundCode && Scheme.PrefName));
  const take = useEffectEvent((plan: OrderScheme | undefined) => {
    if (!plan) return setSearching(false);
    showMessage({ type: 'info', message: t('This plan is closed for fresh investment') });
    nav.replace('Buy', { Scheme: plan });
  });
  useEffect(() => {
    if (!searching) return undefined;
    let wanted = true;
    void findOpenPlan(client, Scheme).then((plan) => wanted && take(plan));
    return () => {
      wanted = false;
    };
  }, [client, Scheme, searching]);
  return searching;
}

export function Amount({ SubType: { Scheme, initialTxnType, least }, saveState, next }: Step) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const worded = useWorded();
  const userId = useMe()?.Id;
  const kinds = [
    ...(Scheme.SipAllowed ? [{ value: 'Sip', label: 'Monthly SIP' } as const] : []),
    ...(Scheme.PurAllowed ? [{ value: 'Purchase', label: 'One Time' } as const] : []),
  ];
  const [{ kind, day, text }, setEntries] = useKept<Entries>(() => ({
    kind: (kinds.find(({ value }) => value === initialTxnType) ?? kinds[0])?.value ?? initialTxnType ?? 'Sip',
    day: undefined,
    text: undefined,
  }));
  const enter = (changes: Partial<Entries>) => setEntries((held) => ({ ...held, ...changes }));
  const { ask, asking } = useAnswer(MYMFUSER);
  const searching = useOpenVariant(Scheme);

  const closed = isClosed(Scheme);
  const TotalAmount = amountOf(text);
  const complaint = complaintOf(CustomMinAmount(t, least.minimums[kind]), text?.trim() ?? '');
  const lacksDay = kind === 'Sip' && !day;

  const buy = async () => {
    if (!userId) return;
    saveState({ formData: { TxnType: kind, TotalAmount, InstalmentDate: kind === 'Sip' ? day : undefined } });
    const { data, error } = await ask(where(`UserId,=,${userId}`));
    if (failureOf(error)) return showMessage({ type: 'danger', message: GetErrValue(error, t) });
    saveState({ userCan: data?.MyMfUser });
    next();
  };

  if (searching) {
    return (
      <View style={layout.middle}>
        <Spinner small />
        <Text style={[Fonts.ssmall, Fonts.textnumber, Fonts.center]}>
          {t('This plan is closed for new investments — finding an open variant…')}
        </Text>
      </View>
    );
  }
  return (
    <FormScroll
      contentContainerStyle={layout.page}
      // What has been settled must not change while the next step is made ready.
      pointerEvents={asking ? 'none' : 'auto'}
      footer={
        <ScreenFoot bar>
          <WideButton
            text="Buy"
            busy={asking}
            disabled={closed || lacksDay || Boolean(complaint)}
            onClick={buy}
          />
        </ScreenFoot>
      }
    >
      {closed && (
        <Notice tone="warning" title={t('This fund is not open for new investments right now.')}>
          {t('No SIP or Purchase variant of this scheme is currently accepting fresh investment.')}
        </Notice>
      )}
      <Card>
        <SchemeLine FundCode={Scheme.FundCode} name={Scheme.PlanName} />
        {!closed && (
          <Chips<BuyKind>
            even
            options={worded(kinds)}
            value={kind}
            onChange={(value) => enter({ kind: value })}
          />
        )}
      </Card>
      <Card>
        {least.read.state === 'failed' && <Loaded block read={least.read} failed={NO_MINIMUM} />}
        {kind === 'Sip' && (
          <View style={layout.fields}>
            <Chips
              caption="Day of SIP"
              options={days}
              value={day}
              onChange={(value) => enter({ day: value })}
            />
            <ErrorLine message={lacksDay && text !== undefined ? t('Day of SIP is required.') : undefined} />
          </View>
        )}
        <View>
          <View style={layout.fields}>
            <FloatingLabelInput
              label={t('Invest Amount')}
              placeholder={t('Enter {{label}}', { label: t('Invest Amount') })}
              inputMode="decimal"
              value={text ?? ''}
              error={complaint && text !== undefined ? t(complaint) : ''}
              onChangeText={(typed) => enter({ text: typed })}
              onBlur={() => enter({ text: text ?? '' })}
            />
          </View>
          <Chips even options={quickAmounts} value={text} onChange={(value) => enter({ text: value })} />
        </View>
      </Card>
    </FormScroll>
  );
}
