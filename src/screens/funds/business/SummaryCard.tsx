import Ionicons from '@expo/vector-icons/Ionicons';
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { asOfLine } from '@/screens/earnings/shared/balance';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { diagonal, palette } from '@/theme/palette';

import { layout } from '../shared/layout';
import { useGainColor } from '../shared/useGainColor';

type Gradient = readonly [string, string];

function Ground({
  colors,
  label,
  onPress,
  children,
}: {
  colors: Gradient;
  label: string;
  onPress?: () => void;
  children: ReactNode;
}) {
  const ground = (
    <LinearGradient colors={colors} {...diagonal} style={styles.ground}>
      {children}
    </LinearGradient>
  );
  return onPress ? (
    <Press wordy label={label} onPress={onPress}>
      {ground}
    </Press>
  ) : (
    ground
  );
}

function Lead({ text, icon }: { text: string; icon: IconName }) {
  const { Colors, Fonts } = useTheme();
  return (
    <View style={styles.lead}>
      <Text style={[Fonts.tiny, Fonts.fw600, Fonts.white]}>{text}</Text>
      <Ionicons name={icon} size={13} color={Colors.white} />
    </View>
  );
}

export type SubItem = { label: string; value: string; percent?: string; changeValue?: number };

type Props = {
  title: string;
  icon: IconName;
  gradientColors: Gradient;
  value: string;
  subItems: SubItem[];
  /** Leads to the referrals. */
  onPress?: () => void;
};

export function SummaryCard({ title, icon, gradientColors, value, subItems, onPress }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const colorOf = useGainColor('deep');
  return (
    <Ground colors={gradientColors} label={`${t(title)}, ${value}, ${t('Referrals')}`} onPress={onPress}>
      <View style={layout.row}>
        <Ionicons name={icon} size={18} color={Colors.white} />
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.white, Layout.fill]}>{t(title)}</Text>
        {onPress && <Lead text={t('Referrals')} icon="chevron-forward" />}
      </View>
      <Text numberOfLines={1} style={[Fonts.lregular, Fonts.bold, Fonts.white]}>
        {value}
      </Text>
      {subItems.map(({ label, value: figure, percent, changeValue }) => (
        <View key={label} style={styles.item}>
          <Text style={[Fonts.tiny, Fonts.white, Layout.fill]}>{t(label)}</Text>
          {changeValue ? (
            <Ionicons
              name={changeValue > 0 ? 'caret-up' : 'caret-down'}
              size={14}
              color={colorOf(changeValue)}
            />
          ) : null}
          <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.white]}>
            {percent ? `${figure}  (${percent})` : figure}
          </Text>
        </View>
      ))}
    </Ground>
  );
}

export function LoyaltyCard({
  balance,
  date,
  onPress,
}: {
  balance: string;
  date: unknown;
  onPress: () => void;
}) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const asOf = asOfLine(date, t);
  return (
    <Ground
      colors={[Colors.primary, '#3B4BC0']}
      label={`${t('My Loyalty Points')}, ${balance} ${t('pts')}`}
      onPress={onPress}
    >
      <View style={layout.row}>
        <MaterialCommunityIcons name="star-circle" size={40} color="#FFD700" />
        <View style={Layout.fill}>
          <Text style={[Fonts.ltiny, Fonts.fw500, Fonts.white]}>{t('My Loyalty Points')}</Text>
          <Text style={[Fonts.regular, Fonts.bold, Fonts.white]}>
            {balance}
            <Text style={[Fonts.ltiny, Fonts.fw500]}>{` ${t('pts')}`}</Text>
          </Text>
          {asOf ? <Text style={[Fonts.tiny, Fonts.white]}>{asOf}</Text> : null}
        </View>
        <Lead text={t('View')} icon="arrow-forward" />
      </View>
    </Ground>
  );
}

const styles = StyleSheet.create({
  ground: { gap: 2, paddingHorizontal: 16, paddingVertical: 14, borderRadius: 18 },
  item: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  lead: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 14,
    backgroundColor: palette.glass,
  },
});
