import Ionicons from '@expo/vector-icons/Ionicons';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';

import type { PanelField } from '@/components/forms/filterPanel/fields';
import { useFilters } from '@/components/forms/filterPanel/useFilters';
import { Card } from '@/components/ui/Card';
import { EmptyState } from '@/components/ui/EmptyState';
import { SmallButton } from '@/components/ui/SmallButton';
import { useNav } from '@/hooks/useNav';
import { usePagedList } from '@/hooks/usePagedList';
import { useTheme } from '@/theme';

import { optionsOf } from '../shared/choices';
import { COMPANYS, myCompanies, ofMyCompanies } from '../shared/documents';
import { Hint } from '../shared/Hint';
import { Chevron } from '../shared/icons';
import { layout } from '../shared/layout';
import { ListFrame } from '../shared/ListFrame';
import { StatusPill } from '../shared/StatusPill';
import { tones } from '../shared/tones';
import { statusOf, type Party, type PartyRow } from './party';

const typeTones = new Map([
  ['Individual', tones.blue],
  ['Business', tones.cyan],
  ['Company', tones.purple],
  ['Partnership', tones.coral],
]);

const fieldsOf = ({ word, name, type, query }: Party): PanelField[] => [
  {
    name: word,
    filName: 'Id',
    type: 'AsyncSelect',
    label: `${word} Name`,
    query,
    itemKey: 'Id',
    display: [name],
    hierarchy: ofMyCompanies,
  },
  {
    name: 'Company',
    filName: 'CompanyId',
    type: 'AsyncSelect',
    label: 'Company',
    query: COMPANYS,
    itemKey: 'Id',
    display: ['CompanyName'],
    hierarchy: myCompanies,
  },
  {
    name: 'Status',
    type: 'Select',
    label: 'Status',
    operation: '=',
    options: optionsOf('Active', 'Inactive', 'Pending Approval'),
  },
  {
    name: type,
    type: 'Select',
    label: `${word} Type`,
    operation: '=',
    options: optionsOf(...typeTones.keys()),
  },
];

export function PartyList({ party }: { party: Party }) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const nav = useNav();
  const { word } = party;
  const { filters, ready, panel } = useFilters(() => fieldsOf(party));
  const list = usePagedList(party.query, {
    filters: { ...filters, Hierarchy: ofMyCompanies, Sort: [{ Field: party.name, Order: 'asc' }] },
    ready,
  });
  const add = { label: `Add ${word}`, onPress: () => nav.navigate(party.routes.form) };
  return (
    <ListFrame
      title={
        list.rows.length || !(list.loading || list.error) ? `${t(`${word}s`)} (${list.count})` : `${word}s`
      }
      add={add}
      panel={panel}
      list={list}
      renderItem={({ item }) => <PartyCard party={party} row={item} />}
      empty={
        <EmptyState icon="people-outline" message={t(`No ${word.toLowerCase()}s found`)}>
          <SmallButton text={add.label} icon="add" color={Colors.primary} onPress={add.onPress} />
        </EmptyState>
      }
    />
  );
}

const PartyCard = memo(function PartyCard({ party, row }: { party: Party; row: PartyRow }) {
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const name = row[party.name] ?? '';
  const type = row[party.type];
  const { lines, foot } = party.card(row);
  return (
    <Card label={name} onPress={() => nav.open(party.routes.card(row.Id))} style={layout.listed}>
      <View style={layout.top}>
        <View style={layout.fill}>
          <Text numberOfLines={1} style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
            {name}
          </Text>
          <Text numberOfLines={1} style={[Fonts.tiny, Fonts.shadowblue]}>
            {row.Company?.CompanyName || '-'}
          </Text>
        </View>
        <StatusPill text={statusOf(row)} />
      </View>
      <View>{lines.map((line) => (line ? <Hint key={line}>{line}</Hint> : null))}</View>
      {foot ? (
        <View style={[layout.row, layout.ruled]}>
          <Ionicons name="wallet-outline" size={16} color={Colors.darkshadow} aria-hidden />
          <Hint>{foot}</Hint>
        </View>
      ) : null}
      <View style={layout.row}>
        <View style={[layout.wrap, layout.fill]}>
          {type ? <StatusPill text={type} color={typeTones.get(type) ?? Colors.grey} /> : null}
          {row.ApprovalStatus === 'Pending' && <StatusPill text="Pending Approval" />}
        </View>
        <Chevron />
      </View>
    </Card>
  );
});
