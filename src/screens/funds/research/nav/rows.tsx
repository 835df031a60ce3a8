import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { useTheme } from '@/theme';
import { term } from '@/translations';

import { percentText, schemeName } from '../../shared/figures';
import { layout } from '../../shared/layout';
import type { NavPoint } from '../../shared/returns';
import type { FundInfo, SchemeDividends } from '../../shared/schemes/documents';
import type { PickedScheme } from '../../shared/SchemeSearch';
import { useGainColor } from '../../shared/useGainColor';
import { fmtINR, navOn, navWindow, type DayNav } from './lookup';

export type TabProps = { scheme?: PickedScheme; fund?: FundInfo; points: readonly NavPoint[] };

export function NameCard({ fund, line }: { fund: FundInfo; line?: string }) {
  const { Fonts } = useTheme();
  return (
    <Card style={styles.name}>
      <Text numberOfLines={2} style={[Fonts.ssmall, Fonts.bold, Fonts.textblue]}>
        {schemeName(fund.MfuScheme)}
      </Text>
      {line ? <Text style={[Fonts.tiny, Fonts.textnumber]}>{line}</Text> : null}
    </Card>
  );
}

type RowProps = { label: string; hint?: string; value: string; bold?: boolean; color?: string };

function Row({ label, hint, value, bold, color }: RowProps) {
  const { Colors, Fonts, Layout } = useTheme();
  return (
    <View accessible style={layout.row}>
      <View style={Layout.fill}>
        <Text style={[Fonts.tiny, Fonts.fw600, Fonts.textnumber, Fonts.uppercase]}>{label}</Text>
        {hint ? <Text style={[Fonts.tiny, Fonts.shadowblue]}>{hint}</Text> : null}
      </View>
      <Text style={[Fonts.ssmall, bold && Fonts.bold, { color: color ?? Colors.textGray800 }]}>{value}</Text>
    </View>
  );
}

function Note({ text }: { text: string }) {
  const { Fonts } = useTheme();
  return <Text style={[Fonts.tiny, Fonts.italic, Fonts.textnumber]}>{text}</Text>;
}

type Lookup = { table: readonly DayNav[]; units: number };

export function DayResult({ table, units, day }: Lookup & { day: string }) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const found = navOn(table, day);
  if (!found) return <Note text={t('No NAV on or before {{day}}.', { day })} />;
  return (
    <>
      <Row label={t('Picked Date')} value={day} />
      <Row
        label={t('NAV As Of')}
        hint={found.Date === day ? '' : t('rolled back (non-trading day)')}
        value={found.Date}
      />
      <Row label={t('NAV')} value={fmtINR(found.Nav)} bold />
      {units > 0 && (
        <Row
          label={t('Value @ {{units}} units', { units })}
          value={fmtINR(units * found.Nav)}
          bold
          color={Colors.gain}
        />
      )}
    </>
  );
}

export function RangeResult({ table, units, from, to }: Lookup & { from: string; to: string }) {
  const { t } = useTranslation();
  const gainColor = useGainColor();
  const found = navWindow(table, from, to);
  if (!found) return <Note text={t('No NAV history in this range.')} />;
  const { opening, closing, absolute, count } = found;
  const [hint, gain] = [t('{{units}} units', { units }), units * (closing.Nav - opening.Nav)];
  return (
    <>
      <Row label={t('Opening')} hint={opening.Date} value={fmtINR(opening.Nav)} />
      <Row label={t('Closing')} hint={closing.Date} value={fmtINR(closing.Nav)} bold />
      {absolute !== undefined && (
        <Row label={t('Absolute Return')} value={percentText(absolute)} bold color={gainColor(absolute)} />
      )}
      {units > 0 && (
        <>
          <View style={layout.line} />
          <Row label={t('Opening Value')} hint={hint} value={fmtINR(units * opening.Nav)} />
          <Row label={t('Closing Value')} hint={hint} value={fmtINR(units * closing.Nav)} bold />
          <Row label={t('Gain / Loss')} value={fmtINR(gain)} bold color={gainColor(gain)} />
        </>
      )}
      <Note
        text={t(count === 1 ? '1 NAV point in window.' : '{{points}} NAV points in window.', {
          points: count,
        })}
      />
    </>
  );
}

/** The total is the server's, for the units sent; each event follows the units typed now. */
export function DividendCard({ answer, units }: { answer: SchemeDividends; units: number }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const events = answer.Dividends ?? [];
  return (
    <Card title={`${t('Dividend Events')} (${events.length})`}>
      <Row label={t('Total Per Unit')} value={fmtINR(answer.TotalPerUnit)} />
      {(answer.Units ?? 0) > 0 && (
        <Row label={t('Total Dividend')} value={fmtINR(answer.TotalDividend)} bold color={Colors.gain} />
      )}
      {events.length ? (
        <View style={layout.line} />
      ) : (
        <Note text={t('No IDCW events for this scheme in the window.')} />
      )}
      {events.map(({ Date: day, TxnType, PerUnit }, at) => (
        <View key={at} accessible style={layout.row}>
          <Text style={[Fonts.tiny, Fonts.textblue]}>{day?.slice(0, 10)}</Text>
          <Text style={[Fonts.tiny, Fonts.shadowblue, Layout.fill]}>
            {t(term(TxnType?.replace('Dividend ', '')))}
          </Text>
          <Text style={[Fonts.tiny, Fonts.textblue]}>{fmtINR(PerUnit)}</Text>
          {units > 0 && (
            <Text style={[Fonts.tiny, Fonts.bold, { color: Colors.gain }]}>
              {fmtINR(PerUnit && units * PerUnit)}
            </Text>
          )}
        </View>
      ))}
    </Card>
  );
}

const styles = StyleSheet.create({ name: { gap: 2 } });
