import { useReactiveVar } from '@apollo/client/react';
import Ionicons from '@expo/vector-icons/Ionicons';
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Pill } from '@/components/ui/Pill';
import { profileVersionVar } from '@/graphql/me';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { palette } from '@/theme/palette';
import { amountOf } from '@/utils/amounts';

import { AvatarCircle } from '../shared/AvatarCircle';
import { changeText, percentText, signedPercent } from '../shared/figures';
import type { FolioLine } from '../shared/folios/documents';
import { layout } from '../shared/layout';
import { MetricCell } from '../shared/Metrics';
import { useGainColor } from '../shared/useGainColor';
import { compact, withShare, signedCompact, type DayChange } from './summaryFigures';
import type { Holdings } from './useHoldings';

export const purple = palette.violet600;
const amber = palette.amber500;

/** On this page a figure of 0 has no colour. */
function useSignColor(ground: 'white' | 'deep') {
  const { Colors } = useTheme();
  const colorOf = useGainColor(ground);
  return (figure: unknown) =>
    amountOf(figure) ? colorOf(figure) : ground === 'deep' ? Colors.white : Colors.darkshadow;
}

export function Hero({ holdings, total, back }: { holdings: Holdings; total: FolioLine; back: ReactNode }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const colorOf = useSignColor('deep');
  const version = useReactiveVar(profileVersionVar);
  const { name, pan, userId, count, dayChange } = holdings;
  const item = { onDeep: true, align: 'center' } as const;
  return (
    <LinearGradient colors={[Colors.textLink, Colors.altprimary]} style={styles.hero}>
      <View style={layout.row}>
        {back}
        <AvatarCircle userId={userId} name={name} version={version} />
        <View style={Layout.fill}>
          {name ? (
            <Text role="heading" numberOfLines={1} style={[Fonts.small, Fonts.fw600, Fonts.white]}>
              {name}
            </Text>
          ) : null}
          {pan ? <Text style={[Fonts.tiny, Fonts.white]}>{`PAN: ${pan}`}</Text> : null}
        </View>
      </View>
      <View style={Layout.alignItemsCenter}>
        <Text style={[Fonts.tiny, Fonts.fw500, Fonts.white, styles.eyebrow]}>{t('CURRENT VALUE')}</Text>
        <Text style={[Fonts.slarge, Fonts.bold, Fonts.white]}>{compact(total.CurVal)}</Text>
        {count > 0 && (
          <View style={[styles.glass, styles.chip]}>
            <Ionicons name="albums" size={13} color={Colors.white} />
            <Text
              style={[Fonts.tiny, Fonts.fw500, Fonts.white]}
            >{`${count} ${t(count === 1 ? 'Folio' : 'Folios')}`}</Text>
          </View>
        )}
      </View>
      <View style={[styles.glass, styles.figures]}>
        <MetricCell {...item} label="Invested" value={compact(total.TotBalTxnAmt)} />
        <MetricCell
          {...item}
          label="XIRR"
          value={signedPercent(total.Xirr)}
          valueColor={colorOf(total.Xirr)}
        />
        {dayChange && (
          <MetricCell
            {...item}
            label="Today"
            value={signedCompact(dayChange.DayChange)}
            valueColor={colorOf(dayChange.DayChange)}
          />
        )}
      </View>
    </LinearGradient>
  );
}

export function SummaryCard({ total, dayChange }: { total: FolioLine; dayChange?: DayChange }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const colorOf = useSignColor('white');
  const color = colorOf(total.Profit);
  const absolute = (amountOf(total.Profit) >= 0 ? '+' : '') + percentText(amountOf(total.AbsRet));
  return (
    <Card>
      <View>
        <Text style={[Fonts.tiny, Fonts.fw600, styles.eyebrow, { color }]}>{t('PROFIT / LOSS')}</Text>
        <Text style={[Fonts.lregular, Fonts.bold, { color }]}>{signedCompact(total.Profit)}</Text>
      </View>
      <View style={layout.line} />
      <View style={styles.spread}>
        <MetricCell label="Abs. Return" value={absolute} valueColor={color} style={styles.cell} />
        <MetricCell
          label="XIRR"
          value={signedPercent(total.Xirr)}
          valueColor={colorOf(total.Xirr)}
          style={styles.cell}
        />
        {dayChange && (
          <MetricCell
            label="Today's Δ"
            value={changeText(dayChange.DayChange, dayChange.DayChangePercent, signedCompact)}
            valueColor={colorOf(dayChange.DayChange)}
            align="right"
            style={styles.cell}
          />
        )}
      </View>
    </Card>
  );
}

export function AumSplit({ total: { AumSip, AumLumpsum } }: { total: FolioLine }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const parts = [
    { label: 'SIP', color: purple, size: amountOf(AumSip), text: withShare(AumSip, AumLumpsum) },
    { label: 'Lumpsum', color: amber, size: amountOf(AumLumpsum), text: withShare(AumLumpsum, AumSip) },
  ];
  const drawn = parts.filter(({ size }) => size > 0);
  if (!drawn.length) return null;
  return (
    <Card>
      <Text style={[Fonts.tiny, Fonts.fw600, styles.eyebrow, { color: purple }]}>{t('AUM SPLIT')}</Text>
      <View style={styles.bar}>
        {drawn.map(({ label, color, size }) => (
          <View key={label} style={{ flex: size, backgroundColor: color }} />
        ))}
      </View>
      <View style={styles.spread}>
        {parts.map(({ label, color, text }) => (
          <View key={label} style={styles.legend}>
            <View style={[styles.dot, { backgroundColor: color }]} />
            <MetricCell label={label} value={text} />
          </View>
        ))}
      </View>
    </Card>
  );
}

type ActionProps = {
  title: string;
  subtitle: string;
  icon: IconName;
  color: string;
  badge?: number;
  onPress: () => void;
};

export function ActionCard({ title, subtitle, icon, color, badge, onPress }: ActionProps) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  return (
    <Card label={t(title)} onPress={onPress} style={styles.action}>
      <View style={layout.row}>
        <View style={[styles.icon, { backgroundColor: `${color}1F` }]}>
          <Ionicons name={icon} size={20} color={color} />
        </View>
        <View style={Layout.fill} />
        {badge ? <Pill text={String(badge)} ink={color} /> : null}
        <Ionicons name="chevron-forward" size={18} color={Colors.darkshadow} />
      </View>
      <View>
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{t(title)}</Text>
        <Text style={[Fonts.tiny, Fonts.textnumber]}>{t(subtitle)}</Text>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  hero: { gap: 14, padding: 16, borderBottomLeftRadius: 26, borderBottomRightRadius: 26 },
  eyebrow: { letterSpacing: 0.8 },
  glass: { flexDirection: 'row', borderRadius: 14, backgroundColor: 'rgba(255, 255, 255, 0.14)' },
  chip: { alignItems: 'center', gap: 6, paddingHorizontal: 10, paddingVertical: 3 },
  figures: { paddingVertical: 10 },
  spread: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  cell: { flexGrow: 1 },
  bar: { flexDirection: 'row', gap: 2, height: 10, borderRadius: 5, overflow: 'hidden' },
  legend: { flex: 1, flexDirection: 'row', gap: 6 },
  dot: { width: 9, height: 9, marginTop: 4, borderRadius: 5 },
  action: { flex: 1, justifyContent: 'flex-start', gap: 8 },
  icon: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: 12 },
});
