import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { FloatingLabelInput } from '@/components/forms/fields/FloatingLabelInput';
import { FormScroll } from '@/components/forms/FormScroll';
import { Card } from '@/components/ui/Card';
import { Chips } from '@/components/ui/Chips';
import { Loaded } from '@/components/ui/Loaded';
import { Page } from '@/components/ui/Page';
import { Press } from '@/components/ui/Press';
import { SectionHeader } from '@/components/ui/SectionHeader';
import { Spinner } from '@/components/ui/Spinner';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import type { Condition } from '@/graphql/filters';
import { useHoldScreen } from '@/hooks/useHoldScreen';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import { amountOf } from '@/utils/amounts';
import { showMessage } from '@/utils/flash';

import { getFreq, getSysDatesOptions, thresholdTypeMap, txnVolumeTypeopts } from '../../shared/codes';
import { layout } from '../../shared/layout';
import { SCHEMEFOLIO, THRESHOLD } from '../../shared/orders/documents';
import { useWorded } from '../../shared/useWorded';
import { useClient } from '../client/useClient';
import { AmcOptionItem } from '../fields/AmcOptionItem';
import { DateField } from '../fields/DateField';
import { AccountSelect, PlanSelect, Select } from '../fields/Select';
import { limitsOf, type FolioRow } from '../queries';
import {
  cleared,
  complaintAbout,
  earliestStart,
  firstDraft,
  isReady,
  kinds,
  monthAfter,
  reviewOf,
  withStart,
  type Draft,
  type Kind,
} from './draft';
import { PositionCard, usePosition } from './PositionCard';

type Part = { kind: Kind; draft: Draft; set: (change: Partial<Draft>) => void };

/** The form of a redemption, an SWP, a switch or an STP. It only builds the order: the confirmation places it. */
export function HoldingOrder({ kind }: { kind: Kind }) {
  const { t } = useTranslation();
  const worded = useWorded();
  const nav = useNav();
  useHoldScreen();
  const { moves, repeats, title, icon } = kinds[kind];
  const [typed, setTyped] = useState(() => firstDraft(kind));
  const set = (change: Partial<Draft>) => setTyped((now) => ({ ...now, ...change }));
  const { can, pan, loading, section } = useClient(() => set(cleared.afterClient));
  const { house, source, target } = typed;
  const position = usePosition(source);

  const FundCode = house?.MfAmc?.MfuAmc;
  const SchemeCode = source?.MfuScheme?.SchemeCode;
  const limits = useRead(
    THRESHOLD,
    limitsOf({ FundCode, SchemeCode }, `TxnType,=,${thresholdTypeMap[kind]}`),
    { skip: !repeats || !FundCode || !SchemeCode },
  );
  const daysAt = (frequency: string) => getSysDatesOptions(limits.data, frequency)[0];
  const dayAt = (frequency: string) => daysAt(frequency).find(({ value }) => value === typed.day)?.value;
  // Another scheme may not offer the day either.
  const draft = { ...typed, day: dayAt(typed.frequency) };
  const part = { kind, draft, set };

  const review = () => {
    const complaint = complaintAbout(kind, draft);
    if (complaint) showMessage({ type: 'warning', message: t(complaint) });
    else if (can) nav.navigate('MfTxnConfirm', reviewOf(kind, draft, can, amountOf(position.line?.CumUnits)));
  };

  const bar = (
    <ScreenFoot bar>
      <WideButton text={`Review ${kind}`} disabled={!can || !isReady(kind, draft)} onClick={review} />
    </ScreenFoot>
  );
  return (
    <Page fixed title={`${kind} · Transact`}>
      {loading ? (
        <Spinner />
      ) : (
        <FormScroll contentContainerStyle={layout.page} footer={bar}>
          {section}
          {can && (
            <Card>
              <SectionHeader
                iconSet={MaterialCommunityIcons}
                icon={moves ? 'bank-transfer-out' : 'format-list-bulleted-square'}
                title={t(moves ? 'Switch From' : 'Scheme to Transact From')}
              />
              <SourceFields {...part} pan={pan} />
              {source && <PositionCard position={position} />}
            </Card>
          )}
          {moves && source && (
            <Card>
              <SectionHeader
                iconSet={MaterialCommunityIcons}
                icon="bank-transfer-in"
                title={t('Switch Into')}
              />
              <PlanSelect
                FundCode={FundCode}
                label="Target Scheme"
                title="Select Target Scheme"
                value={target}
                onPick={(row) => set({ target: row })}
              />
            </Card>
          )}
          {source && (target || !moves) && (
            <Card>
              <SectionHeader iconSet={MaterialCommunityIcons} icon={icon} title={t(title)} />
              <SizeFields {...part} />
              {!moves && <PayoutFields {...part} MfCanId={can?.Id} />}
              {repeats && (
                <Loaded block read={limits}>
                  <Chips
                    caption="Frequency"
                    options={worded(getFreq(limits.data))}
                    value={draft.frequency}
                    onChange={(frequency) => set({ frequency, day: dayAt(frequency) })}
                  />
                  <Chips
                    caption="Instalment Day"
                    options={worded(daysAt(draft.frequency))}
                    value={draft.day}
                    onChange={(day) => set({ day })}
                  />
                  <PlanDates {...part} />
                </Loaded>
              )}
            </Card>
          )}
        </FormScroll>
      )}
    </Page>
  );
}

function SourceFields({ kind, draft: { house, folio, source }, set, pan }: Part & { pan: string }) {
  const { t } = useTranslation();
  const { moves, flag } = kinds[kind];
  const common = { query: SCHEMEFOLIO, newScreen: true };
  const atHouse: Condition[] = [`AmcCode,=,${house?.MfAmc?.Amc}`, 'and', `Pan,=,${pan}`];
  const accept = (row: FolioRow) => {
    if (row.MfuScheme?.[flag]) return set({ source: row });
    const message = t('{{kind}} is not allowed for this scheme', {
      kind: t(term(moves ? `${kind}-Out` : kind)),
    });
    showMessage({ type: 'warning', message });
  };
  return (
    <View style={layout.fields}>
      <Select<FolioRow>
        {...common}
        label="Fund (AMC) Name"
        title="Select Fund"
        placeholder="Select Fund"
        itemKey="MfAmc.AmcCode"
        disp="MfAmc.Slug"
        distinct={['MfAmc.AmcCode']}
        conditions={[`Pan,=,${pan}`]}
        RenderItem={AmcOptionItem}
        value={house}
        onPick={(row) => set({ ...cleared.afterHouse, house: row })}
      />
      {house?.MfAmc?.Amc ? (
        <Select<FolioRow>
          {...common}
          label="Folio No"
          title="Select Folio"
          itemKey="FolioNo"
          disp="FolioNo"
          distinct={['FolioNo']}
          conditions={atHouse}
          value={folio}
          onPick={(row) => set({ ...cleared.afterFolio, folio: row })}
        />
      ) : null}
      {folio?.FolioNo ? (
        <Select<FolioRow>
          {...common}
          label={moves ? 'Source Scheme' : 'Scheme'}
          title={moves ? 'Select Source Scheme' : 'Select Scheme'}
          itemKey="MfuScheme.SchemeCode"
          disp="MfuScheme.PlanName"
          conditions={[...atHouse, 'and', `FolioNo,=,${folio.FolioNo}`]}
          RenderItem={AmcOptionItem}
          value={source}
          onPick={accept}
        />
      ) : null}
    </View>
  );
}

function SizeFields({ kind, draft: { mode, volume }, set }: Part) {
  const { t } = useTranslation();
  const worded = useWorded();
  const label = t(mode === 'U' ? 'Units' : 'Amount');
  return (
    <>
      <Chips
        wrap
        caption={kind === 'Redeem' ? 'Redeem Option' : 'Mode'}
        options={worded(txnVolumeTypeopts(kind))}
        value={mode}
        onChange={(next) => next !== mode && set({ mode: next, volume: '' })}
      />
      {mode && mode !== 'E' ? (
        <View style={layout.fields}>
          <FloatingLabelInput
            label={label}
            placeholder={t('Enter {{label}}', { label })}
            inputMode="decimal"
            value={volume}
            error={null}
            onChangeText={(text) => set({ volume: text })}
          />
        </View>
      ) : null}
    </>
  );
}

function PayoutFields({ draft: { payout, account }, set, MfCanId }: Part & { MfCanId?: string }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <>
      <View style={layout.row}>
        <Press
          label={t('Payout to bank')}
          role="checkbox"
          checked={payout}
          onPress={() => set({ payout: !payout, account: undefined })}
          style={[
            styles.payout,
            { borderColor: Colors.altprimary },
            payout && { backgroundColor: Colors.altprimary },
          ]}
        >
          <Text style={[Fonts.ltiny, Fonts.fw600, { color: payout ? Colors.white : Colors.altprimary }]}>
            {(payout ? '✓ ' : '') + t('Payout to bank')}
          </Text>
        </Press>
        <Text style={[Fonts.tiny, Fonts.textnumber, layout.fill]}>
          {t('Credit proceeds to your registered bank account')}
        </Text>
      </View>
      {payout && (
        <View style={layout.fields}>
          <AccountSelect
            newScreen
            MfCanId={MfCanId}
            label="Payout Bank Account"
            title="Select Payout Bank"
            placeholder="Select Payout Bank"
            value={account}
            onPick={(row) => set({ account: row })}
          />
        </View>
      )}
    </>
  );
}

function PlanDates({ draft, set }: Part) {
  const earliest = earliestStart();
  return (
    <View style={[layout.pair, layout.fields]}>
      <DateField
        label="Start Date"
        format="MM/YYYY"
        value={draft.start}
        minDate={earliest}
        onChange={(start) => set(withStart(draft, start))}
      />
      <DateField
        label="End Date"
        format="MM/YYYY"
        value={draft.end}
        minDate={monthAfter(draft.start ?? earliest)}
        onChange={(end) => set({ end })}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  payout: { maxWidth: '55%', paddingHorizontal: 14, borderWidth: 1, borderRadius: 22 },
});
