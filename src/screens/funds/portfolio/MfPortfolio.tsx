import Ionicons from '@expo/vector-icons/Ionicons';
import { memo, useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { LayoutAnimation, StyleSheet, Text, View } from 'react-native';

import { Card, cardStyle } from '@/components/ui/Card';
import { EmptyState } from '@/components/ui/EmptyState';
import { GradientBox } from '@/components/ui/GradientBox';
import { PagedList } from '@/components/ui/PagedList';
import { Press } from '@/components/ui/Press';
import { useNav } from '@/hooks/useNav';
import { usePagedList } from '@/hooks/usePagedList';
import { useTheme } from '@/theme';
import { diagonal } from '@/theme/palette';
import { amountOf } from '@/utils/amounts';
import { toDateStr } from '@/utils/dates';
import { formatCurrency } from '@/utils/format';
import type { Routes } from '@/utils/navigation';

import { AvatarCircle } from '../shared/AvatarCircle';
import { changeText, DASH, signedPercent } from '../shared/figures';
import { MYMFAUM, type AumRow, type AumTotal } from '../shared/folios/documents';
import type { FolioInput } from '../shared/folios/input';
import { layout } from '../shared/layout';
import { MetricGrid, type Metric } from '../shared/Metrics';
import { useGainColor } from '../shared/useGainColor';

/** The investors of a group with what each holds. A group of one is passed over. */
export function MfPortfolio({ selectedDate, selectedFolio, activeButton, option }: Routes['MfContent']) {
  const { t } = useTranslation();
  const nav = useNav();
  const { UserId, Search, SearchType, Label } = selectedFolio ?? {};
  const day = toDateStr(selectedDate);
  const Input: FolioInput = {
    Date: day,
    LiveFoliosOnly: true,
    Hierarchy: 'Users',
    UserId,
    Search,
    SearchType: SearchType ?? 'user',
    Label,
  };
  const list = usePagedList(MYMFAUM, {
    variables: { Input },
    pageSize: 50,
    keys: ['MfUser.Id'],
    // Whoever was the only one may not be so any more.
    fetchPolicy: 'network-only',
  });
  const [expanded, setExpanded] = useState<AumRow>();
  const isReferrals = Search === 'Referrer';
  const total = list.data?.MyMfAum?.MyMfTxnsOutput?.Total;

  const summaryOf = useCallback(
    (row: AumRow): Routes['MfFolio'] => ({
      option,
      Label,
      inp: {
        activeButton,
        Date: day,
        LiveFoliosOnly: true,
        Search: row.MfUser?.Id,
        Type: 'liveFolios',
        SearchType: 'user',
        Label: '',
        transaction: row,
        folioUserId: row.MfUser?.UserId ?? UserId,
      },
    }),
    [option, Label, activeButton, day, UserId],
  );
  const actions = useMemo(
    () => ({
      open: (row: AumRow) => nav.push('MfFolio', summaryOf(row)),
      toggle(row: AumRow) {
        LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
        setExpanded((old) => (old === row ? undefined : row));
      },
    }),
    [nav, summaryOf],
  );

  const only = list.count === 1 ? list.rows[0] : undefined;
  const forwarded = useRef(false);
  useEffect(() => {
    if (!only || forwarded.current) return;
    forwarded.current = true;
    nav.replace('MfFolio', summaryOf(only));
  }, [only, nav, summaryOf]);

  return (
    <PagedList
      list={list}
      extraData={expanded}
      contentContainerStyle={layout.list}
      ListHeaderComponent={
        total && list.rows.length && SearchType !== 'dash' ? (
          <PfHeader item={total} hideDayChange={isReferrals} />
        ) : null
      }
      ListEmptyComponent={<EmptyState message={t('No result found.')} />}
      renderItem={({ item }) => (
        <InvestorCard row={item} isReferrals={isReferrals} expanded={item === expanded} {...actions} />
      )}
    />
  );
}

function PfHeader({ item, hideDayChange }: { item: AumTotal; hideDayChange: boolean }) {
  const { Colors } = useTheme();
  const colorOf = useGainColor('deep');
  const note = amountOf(item.DayChangePercent) ? `(${signedPercent(item.DayChangePercent)})` : undefined;
  const metrics: Metric[] = [
    { label: 'Net. Inv.', value: formatCurrency(item.NetInv) },
    { label: 'Cur Value', value: formatCurrency(item.CurValue) },
    { label: 'Profit_figure', value: formatCurrency(item.Profit), valueColor: colorOf(item.Profit) },
    { label: 'Day Δ', note, value: changeText(item.DayChange), valueColor: colorOf(item.DayChange) },
  ];
  return (
    <GradientBox colors={[Colors.textLink, Colors.altprimary]} {...diagonal} style={[cardStyle, layout.item]}>
      <MetricGrid onDeep metrics={hideDayChange ? metrics.slice(0, -1) : metrics} />
    </GradientBox>
  );
}

type CardProps = {
  row: AumRow;
  isReferrals: boolean;
  expanded: boolean;
  open: (row: AumRow) => void;
  toggle: (row: AumRow) => void;
};

const InvestorCard = memo(function InvestorCard({ row, isReferrals, expanded, open, toggle }: CardProps) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const colorOf = useGainColor();
  const { UserId, FullName, Pan } = row.MfUser ?? {};
  const day = {
    label: 'Day Δ',
    value: changeText(row.DayChange, row.DayChangePercent),
    valueColor: colorOf(row.DayChange),
  };
  const paid = { label: 'Div. Paid', value: formatCurrency(row.TotDivPaid) };
  const profit = {
    label: 'Profit_figure',
    value: formatCurrency(amountOf(row.Profit)),
    valueColor: colorOf(row.Profit),
  };
  const reinvested = { label: 'Div. Reinv.', value: formatCurrency(row.TotDivReinv) };
  const metrics = [
    { label: 'Net Inv.', value: formatCurrency(row.NetInv) },
    { label: 'Cur. Value', value: formatCurrency(row.CurValue) },
    ...(isReferrals ? [profit, paid, reinvested] : [day, profit, reinvested, paid]),
  ];
  const more = t(expanded ? 'Show less' : 'More details');

  return (
    <Card style={[layout.item, styles.card]}>
      <Press
        wordy
        label={`${FullName || DASH}, ${formatCurrency(row.CurValue)}`}
        onPress={() => open(row)}
        style={styles.body}
      >
        <View style={layout.row}>
          <AvatarCircle userId={UserId} name={FullName} />
          <View style={Layout.fill}>
            <Text numberOfLines={1} style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
              {FullName || DASH}
            </Text>
            {Pan ? <Text style={[Fonts.tiny, Fonts.textnumber]}>{`PAN: ${Pan}`}</Text> : null}
          </View>
          <Ionicons name="chevron-forward" size={18} color={Colors.primary} />
        </View>
        <MetricGrid metrics={expanded ? metrics : metrics.slice(0, 4)} />
      </Press>
      <View style={layout.line} />
      <Press label={more} expanded={expanded} onPress={() => toggle(row)} style={styles.toggle}>
        <Text style={[Fonts.tiny, Fonts.fw600, Fonts.link]}>{more}</Text>
        <Ionicons name={expanded ? 'chevron-up' : 'chevron-down'} size={14} color={Colors.textLink} />
      </Press>
    </Card>
  );
});

const styles = StyleSheet.create({
  card: { gap: 0, padding: 0 },
  body: { gap: 12, padding: 16 },
  toggle: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
