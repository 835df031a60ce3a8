import Ionicons from '@expo/vector-icons/Ionicons';
import dayjs from 'dayjs';
import { memo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import type { PanelField } from '@/components/forms/filterPanel/fields';
import { FilterComp } from '@/components/forms/filterPanel/FilterComp';
import { useFilters } from '@/components/forms/filterPanel/useFilters';
import { Press } from '@/components/ui/Press';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useNav } from '@/hooks/useNav';
import { usePagedList } from '@/hooks/usePagedList';
import { useTheme } from '@/theme';
import { hexToRgbA } from '@/theme/variables';

import { changeOf, dayText, look, pointsText } from '../look';
import { Rows } from '../Rows';
import { MY_LIFE_LEDGERS, MY_MF_LEDGERS } from './documents';
import { fundKindOf, lifeKindOf, type Entry } from './points';

type Nav = ReturnType<typeof useNav>;

/** Up to the day on which the ledger is opened: the app may have run for days. */
function fieldsOn(name: string): PanelField[] {
  const endDate = new Date();
  const startDate = dayjs(endDate).subtract(1100, 'day').toDate();
  const date = { type: 'DateRange', label: 'Date', name, minDate: startDate, maxDate: endDate } as const;
  return [{ ...date, defaultValue: { startDate, endDate } }, kinds];
}

const kinds: PanelField = {
  type: 'Select',
  label: 'Type',
  name: 'Kind',
  filName: 'Amount',
  icon: 'swap-vertical',
  options: [
    { value: 'credit', label: 'Credit', op: '>', condValue: 0 },
    { value: 'debit', label: 'Debit', op: '<=', condValue: 0 },
  ],
};

const lines = {
  funds: {
    title: 'Loyalty Ledger',
    document: MY_MF_LEDGERS,
    /** The first is shown and filtered on. */
    dates: ['AccDate', 'CreatedAt'],
    kindOf: fundKindOf,
    details: 'Folios',
    open: (nav: Nav, { AccDate, Amount }: Entry) => nav.navigate('MfPayoutFolios', { AccDate, Amount }),
  },
  life: {
    title: 'Life Loyalty Ledger',
    document: MY_LIFE_LEDGERS,
    dates: ['CreatedAt'],
    kindOf: lifeKindOf,
    details: 'Policies',
    open: (nav: Nav, { Id, Amount, CreatedAt }: Entry) =>
      nav.navigate('LifeLedgerCommissions', { LedgerId: Id, Amount, CreatedAt }),
  },
} as const;

type Line = (typeof lines)[keyof typeof lines];

export const MfLoyaltyLedger = () => <Ledger line={lines.funds} />;
export const LifeLoyaltyLedger = () => <Ledger line={lines.life} />;

/** The newest 200 entries that match the filter. */
function Ledger({ line }: { line: Line }) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const [fields] = useState(() => fieldsOn(line.dates[0]));
  const { filters, ready, panel } = useFilters(fields);
  // Both documents answer entries.
  const list = usePagedList(line.document as typeof MY_MF_LEDGERS, {
    filters: {
      Conditions: filters.Conditions?.length ? filters.Conditions : undefined,
      Sort: line.dates.map((Field) => ({ Field, Order: 'desc' })),
    },
    pageSize: 200,
    ready,
  });

  return (
    <View style={look.page}>
      <ScreenHeader headerName={line.title} />
      <View style={{ backgroundColor: Colors.white }}>
        <FilterComp {...panel} />
      </View>
      <Rows
        list={list}
        onEndReached={undefined}
        renderItem={({ item }) => <EntryCard entry={item} line={line} />}
        empty={t('No ledger entries yet')}
      />
    </View>
  );
}

const icons = {
  Credit: 'arrow-down',
  Debit: 'arrow-up',
  Payout: 'wallet-outline',
  Transfer: 'swap-horizontal',
} as const;

const EntryCard = memo(function EntryCard({ entry, line }: { entry: Entry; line: Line }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const kind = line.kindOf(entry);
  const day = dayText(entry[line.dates[0]]);
  const { text, color } = changeOf(entry.Amount);

  return (
    <View style={look.card}>
      <View style={look.row}>
        <View aria-hidden style={[look.disc, { backgroundColor: hexToRgbA(color, 0.09) }]}>
          <Ionicons name={icons[kind]} size={18} color={color} />
        </View>
        <View style={look.words}>
          <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{day}</Text>
          <Text style={[Fonts.tiny, Fonts.shadowblue]}>{t(kind)}</Text>
        </View>
        <View style={look.end}>
          <Text style={[Fonts.small, Fonts.bold, { color }]}>{text}</Text>
          <Text style={[Fonts.tiny, Fonts.textnumber]}>{`${t('Bal')} ${pointsText(entry.Balance)}`}</Text>
        </View>
      </View>
      {entry.Description || kind === 'Credit' ? (
        <View style={[look.row, styles.foot]}>
          <Text numberOfLines={2} style={[Fonts.tiny, Fonts.textnumber, look.words]}>
            {entry.Description}
          </Text>
          {kind === 'Credit' && (
            <Press
              label={`${t(line.details)}, ${day}`}
              onPress={() => line.open(nav, entry)}
              style={styles.details}
            >
              <View style={[styles.pill, { backgroundColor: Colors.skyblue }]}>
                <Text
                  style={[Fonts.tiny, Fonts.fw600, { color: Colors.altprimary }]}
                >{`${t(line.details)} →`}</Text>
              </View>
            </Press>
          )}
        </View>
      ) : null}
    </View>
  );
});

const styles = StyleSheet.create({
  foot: { marginTop: 10 },
  details: { marginVertical: -8 },
  pill: { paddingHorizontal: 12, paddingVertical: 6, borderRadius: 16 },
});
