/*
 * Draws a play button, a progress bar and the times of one sound. Position and state are not held
 * here but come from the player that `usePlayer` finds by the file name, so a row that is mounted
 * again shows the sound where it is. A press goes to that player, and its status changes draw this
 * view anew.
 */
import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { Spinner } from '@/components/ui/Spinner';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { showMessage } from '@/utils/flash';

import { clock } from './attachment';
import { usePlayer } from './players';

type Props = {
  /** By its name the player is known, wherever the file lies. */
  file: string;
  /**
   * Where the sound is read from; it is handed over at the press and plays no part in finding the
   * player.
   */
  uri: string;
  /** Its length as far as it is known before. */
  durationSec?: number;
};

/** Plays a voice note or another sound. */
export function AudioPlayer({ file, uri, durationSec = 0 }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const [player, { position, duration, playing, loading }] = usePlayer(file, durationSec);
  // The same call starts and pauses; the player knows which of the two is due.
  const toggle = () =>
    void player
      .toggle(uri)
      // The button is there again for another try.
      .catch(() => showMessage({ message: t('This sound cannot be played.'), type: 'danger' }));

  // A length of 0 would make the division NaN, so the bar stays empty until one is known. Position
  // 1 of 4 gives 0.25, a width of 25%; a position past the end is held at 100%.
  const share = duration ? Math.min(position / duration, 1) : 0;
  return (
    <View style={styles.pill}>
      {loading ? (
        <View style={styles.button}>
          <Spinner small />
        </View>
      ) : (
        <Press label={t(playing ? 'Pause' : 'Play')} onPress={toggle} style={styles.button}>
          <Ionicons name={playing ? 'pause' : 'play'} size={22} color={Colors.primary} />
        </Press>
      )}
      <View style={styles.rest}>
        <View style={[styles.track, { backgroundColor: Colors.mediumblue }]}>
          <View style={[styles.done, { backgroundColor: Colors.primary, width: `${share * 100}%` }]} />
        </View>
        <Text style={[Fonts.tiny, Fonts.textblue]}>{`${clock(position)} / ${clock(duration)}`}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    width: 200,
    paddingRight: 14,
    borderRadius: 24,
    backgroundColor: palette.white,
  },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  rest: { flex: 1, gap: 4, paddingTop: 6 },
  track: { height: 3, borderRadius: 2, overflow: 'hidden' },
  done: { height: 3 },
});
