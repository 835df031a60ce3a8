import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Imageurl } from '@/components/ui/Imageurl';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { shadows } from '@/theme/palette';

export type Tile = {
  onClick: () => void;
  /** A line break parts it: "Upload\nDocuments". It is looked up in the translations as one line. */
  txt: string;
  /** A picture of the folder "pos/leadview/finance". */
  img?: string;
};

const oneLine = (txt: string) => txt.replace(/\s+/g, ' ').trim();

/** What can be done in a product's part of a lead: picture tiles, two to a line. */
export function ButtonGridList({ buttons = [] }: { buttons?: readonly Tile[] }) {
  const { Colors, Fonts } = useTheme();
  const { t } = useTranslation();
  // A translation breaks its lines by itself.
  const shown = (txt: string) => (t(oneLine(txt)) === oneLine(txt) ? txt : t(oneLine(txt)));
  return (
    <View style={styles.grid}>
      {buttons.map(({ onClick, txt, img }, index) => (
        <Press
          // oxlint-disable-next-line react/no-array-index-key -- a tile is known by its place
          key={index}
          label={t(oneLine(txt))}
          onPress={onClick}
          style={[styles.tile, { backgroundColor: Colors.white }]}
        >
          <View style={styles.content}>
            <View style={styles.picture}>
              {img ? <Imageurl key={img} path="pos/leadview/finance" name={img} /> : null}
            </View>
            <Text style={[Fonts.ltiny, Fonts.textblue, Fonts.fw500, styles.text]}>{shown(txt)}</Text>
          </View>
        </Press>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 12 },
  tile: {
    width: '48.4%',
    minHeight: 76,
    borderRadius: 12,
    paddingVertical: 10,
    boxShadow: shadows.card,
  },
  content: { flexDirection: 'row', alignItems: 'center' },
  picture: { width: '34%', alignItems: 'center' },
  text: { flex: 1, paddingRight: 8 },
});
