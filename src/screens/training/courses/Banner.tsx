import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Imageurl } from '@/components/ui/Imageurl';

import { PICTURES } from '../progress';

/** Words at the left, a picture at the right. */
export function Banner({ picture, children }: { picture: string; children: ReactNode }) {
  return (
    <View style={styles.banner}>
      <View style={styles.words}>{children}</View>
      <Imageurl key={picture} path={PICTURES} name={picture} style={styles.picture} />
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { flexDirection: 'row', alignItems: 'center', paddingLeft: 20, paddingRight: 12 },
  words: { flex: 1, gap: 2, paddingVertical: 8 },
  picture: { width: 130, height: 110 },
});
