import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { useNav } from '@/hooks/useNav';
import { readingOf } from '@/hooks/useRead';
import { useTheme } from '@/theme';

import { CallFooter, type CallTab } from '../shared/CallFooter';
import { selectionOf, useCallRange } from '../shared/dateBounds';
import { campaignModels } from '../shared/documents';
import { StatusCounts, useStatusCounts, type CountRow } from '../shared/StatusCounts';
import { CallListHeader } from './CallListHeader';
import { countsByStatus, figuresOf } from './counts';
import { StatusRow } from './StatusRow';

const tabs: CallTab[] = [
  { label: 'DASHBOARD', icon: 'home', screen: 'CampTcDash' },
  { label: 'UPDATE', icon: 'cart-plus', screen: 'CampTcUpdate' },
  { label: 'VIEW CALLS', icon: 'cart-plus', screen: 'CampTcCallList' },
  { label: 'Find Company', icon: 'cart-plus', screen: 'FindCompanyCategory' },
];

/** How many campaign calls are done and how many are left, with a row to start on each status. */
export default function CallList() {
  const { t } = useTranslation();
  const { Colors, Layout } = useTheme();
  const nav = useNav();
  const [range, setRange] = useCallRange();
  const list = useStatusCounts(campaignModels.Calls.queries.myRuzuraros, countsByStatus(range));
  const { state } = readingOf(list);
  // The sums stay until the next answer is there.
  const [counted, setCounted] = useState<CountRow[]>();
  const latest = state === 'loading' ? counted : state === 'failed' ? undefined : list.rows;
  if (latest !== counted) setCounted(latest);

  const row = ({ Status, Count }: CountRow) => (
    <StatusRow
      key={Status}
      status={Status}
      caption={t('COUNT')}
      value={Count}
      action={t('Start Calling')}
      onPress={() => nav.navigate('CampTcCall', { state: { ...selectionOf(range, Status), count: Count } })}
    />
  );

  return (
    <View style={[Layout.fill, { backgroundColor: Colors.lightblue }]}>
      <CallListHeader {...(latest && figuresOf(latest))} range={range} setRange={setRange} />
      <StatusCounts list={list} row={row} />
      <CallFooter tabs={tabs} />
    </View>
  );
}
