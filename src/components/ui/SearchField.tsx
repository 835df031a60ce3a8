import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, TextInput, View } from 'react-native';

import { useTheme } from '@/theme';

import { noOutline } from '../forms/fields/fieldStyles';
import { Press } from './Press';

type Props = {
  value: string;
  onChange: (text: string) => void;
  /** Also its name. */ placeholder: string;
  autoFocus?: boolean;
};

/** The search above a list, with a cross that empties it. */
export function SearchField({ value, onChange, placeholder, autoFocus }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <View style={[styles.box, { backgroundColor: Colors.white, borderColor: Colors.primLightDarker }]}>
      <Ionicons name="search" size={18} color={Colors.shadowblue} aria-hidden />
      <TextInput
        value={value}
        onChangeText={onChange}
        accessibilityLabel={placeholder}
        placeholder={placeholder}
        placeholderTextColor={Colors.shadowblue}
        autoFocus={autoFocus}
        inputMode="search"
        returnKeyType="search"
        autoCapitalize="none"
        autoCorrect={false}
        style={[Fonts.ltiny, Fonts.textblue, styles.input, noOutline]}
      />
      {value ? (
        <Press label={t('Clear search')} onPress={() => onChange('')} style={styles.clear}>
          <Ionicons name="close-circle" size={20} color={Colors.shadow} />
        </Press>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexDirection: 'row', alignItems: 'center', paddingLeft: 12, borderWidth: 1, borderRadius: 14 },
  input: { flex: 1, minWidth: 0, minHeight: 44, paddingHorizontal: 8, paddingVertical: 0 },
  clear: { alignItems: 'center' },
});
