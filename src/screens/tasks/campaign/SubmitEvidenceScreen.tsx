import Ionicons from '@expo/vector-icons/Ionicons';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { confirm } from '@/components/ui/confirm';
import { Fact } from '@/components/ui/Fact';
import { Notice } from '@/components/ui/Notice';
import { Pill } from '@/components/ui/Pill';
import { Press } from '@/components/ui/Press';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { Spinner } from '@/components/ui/Spinner';
import { tellFailure } from '@/components/ui/tellFailure';
import { ScreenFoot } from '@/components/ui/WideButton';
import { useStayOffline } from '@/entries/useStayOffline';
import { useNav } from '@/hooks/useNav';
import { useSave } from '@/hooks/useSave';
import { openAppSettings } from '@/platform/appSettings';
import { mayUseCamera, takePhoto } from '@/platform/files';
import { useTheme } from '@/theme';
import { showMessage } from '@/utils/flash';
import type { ScreenProps } from '@/utils/navigation';
import { generateRNFile } from '@/utils/uploads';

import { layout } from '../layout';
import { palettes } from './activities';
import { SUBMIT_MILESTONE_EVIDENCE, type Verdict } from './documents';
import { evidenceInput, fetchGps, newsOf, type Fix } from './evidence';
import { Viewfinder, type Photo } from './Viewfinder';

const TIME_TO_READ = 1800;
/** What the bars, the shutter and the line about the position need of the window. */
const AROUND_FRAME = 290;

/** Proves one unit of an assignment with a photo, its time and its place. */
export default function SubmitEvidenceScreen({ route }: ScreenProps<'ActivitySubmitEvidence'>) {
  const { schedule } = route.params;
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const { width, height } = useWindowDimensions();
  const [photo, setPhoto] = useState<Photo>();
  const [fix, setFix] = useState<Fix>();
  const [verdict, setVerdict] = useState<Verdict>();
  const [send, submitting] = useSave(SUBMIT_MILESTONE_EVIDENCE, { silent: true });
  useStayOffline();

  useEffect(() => void fetchGps().then(setFix), []);

  const isAnswered = verdict !== undefined;
  const news = newsOf(verdict);
  useEffect(() => {
    const timer = verdict?.Evidence ? setTimeout(nav.goBack, TIME_TO_READ) : undefined;
    return () => clearTimeout(timer);
  }, [verdict, nav]);

  const capture = async () => {
    try {
      if (!(await mayUseCamera())) {
        confirm(t('Camera permission required'), t('Open Settings to allow camera access.'), {
          text: 'Open Settings',
          onPress: openAppSettings,
        });
        return;
      }
      const asset = (await takePhoto({ lens: 'back', quality: 0.75, purpose: `evidence ${schedule?.Id}` }))
        .assets?.[0];
      if (asset) setPhoto({ asset, takenAt: new Date() });
    } catch {
      showMessage({ message: t('The camera could not be opened'), type: 'danger' });
    }
  };

  const submit = async () => {
    // The same photo is known by its name when its answer was lost.
    const name = `evidence-${photo?.takenAt.getTime()}.jpg`;
    const file = photo && generateRNFile({ ...photo.asset, mimeType: 'image/jpeg' }, name);
    if (!file || !fix || !schedule?.Id) return;
    const outcome = await send(
      { Input: evidenceInput(schedule.Id, fix, photo.takenAt), Photo: file },
      { label: t('Evidence for "{{name}}"', { name: schedule.Name || t('Activity') }) },
    );
    if (!outcome.ok) return tellFailure(outcome, 'Submit failed', 'Please retry. Your photo is preserved.');
    const answer = outcome.data.SubmitMilestoneEvidence;
    // Its answer was lost, and the user himself has said that it arrived: there is no news of it.
    if (answer && 'Success' in answer) nav.goBack();
    else setVerdict(answer);
  };

  const isDenied = fix?.confidence === 'none';
  const isReady = Boolean(photo && fix) && !isDenied && !submitting && !isAnswered;
  const caption = t(isDenied ? 'Enable location to submit' : photo ? 'Capture & Submit' : 'Take photo first');

  return (
    <View style={layout.screen}>
      <ScreenHeader headerName="Submit Evidence" />
      <Text
        style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue, styles.strip, { backgroundColor: Colors.white }]}
      >
        {`${schedule?.Name || schedule?.TaskSubType || t('Activity')} · `}
        <Text style={[Fonts.fw300, layout.muted]}>{t('Step 1 of 1')}</Text>
      </Text>
      <ScrollView contentContainerStyle={layout.page}>
        <View>
          <Viewfinder
            photo={photo}
            fix={fix}
            height={Math.max(Math.min((width - 28) / 0.75, height - AROUND_FRAME), 200)}
          />
          {photo ? (
            <Press
              label={t('Retake photo')}
              onPress={() => setPhoto(undefined)}
              disabled={submitting || isAnswered}
              style={styles.retake}
            >
              <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.link]}>{t('Retake photo')}</Text>
            </Press>
          ) : (
            <Press
              label={t('Capture')}
              onPress={capture}
              style={[styles.shutter, { borderColor: Colors.primary, backgroundColor: Colors.white }]}
            >
              <Ionicons name="camera" size={26} color={Colors.primary} />
            </Press>
          )}
        </View>
        <View style={[layout.row, layout.centre]}>
          {fix ? (
            <GpsChip {...fix} />
          ) : (
            <>
              <Spinner small />
              <Text style={[Fonts.tiny, layout.muted]}>{t('Acquiring GPS…')}</Text>
            </>
          )}
        </View>
        <View style={[layout.wrap, layout.centre]}>
          <Fact icon="camera-reverse-outline" text={t('Back cam')} />
          <Fact icon="time-outline" text={t('Auto timestamp')} />
          <Fact icon="location-outline" text={t('Auto-tagged')} />
        </View>
        <Text style={[Fonts.lmicro, Fonts.fw300, Fonts.center, layout.muted]}>
          {t('Photo will compress before upload — works on slow connections.')}
        </Text>
      </ScrollView>
      <ScreenFoot style={{ backgroundColor: Colors.white }}>
        {news && (
          <View role="status">
            <Notice icon="checkmark-circle" tone={palettes.green} title={news.title}>
              {news.body}
            </Notice>
          </View>
        )}
        <Press
          label={caption}
          onPress={submit}
          disabled={!isReady}
          style={[layout.row, styles.submit, { backgroundColor: isReady ? Colors.primary : '#c5c8d9' }]}
        >
          {submitting ? (
            <Spinner small color={Colors.white} />
          ) : (
            <>
              <Ionicons
                name="camera-outline"
                size={20}
                color={isReady ? Colors.white : Colors.darkshadow}
                aria-hidden
              />
              <Text style={[Fonts.ssmall, Fonts.fw600, isReady ? Fonts.white : Fonts.textnumber]}>
                {caption}
              </Text>
            </>
          )}
        </Press>
      </ScreenFoot>
    </View>
  );
}

const chips = {
  high: ['GPS lock · {{metres}}m accuracy', palettes.green],
  low: ['Low confidence · {{metres}}m — will go to reviewer', palettes.amber],
  none: ['GPS denied — enable location to submit', palettes.red],
} as const;

function GpsChip({ confidence, accuracy }: Fix) {
  const { t } = useTranslation();
  const [words, tone] = chips[confidence];
  return <Pill text={t(words, { metres: Math.round(accuracy) })} dot={tone.ink} {...tone} />;
}

const styles = StyleSheet.create({
  strip: { paddingHorizontal: 16, paddingVertical: 10 },
  retake: { alignSelf: 'center', marginBottom: -12, paddingHorizontal: 16 },
  shutter: {
    width: 64,
    height: 64,
    alignSelf: 'center',
    alignItems: 'center',
    marginTop: -36,
    borderWidth: 4,
    borderRadius: 32,
  },
  submit: { minHeight: 50, borderRadius: 14, opacity: 1 },
});
