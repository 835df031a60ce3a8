import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { DateField } from '@/components/forms/fields/DatePicker';
import { FloatingLabelInput } from '@/components/forms/fields/FloatingLabelInput';
import { Chips } from '@/components/ui/Chips';
import { Press } from '@/components/ui/Press';
import { useEntry } from '@/entries/useEntry';
import type { Condition } from '@/graphql/filters';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import { showMessage } from '@/utils/flash';

import { txnVolumeTypeopts } from '../../shared/codes';
import { layout } from '../../shared/layout';
import { SCHEMEFOLIO } from '../../shared/orders/documents';
import { Pair } from '../../shared/Pair';
import { useWorded } from '../../shared/useWorded';
import { AmcOptionItem } from '../fields/AmcOptionItem';
import { AccountSelect, Select } from '../fields/Select';
import type { FolioRow } from '../queries';
import { cleared, earliestStart, kinds, monthAfter, withStart, type Draft, type Kind } from './draft';

type Part = { kind: Kind; draft: Draft; set: (change: Partial<Draft>) => void };

export function SourceFields({ kind, draft: { house, folio, source }, set, pan }: Part & { pan: string }) {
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
        onPick={(row) => row.MfAmc?.Amc !== house?.MfAmc?.Amc && set({ ...cleared.afterHouse, house: row })}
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
          onPick={(row) => row.FolioNo !== folio?.FolioNo && set({ ...cleared.afterFolio, folio: row })}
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

export function SizeFields({ kind, draft: { mode, volume }, set }: Part) {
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

export function PayoutFields({ draft: { payout, account }, set, MfCanId }: Part & { MfCanId?: string }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const tick = useEntry<boolean>({
    value: payout,
    change: (next) => set({ payout: next, account: undefined }),
  });
  return (
    <>
      <View style={layout.row}>
        <Press
          label={t('Payout to bank')}
          role="checkbox"
          checked={payout}
          onPress={() => tick(!payout)}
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

export function PlanDates({ draft, set }: Part) {
  const earliest = earliestStart();
  return (
    <View style={layout.fields}>
      <Pair>
        <DateField
          label="Start Date"
          placeholder="MM/YYYY"
          format="MM/YYYY"
          value={draft.start}
          minDate={earliest}
          onChange={(start) => set(withStart(draft, start))}
        />
        <DateField
          label="End Date"
          placeholder="MM/YYYY"
          format="MM/YYYY"
          value={draft.end}
          minDate={monthAfter(draft.start ?? earliest)}
          onChange={(end) => set({ end })}
        />
      </Pair>
    </View>
  );
}

const styles = StyleSheet.create({
  payout: { maxWidth: '55%', paddingHorizontal: 14, borderWidth: 1, borderRadius: 22 },
});
