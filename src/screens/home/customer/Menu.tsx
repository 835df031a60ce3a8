import { StyleSheet, Text, View } from 'react-native';

import { Imageurl } from '@/components/ui/Imageurl';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';

export type MenuItem = { id: string; label: string; img: string; onPress: () => void };

/** The products: four tiles at most. */
export function Menu({ items = [] }: { items?: MenuItem[] }) {
  const { Colors, Fonts } = useTheme();
  return (
    <View style={styles.row}>
      {items.slice(0, 4).map(({ id, label, img, onPress }) => (
        <Press key={id} label={label} onPress={onPress} style={styles.item}>
          <View style={[styles.tile, { backgroundColor: Colors.primary }]}>
            <Imageurl path="dashboard/common" name={img} style={styles.picture} />
          </View>
          <Text style={[Fonts.ltiny, Fonts.fw500, Fonts.textblue, Fonts.center]}>{label}</Text>
        </Press>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 8 },
  item: { minWidth: '25%', alignItems: 'center', gap: 6 },
  tile: {
    width: 64,
    height: 64,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    boxShadow: '0 6px 14px rgba(49, 166, 222, 0.28)',
  },
  picture: { width: 46, height: 46 },
});
