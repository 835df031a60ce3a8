import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import type { StyleProp, ViewStyle } from 'react-native';

import { askFirst } from '@/entries/useTyped';
import { useTheme } from '@/theme';

import { Press } from './Press';

type Props = { onPress: () => unknown; disabled?: boolean; color?: string; style?: StyleProp<ViewStyle> };

/** The cross of a sheet, a dialog or a page inside a screen. */
export function CloseButton({ onPress, disabled, color, style }: Props) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  return (
    <Press
      label={t('Close')}
      onPress={() => askFirst(onPress)}
      disabled={disabled}
      style={[{ alignItems: 'center' }, style]}
    >
      <Ionicons name="close" size={23} color={color ?? Colors.darkshadow} />
    </Press>
  );
}
