import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { Card } from '@/components/ui/Card';
import { Chips } from '@/components/ui/Chips';
import { Loaded } from '@/components/ui/Loaded';
import { Page } from '@/components/ui/Page';
import { useNav } from '@/hooks/useNav';
import { isKnown, useRead } from '@/hooks/useRead';
import { balanceText } from '@/screens/earnings/shared/balance';
import { MY_MF_DASHBOARD } from '@/screens/earnings/shared/documents';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { amountOf, writeNumber } from '@/utils/amounts';
import { toDateStr } from '@/utils/dates';
import { useMe } from '@/utils/me';
import type { ScreenProps } from '@/utils/navigation';

import { fundDate, percentText } from '../shared/figures';
import { MY_MF_ADMIN_DASHBOARD } from '../shared/folios/documents';
import { Allocation, SipBusiness, type Board } from './DashboardCharts';
import { LoyaltyCard, SummaryCard, type SubItem } from './SummaryCard';
import { listOver, money, signedMoney, txnTiles, type TxnTile } from './tiles';

const windows = [3, 7, 15, 30, 90].map((value) => ({ value, label: `${value}D` }));

const changesOf = (board: Board | null | undefined, of: 'Aum' | 'Investment'): SubItem[] =>
  (
    [
      ['Day', 'Day'],
      ['MoM', 'Mom'],
    ] as const
  ).map(([label, span]) => ({
    label,
    value: signedMoney(board?.[`${of}${span}Change`]),
    percent: board ? percentText(Math.abs(amountOf(board[`${of}${span}Percent`]))) : undefined,
    changeValue: amountOf(board?.[`${of}${span}Change`]),
  }));

/** The fund business that a partner distributes. */
export default function MfPosDashboardMobile({ route: { params } }: ScreenProps<'MfDashboard'>) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const nav = useNav();
  const me = useMe();
  const [Days, setDays] = useState(30);
  const read = useRead(MY_MF_ADMIN_DASHBOARD, { Days, Months: 6 });
  const loyalty = useRead(MY_MF_DASHBOARD, { Input: {} });
  const summary = read.answer?.TxnSummary;
  // Only the tiles depend on the window: the rest stays while another one loads.
  const [board, setBoard] = useState<Board>();
  if (read.answer && read.answer !== board) setBoard(read.answer);
  const loading = read.state === 'loading';
  const statDate = fundDate(board?.StatDate, 'D/M/YYYY');

  const openReferrals = () =>
    nav.push('MfContent', {
      activeButton: 'aum',
      option: 'aum',
      selectedDate: toDateStr(),
      selectedFolio: {
        LiveFoliosOnly: true,
        SearchType: 'dash',
        Search: 'Referrer',
        UserId: me?.Id,
        Label: 'Referrer',
      },
    });
  const onPress = params?.fromReferrals ? openReferrals : undefined;

  return (
    <Page
      title="MF Dashboard"
      read={{ ...read, state: 'content' }}
      over={loading && !board && <ActivityInd />}
    >
      {read.state === 'failed' && <Loaded block read={read} />}
      <SummaryCard
        title="My AUM"
        icon="trending-up"
        gradientColors={['#0D9488', palette.emerald500]}
        value={money(board?.TotalAum)}
        subItems={changesOf(board, 'Aum')}
        onPress={onPress}
      />
      <SummaryCard
        title="My Investment"
        icon="wallet"
        gradientColors={[palette.blue700, '#4285F4']}
        value={money(board?.AmountInvested)}
        subItems={changesOf(board, 'Investment')}
        onPress={onPress}
      />
      <SummaryCard
        title="My SIP Book"
        icon="repeat"
        gradientColors={['#C2410C', palette.amber500]}
        value={money(board?.SipBook)}
        subItems={[
          { label: 'Average SIP', value: money(board?.AvgSip) },
          { label: 'Active SIPs', value: writeNumber(board?.ActiveSipCount, { missing: '-' }) },
        ]}
      />
      <LoyaltyCard
        balance={isKnown(loyalty) ? balanceText(loyalty.answer?.LatestBalance) : '-'}
        date={loyalty.answer?.LatestBalanceDate}
        onPress={() => nav.navigate('MfLoyaltyPoints')}
      />

      <Chips even options={windows} value={Days} onChange={setDays} />
      {statDate ? (
        <Text style={[Fonts.tiny, Fonts.textnumber, Fonts.center]}>
          {t('AUM as of {{date}}', { date: statDate })}
        </Text>
      ) : null}
      <View style={styles.tiles}>
        {txnTiles.map((tile) => (
          <Tile
            key={tile.figures}
            tile={tile}
            count={!isKnown(read) ? '-' : String(summary?.[`${tile.figures}Count`] ?? 0)}
            amount={!isKnown(read) ? '-' : money(summary?.[`${tile.figures}Amount`] ?? 0)}
            onPress={() => nav.push('MfTxnList', listOver(Days, tile.list))}
          />
        ))}
      </View>

      {board && Boolean(me?.Role) && me?.Role !== 'User' && <SipBusiness board={board} />}
      {board && <Allocation board={board} />}
    </Page>
  );
}

type TileProps = { tile: TxnTile; count: string; amount: string; onPress: () => void };

function Tile({ tile: { title, icon, color }, count, amount, onPress }: TileProps) {
  const { t } = useTranslation();
  const { Fonts, Layout } = useTheme();
  return (
    <Card label={`${t(title)} (${count}), ${amount}`} onPress={onPress} style={styles.tile}>
      <View style={[styles.icon, { backgroundColor: `${color}22` }]}>
        <Ionicons name={icon} size={18} color={color} />
      </View>
      <View style={Layout.fill}>
        <Text style={[Fonts.tiny, Fonts.textnumber]}>
          {`${t(title)} `}
          <Text style={[Fonts.fw600, styles.count, { color }]}>{`(${count})`}</Text>
        </Text>
        <Text style={[Fonts.ssmall, Fonts.bold, Fonts.textblue]}>{amount}</Text>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  tile: {
    flexGrow: 1,
    width: '45%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    padding: 8,
    paddingVertical: 12,
  },
  icon: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center', borderRadius: 11 },
  count: { textDecorationLine: 'underline' },
});
