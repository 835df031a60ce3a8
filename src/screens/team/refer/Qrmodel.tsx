import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { getAvatarUrl } from '@/components/shell/avatar';
import { RoundPicture } from '@/components/shell/RoundPicture';
import { CloseButton } from '@/components/ui/CloseButton';
import { Modal } from '@/components/ui/Modal';
import { QrCode } from '@/components/ui/QrCode';
import { SmallButton } from '@/components/ui/SmallButton';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { useMe } from '@/utils/me';

import type { Channel } from './invitation';

type Props = { visible: boolean; onClose: () => void; link: string; onShare: (channel?: Channel) => void };

export function Qrmodel({ visible, onClose, link, onShare }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const me = useMe();
  const buttons = [
    { label: 'Share Link', icon: 'share-social', ground: Colors.altprimary, channel: undefined },
    { label: 'WhatsApp', icon: 'logo-whatsapp', ground: Colors.success, channel: 'whatsapp' },
  ] as const;

  return (
    <Modal visible={visible} transparent statusBarTranslucent animationType="fade" onRequestClose={onClose}>
      <View style={styles.backdrop}>
        <View style={[styles.card, { backgroundColor: Colors.white }]}>
          <View style={[styles.picture, { backgroundColor: Colors.white }]}>
            <RoundPicture uri={getAvatarUrl(me)} size={50} />
          </View>
          <CloseButton onPress={onClose} style={styles.close} />
          <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.textblue, Fonts.center]}>
            {t('Scan QR or Share Link')}
          </Text>
          <QrCode value={link} size={220} />
          <View style={styles.buttons}>
            {buttons.map(({ label, icon, ground, channel }) => (
              <SmallButton
                key={label}
                beside
                text={label}
                icon={icon}
                color={ground}
                onPress={() => onShare(channel)}
              />
            ))}
          </View>
        </View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.shade,
  },
  card: { width: 300, gap: 6, padding: 18, paddingTop: 40, borderRadius: 22 },
  picture: { position: 'absolute', top: -34, alignSelf: 'center', padding: 4, borderRadius: 29 },
  close: { position: 'absolute', top: 2, right: 2, alignItems: 'center' },
  buttons: { flexDirection: 'row', gap: 10 },
});
