import Ionicons from '@expo/vector-icons/Ionicons';
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { LinearGradient } from 'expo-linear-gradient';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { getAvatarUrl } from '@/components/shell/avatar';
import { RoundPicture } from '@/components/shell/RoundPicture';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { diagonal, shadows } from '@/theme/palette';
import { useMe } from '@/utils/me';

import { layout } from '../layout';
import { asOfLine, balanceText } from '../shared/balance';
import type { Summary } from './points';

const GOLD = '#FFD700';

type Props = {
  summary?: Summary | null;
  caption: string;
  badge: 'star-circle' | 'shield-star';
  onPress: () => void;
};

export function BalanceCard({ summary, caption, badge, onPress }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const me = useMe();
  const balance = balanceText(summary?.LatestBalance);
  const asOf = asOfLine(summary?.LatestBalanceDate, t);

  return (
    <Press
      label={`${t('Latest Ledger Balance')} ${balance} ${t('pts')}, ${t('View Ledger')}`}
      onPress={onPress}
      style={styles.card}
    >
      <LinearGradient colors={[Colors.primary, '#3B4BC0']} {...diagonal} style={styles.face}>
        <View style={styles.glow} />
        <View style={layout.row}>
          <RoundPicture uri={getAvatarUrl(me)} size={46} style={styles.picture} />
          <View style={layout.words}>
            <Text numberOfLines={1} style={[Fonts.small, Fonts.fw600, Fonts.white]}>
              {me?.FullName || t('My')}
            </Text>
            <Text style={[Fonts.tiny, Fonts.white]}>{t(caption)}</Text>
          </View>
          <View style={[layout.disc, styles.glass]}>
            <MaterialCommunityIcons name={badge} size={badge === 'star-circle' ? 19 : 18} color={GOLD} />
          </View>
        </View>
        <View>
          <Text style={[Fonts.ltiny, Fonts.white]}>{t('Latest Ledger Balance')}</Text>
          <Text style={[Fonts.medium, Fonts.bold, Fonts.white]}>
            {balance}
            <Text style={[Fonts.ssmall, Fonts.fw500]}>{` ${t('pts')}`}</Text>
          </Text>
          <View style={layout.row}>
            <Text style={[Fonts.tiny, Fonts.white, layout.words]}>{asOf}</Text>
            <View style={[styles.pill, styles.glass]}>
              <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.white]}>{t('View Ledger')}</Text>
              <Ionicons name="arrow-forward" size={14} color={Colors.white} />
            </View>
          </View>
        </View>
      </LinearGradient>
    </Press>
  );
}

const styles = StyleSheet.create({
  card: {
    borderRadius: 20,
    boxShadow: shadows.raised,
  },
  face: { gap: 16, padding: 16, borderRadius: 20, overflow: 'hidden' },
  glow: {
    position: 'absolute',
    top: -70,
    right: -50,
    width: 190,
    height: 190,
    borderRadius: 95,
    backgroundColor: 'rgba(255, 255, 255, 0.08)',
  },
  picture: { borderWidth: 2, borderColor: GOLD },
  glass: { backgroundColor: 'rgba(255, 255, 255, 0.18)' },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 14,
    paddingVertical: 7,
    borderRadius: 18,
  },
});
