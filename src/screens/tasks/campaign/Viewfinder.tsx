import Ionicons from '@expo/vector-icons/Ionicons';
import { LinearGradient } from 'expo-linear-gradient';
import { useTranslation } from 'react-i18next';
import { Image, StyleSheet, Text, View } from 'react-native';

import type { PickedAsset } from '@/platform/files';
import { useTheme } from '@/theme';
import { getMomentDate } from '@/utils/dates';

import { layout } from '../layout';
import type { Fix } from './evidence';

export type Photo = { asset: PickedAsset; takenAt: Date };

const thirds = ['33%', '66%'] as const;

type Props = { photo?: Photo; fix?: Fix; height: number };

/** The photo with its time and place, or the empty frame that waits for it. */
export function Viewfinder({ photo, fix, height }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const place =
    fix && fix.confidence !== 'none'
      ? `${fix.lat.toFixed(4)}° N, ${fix.lng.toFixed(4)}° E`
      : t('no location');
  return (
    <View style={[layout.centre, styles.frame, { height, backgroundColor: Colors.black }]}>
      {photo ? (
        <>
          <Image source={{ uri: photo.asset.uri }} alt={t('Your photo')} style={StyleSheet.absoluteFill} />
          <LinearGradient colors={['transparent', 'rgba(0, 0, 0, 0.7)']} style={styles.strip}>
            <Text style={[Fonts.tiny, Fonts.fw500, Fonts.white]}>
              {`${getMomentDate(photo.takenAt, 'hh:mm A')}  ·  ${place}`}
            </Text>
          </LinearGradient>
        </>
      ) : (
        <>
          {thirds.map((top) => (
            <View key={`across ${top}`} style={[styles.line, styles.across, { top }]} />
          ))}
          {thirds.map((left) => (
            <View key={`down ${left}`} style={[styles.line, styles.down, { left }]} />
          ))}
          <Ionicons name="camera-outline" size={44} color={Colors.grey} aria-hidden />
          <Text style={[Fonts.ltiny, Fonts.light, Fonts.center]}>{t('Tap "Capture" to take photo')}</Text>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { gap: 6, overflow: 'hidden', borderRadius: 18 },
  strip: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 64,
    justifyContent: 'flex-end',
    padding: 12,
  },
  line: { position: 'absolute', backgroundColor: 'rgba(255, 255, 255, 0.25)' },
  across: { left: 0, right: 0, height: 1 },
  down: { top: 0, bottom: 0, width: 1 },
});
