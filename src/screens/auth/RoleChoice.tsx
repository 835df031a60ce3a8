import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { palette, shadows } from '@/theme/palette';

import { signUpRoles } from './roles';

type Props = { value: string; onChange: (role: string) => void };

/** The grade that a new partner signs up for. The list opens upwards, away from the keyboard. */
export function RoleChoice({ value, onChange }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const [open, setOpen] = useState(false);
  const chosen = signUpRoles.find((role) => role.value === value);
  const text = t(chosen?.label ?? 'Choose a role');
  return (
    <View style={styles.field}>
      <Text style={[Fonts.tiny, Fonts.semibold, styles.label]}>{t('Select Your Role *')}</Text>
      <View>
        {open && (
          <View style={[styles.list, { borderColor: Colors.primLightDarker }]}>
            <ScrollView nestedScrollEnabled keyboardShouldPersistTaps="handled" role="radiogroup">
              {signUpRoles.map((role) => {
                const selected = role === chosen;
                return (
                  <Press
                    key={role.value}
                    label={t(role.label)}
                    role="radio"
                    checked={selected}
                    onPress={() => {
                      onChange(role.value);
                      setOpen(false);
                    }}
                    style={[styles.option, selected && { backgroundColor: Colors.skyblue }]}
                  >
                    <Text style={[Fonts.ssmall, Fonts.textblue, selected && Fonts.semibold]}>
                      {t(role.label)}
                    </Text>
                    {selected && <Ionicons name="checkmark" size={18} color={Colors.altprimary} />}
                  </Press>
                );
              })}
            </ScrollView>
          </View>
        )}
        <Press
          label={`${t('Role')}: ${text}`}
          expanded={open}
          onPress={() => setOpen(!open)}
          style={[styles.face, { borderColor: open ? Colors.primary : palette.grey300 }]}
        >
          <Text style={[Fonts.small, chosen ? Fonts.textblue : styles.placeholder, styles.chosen]}>
            {text}
          </Text>
          <Ionicons name={open ? 'chevron-down' : 'chevron-up'} size={18} color={Colors.shadowblue} />
        </Press>
      </View>
      {!chosen && <Text style={[Fonts.tiny, styles.hint]}>{t('Please select a role to continue.')}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  field: { marginBottom: 20 },
  label: { marginBottom: 6, color: '#5b6577', letterSpacing: 0.5, textTransform: 'uppercase' },
  list: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 58,
    zIndex: 1,
    maxHeight: 220,
    boxShadow: shadows.over,
    borderWidth: 1,
    borderRadius: 14,
    backgroundColor: palette.white,
    overflow: 'hidden',
  },
  // The last one in sight is cut: there are more.
  option: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
  },
  face: {
    minHeight: 50,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 12,
    backgroundColor: palette.white,
  },
  chosen: { flex: 1 },
  placeholder: { color: palette.slateMuted },
  hint: { marginTop: 4, color: '#5b6577' },
});
