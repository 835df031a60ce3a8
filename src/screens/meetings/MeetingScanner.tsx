import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { EmptyState } from '@/components/ui/EmptyState';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { WideButton } from '@/components/ui/WideButton';
import { reasonOf, titleOf } from '@/graphql/outcome';
import { useNav } from '@/hooks/useNav';
import { useSave } from '@/hooks/useSave';
import { Alert } from '@/platform/alert';
import { openAppSettings } from '@/platform/appSettings';
import { askForCamera, QrReader, type CameraAccess } from '@/platform/qrReader';
import { hexToRgbA, useTheme } from '@/theme';
import { getMomentDate } from '@/utils/dates';
import { showMessage } from '@/utils/flash';

import { MARK_MEETING_ATTENDANCE } from './documents';
import { TIME } from './moments';

const ask = () => askForCamera().catch((): CameraAccess => 'refused');

/** Reads a meeting's QR code, which marks the user as present. */
export default function MeetingScanner() {
  const { t } = useTranslation();
  const { Colors, Layout } = useTheme();
  const [access, setAccess] = useState<CameraAccess>();
  useEffect(() => {
    void ask().then(setAccess);
  }, []);

  const askAgain = async () => {
    const answer = await ask();
    setAccess(answer);
    if (answer === 'blocked') await openAppSettings();
  };

  if (access === 'held') return <Scanner />;
  return (
    <View style={[Layout.fill, { backgroundColor: Colors.white }]}>
      <ScreenHeader onPale home={false} />
      {access && (
        <EmptyState
          icon="camera-outline"
          message={t('Camera Permission Needed')}
          des={t('Allow camera access to scan the meeting QR code and mark your attendance.')}
        >
          <WideButton text="Allow Camera" color={Colors.primary} onClick={askAgain} />
        </EmptyState>
      )}
    </View>
  );
}

function Scanner() {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const nav = useNav();
  const [mark, marking] = useSave(MARK_MEETING_ATTENDANCE, { silent: true });
  // The camera reports again before the screen is drawn again: the lock can't wait for that.
  const lock = useRef(false);
  const [isLocked, showLocked] = useState(false);
  const setLocked = (locked: boolean) => showLocked((lock.current = locked));
  // A scan may have counted although its answer was lost: being refused the next time is then no failure.
  const mayBeMarked = useRef(false);

  const read = async (QrToken: string) => {
    if (lock.current) return;
    setLocked(true);
    const outcome = await mark({ input: { QrToken } });
    const again = { text: t('Scan Again'), onPress: () => setLocked(false) };
    if (!outcome.ok) {
      mayBeMarked.current ||= outcome.unanswered;
      const reason = outcome.unanswered
        ? t('No answer came. Please scan the code again to make sure that you are marked.')
        : reasonOf(outcome, 'Network error. Please try again.');
      return Alert.alert(t(titleOf(outcome, 'Error')), reason, [again]);
    }
    const { Success, AttendedAt, Message } = outcome.data.MarkMeetingAttendance ?? {};
    if (!Success) {
      const cancel = { text: t('Cancel'), style: 'cancel', onPress: nav.goBack } as const;
      const title = titleOf({ unanswered: mayBeMarked.current }, 'Could Not Mark');
      return Alert.alert(t(title), t(Message || 'Something went wrong. Try again.'), [again, cancel]);
    }
    const time = getMomentDate(AttendedAt, TIME);
    const news = time
      ? t('Your attendance has been recorded at {{time}}.', { time })
      : t('Your attendance has been recorded.');
    Alert.alert(t('Attendance Marked'), news, [{ text: t('OK'), onPress: nav.goBack }]);
  };

  const readPicture = async (choose: () => Promise<boolean>) => {
    if (!(await choose()))
      showMessage({ type: 'danger', message: t('No QR code was found in this picture') });
  };

  const shade = hexToRgbA(Colors.black, 0.5);
  return (
    <View style={[Layout.fill, { backgroundColor: Colors.textGray800 }]}>
      <QrReader onRead={(text) => void read(text)}>
        {(choosePicture) => (
          <>
            <ScreenHeader headerName="Scan Meeting QR" Color={shade} home={false} />
            <View style={[Layout.center, styles.middle]}>
              <View style={[styles.frame, { borderColor: Colors.white }]} />
              <Text
                style={[Fonts.ssmall, Fonts.white, Fonts.center, styles.hint, { backgroundColor: shade }]}
              >
                {t(isLocked ? 'Processing...' : 'Point the camera at the meeting QR code')}
              </Text>
              <View style={styles.actions}>
                {isLocked && !marking && <WideButton text="Scan Again" onClick={() => setLocked(false)} />}
                {!isLocked && choosePicture && (
                  <WideButton text="Choose a picture" onClick={() => readPicture(choosePicture)} />
                )}
              </View>
            </View>
          </>
        )}
      </QrReader>
    </View>
  );
}

const styles = StyleSheet.create({
  middle: { flex: 1, gap: 20, padding: 16 },
  frame: { width: 240, height: 240, borderWidth: 3, borderRadius: 24 },
  hint: { paddingHorizontal: 14, paddingVertical: 8, borderRadius: 18, overflow: 'hidden' },
  actions: { minWidth: 240, minHeight: 50 },
});
