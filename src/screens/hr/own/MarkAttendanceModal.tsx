import Ionicons from '@expo/vector-icons/Ionicons';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Image, StyleSheet, View } from 'react-native';

import { confirm } from '@/components/ui/confirm';
import { Notice } from '@/components/ui/Notice';
import { Spinner } from '@/components/ui/Spinner';
import { WideButton } from '@/components/ui/WideButton';
import { useKept } from '@/entries/useKept';
import { Alert } from '@/platform/alert';
import { openAppSettings } from '@/platform/appSettings';
import { mayUseCamera, takePhoto, type PickedAsset } from '@/platform/files';
import { getPosition, type PositionFailure, type PositionResult } from '@/platform/position';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { toDateStr } from '@/utils/dates';
import { generateRNFile } from '@/utils/uploads';

import { punchesOf } from '../days';
import { MARK_ATTENDANCE, PUNCH_OUT, type Attendance } from '../documents';
import { Field, FormSheet, type SheetProps } from '../FormSheet';
import { findCheckIn, findCheckOut, showCheckIn } from '../storedDays';
import { accents, tones } from '../tones';
import { useSend } from '../useSend';
import { layout, News, TextLink, Words } from '../words';
import { StepBar } from './StepBar';

const noFix = {
  tone: tones.pending,
  text: 'Please ensure GPS is enabled in your device settings and try again.',
  link: 'Enable GPS in Settings →',
};
const failures = {
  denied: {
    tone: tones.absent,
    title: 'Location permission denied',
    text: 'Please enable location access in your device settings.',
    link: 'Open Settings →',
  },
  unavailable: { ...noFix, title: 'GPS unavailable' },
  timeout: { ...noFix, title: 'Location timed out' },
};

/** `before`: how many punches there were when it was opened. The phone may end the app behind its camera. */
type Entries = { before?: number; Notes: string };
const closed: Entries = { before: undefined, Notes: '' };

type Outcomes = { onSuccess: (message: string) => void };
type Props = SheetProps &
  Outcomes & {
    /** Whether today's punches have been read. */
    isKnown: boolean;
    todayAttendance?: Attendance;
  };

/** Punches in or out with a position and a selfie. */
export function MarkAttendanceModal({ onSuccess, isKnown, todayAttendance, ...sheet }: Props) {
  const { t } = useTranslation();
  const { visible, onClose } = sheet;
  const { checkIn, checkOut } = punchesOf(todayAttendance);
  const punches = [checkIn, checkOut].filter(Boolean).length;

  const [{ before, Notes }, setEntries] = useKept<Entries>(() => closed);
  // Each opening draws its steps anew, so that a position that was found late, for an earlier one, changes nothing.
  const [opening, setOpening] = useState({ visible: before !== undefined, count: 0 });
  if (opening.visible !== visible) {
    setOpening({ visible, count: opening.count + Number(visible) });
    setEntries(visible ? { before: punches, Notes: '' } : closed);
  }

  // The punch is there although its answer was lost. Left open, the same button would now punch out.
  const isOvertaken = visible && before !== undefined && punches > before;
  const close = useEffectEvent(onClose);
  useEffect(() => {
    if (isOvertaken) close();
  }, [isOvertaken]);

  const openRow = checkIn && !checkOut ? todayAttendance : undefined;
  return (
    <FormSheet {...sheet} title={openRow ? 'Punch Out' : 'Mark Attendance'}>
      {openRow && <Notice tone={tones.note} icon="time-outline">{`${t('Checked in at')} ${checkIn}`}</Notice>}
      {before && punches < before && !isKnown ? (
        // Back with the app, it does not know yet which punch is next.
        <Spinner />
      ) : (
        <Steps
          key={opening.count}
          {...{ openRow, Notes, onSuccess }}
          setNotes={(text) => setEntries({ before, Notes: text })}
        />
      )}
      {checkIn && checkOut ? (
        <Prompt
          icon="checkmark-circle"
          color={accents.green}
          title="Attendance complete for today"
          text={`${t('In')}: ${checkIn} · ${t('Out')}: ${checkOut}`}
        />
      ) : null}
    </FormSheet>
  );
}

/** Begins to search at once. Neither a position nor a failure: the search is running. */
function usePosition() {
  const { t } = useTranslation();
  const [result, setResult] = useState<Partial<PositionResult>>({});
  const search = () =>
    getPosition({
      title: t('Location Permission Required'),
      message: t('Attendance marking requires your GPS location to verify you are at the workplace.'),
      allow: t('Allow'),
      deny: t('Deny'),
    }).then(setResult, () => setResult({ failure: 'unavailable' }));
  const begin = useEffectEvent(search);
  useEffect(() => void begin(), []);
  const retry = () => {
    setResult({});
    void search();
  };
  return { ...result, retry };
}

type StepsProps = Outcomes & { openRow?: Attendance; Notes: string; setNotes: (text: string) => void };

function Steps({ openRow, Notes, setNotes, onSuccess }: StepsProps) {
  const { t } = useTranslation();
  const { white } = useTheme().Colors;
  const { position, failure, retry } = usePosition();
  const [selfie, setSelfie] = useState<PickedAsset & { takenAt: number }>();
  const [confirming, setConfirming] = useState(false);
  const [punchIn, punchingIn] = useSend(MARK_ATTENDANCE, {
    update: (cache, { data }) => showCheckIn(cache, data?.MarkAttendance),
  });
  const [punchOut, punchingOut] = useSend(PUNCH_OUT);

  async function takeSelfie() {
    try {
      if (!(await mayUseCamera())) {
        return confirm(
          t('Camera Permission Required'),
          t('Please enable camera access in Settings to take a selfie for attendance.'),
          { text: 'Open Settings', onPress: openAppSettings },
        );
      }
      const { canceled, assets } = await takePhoto({ lens: 'front', quality: 0.75, purpose: 'attendance' });
      if (canceled || !assets?.[0]) return;
      setSelfie({ ...assets[0], takenAt: Date.now() });
      setConfirming(true);
    } catch {
      Alert.alert(t('Error'), t('Could not open camera. Please try again.'));
    }
  }

  function retake() {
    setSelfie(undefined);
    void takeSelfie();
  }

  async function send() {
    const File = generateRNFile(selfie, `attendance_${selfie?.takenAt}.jpg`);
    const proof = { Notes, Latitude: position?.latitude, Longitude: position?.longitude };
    const today = toDateStr();
    const sent = openRow
      ? await punchOut(
          { Input: { AttendanceId: openRow.Id, ...proof }, File },
          { label: t('Punch Out'), subject: openRow.Id, find: findCheckOut(openRow.Id) },
        )
      : await punchIn(
          { Input: { Date: today, ...proof }, File },
          { label: t('Mark Attendance'), subject: today, find: findCheckIn(today) },
        );
    if (sent) onSuccess(openRow ? 'Punched out successfully!' : 'Attendance marked successfully!');
  }

  if (!position) {
    return (
      <>
        <StepBar step={1} />
        <Prompt
          icon="location"
          title="GPS Location Required"
          text={t(
            'Your location is needed to verify attendance at the workplace. Please enable GPS and allow access.',
          )}
        />
        {failure ? <FailureBox failure={failure} /> : null}
        <WideButton
          text={failure ? 'Try Again' : 'Getting Location...'}
          color={accents.blue}
          busy={!failure}
          onClick={retry}
        />
      </>
    );
  }
  if (!selfie || !confirming) {
    return (
      <>
        <StepBar step={2} hasSelfie={Boolean(selfie)} />
        <Notice tone={tones.present} icon="checkmark-circle">
          {`${t('Location captured')} (${position.latitude.toFixed(4)}, ${position.longitude.toFixed(4)})`}
        </Notice>
        {selfie ? (
          <>
            <View style={layout.centred}>
              <Image source={{ uri: selfie.uri }} accessibilityLabel={t('Selfie')} style={styles.selfie} />
              <TextLink text={t('Retake selfie')} onPress={retake} />
            </View>
            <WideButton text="Continue →" color={accents.blue} onClick={() => setConfirming(true)} />
          </>
        ) : (
          <>
            <Prompt
              icon="camera"
              title="Selfie Required"
              text={t('Please take a selfie using your front camera to verify your identity.')}
            />
            <WideButton
              text="Open Camera"
              Icon={<Ionicons name="camera-outline" size={18} color={white} />}
              color={accents.blue}
              onClick={takeSelfie}
            />
          </>
        )}
      </>
    );
  }
  return (
    <>
      <StepBar step={3} hasSelfie />
      <Notice tone={tones.present}>
        {['Location captured', 'Selfie captured'].map((line) => (
          <View key={line} style={layout.tight}>
            <Ionicons name="checkmark-circle" size={16} color={tones.present.ink} aria-hidden />
            <Words color={tones.present.ink}>{t(line)}</Words>
          </View>
        ))}
      </Notice>
      <View style={layout.row}>
        <Image source={{ uri: selfie.uri }} accessibilityLabel={t('Selfie')} style={styles.thumb} />
        <TextLink entry text={t('Change selfie')} onPress={() => setConfirming(false)} />
      </View>
      <Field
        multiline
        label="Notes (optional)"
        placeholder="Add notes..."
        value={Notes}
        onChangeText={setNotes}
      />
      <WideButton
        text={openRow ? 'Confirm Punch Out' : 'Mark Check-In'}
        color={openRow ? accents.red : accents.blue}
        busy={punchingIn || punchingOut}
        onClick={send}
      />
    </>
  );
}

function Prompt({
  icon,
  title,
  text,
  color = accents.blue,
}: {
  icon: IconName;
  title: string;
  text: string;
  color?: string;
}) {
  const { t } = useTranslation();
  return (
    <View style={layout.centred}>
      <View style={[layout.disc, styles.thumb, { backgroundColor: `${color}18` }]}>
        <Ionicons name={icon} size={32} color={color} aria-hidden />
      </View>
      <Words kind="title" center>
        {t(title)}
      </Words>
      <Words center>{text}</Words>
    </View>
  );
}

function FailureBox({ failure }: { failure: PositionFailure }) {
  const { t } = useTranslation();
  const { tone, title, text, link } = failures[failure];
  return (
    <Notice tone={tone}>
      <News kind="name" color={tone.ink}>
        {t(title)}
      </News>
      <Words color={tone.ink}>{t(text)}</Words>
      <TextLink text={t(link)} color={tone.ink} onPress={() => void openAppSettings()} />
    </Notice>
  );
}

const styles = StyleSheet.create({
  selfie: { width: 160, height: 160, borderRadius: 80 },
  thumb: { width: 64, height: 64, borderRadius: 32 },
});
