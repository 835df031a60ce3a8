import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Image, Pressable, ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import Svg, { Defs, Path, RadialGradient, Rect, Stop } from 'react-native-svg';

import { Button } from '@/components/ui/Button';
import { CommonLottie } from '@/components/ui/CommonLottie';
import { Modal } from '@/components/ui/Modal';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import type { Notice } from '@/utils/notificationService';

export type NotificationModalProps = Notice & { visible: boolean; onClose: () => void };

const fromSomebody = 'New Message from';

/** A message's sender gets a line of his own. */
export const titleLines = (title: string): string[] =>
  title.startsWith(fromSomebody)
    ? [fromSomebody, title.replace(fromSomebody, '').trim()]
    : [title || 'New Lead'];

/** The card that a push message puts over the open screen. */
export function NotificationModal({
  visible,
  title,
  message,
  imageUrl,
  onViewPress,
  onClose,
}: NotificationModalProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { width, height } = useWindowDimensions();
  const [failed, setFailed] = useState<string>();
  // A picture that failed once is tried again by the next notice.
  if (!visible && failed) setFailed(undefined);
  const picture = imageUrl && failed !== imageUrl ? imageUrl : undefined;
  const ball = width * 0.28;

  return (
    <Modal visible={visible} transparent animationType="slide" onRequestClose={onClose}>
      <View style={styles.layer}>
        <Pressable
          style={[StyleSheet.absoluteFill, styles.backdrop]}
          onPress={onClose}
          role="button"
          accessibilityLabel={t('Close notice')}
        />
        <View
          style={styles.card}
          role="alertdialog"
          aria-modal
          accessibilityLabel={titleLines(title).join(' ')}
        >
          <Band />
          <View style={[styles.ball, { width: ball, height: ball, borderRadius: ball / 2 }]}>
            <CommonLottie
              path="dashboard/common"
              name="Notification.json"
              style={{ width: width * 0.27, height: height * 0.1 }}
            />
          </View>
          {picture && (
            <Image
              source={{ uri: picture }}
              style={styles.picture}
              resizeMode="cover"
              onError={() => setFailed(picture)}
              accessible={false}
            />
          )}
          <View style={!picture && styles.gap}>
            {titleLines(title).map((line) => (
              <Text
                key={line}
                style={[Fonts.lsmall, Fonts.semibold, Fonts.center, { color: Colors.primary }]}
              >
                {t(line)}
              </Text>
            ))}
          </View>
          <ScrollView style={styles.message} contentContainerStyle={styles.words}>
            <Text style={[Fonts.ssmall, Fonts.center, Fonts.textblue]}>
              {message || t('A new lead for product "Loan" has been successfully added')}
            </Text>
          </ScrollView>
          <View style={styles.buttons}>
            {onViewPress && (
              <Button
                text="View"
                onClick={() => {
                  onClose();
                  onViewPress();
                }}
                containerStyle={styles.button}
              />
            )}
            {/* Lime words cannot be read on white. */}
            <Button
              text="Dismiss"
              onClick={onClose}
              containerStyle={[styles.button, styles.dismiss]}
              textStyle={Fonts.textblue}
            />
          </View>
        </View>
      </View>
    </Modal>
  );
}

const Band = () => (
  <Svg style={styles.band} width="100%" height={110} viewBox="0 0 100 40" preserveAspectRatio="none">
    <Defs>
      <RadialGradient id="noticeLight" cx="50%" cy="0%" r="90%">
        <Stop offset="0" stopColor="#FFF5E9" />
        <Stop offset="1" stopColor={palette.white} />
      </RadialGradient>
    </Defs>
    <Rect width="100" height="40" fill="url(#noticeLight)" />
    <Path d="M0 0H100V14C80 24 62 6 42 15S12 20 0 13Z" fill="#FFF2E9" />
  </Svg>
);

const styles = StyleSheet.create({
  layer: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  backdrop: { backgroundColor: 'rgba(0, 0, 0, 0.82)' },
  card: {
    width: '85%',
    maxWidth: 420,
    alignItems: 'center',
    paddingTop: 24,
    paddingBottom: 20,
    borderRadius: 25,
    backgroundColor: palette.white,
    overflow: 'hidden',
  },
  band: { position: 'absolute', top: 0, left: 0 },
  ball: {
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: 12,
    backgroundColor: palette.white,
    boxShadow: '0 0 24px rgba(255, 119, 0, 0.45)',
  },
  picture: { width: 50, height: 50, borderRadius: 10, marginBottom: 8 },
  gap: { marginTop: 12 },
  message: { maxHeight: 200, marginTop: 6, alignSelf: 'stretch', flexGrow: 0 },
  words: { paddingHorizontal: 20 },
  buttons: { alignSelf: 'stretch', gap: 10, paddingHorizontal: 20, marginTop: 20 },
  button: { borderRadius: 14 },
  dismiss: { borderWidth: 1.5, borderColor: '#10C971', backgroundColor: palette.white },
});
