import { useTranslation } from 'react-i18next';
import { ActivityIndicator, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';

import { useTheme } from '@/theme';

type Props = {
  /** For a line or a button, without room around it. */
  small?: boolean;
  color?: string;
  style?: StyleProp<ViewStyle>;
};

/** Stands in the place of what is on its way. `ActivityInd` lies over a screen whose content stays. */
export function Spinner({ small, color, style }: Props) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  return (
    <ActivityIndicator
      size={small ? 'small' : 'large'}
      color={color ?? Colors.primary}
      accessibilityLabel={t('Loading')}
      style={[!small && styles.room, style]}
    />
  );
}

const styles = StyleSheet.create({ room: { flexGrow: 1, paddingVertical: 40 } });
