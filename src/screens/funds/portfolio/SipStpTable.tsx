import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { AmcLogo } from '@/components/ui/AmcLogo';
import { Card } from '@/components/ui/Card';
import { Chips } from '@/components/ui/Chips';
import { List } from '@/components/ui/List';
import { Loaded } from '@/components/ui/Loaded';
import { Pill } from '@/components/ui/Pill';
import { Press } from '@/components/ui/Press';
import { Sheet } from '@/components/ui/Sheet';
import { WideButton } from '@/components/ui/WideButton';
import type { RowOf } from '@/graphql/builder';
import type { Filters } from '@/graphql/filters';
import type { ResultOf } from '@/graphql/tada';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { term } from '@/translations';
import { amountOf } from '@/utils/amounts';
import { formatCurrency } from '@/utils/format';

import { formDataToQueryConditions } from '../shared/codes';
import { DASH, fundDate } from '../shared/figures';
import { MFSIPREGS } from '../shared/folios/documents';
import { layout } from '../shared/layout';
import { MetricCell } from '../shared/Metrics';

/** By column: its title, and each value with its label. The empty value narrows nothing. */
const choices = {
  SipType: ['Type', { '': 'ALL', SIP: 'SIP', STP: 'STP', SWP: 'SWP' }],
  StatusNorm: ['Status', { Active: 'Active', Ceased: 'Inactive', '': 'ALL' }],
} as const;
const columns = ['SipType', 'StatusNorm'] as const;
type Choice = Record<(typeof columns)[number], string>;

const filtersOf = (mfUserId: unknown, choice: Choice): Filters => ({
  Conditions: formDataToQueryConditions({ 'MfFolio.MfUserId': mfUserId, ...choice }),
  Sort: [
    { Field: 'StatusNorm', Order: 'asc' },
    { Field: 'RegDate', Order: 'desc' },
  ],
  Pagination: { Skip: 0, Count: 500 },
});

/** An investor's SIP, STP and SWP registrations. */
export function SipStpTable({ mfUserId }: { mfUserId?: string | null }) {
  const [applied, setApplied] = useState<Choice>({ SipType: '', StatusNorm: 'Active' });
  const read = useRead(MFSIPREGS, { Filters: filtersOf(mfUserId, applied) }, { skip: !mfUserId });

  return (
    <>
      <Filter applied={applied} onApply={setApplied} />
      <View style={layout.fill}>
        <Loaded
          read={read}
          failed="Failed to load SIP/STP records."
          empty="No SIP/STP records for the selected filters."
        >
          <List
            key={applied.SipType + applied.StatusNorm}
            data={read.rows}
            keyExtractor={({ SipRegNo, FolioNo }) => `${SipRegNo}:${FolioNo}`}
            renderItem={({ item }) => <PlanCard plan={item} />}
            contentContainerStyle={layout.list}
          />
        </Loaded>
      </View>
    </>
  );
}

function Filter({ applied, onApply }: { applied: Choice; onApply: (choice: Choice) => void }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const [open, setOpen] = useState(false);
  const [chosen, setChosen] = useState(applied);
  const labels = columns.flatMap((column) =>
    Object.entries(choices[column][1]).flatMap(([value, label]) =>
      value && value === applied[column] ? t(label) : [],
    ),
  );
  const summary = labels.join(' · ') || t('All');

  const show = () => {
    setChosen(applied);
    setOpen(true);
  };
  const apply = () => {
    onApply(chosen);
    setOpen(false);
  };

  return (
    <>
      <Press
        label={`${t('Filter')}: ${summary}`}
        onPress={show}
        style={[layout.row, styles.bar, { backgroundColor: Colors.white }]}
      >
        <Ionicons name="filter" size={18} color={Colors.primary} />
        <Text style={[Fonts.ssmall, Fonts.textnumber, Layout.fill]}>
          {`${t('Filter')}: `}
          <Text style={[Fonts.fw600, Fonts.link]}>{summary}</Text>
        </Text>
        <Ionicons name="chevron-down" size={18} color={Colors.darkshadow} />
      </Press>
      <Sheet open={open} setOpen={setOpen} label={t('Filter')}>
        <View style={styles.sheet}>
          <Text role="heading" style={[Fonts.lsmall, Fonts.bold, Fonts.textblue]}>
            {t('Filter')}
          </Text>
          {columns.map((column) => (
            <Chips
              key={column}
              even
              caption={choices[column][0]}
              options={Object.entries(choices[column][1]).map(([value, label]) => ({
                value,
                label: t(label),
              }))}
              value={chosen[column]}
              onChange={(value) => setChosen({ ...chosen, [column]: value })}
            />
          ))}
          <WideButton text="Apply" onClick={apply} />
        </View>
      </Sheet>
    </>
  );
}

const grey = palette.grey500;
const typeColors: Record<string, string> = { SIP: '#0284c7', STP: palette.amber600 };

function PlanCard({ plan }: { plan: RowOf<ResultOf<typeof MFSIPREGS>> }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const { SipType, StatusNorm, TargetScheme } = plan;
  const dated = (label: string, date: unknown) => (
    <Text style={[Fonts.tiny, Fonts.textnumber]}>{`${t(label)}: ${fundDate(date) || DASH}`}</Text>
  );
  return (
    <Card style={layout.item}>
      <View style={styles.apart}>
        <Pill text={SipType || DASH} ink={typeColors[SipType ?? ''] ?? grey} />
        <Pill
          text={t(term(StatusNorm || plan.Status)) || DASH}
          ink={StatusNorm === 'Active' ? Colors.gain : grey}
        />
      </View>
      <View style={layout.row}>
        <AmcLogo FundCode={plan.MfFolio?.MfuScheme?.FundCode} size={28} />
        <View style={Layout.fill}>
          <Text numberOfLines={2} style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue]}>
            {plan.SchemeName || DASH}
          </Text>
          {SipType === 'STP' && TargetScheme ? (
            <Text numberOfLines={1} style={[Fonts.tiny, Fonts.textnumber]}>{`→ ${TargetScheme}`}</Text>
          ) : null}
        </View>
      </View>
      <View style={styles.apart}>
        <MetricCell
          style={styles.cell}
          label="Amount"
          value={amountOf(plan.Amount) ? formatCurrency(plan.Amount) : DASH}
        />
        <MetricCell
          style={styles.cell}
          label="Frequency"
          value={t(term(plan.PeriodicityNorm || plan.Periodicity)) || DASH}
          align="center"
        />
        <MetricCell style={styles.cell} label="Folio" value={plan.FolioNo || DASH} align="right" />
      </View>
      <View style={layout.line} />
      <View>
        <View style={styles.apart}>
          {dated('Start', plan.StartDate)}
          {dated('End', plan.EndDate)}
        </View>
        {fundDate(plan.LastTxnDate) ? dated('Last txn', plan.LastTxnDate) : null}
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  bar: { minHeight: 52, paddingHorizontal: 16 },
  sheet: { gap: 16, paddingHorizontal: 20, paddingBottom: 8 },
  cell: { flexGrow: 1 },
  apart: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
});
