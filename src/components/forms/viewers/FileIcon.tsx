import FontAwesome5 from '@expo/vector-icons/FontAwesome5';
import { StyleSheet, View } from 'react-native';

import { palette } from '@/theme/palette';

import { pictureSize } from './Tile';

const looks = {
  pdf: { icon: 'file-pdf', color: '#D93025', ground: '#FDECEA' },
  excel: { icon: 'file-excel', color: '#1E7E45', ground: '#E7F4EC' },
  word: { icon: 'file-word', color: '#2B579A', ground: '#E8EEF8' },
  image: { icon: 'file-image', color: '#5B7BB2', ground: '#EEF3FA' },
  video: { icon: 'file-video', color: palette.tangerine, ground: '#FFF4E3' },
} as const;

/** What a file is, told by shape and colour. */
export function FileIcon({ kind, size = pictureSize.width }: { kind: keyof typeof looks; size?: number }) {
  const { icon, color, ground } = looks[kind];
  return (
    <View style={[styles.box, { backgroundColor: ground, width: size, height: size }]}>
      <FontAwesome5 name={icon} size={size / 2} color={color} solid />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { borderRadius: 5, alignItems: 'center', justifyContent: 'center' },
});
