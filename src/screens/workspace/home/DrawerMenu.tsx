import { use } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { Backdrop } from '@/components/ui/Backdrop';
import { Modal } from '@/components/ui/Modal';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { alpha, NAVY, ORANGE, type IconName } from '@/theme/workspace';

import { IconTile } from '../shared/IconTile';
import { GLASS, HAZE, HeaderButton } from '../shared/PageHeader';

/** Samples like the profile above them: each only closes the drawer. */
const ITEMS: [label: string, icon: IconName][] = [
  ['Home', 'home'],
  ['Prospects', 'user-plus'],
  ['Customers', 'user-check'],
  ['Performance', 'trending-up'],
  ['Reports', 'bar-chart-2'],
  ['Schedule', 'calendar'],
  ['Notifications', 'bell'],
  ['Achievements', 'award'],
];

type Props = { open: boolean; onClose: () => void; onExit: () => void };

export function DrawerMenu({ open, onClose, onExit }: Props) {
  const { Fonts } = useTheme();
  const insets = use(SafeAreaInsetsContext);
  return (
    <Modal visible={open} transparent animationType="fade" onRequestClose={onClose}>
      <Backdrop onPress={onClose} style={styles.backdrop} />
      <View style={[styles.panel, { paddingTop: insets?.top, paddingBottom: insets?.bottom }]}>
        <View style={styles.header}>
          <View style={styles.fill}>
            <Text style={[Fonts.lsmall, Fonts.fw700, Fonts.white]}>Aarav Mehta</Text>
            <Text style={[Fonts.tiny, { color: HAZE }]}>Senior Advisor · Zone A</Text>
          </View>
          <HeaderButton icon="x" label="Close" onPress={onClose} />
        </View>
        <ScrollView contentContainerStyle={styles.items}>
          {ITEMS.map(([label, icon]) => (
            <Item key={label} label={label} icon={icon} onPress={onClose} />
          ))}
          <View style={styles.exit}>
            <Item label="Exit Orbisk" icon="log-out" bg={alpha(ORANGE, 0.9)} onPress={onExit} />
          </View>
        </ScrollView>
        <Text style={[Fonts.tiny, styles.version]}>Version 2.4.1</Text>
      </View>
    </Modal>
  );
}

function Item({
  label,
  icon,
  bg = GLASS,
  onPress,
}: {
  label: string;
  icon: IconName;
  bg?: string;
  onPress: () => void;
}) {
  const { Colors, Fonts } = useTheme();
  return (
    <Press role="menuitem" label={label} onPress={onPress} style={styles.item}>
      <IconTile icon={icon} color={Colors.white} bg={bg} size={36} />
      <Text style={[Fonts.ssmall, Fonts.fw500, Fonts.white]}>{label}</Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.4)' },
  panel: { flex: 1, width: 288, maxWidth: '80%', backgroundColor: NAVY },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    padding: 20,
    paddingRight: 12,
    borderBottomWidth: 1,
    borderColor: GLASS,
  },
  items: { gap: 4, paddingHorizontal: 20, paddingVertical: 12 },
  item: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-start', gap: 14 },
  exit: { marginTop: 8 },
  version: { color: HAZE, paddingHorizontal: 20, paddingVertical: 14, borderTopWidth: 1, borderColor: GLASS },
});
