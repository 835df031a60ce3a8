import { LinearGradient } from 'expo-linear-gradient';
import { useLayoutEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Imageurl } from '@/components/ui/Imageurl';
import { Press } from '@/components/ui/Press';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useTheme } from '@/theme';

import { Calculator } from './frame/Calculator';
import { groups, type Tile } from './tiles';

/** The grid of calculators. The chosen one is drawn in its place; back from it, the grid stands where it was. */
export default function MainScreen() {
  const [{ tile, offset }, setPlace] = useState<{ tile?: Tile; offset: number }>({ offset: 0 });
  if (!tile) return <Grid start={offset} open={(chosen, at) => setPlace({ tile: chosen, offset: at })} />;

  const handleBackPress = () => setPlace({ offset });
  return 'figures' in tile.opens ? (
    <Calculator description={tile.opens} handleBackPress={handleBackPress} />
  ) : (
    <tile.opens handleBackPress={handleBackPress} />
  );
}

function Grid({ start, open }: { start: number; open: (tile: Tile, offset: number) => void }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const scroll = useRef<ScrollView>(null);
  const offset = useRef(start);
  // Only phones know `contentOffset`.
  useLayoutEffect(() => scroll.current?.scrollTo({ y: start, animated: false }), [start]);

  return (
    <View style={[Layout.fill, { backgroundColor: Colors.white }]}>
      <ScreenHeader headerName="Calculators" />
      <ScrollView
        ref={scroll}
        contentOffset={{ x: 0, y: start }}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => {
          offset.current = nativeEvent.contentOffset.y;
        }}
        contentContainerStyle={{ paddingBottom: bottom + 24 }}
      >
        {groups.map(({ title, tiles }) => (
          <View key={title} role="group" accessibilityLabel={t(title)}>
            <LinearGradient
              colors={['#D6D5FF80', Colors.white]}
              start={[0, 0]}
              end={[1, 0]}
              style={styles.band}
            >
              <Text role="heading" style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
                {t(title)}
              </Text>
            </LinearGradient>
            <View style={styles.tiles}>
              {tiles.map((tile) => (
                <View key={tile.name} style={styles.quarter}>
                  <Press label={tile.name} onPress={() => open(tile, offset.current)} style={styles.tile}>
                    <Imageurl path={tile.folder} name={tile.picture} />
                    <Text numberOfLines={1} style={[Fonts.tiny, Fonts.fw500, Fonts.textblue]}>
                      {tile.name}
                    </Text>
                  </Press>
                </View>
              ))}
            </View>
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  band: {
    marginTop: 16,
    marginBottom: 8,
    marginHorizontal: 16,
    padding: 9,
    borderLeftWidth: 3,
    borderColor: '#7878E6',
  },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 12 },
  quarter: { width: '25%', padding: 4 },
  tile: {
    alignItems: 'center',
    gap: 2,
    paddingVertical: 9,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: '#F0F4FF',
    backgroundColor: '#FAFBFF',
  },
});
