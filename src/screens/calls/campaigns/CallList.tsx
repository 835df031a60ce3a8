import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { InfiniteScroll } from '@/components/ui/InfiniteScroll';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';

import { CallFooter, type CallTab } from '../shared/CallFooter';
import type { CountRow } from '../shared/CountCard';
import { NoCalls } from '../shared/CountDashboard';
import { lastThirtyDays, selectionOf, type CallRange } from '../shared/dateBounds';
import { campaignModels } from '../shared/documents';
import { CallListHeader } from './CallListHeader';
import { countsByStatus, figuresOf } from './counts';
import { StatusRow } from './StatusRow';

const tabs: CallTab[] = [
  { label: 'DASHBOARD', icon: 'home', screen: 'CampTcDash' },
  { label: 'UPDATE', icon: 'edit', screen: 'CampTcUpdate' },
  { label: 'VIEW CALLS', icon: 'list-ul', screen: 'CampTcCallList' },
  { label: 'Find Company', icon: 'building', screen: 'FindCompanyCategory' },
];

/** How many campaign calls are done and how many are left, with a row to start on each status. */
export default function CallList() {
  const { Colors, Gutters, Layout } = useTheme();
  const [range, setRange] = useState(lastThirtyDays);
  const [counted, setCounted] = useState<CountRow[]>([]);
  return (
    <View style={[Layout.fill, { backgroundColor: Colors.lightblue }]}>
      <CallListHeader {...figuresOf(counted)} range={range} setRange={setRange} />
      <InfiniteScroll
        query={campaignModels.Calls.queries.myRuzuraros}
        filters={countsByStatus(range)}
        keys={['Status']}
        reloadOnFocus
        RenderItem={StartCalling}
        props={range}
        callback={setCounted}
        paddingTop={0}
        listHeader={<View style={Gutters.defTPadding} />}
        empty={<NoCalls />}
      />
      <CallFooter tabs={tabs} />
    </View>
  );
}

function StartCalling({ item: { Status, Count }, props: range }: { item: CountRow; props: CallRange }) {
  const { t } = useTranslation();
  const nav = useNav();
  return (
    <StatusRow
      status={Status}
      caption={t('COUNT')}
      value={Count}
      action={t('Start Calling')}
      onPress={() => nav.navigate('CampTcCall', { state: { ...selectionOf(range, Status), count: Count } })}
    />
  );
}
