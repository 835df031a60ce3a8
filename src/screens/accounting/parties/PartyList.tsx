import type { TypedDocumentNode } from '@apollo/client';
import Ionicons from '@expo/vector-icons/Ionicons';
import { memo, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';

import type { PanelField } from '@/components/forms/filterPanel/fields';
import { useFilters } from '@/components/forms/filterPanel/useFilters';
import { plainText } from '@/components/forms/formState/paths';
import { Press } from '@/components/ui/Press';
import { useNav } from '@/hooks/useNav';
import { usePagedList } from '@/hooks/usePagedList';
import { useTheme } from '@/theme';

import { optionsOf } from '../shared/choices';
import { COMPANYS, myCompanies, ofMyCompanies } from '../shared/documents';
import { ListFrame } from '../shared/ListFrame';
import { look, tones } from '../shared/look';
import { Nothing } from '../shared/Page';
import { Action, Chevron, Hint, StatusChip } from '../shared/pieces';
import type { Party, PartyRow } from './party';

const typeTones = new Map([
  ['Individual', tones.blue],
  ['Business', tones.cyan],
  ['Company', tones.purple],
  ['Partnership', tones.coral],
]);

const fieldsOf = ({ word, query }: Party): PanelField[] => [
  {
    name: word,
    filName: 'Id',
    type: 'AsyncSelect',
    label: `${word} Name`,
    query,
    itemKey: 'Id',
    display: [`${word}Name`],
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
    name: `${word}Type`,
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
  const { filters, ready, panel } = useFilters(useMemo(() => fieldsOf(party), [party]));
  const list = usePagedList(
    party.query as TypedDocumentNode<{ Parties: { Count: number; Rows: PartyRow[] } }>,
    {
      filters: { ...filters, Hierarchy: ofMyCompanies, Sort: [{ Field: `${word}Name`, Order: 'asc' }] },
      ready,
    },
  );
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
        <Nothing icon="people-outline" text={`No ${word.toLowerCase()}s found`}>
          <Action text={add.label} icon="add" color={Colors.primary} onPress={add.onPress} />
        </Nothing>
      }
    />
  );
}

const PartyCard = memo(function PartyCard({ party, row }: { party: Party; row: PartyRow }) {
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const { word, routes } = party;
  const name = plainText(row[`${word}Name`]);
  const type = plainText(row[`${word}Type`]);
  const status = plainText(row.Status);
  const { lines, foot } = party.card(row);
  return (
    <Press label={name} onPress={() => nav.open(routes.card(row.Id))} style={[look.card, look.listed]}>
      <View style={look.top}>
        <View style={look.fill}>
          <Text numberOfLines={1} style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
            {name}
          </Text>
          <Text numberOfLines={1} style={[Fonts.tiny, Fonts.shadowblue]}>
            {row.Company?.CompanyName || '-'}
          </Text>
        </View>
        <StatusChip text={status || 'Pending'} />
      </View>
      <View>
        {lines.filter(Boolean).map((line) => (
          <Hint key={line}>{line}</Hint>
        ))}
      </View>
      {foot ? (
        <View style={[look.row, look.ruled]}>
          <Ionicons name="wallet-outline" size={16} color={Colors.darkshadow} aria-hidden />
          <Hint>{foot}</Hint>
        </View>
      ) : null}
      <View style={look.row}>
        <View style={[look.wrap, look.fill]}>
          {type ? <StatusChip text={type} color={typeTones.get(type) ?? Colors.grey} /> : null}
          {row.ApprovalStatus === 'Pending' && <StatusChip text="Pending Approval" />}
        </View>
        <Chevron />
      </View>
    </Press>
  );
});
