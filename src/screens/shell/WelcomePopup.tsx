import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { cardsOf, Carousel, GET_CAROUSEL_BANNER_ALL } from '@/components/shell/Carousel';
import { Press } from '@/components/ui/Press';
import { useRead } from '@/hooks/useRead';
import { BackHandler } from '@/platform/backHandler';
import { palette } from '@/theme/palette';

const name = 'AppWelcomePopup';

type Props = { visible: boolean; onClose: () => void };

/** The server's greeting over the whole app. Without a card to show it stays away. */
export default function WelcomePopup({ visible, onClose }: Props) {
  const { t } = useTranslation();
  const { answer } = useRead(
    GET_CAROUSEL_BANNER_ALL,
    { CarouselName: name },
    { fetchPolicy: 'cache-first', skip: !visible, beside: true },
  );
  const shown = visible && cardsOf(answer).length > 0;
  useEffect(() => {
    if (!shown) return;
    const listener = BackHandler.addEventListener('hardwareBackPress', () => {
      onClose();
      return true;
    });
    return () => listener.remove();
  }, [shown, onClose]);

  if (!shown) return null;
  return (
    <View style={styles.layer} role="dialog" accessibilityLabel={t('Welcome')}>
      <View style={styles.content}>
        <Press label={t('Close')} onPress={onClose} style={styles.close}>
          <View style={styles.circle}>
            <Text style={styles.cross}>×</Text>
          </View>
        </Press>
        <View style={styles.box}>
          <Carousel CarouselName={name} LoaderHeight={400} showDots disableLink />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    zIndex: 200,
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.7)',
  },
  content: { alignSelf: 'stretch' },
  close: { alignSelf: 'flex-end', alignItems: 'center', marginRight: 12 },
  circle: {
    width: 30,
    height: 30,
    borderRadius: 15,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.dot,
  },
  cross: { color: palette.charcoal, fontSize: 20, lineHeight: 22 },
  box: { height: 440 },
});
