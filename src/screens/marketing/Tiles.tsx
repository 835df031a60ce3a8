import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import type { ReactElement, ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Image } from '@/components/ui/Image';
import { List, type ListProps } from '@/components/ui/List';
import { Press } from '@/components/ui/Press';
import { SmallButton } from '@/components/ui/SmallButton';
import { useTheme } from '@/theme';

import { thumbnailOf } from './addresses';
import type { Kind } from './routes';

const shade = 'rgba(8, 31, 69, 0.82)';

/** Width to height. */
const shapes: Record<Kind, number> = {
  poster: 89 / 99,
  presentation: 89 / 99,
  leadform: 89 / 99,
  videoposter: 1 / 1.5,
  brochure: 1 / 0.85,
};

type TileProps = {
  kind: Kind;
  id: string;
  label: string | null | undefined;
  onPress: () => unknown;
  /** Words on a dark band along the picture's foot. */
  strip?: string | null;
  /** Makes that band a button of its own. */
  onShare?: () => unknown;
  /** Words under the picture. */
  caption?: string | null;
  children?: ReactNode;
};

/** A record's thumbnail, as wide as its place. */
export function Tile({ kind, id, label, onPress, strip, onShare, caption, children }: TileProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const name = label || t('View');
  return (
    <View style={[styles.tile, { backgroundColor: Colors.white, borderColor: Colors.primLightDarker }]}>
      <Press wordy={Boolean(caption && children)} label={name} onPress={onPress} style={styles.face}>
        <View style={[styles.picture, { aspectRatio: shapes[kind], backgroundColor: Colors.skyblue }]}>
          <Image
            source={thumbnailOf(kind, id)}
            recyclingKey={id}
            accessible={false}
            style={StyleSheet.absoluteFill}
          />
          {kind === 'videoposter' && (
            <View style={styles.play}>
              <MaterialCommunityIcons name="play" size={26} color={Colors.white} />
            </View>
          )}
          {strip ? (
            <Text
              numberOfLines={2}
              style={[Fonts.tiny, Fonts.fw600, Fonts.white, Fonts.center, styles.band, styles.strip]}
            >
              {strip}
            </Text>
          ) : null}
        </View>
        {caption ? (
          <Text
            numberOfLines={kind === 'brochure' || kind === 'leadform' ? 2 : 1}
            // A lead form is often named after its town: "Sriperumbudur" needs the room.
            style={[
              kind === 'leadform' ? Fonts.lmicro : Fonts.tiny,
              Fonts.fw600,
              Fonts.textblue,
              styles.caption,
            ]}
          >
            {caption}
          </Text>
        ) : null}
        {children}
      </Press>
      {onShare && (
        <SmallButton
          text="Share"
          label={`${t('Share')}, ${name}`}
          icon="share-social"
          onPress={onShare}
          color={Colors.white}
          ground={shade}
          style={[styles.band, styles.share]}
        />
      )}
    </View>
  );
}

type GridProps<Row> = Omit<ListProps<Row>, 'renderItem'> & {
  tile: (row: Row) => ReactElement | null;
  /** Around the grid and between its tiles. */
  gap?: number;
};

export function TileGrid<Row>({ tile, gap = 12, numColumns = 3, ...list }: GridProps<Row>) {
  const { bottom } = useSafeAreaInsets();
  return (
    <List
      {...list}
      numColumns={numColumns}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={{ padding: gap / 2, paddingBottom: 16 + bottom }}
      renderItem={({ item }) => <View style={[styles.cell, { padding: gap / 2 }]}>{tile(item)}</View>}
    />
  );
}

const styles = StyleSheet.create({
  cell: { flex: 1 },
  tile: { flexGrow: 1, borderWidth: 1, borderRadius: 12, overflow: 'hidden' },
  face: { flexGrow: 1, justifyContent: 'flex-start' },
  picture: { width: '100%', alignItems: 'center', justifyContent: 'center' },
  play: {
    width: 42,
    height: 42,
    borderRadius: 21,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: shade,
  },
  band: { position: 'absolute', left: 0, right: 0, bottom: 0, backgroundColor: shade },
  strip: { paddingHorizontal: 4, paddingVertical: 3 },
  share: { minHeight: 36, paddingHorizontal: 2, borderRadius: 0 },
  caption: { marginHorizontal: 6, marginVertical: 6 },
});
