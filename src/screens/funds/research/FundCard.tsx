import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { AmcLogo } from '@/components/ui/AmcLogo';
import { Card } from '@/components/ui/Card';
import { SmallButton } from '@/components/ui/SmallButton';
import { useTheme } from '@/theme';

import { layout } from '../shared/layout';

type Props = {
  fund: { PlanName: string; FundCode: string | null };
  onEdit?: () => void;
  onRemove: () => void;
  /** Stands at the card's foot. */
  children?: ReactNode;
};

/** A scheme in a list that the user draws up. */
export function FundCard({ fund: { PlanName, FundCode }, onEdit, onRemove, children }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <Card style={styles.card}>
      <View style={[layout.row, styles.fund]}>
        <AmcLogo FundCode={FundCode} size={40} />
        <Text numberOfLines={2} style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue, layout.fill]}>
          {PlanName}
        </Text>
        {onEdit && <SmallButton quiet label={`${t('Edit')} ${PlanName}`} icon="pencil" onPress={onEdit} />}
        <SmallButton
          quiet
          label={`${t('Remove')} ${PlanName}`}
          icon="trash-outline"
          color={Colors.red}
          onPress={onRemove}
        />
      </View>
      {children}
    </Card>
  );
}

const styles = StyleSheet.create({ card: { gap: 0, padding: 0 }, fund: { padding: 10 } });
