import Ionicons from '@expo/vector-icons/Ionicons';
import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AppState, StyleSheet, useWindowDimensions, View } from 'react-native';

import { NotShown } from '@/components/forms/viewers/NotShown';
import { PdfView } from '@/components/forms/viewers/PdfView';
import { Press } from '@/components/ui/Press';
import { useStayOffline } from '@/entries/useStayOffline';
import { whileInFront } from '@/hooks/useCovered';
import { useNav } from '@/hooks/useNav';
import type { PlayerHandle } from '@/platform/videoView';
import { YoutubePlayer } from '@/platform/youtube';
import { buildConfig, serverConfig } from '@/settings';
import { hexToRgbA, useTheme } from '@/theme';
import { inTime } from '@/utils/inTime';
import type { Routes, ScreenProps } from '@/utils/navigation';

import { QuizSession } from './QuizSession';

const REPORT_SECONDS = 2;
/** How long leaving waits for a video's position, in milliseconds. */
const PATIENCE = 500;

/** One session, over the whole screen. */
export default function SessionContentScreen({ route: { params } }: ScreenProps<'SessionContent'>) {
  const { Type, QuizId } = params.session;
  return Type === 'Quiz' ? <QuizSession QuizId={QuizId ?? ''} /> : <Lesson {...params} />;
}

function Lesson({ session, UpdateMySessionAttempt: send }: Routes['SessionContent']) {
  const { t } = useTranslation();
  const { Colors, Layout } = useTheme();
  const nav = useNav();
  const window = useWindowDimensions();
  const [room, setRoom] = useState({ width: window.width, height: window.height });
  useStayOffline();
  const { Id, SessionId, Type, Completed } = session;
  const resumeAt = session.CurPageTime ?? 0;
  const page = useRef(resumeAt);
  const player = useRef<PlayerHandle>(null);

  const report = async () => {
    if (Type !== 'Video') return send?.({ Id, CompletedMins: REPORT_SECONDS, CurPageTime: page.current });
    const position = await player.current?.position().catch(() => undefined);
    if (typeof position !== 'number') return;
    const CurPageTime = Math.round(position);
    send?.({ Id, CompletedMins: CurPageTime - (session.CompletedMins ?? 0), CurPageTime });
  };

  // Time spent in another app or on another screen is no time spent reading.
  const tick = useEffectEvent(() => AppState.currentState !== 'background' && void report());
  const screen = use(NavigationContext);
  useEffect(() => {
    if (Completed !== false) return undefined;
    return whileInFront(screen, () => {
      const timer = setInterval(() => tick(), REPORT_SECONDS * 1000);
      return () => clearInterval(timer);
    });
  }, [Completed, screen]);

  // A film under another screen would go on sounding.
  useEffect(() => {
    const film = player;
    return whileInFront(screen, () => () => film.current?.pause());
  }, [screen]);

  const leave = async () => {
    await inTime(PATIENCE, report());
    nav.goBack();
  };

  return (
    <View
      style={[
        Layout.fill,
        styles.screen,
        Type !== 'Video' && styles.belowBack,
        { backgroundColor: Type === 'Video' ? Colors.black : Colors.lightgrey },
      ]}
      onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout)}
    >
      {Type === 'Video' ? (
        <View
          style={[
            styles.turned,
            { top: (room.height - room.width) / 2, left: (room.width - room.height) / 2 },
          ]}
        >
          <YoutubePlayer
            ref={player}
            videoId={buildConfig.trainingVideoId}
            standIn={`${serverConfig.uploadUrl}training/film.mp4`}
            startAt={resumeAt}
            onEnded={() => void report()}
            failure={
              <View style={[styles.upright, { width: room.width }]}>
                <NotShown text="The video cannot be played." />
              </View>
            }
            width={room.height}
            height={room.width}
          />
        </View>
      ) : (
        <PdfView
          file={`${serverConfig.uploadUrl}training/session/${SessionId}/Pdf`}
          pdfPageNumber={resumeAt}
          setPdfPageNumber={(shown) => (page.current = shown)}
        />
      )}
      <Press
        label={t('Go_back')}
        onPress={leave}
        style={[styles.back, { backgroundColor: hexToRgbA(Colors.textGray800, 0.6) }]}
      >
        <Ionicons name="arrow-back" size={22} color={Colors.white} />
      </Press>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { overflow: 'hidden' },
  belowBack: { paddingTop: 68 },
  turned: { position: 'absolute', transform: [{ rotate: '90deg' }] },
  /** Nobody turns the phone for a film that doesn't come. */
  upright: { margin: 'auto', transform: [{ rotate: '-90deg' }] },
  back: { position: 'absolute', top: 12, left: 12, alignItems: 'center', borderRadius: 22 },
});
