import Ionicons from '@expo/vector-icons/Ionicons';
import dayjs from 'dayjs';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';

import type { PanelField } from '@/components/forms/filterPanel/fields';
import { FilterComp } from '@/components/forms/filterPanel/FilterComp';
import { useFilters } from '@/components/forms/filterPanel/useFilters';
import { Card } from '@/components/ui/Card';
import { EmptyState } from '@/components/ui/EmptyState';
import { Page } from '@/components/ui/Page';
import { PagedList } from '@/components/ui/PagedList';
import { SmallButton } from '@/components/ui/SmallButton';
import { useNav } from '@/hooks/useNav';
import { usePagedList } from '@/hooks/usePagedList';
import { useTheme } from '@/theme';
import { hexToRgbA } from '@/theme/variables';
import { writeNumber } from '@/utils/amounts';
import { writeDay } from '@/utils/dates';

import { changeOf } from '../figures';
import { layout } from '../layout';
import { MY_LIFE_LEDGERS, MY_MF_LEDGERS } from './documents';
import { fundKindOf, lifeKindOf, type Entry } from './points';

type Nav = ReturnType<typeof useNav>;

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
  const { filters, ready, panel } = useFilters(() => fieldsOn(line.dates[0]));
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
    <Page
      fixed
      title={line.title}
      top={
        <View style={{ backgroundColor: Colors.white }}>
          <FilterComp {...panel} />
        </View>
      }
    >
      <PagedList
        list={list}
        contentContainerStyle={layout.list}
        onEndReached={undefined}
        renderItem={({ item }) => <EntryCard entry={item} line={line} />}
        ListEmptyComponent={<EmptyState message={t('No ledger entries yet')} />}
      />
    </Page>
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
  const { Fonts } = useTheme();
  const nav = useNav();
  const kind = line.kindOf(entry);
  const day = writeDay(entry[line.dates[0]]);
  const { text, color } = changeOf(entry.Amount);

  return (
    <Card style={layout.listed}>
      <View style={layout.row}>
        <View aria-hidden style={[layout.disc, { backgroundColor: hexToRgbA(color, 0.09) }]}>
          <Ionicons name={icons[kind]} size={18} color={color} />
        </View>
        <View style={layout.words}>
          <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{day}</Text>
          <Text style={[Fonts.tiny, Fonts.shadowblue]}>{t(kind)}</Text>
        </View>
        <View style={layout.end}>
          <Text style={[Fonts.small, Fonts.bold, { color }]}>{text}</Text>
          <Text style={[Fonts.tiny, Fonts.textnumber]}>{`${t('Bal')} ${writeNumber(entry.Balance)}`}</Text>
        </View>
      </View>
      {entry.Description || kind === 'Credit' ? (
        <View style={layout.row}>
          <Text numberOfLines={2} style={[Fonts.tiny, Fonts.textnumber, layout.words]}>
            {entry.Description}
          </Text>
          {kind === 'Credit' && (
            <SmallButton
              quiet
              text={`${t(line.details)} →`}
              label={`${t(line.details)}, ${day}`}
              onPress={() => line.open(nav, entry)}
            />
          )}
        </View>
      ) : null}
    </Card>
  );
});
