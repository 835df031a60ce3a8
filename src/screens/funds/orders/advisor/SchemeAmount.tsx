import Ionicons from '@expo/vector-icons/Ionicons';
import dayjs from 'dayjs';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { FloatingLabelInput } from '@/components/forms/fields/FloatingLabelInput';
import { FormScroll } from '@/components/forms/FormScroll';
import { Card } from '@/components/ui/Card';
import { Chips } from '@/components/ui/Chips';
import { Loaded } from '@/components/ui/Loaded';
import { Press } from '@/components/ui/Press';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useKept } from '@/entries/useKept';
import { useTheme } from '@/theme';
import { readAmount, writeAmount } from '@/utils/amounts';
import { showMessage } from '@/utils/flash';

import { schemeName } from '../../shared/figures';
import { layout } from '../../shared/layout';
import { daysUpTo, type BuyKind, type OrderScheme } from '../../shared/orders/input';
import { SchemeLine } from '../../shared/SchemeLine';
import { useWorded } from '../../shared/useWorded';
import { SchemeList } from '../catalogue/SchemeList';
import { ALL, firstQuery, RECOMMENDED } from '../catalogue/schemeQuery';
import { NO_MINIMUM, useMinimums } from '../queries';
import type { Step } from './steps';

const categories = [
  ALL,
  RECOMMENDED,
  'Large Cap Fund',
  'Large & Mid Cap Fund',
  'Mid Cap Fund',
  'Small Cap Fund',
  'Flexi Cap Fund',
  'ELSS',
  'Debt',
  'Hybrid',
];
const words = {
  search: 'Search fund name…',
  nav: 'NAV',
  noneRecommended: 'No schemes found',
  noneFound: 'No schemes found',
};
const days = daysUpTo(28);
const quickAmounts = [500, 1000, 2000, 5000, 10_000].map((amount) => ({
  value: String(amount),
  label: writeAmount(amount),
}));

type Entries = { scheme?: OrderScheme; kind: BuyKind; day: number; text: string };

export function SchemeAmount({ getState, saveState, next, back }: Step) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const worded = useWorded();
  const saved = getState();
  const [{ scheme, kind, day, text }, setEntries] = useKept<Entries>(() => ({
    scheme: saved.Scheme,
    kind: saved.formData?.TxnType ?? 'Sip',
    day: 1,
    text: '',
  }));
  const enter = (changes: Partial<Entries>) => setEntries((held) => ({ ...held, ...changes }));
  const [query, setQuery] = useState(firstQuery);
  const { minimums, read } = useMinimums(scheme);
  const minimum = minimums[kind];

  const choose = (chosen: OrderScheme | undefined) => {
    const only = chosen?.PurAllowed === false ? 'Sip' : chosen?.SipAllowed === false ? 'Purchase' : kind;
    enter({ scheme: chosen, text: '', kind: only });
  };

  const proceed = () => {
    const TotalAmount = readAmount(text);
    if (TotalAmount === undefined || TotalAmount < minimum)
      return showMessage({ type: 'danger', message: t('Minimum amount is ₹{{minimum}}', { minimum }) });
    const month = dayjs().startOf('month').add(1, 'month');
    const InstalmentDate = month.date(kind === 'Sip' ? day : 1).toDate();
    saveState({
      Scheme: scheme,
      formData: { TxnType: kind, TotalAmount, InstalmentDate },
      ...(scheme?.FundCode !== saved.Scheme?.FundCode && { prefillFolioNo: null }),
    });
    next();
  };

  const bar = (
    <ScreenFoot bar pair>
      <WideButton paired outlined text="Go_back" onClick={back} />
      {scheme && <WideButton paired text="Continue" busy={read.state === 'loading'} onClick={proceed} />}
    </ScreenFoot>
  );
  if (!scheme) {
    return (
      <>
        <SchemeList
          query={query}
          onQuery={setQuery}
          categories={categories}
          words={words}
          onChoose={choose}
        />
        {bar}
      </>
    );
  }
  const kinds = [
    ...(scheme.SipAllowed === false ? [] : [{ value: 'Sip', label: 'Monthly SIP' } as const]),
    ...(scheme.PurAllowed === false ? [] : [{ value: 'Purchase', label: 'One-Time' } as const]),
  ];
  return (
    <FormScroll contentContainerStyle={layout.page} footer={bar}>
      <Card>
        <Press label={`${schemeName(scheme)}, ${t('Change')}`} onPress={() => choose(undefined)}>
          <SchemeLine FundCode={scheme.FundCode} name={scheme.PrefName} below={scheme.SufName}>
            <View style={styles.change}>
              <Ionicons name="checkmark-circle" size={22} color={Colors.success} />
              <Text style={[Fonts.tiny, Fonts.fw600, Fonts.link]}>{t('Change')}</Text>
            </View>
          </SchemeLine>
        </Press>
        <Chips<BuyKind>
          even
          options={worded(kinds)}
          value={kind}
          onChange={(value) => enter({ kind: value })}
        />
      </Card>
      <Card>
        {read.state === 'failed' && <Loaded block read={read} failed={NO_MINIMUM} />}
        {kind === 'Sip' && (
          <Chips
            caption="SIP Date (day of month)"
            options={days}
            value={day}
            onChange={(value) => enter({ day: value })}
          />
        )}
        <View>
          <FloatingLabelInput
            label={t('Amount (min ₹{{minimum}})', { minimum })}
            placeholder={`₹${minimum}`}
            inputMode="decimal"
            value={text}
            error={null}
            onChangeText={(typed) => enter({ text: typed })}
          />
          <Chips even options={quickAmounts} value={text} onChange={(value) => enter({ text: value })} />
        </View>
      </Card>
    </FormScroll>
  );
}

const styles = StyleSheet.create({ change: { alignItems: 'center' } });
