import { useQuery } from '@apollo/client/react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ActivityIndicator, Text, View } from 'react-native';

import { LoadError } from '@/components/ui/LoadError';
import { useCovered } from '@/hooks/useCovered';
import { Alert } from '@/platform/alert';
import { WebView } from '@/platform/webView';
import { useTheme } from '@/theme';
import { openPage } from '@/utils/contactLinks';
import type { ScreenProps } from '@/utils/navigation';

import { VIDEO_POSTERS } from '../documents';
import { Action } from '../parts/Action';
import { videoPage } from '../parts/addresses';
import { SelTags } from '../parts/Chips';
import { Bar } from '../parts/foot';
import { look } from '../parts/look';
import { Page } from '../parts/Page';
import { useToken } from '../parts/useToken';
import { whereEqual } from '../parts/values';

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
  const query = useQuery(VIDEO_POSTERS, whereEqual('Id', videoPosterId));
  const film = query.data?.VideoPosters?.VideoPosters?.[0];
  const title = name || film?.Name || 'Video Poster';

  const fail = (message: string) => Alert.alert(t('Error'), t(message));
  const ask = (question: string, text: string, answer: string, onPress: () => void) =>
    Alert.alert(t(question), t(text), [
      { text: t('Cancel'), style: 'cancel' },
      { text: t(answer), onPress },
    ]);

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

  return (
    <Page title={title} source={query} has={film} empty={failure} failed={failure}>
      <View
        style={[
          Layout.fill,
          token === undefined && Layout.center,
          !unreached && { backgroundColor: Colors.black },
        ]}
      >
        {token === undefined ? (
          <>
            <ActivityIndicator color={Colors.white} />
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
      <Bar style={look.row}>
        <Action text="Download" icon="download" onPress={handleDownload} style={Layout.fill} />
        <Action
          text="Share"
          icon="share-variant"
          color={Colors.secondary}
          onPress={share}
          style={Layout.fill}
        />
      </Bar>
    </Page>
  );
}
