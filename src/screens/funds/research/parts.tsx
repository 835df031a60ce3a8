import Ionicons from '@expo/vector-icons/Ionicons';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { AmcLogo } from '@/components/ui/AmcLogo';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';

import { cards } from '../shared/cards';

/** Two fields side by side. */
export const Pair = ({ children: [left, right] }: { children: [ReactNode, ReactNode] }) => (
  <View style={styles.pair}>
    <View style={styles.fill}>{left}</View>
    <View style={styles.fill}>{right}</View>
  </View>
);

export const Waiting = () => (
  <View style={styles.waiting}>
    <ActivityInd />
  </View>
);

/** Drawn as it is. */
export function Title({ text }: { text: string }) {
  const { Fonts } = useTheme();
  return (
    <Text role="heading" style={[Fonts.ssmall, Fonts.bold, Fonts.textblue, styles.shrinks]}>
      {text}
    </Text>
  );
}

type IconProps = {
  label: string;
  icon: IconName;
  color: string;
  onPress: () => void;
};

export const IconButton = ({ label, icon, color, onPress }: IconProps) => (
  <Press label={label} onPress={onPress} style={styles.icon}>
    <Ionicons name={icon} size={20} color={color} />
  </Press>
);

type FundProps = {
  fund: { PlanName: string; FundCode: string | null };
  onEdit?: () => void;
  onRemove: () => void;
  /** Stands at the card's foot. */
  children?: ReactNode;
};

/** A scheme in a list that the user draws up. */
export function FundCard({ fund: { PlanName, FundCode }, onEdit, onRemove, children }: FundProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <View style={cards.card}>
      <View style={styles.fund}>
        <AmcLogo FundCode={FundCode} size={40} />
        <Text numberOfLines={2} style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue, styles.name]}>
          {PlanName}
        </Text>
        {onEdit && (
          <IconButton
            label={`${t('Edit')} ${PlanName}`}
            icon="pencil"
            color={Colors.primary}
            onPress={onEdit}
          />
        )}
        <IconButton
          label={`${t('Remove')} ${PlanName}`}
          icon="trash-outline"
          color={Colors.red}
          onPress={onRemove}
        />
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  shrinks: { flexShrink: 1 },
  pair: { flexDirection: 'row', alignItems: 'flex-end', gap: 10 },
  waiting: { height: 160 },
  icon: { alignItems: 'center' },
  fund: { flexDirection: 'row', alignItems: 'center', paddingLeft: 12, paddingRight: 4, paddingVertical: 10 },
  name: { flex: 1, marginLeft: 10 },
});
