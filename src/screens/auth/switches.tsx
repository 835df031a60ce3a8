import Ionicons from '@expo/vector-icons/Ionicons';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';

type TabsProps<Name extends string> = {
  tabs: readonly Name[];
  selected: Name;
  onSelect: (tab: Name) => void;
};

export function Tabs<Name extends string>({ tabs, selected, onSelect }: TabsProps<Name>) {
  const { Colors, Fonts } = useTheme();
  return (
    <View role="tablist" style={[styles.tabs, { borderColor: Colors.primLightDarker }]}>
      {tabs.map((tab) => {
        const active = tab === selected;
        return (
          <Press
            key={tab}
            label={tab}
            role="tab"
            selected={active}
            onPress={() => onSelect(tab)}
            style={[styles.tab, active && { backgroundColor: Colors.primary }]}
          >
            <Text style={[Fonts.ssmall, Fonts.semibold, Fonts.center, active ? Fonts.white : Fonts.textblue]}>
              {tab}
            </Text>
          </Press>
        );
      })}
    </View>
  );
}

type CheckBoxProps = { label: string; checked: boolean; onChange: (checked: boolean) => void };

export function CheckBox({ label, checked, onChange }: CheckBoxProps) {
  const { Colors, Fonts } = useTheme();
  return (
    <Press
      label={label}
      role="checkbox"
      checked={checked}
      onPress={() => onChange(!checked)}
      style={styles.check}
    >
      <Ionicons
        name={checked ? 'checkbox' : 'square-outline'}
        size={22}
        color={checked ? Colors.altprimary : Colors.shadowlightblue}
      />
      <Text style={[Fonts.ssmall, Fonts.textblue]}>{label}</Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  tabs: {
    flexDirection: 'row',
    padding: 4,
    gap: 4,
    marginBottom: 20,
    borderRadius: 16,
    borderWidth: 1,
    backgroundColor: '#fff',
  },
  tab: { flex: 1, borderRadius: 12 },
  check: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-start',
    gap: 10,
    alignSelf: 'flex-start',
  },
});
