import { StyleSheet, View } from 'react-native';

import { Imageurl } from '@/components/ui/Imageurl';

import { Tile } from '../shared/Tile';

export type MenuItem = { id: string; label: string; img: string; onPress: () => void };

/** The products: four tiles at most. */
export function Menu({ items = [] }: { items?: MenuItem[] }) {
  return (
    <View style={styles.row}>
      {items.slice(0, 4).map(({ id, label, img, onPress }) => (
        <Tile key={id} label={label} onPress={onPress}>
          <Imageurl path="dashboard/common" name={img} style={styles.picture} />
        </Tile>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingHorizontal: 8 },
  picture: { width: 46, height: 46 },
});
