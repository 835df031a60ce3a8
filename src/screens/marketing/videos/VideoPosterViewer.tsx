import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';

import { confirm } from '@/components/ui/confirm';
import { LoadError } from '@/components/ui/LoadError';
import { Page } from '@/components/ui/Page';
import { Spinner } from '@/components/ui/Spinner';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useCovered } from '@/hooks/useCovered';
import { useRead } from '@/hooks/useRead';
import { Alert } from '@/platform/alert';
import { WebView } from '@/platform/webView';
import { useTheme } from '@/theme';
import { openPage } from '@/utils/contactLinks';
import type { ScreenProps } from '@/utils/navigation';

import { videoPage } from '../addresses';
import { VIDEO_POSTERS } from '../documents';
import { whereEqual } from '../filters';
import { SelTags } from '../LanguageChips';
import { useToken } from '../useToken';

const failure = 'Failed to load video poster';

/** The web app plays the film with the partner's name, and makes the file in the phone's browser. */
export default function VideoPosterViewer({ route }: ScreenProps<'VideoPosterViewer'>) {
  const { videoPosterId, name } = route.params;
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const token = useToken();
  // A film under another screen would go on sounding.
  const covered = useCovered();
  const [unreached, setUnreached] = useState(false);
  const read = useRead(VIDEO_POSTERS, whereEqual('Id', videoPosterId));
  const [film] = read.rows;
  const title = name || film?.Name || 'Video Poster';

  const fail = (message: string) => Alert.alert(t('Error'), t(message));
  const ask = (question: string, text: string, answer: string, onPress: () => void) =>
    confirm(t(question), t(text), { text: answer, onPress });

  const handleDownload = () => {
    if (token === undefined) return fail('Please wait for the video to load');
    ask(
      'Download Video',
      'Your browser will open to generate and download your personalized video. This may take 30-60 seconds.',
      'Continue',
      () =>
        void openPage(videoPage(videoPosterId, token, 'download')).then(
          (opened) => opened || fail('Failed to open browser'),
          () => fail('Failed to initiate download'),
        ),
    );
  };
  const share = () =>
    ask(
      'Share Video',
      'Please download the video first, then you can share it from your device.',
      'Download',
      handleDownload,
    );

  const foot = (
    <ScreenFoot pair>
      <WideButton
        paired
        outlined
        text="Download"
        Icon={<Ionicons name="download-outline" size={20} color={Colors.altprimary} />}
        onClick={handleDownload}
      />
      <WideButton paired text="Share" Icon={<Ionicons name="share-social" size={20} />} onClick={share} />
    </ScreenFoot>
  );

  return (
    <Page fixed title={title} read={read} empty={failure} failed={failure} foot={film && foot}>
      <View
        style={[
          Layout.fill,
          token === undefined && Layout.center,
          !unreached && { backgroundColor: Colors.black },
        ]}
      >
        {token === undefined ? (
          <>
            <Spinner small color={Colors.white} />
            <Text style={[Fonts.ltiny, Fonts.white]}>{t('Loading video...')}</Text>
          </>
        ) : unreached ? (
          <LoadError message={failure} onRetry={() => setUnreached(false)} />
        ) : (
          !covered && (
            <WebView
              source={{ uri: videoPage(videoPosterId, token, 'play') }}
              title={title}
              autoplay
              incognito
              onError={() => setUnreached(true)}
              scriptBefore="localStorage.setItem('isApp', 'true'); true;"
              style={{ backgroundColor: Colors.black }}
            />
          )
        )}
      </View>
      <SelTags tags={film?.Tags} route="VideoPostersByTag" />
    </Page>
  );
}
