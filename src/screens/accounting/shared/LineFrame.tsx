import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { SmallButton } from '@/components/ui/SmallButton';
import { useTheme } from '@/theme';

import { layout } from './layout';
import { tones } from './tones';

type Props = { position: number; onRemove?: () => void; children: ReactNode };

/** One line of an invoice or a payout in its form. */
export function LineFrame({ position, onRemove, children }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const title = `${t('Item')} ${position}`;
  return (
    <View style={[layout.stack, styles.line, { borderColor: Colors.primLightDarker }]}>
      <View style={layout.row}>
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, layout.fill]}>{title}</Text>
        {onRemove && (
          <SmallButton
            entry
            quiet
            label={`${t('Delete')} ${title}`}
            icon="trash-outline"
            color={tones.red}
            onPress={onRemove}
          />
        )}
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ line: { padding: 12, borderWidth: 1, borderRadius: 14 } });
