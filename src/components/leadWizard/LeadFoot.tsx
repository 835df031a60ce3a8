import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { FootButton } from '@/components/ui/WideButton';
import { useTheme } from '@/theme';

type Props = {
  text: string;
  /** The labels of the fields that the button waits for, each with its value. */
  needs: Record<string, unknown>;
  /** The messages that fields show. */
  errors: object;
  /** Something is on its way, or wrong outside the form's rules. */
  waits: boolean;
  onClick: () => unknown;
  busy?: boolean;
  testID?: string;
};

/** The form's button. While it waits for empty fields it names them: they may lie out of sight. */
export function LeadFoot({ needs, errors, waits, ...button }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const missing = Object.keys(needs).filter((label) => !needs[label]);
  return (
    <>
      {missing.length > 0 && (
        <Text numberOfLines={1} style={[Fonts.tiny, styles.missing, { color: Colors.textGray400 }]}>
          {t('Still needed: {{fields}}', { fields: missing.map((label) => t(label)).join(', ') })}
        </Text>
      )}
      <FootButton {...button} disabled={waits || missing.length > 0 || Object.keys(errors).length > 0} />
    </>
  );
}

const styles = StyleSheet.create({ missing: { paddingHorizontal: 16, paddingTop: 8, marginBottom: -2 } });
