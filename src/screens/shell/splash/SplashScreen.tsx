import { useEffect, useRef, useState } from 'react';
import {
  AccessibilityInfo,
  Image,
  ImageBackground,
  StyleSheet,
  Text,
  useWindowDimensions,
  View,
} from 'react-native';

import { family } from '@/platform/font';
import { buildConfig } from '@/settings';
import { palette } from '@/theme/palette';
import { getImage } from '@/utils/images';

import { Moving } from './Moving';

const navy = palette.navyDeep;
const dotSize = 40;

/** When each part moves, counted from the moment the logo appears. */
const dotTime = 1100;
const names = { delay: 800, duration: 800 };
const slogan = { delay: 1600, duration: 600 };
const logoTime = slogan.delay + slogan.duration;
/** Phones set to reduced motion get the last picture at once, long enough to be read. */
const stillTime = 900;

/** A dot grows to fill the screen, then come the logo, the two halves of the name and the slogan. Plays once. */
export function SplashScreen({ onFinish }: { onFinish?: () => void }) {
  const { width, height } = useWindowDimensions();
  const [phase, setPhase] = useState<'waiting' | 'dot' | 'logo' | 'still'>('waiting');
  const [full] = useState(Math.max(width, height) / 20);
  const finish = useRef(onFinish);

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    let gone = false;
    const end = () => finish.current?.();
    const play = async () => {
      const reduced = await AccessibilityInfo.isReduceMotionEnabled().catch(() => false);
      if (gone) return;
      setPhase(reduced ? 'still' : 'dot');
      if (reduced) timer = setTimeout(end, stillTime);
      else {
        timer = setTimeout(() => {
          setPhase('logo');
          timer = setTimeout(end, logoTime);
        }, dotTime);
      }
    };
    void play();
    return () => {
      gone = true;
      clearTimeout(timer);
    };
  }, []);

  const small = height <= 875;
  const still = phase === 'still';
  const dark = still || phase === 'logo';
  return (
    <ImageBackground
      testID="splash"
      source={{ uri: getImage('splash', 'splashbg') }}
      resizeMode="stretch"
      style={[styles.page, { backgroundColor: dark ? navy : palette.white }]}
    >
      {phase === 'dot' && (
        <Moving from={{ scale: 0.2 }} to={{ scale: full }} duration={dotTime}>
          <View style={styles.dot} />
        </Moving>
      )}
      {dark && (
        <View
          style={styles.group}
          role="img"
          accessibilityLabel={buildConfig.splashNameLeft + buildConfig.splashNameRight}
        >
          <Moving from={{ opacity: 0 }} to={{}} duration={400} still={still}>
            <Moving from={{ scale: 0.3 }} to={{}} duration={500} landing still={still}>
              <Image
                source={require('@/theme/assets/images/qm_light.png')}
                resizeMode="contain"
                style={[styles.logo, { marginBottom: small ? 8 : 12 }]}
                accessible={false}
              />
            </Moving>
          </Moving>
          <Moving from={{ opacity: 0 }} to={{}} duration={600} delay={names.delay} still={still}>
            <View style={styles.names}>
              <Moving from={{ x: -80 }} to={{}} {...names} landing still={still}>
                <Text style={[styles.name, { marginRight: small ? 3 : 2 }]}>
                  {buildConfig.splashNameLeft}
                </Text>
              </Moving>
              <Moving from={{ x: 80 }} to={{}} {...names} landing still={still}>
                <Text style={[styles.name, { marginLeft: small ? 3 : 2 }]}>
                  {buildConfig.splashNameRight}
                </Text>
              </Moving>
            </View>
          </Moving>
          <Moving from={{ opacity: 0, y: 10 }} to={{}} {...slogan} still={still}>
            <Text style={styles.slogan}>{`"${buildConfig.splashSlogan}"`}</Text>
          </Moving>
        </View>
      )}
    </ImageBackground>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  dot: { width: dotSize, height: dotSize, borderRadius: dotSize / 2, backgroundColor: navy },
  group: { alignItems: 'center' },
  logo: { width: 85, height: 85 },
  names: { flexDirection: 'row' },
  name: { color: palette.white, fontSize: 50, fontFamily: family('Poppins-SemiBold') },
  slogan: {
    marginTop: -10,
    color: '#D6D7FF',
    fontSize: 13.5,
    fontFamily: family('Poppins'),
    letterSpacing: 0.5,
  },
});
