import Ionicons from '@expo/vector-icons/Ionicons';
import { useState, type ComponentProps, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { ImageBackground, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { FormScroll } from '@/components/forms/FormScroll';
import { Press } from '@/components/ui/Press';
import { WideButton } from '@/components/ui/WideButton';
import { useKeyboardOpen } from '@/hooks/useKeyboardOpen';
import { family } from '@/platform/font';
import { useTheme } from '@/theme';
import { palette, shadows } from '@/theme/palette';
import { getImage } from '@/utils/images';

type Props = {
  title: string;
  subtitle?: ReactNode;
  background?: string;
  /** Draws the round back button. */
  onBack?: () => void;
  /** The return key of the last entry. */
  onDone?: () => void;
  children: ReactNode;
  /** The one that goes on. It stays in sight above the keyboard. */
  button: Omit<ComponentProps<typeof WideButton>, 'color'>;
  /** Below it, the way to another sign-in. It leaves its room to the entries while somebody types. */
  otherWay?: ReactNode;
};

/** From here down the usual backgrounds show their scenery. */
const sceneryAt = 0.5;

/** The page that all sign-in screens share: picture, title, entries, and the button that no keyboard hides. */
export function AuthPage({ title, subtitle, background, onBack, onDone, children, button, otherWay }: Props) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const { height } = useWindowDimensions();
  const short = height < 720;
  const typing = useKeyboardOpen() || height < 420;
  const [end, setEnd] = useState(0);
  return (
    <ImageBackground
      source={{ uri: background ?? getImage('auth/login', 'loginbg.jpg') }}
      resizeMode="stretch"
      style={styles.page}
      // The keyboard covers the picture and leaves it its size. Entries that reach down into the scenery want a quiet
      // ground.
      imageStyle={[{ height }, end > height * sceneryAt && styles.calm]}
    >
      <FormScroll
        onDone={onDone}
        contentContainerStyle={styles.content}
        showsVerticalScrollIndicator={false}
        footer={
          <View style={[styles.footer, { paddingBottom: Math.max(bottom, 16) }]}>
            <View style={styles.solid}>
              <WideButton color={palette.altprimary} {...button} />
            </View>
            {!typing && otherWay}
          </View>
        }
      >
        {onBack && (
          <Press label={t('Go_back')} onPress={onBack} style={styles.back}>
            <Ionicons name="chevron-back" size={22} color={Colors.textGray800} />
          </Press>
        )}
        <Text
          role="heading"
          style={[
            styles.title,
            { color: Colors.textGray800 },
            !onBack && styles.first,
            short && styles.shortTitle,
          ]}
        >
          {title}
        </Text>
        {subtitle}
        <View
          style={styles.body}
          onLayout={({ nativeEvent: { layout } }) => setEnd(layout.y + layout.height)}
        >
          {children}
        </View>
      </FormScroll>
    </ImageBackground>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.white, overflow: 'hidden' },
  calm: { opacity: 0.35 },
  content: { flexGrow: 1, padding: 24, paddingTop: 16, paddingBottom: 16 },
  back: {
    width: 44,
    height: 44,
    borderRadius: 22,
    alignItems: 'center',
    backgroundColor: palette.white,
    boxShadow: shadows.card,
  },
  first: { marginTop: 44 },
  title: { marginTop: 20, fontFamily: family('Poppins-SemiBold'), fontSize: 30, lineHeight: 40 },
  shortTitle: { marginTop: 16, fontSize: 24, lineHeight: 34 },
  body: { marginTop: 24 },
  // Otherwise the scenery shows through a button that rests.
  solid: { borderRadius: 14, backgroundColor: palette.white },
  footer: { paddingHorizontal: 24, paddingTop: 8, gap: 4 },
});
