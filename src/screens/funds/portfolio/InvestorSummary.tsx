import Ionicons from '@expo/vector-icons/Ionicons';
import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';
import { RefreshControl, ScrollView, StyleSheet, View } from 'react-native';

import { Loaded } from '@/components/ui/Loaded';
import { Press } from '@/components/ui/Press';
import { useBackButton } from '@/hooks/useBackButton';
import { useNav } from '@/hooks/useNav';
import { useRefresh } from '@/hooks/useRefresh';
import { useTheme } from '@/theme';
import type { Routes, ScreenProps } from '@/utils/navigation';

import { layout } from '../shared/layout';
import { isFamily } from './inputs';
import { InvestorInfoCard } from './InvestorInfoCard';
import { DownloadAumPdf, DownloadFamilyExcel } from './reports';
import { ActionCard, AumSplit, Hero, purple, SummaryCard } from './SummaryCards';
import { useHoldings } from './useHoldings';

export default function MfFolio({ route: { params } }: ScreenProps<'MfFolio'>) {
  return <InvestorSummary {...params} />;
}

/** What one investor holds on a day, and the ways on from there. */
export function InvestorSummary({ inp, option }: Routes['MfFolio']) {
  const { t } = useTranslation();
  const { Colors, Layout } = useTheme();
  const nav = useNav();
  const holdings = useHoldings(inp);
  const { isOwn, input, total, read } = holdings;
  const { refreshing, refresh } = useRefresh(read.reload);
  const ground = { backgroundColor: Colors.shadowmediumblue };

  const goBack = useCallback(() => {
    nav.goBack();
    return true;
  }, [nav]);
  useBackButton(goBack);
  const back = (backgroundColor: string) => (
    <Press label={t('Go_back')} onPress={goBack} style={[styles.back, { backgroundColor }]}>
      <Ionicons name="arrow-back" size={22} color={Colors.white} />
    </Press>
  );

  if (!inp || !total) {
    return (
      <View style={[Layout.fill, styles.content, ground]}>
        {back(Colors.primary)}
        <View style={layout.middle}>
          <Loaded block read={read} failed="Error loading data." empty="No result found." />
        </View>
      </View>
    );
  }

  const isInvestor = input.SearchType === 'user';
  const mfUserId = inp.MfUserId ?? inp.Search;
  const Reports = isFamily(inp) ? DownloadFamilyExcel : DownloadAumPdf;
  const openList = (defaultTab?: 'sipstp') =>
    nav.push('MfFolioList', {
      inp: { ...input, activeButton: inp.activeButton, Label: inp.Label },
      defaultTab,
      option,
    });

  return (
    <ScrollView
      style={ground}
      refreshControl={<RefreshControl refreshing={refreshing} onRefresh={refresh} />}
    >
      <Hero holdings={holdings} total={total} back={back('rgba(255, 255, 255, 0.18)')} />
      <View style={styles.content}>
        <SummaryCard total={total} dayChange={holdings.dayChange} />
        <AumSplit total={total} />
        {!isOwn && isInvestor && mfUserId ? <InvestorInfoCard mfUserId={mfUserId} /> : null}
        <View style={styles.actions}>
          <ActionCard
            title="View Folios"
            subtitle="Individual holdings"
            icon="albums"
            color={purple}
            badge={holdings.count}
            onPress={() => openList()}
          />
          {isInvestor && input.Search ? (
            <ActionCard
              title="SIP / STP"
              subtitle="Active mandates"
              icon="repeat"
              color={Colors.gain}
              onPress={() => openList('sipstp')}
            />
          ) : null}
        </View>
        {!isOwn && isInvestor && option !== 'pl' && <Reports inp={input} />}
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  content: { gap: 12, padding: 16, paddingBottom: 56 },
  back: { alignSelf: 'flex-start', alignItems: 'center', borderRadius: 22 },
  actions: { flexDirection: 'row', gap: 10 },
});
