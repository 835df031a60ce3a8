import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { LinearGradient } from 'expo-linear-gradient';
import { useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { Image } from '@/components/ui/Image';
import { Imageurl } from '@/components/ui/Imageurl';
import { Slider } from '@/components/ui/Slider';
import { useTheme } from '@/theme';
import { getImage } from '@/utils/images';

/** The blocks of the investment home that only speak. */

export const PICTURES = 'dashboard/mutualfund';
export const PALE = '#E8F4FF';

export function Block({ title, children }: { title: string; children: ReactNode }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <View>
      <Text role="heading" style={[Fonts.small, Fonts.bold, Fonts.textblue, styles.title]}>
        {t(title)}
      </Text>
      {children}
    </View>
  );
}

/** A sentence is translated whole; what stands between its stars is stressed. */
function Stressed({ text, color }: { text: string; color?: string }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return t(text)
    .split('*')
    .map((part, at) =>
      at % 2 ? (
        <Text key={part} style={[Fonts.semibold, color ? { color } : null]}>
          {part}
        </Text>
      ) : (
        part
      ),
    );
}

/** The top of the home for somebody without a portfolio. */
export function Invitation() {
  const { Colors, Fonts } = useTheme();
  return (
    <LinearGradient colors={[PALE, Colors.white]}>
      <Text style={[Fonts.regular, Fonts.textblue, Fonts.center, styles.title]}>
        <Stressed text={'Grow your wealth\nusing *Mutual fund*'} />
      </Text>
      <ConcaveSharpCenterShape />
    </LinearGradient>
  );
}

function ConcaveSharpCenterShape() {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  // White words need their ground, which a weak network brings late.
  const [hasGround, setHasGround] = useState(false);
  return (
    <View style={styles.concave}>
      <Image
        source={getImage(PICTURES, 'mftp-bg.png')}
        contentFit="fill"
        onLoad={() => setHasGround(true)}
        style={StyleSheet.absoluteFill}
        accessible={false}
      />
      <View style={styles.line}>
        <Text style={[Fonts.small, hasGround ? Fonts.white : Fonts.textblue, styles.fill]}>
          <Stressed text={'Invest in *Equity*\nand *F&O* for higher\nreturns'} />
        </Text>
        <Imageurl path={PICTURES} name="mf-header.png" style={styles.rocket} />
      </View>
      <View style={[styles.pill, { backgroundColor: Colors.secondary }]}>
        <MaterialCommunityIcons name="shield-lock" size={18} color={Colors.textGray800} aria-hidden />
        <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue]}>{t('Secure your future')}</Text>
      </View>
    </View>
  );
}

function Offer() {
  const { Colors, Fonts } = useTheme();
  return (
    <View style={[styles.fill, styles.line, { backgroundColor: Colors.altprimary }]}>
      <Text style={[Fonts.small, Fonts.white, styles.fill]}>
        <Stressed text={'Build your future\nwith *Smart Investments.*'} color={Colors.warning} />
      </Text>
      <Imageurl path={PICTURES} name="mf-banner.png" style={styles.plant} />
    </View>
  );
}

const offers = [{ id: 'future' }];
const drawOffer = () => <Offer />;

export const OfferSlider = () => <Slider data={offers} renderItem={drawOffer} height={110} />;

const goals = [
  {
    picture: 'child-future.png',
    title: 'Child’s Future',
    text: 'Secure your child’s\nfuture through\nsmart mutual fund\nplanning.',
  },
  {
    picture: 'custom-goal.png',
    title: 'Custom Goal',
    text: 'Whatever your\ngoal, mutual\nfunds can help you\nreach it.',
  },
];

export function GoalCards() {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const minHeight = 0.35 * useWindowDimensions().width;
  return (
    <View>
      <Text style={[Fonts.lsmall, Fonts.textblue, Fonts.center, styles.title]}>
        <Stressed text={'Let, build a *SMART* plan\nfor your goal'} />
      </Text>
      <View style={styles.goals}>
        {goals.map(({ picture, title, text }) => (
          <View key={title} style={[styles.goal, { minHeight, backgroundColor: Colors.shadowmediumblue }]}>
            <Imageurl path={PICTURES} name={picture} style={styles.aim} />
            <Text style={[Fonts.ssmall, Fonts.bold, Fonts.textblue]}>{t(title)}</Text>
            <Text style={[Fonts.tiny, Fonts.textnumber]}>{t(text)}</Text>
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  title: { paddingHorizontal: 14, paddingBottom: 10 },
  line: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 20 },
  concave: { height: 220, justifyContent: 'flex-end', gap: 12, paddingBottom: 22 },
  rocket: { width: 130, height: 100 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: 6,
    paddingHorizontal: 16,
    paddingVertical: 7,
    borderRadius: 18,
  },
  plant: { width: 90, height: 90 },
  goals: { flexDirection: 'row', gap: 10, paddingHorizontal: 14 },
  goal: { flex: 1, gap: 2, padding: 14, borderRadius: 18 },
  aim: { width: 70, height: 70 },
});
