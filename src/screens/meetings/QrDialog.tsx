import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { EmptyState } from '@/components/ui/EmptyState';
import { Modal } from '@/components/ui/Modal';
import { Press } from '@/components/ui/Press';
import { QrCode } from '@/components/ui/QrCode';
import { tellFailure } from '@/components/ui/tellFailure';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useSave } from '@/hooks/useSave';
import { Alert } from '@/platform/alert';
import { hexToRgbA, useTheme } from '@/theme';
import { getMomentDate } from '@/utils/dates';

import { UPDATE_MEETING } from './documents';
import { DAY, TIME } from './moments';
import type { MadeMeeting } from './useMeetingSave';

type Props = {
  meeting: MadeMeeting;
  /** The meeting takes nobody any more. */
  onClosed: () => void;
  onDismiss: () => void;
};

/** A new meeting's code. Once dismissed it never returns, so a stray tap beside it doesn't dismiss it, as it would a `Sheet`. */
export function QrDialog({ meeting, onClosed, onDismiss }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const { Id, Title, MeetingDate, QrToken } = meeting;
  const [openedAt] = useState(() => new Date());
  const [send, sending] = useSave(UPDATE_MEETING, { ownWord: true, silent: true });

  const close = async () => {
    const outcome = await send({ input: { Id, IsActive: false }, filters: { Conditions: [`Id,=,${Id}`] } });
    if (!outcome.ok) return tellFailure(outcome);
    onClosed();
    Alert.alert(t('Meeting Closed'), t('The QR code is now deactivated.'));
  };

  return (
    <Modal
      transparent
      animationType="slide"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onDismiss}
    >
      <View style={[styles.veil, { backgroundColor: hexToRgbA(Colors.textGray800, 0.5) }]}>
        <ScreenFoot style={[styles.sheet, { backgroundColor: Colors.white }]}>
          <View style={Layout.row}>
            <View style={Layout.fill}>
              <Text role="heading" numberOfLines={2} style={[Fonts.lsmall, Fonts.bold, Fonts.textblue]}>
                {Title}
              </Text>
              <Text style={[Fonts.ltiny, Fonts.textnumber]}>
                {getMomentDate(MeetingDate || openedAt, `${DAY} • ${TIME}`)}
              </Text>
            </View>
            <Press
              label={t('Close')}
              onPress={onDismiss}
              style={[styles.cross, { backgroundColor: Colors.lightgrey }]}
            >
              <Ionicons name="close" size={20} color={Colors.textGray400} />
            </Press>
          </View>
          {meeting.IsActive !== false ? (
            <>
              <View style={[styles.panel, { backgroundColor: Colors.shadowmediumblue }]}>
                <QrCode value={QrToken ?? ''} />
              </View>
              <Text style={[Fonts.ltiny, Fonts.textnumber, Fonts.center]}>
                {t('Ask attendees to scan this QR code using the {{firm}} app')}
              </Text>
              <WideButton
                text="Close Meeting"
                Icon={<Ionicons name="lock-closed" size={18} color={Colors.white} />}
                color={Colors.error}
                busy={sending}
                onClick={close}
              />
            </>
          ) : (
            <EmptyState icon="lock-closed" message={t('QR Code Deactivated')} />
          )}
        </ScreenFoot>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  veil: { flex: 1, justifyContent: 'flex-end' },
  sheet: { gap: 14, paddingTop: 20, borderTopLeftRadius: 24, borderTopRightRadius: 24 },
  cross: { alignSelf: 'flex-start', alignItems: 'center', borderRadius: 22 },
  panel: { padding: 16, borderRadius: 20 },
});
