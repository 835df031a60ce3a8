import Ionicons from '@expo/vector-icons/Ionicons';
import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { Spinner } from '@/components/ui/Spinner';
import { whileInFront } from '@/hooks/useCovered';
import { playSound, type Sound, type SoundListener } from '@/platform/sound';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { showMessage } from '@/utils/flash';

import { clock } from './attachment';

/** The one that is heard: starting another, or a recording, stops it. */
let heard: Sound | undefined;
export function hearOnly(sound?: Sound): void {
  if (heard !== sound) heard?.pause();
  heard = sound;
}

/** Plays a voice note or another sound. `durationSec` is its length as far as it is known before. */
export function AudioPlayer({ uri, durationSec = 0 }: { uri: string; durationSec?: number }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const [status, setStatus] = useState({ position: 0, duration: durationSec, playing: false });
  const [loading, setLoading] = useState(false);
  const sound = useRef<Sound | undefined>(undefined);
  const gone = useRef(false);
  const screen = use(NavigationContext);

  // Under another screen nobody could stop it.
  useEffect(() => whileInFront(screen, () => () => sound.current?.pause()), [screen]);

  useEffect(() => {
    gone.current = false;
    return () => {
      gone.current = true;
      if (heard === sound.current) heard = undefined;
      sound.current?.release();
      sound.current = undefined;
    };
  }, []);

  const follow: SoundListener = (now) => {
    // One that broke off is opened anew by the next press.
    if (!now) {
      if (heard === sound.current) heard = undefined;
      sound.current = undefined;
    }
    if (now?.finished) sound.current?.rewind();
    setStatus((last) => ({
      position: now && !now.finished ? now.position : 0,
      duration: now?.duration ?? last.duration,
      playing: !!now?.playing && !now.finished,
    }));
  };

  const open = async () => {
    setLoading(true);
    try {
      const opened = await playSound(uri, follow);
      if (gone.current) return opened.release();
      sound.current = opened;
      hearOnly(opened);
      if (screen?.isFocused() === false) opened.pause();
    } catch {
      // The button is there again for another try.
      if (!gone.current) showMessage({ message: t('This sound cannot be played.'), type: 'danger' });
    } finally {
      setLoading(false);
    }
  };

  const toggle = () => {
    if (!uri || loading) return;
    if (status.playing) return sound.current?.pause();
    hearOnly(sound.current);
    if (sound.current) sound.current.play();
    else void open();
  };

  const { position, duration, playing } = status;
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
