import { useQuery } from '@apollo/client/react';
import { Image } from 'expo-image';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { EmptyState } from '@/components/ui/EmptyState';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';

import { POSTER_VERSIONS } from '../documents';
import { Action } from '../parts/Action';
import { posterAddress, thumbnailOf } from '../parts/addresses';
import { LanguageChips, SelTags } from '../parts/Chips';
import { Bar } from '../parts/foot';
import { Page } from '../parts/Page';
import { shareQuietly } from '../parts/shareFile';
import { useLanguage } from '../parts/useLanguage';
import { useToken } from '../parts/useToken';
import { whereEqual } from '../parts/values';

/** One poster with the partner's name on it, in the language of their choice. */
export default function PosterEditor({ route }: ScreenProps<'PosterEditor'>) {
  const { posterId } = route.params;
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const token = useToken();
  const query = useQuery(POSTER_VERSIONS, whereEqual('PosterId', posterId));
  const versions = query.data?.PosterHtmls?.PosterHtmls;
  const choice = useLanguage(versions);
  const poster = versions?.find(({ Language }) => Language === choice.language)?.Poster;

  const address = token ? posterAddress(posterId, token, choice.language) : thumbnailOf('poster', posterId);
  const [ended, setEnded] = useState<{ address: string; failed: boolean }>();
  const failed = ended?.address === address && ended.failed;

  const handleDownloadAndShare = () =>
    shareQuietly(address, {
      name: `poster_${posterId}_${choice.language}.jpg`,
      title: t('Share Image'),
      type: 'image/jpeg',
    });

  return (
    <Page
      title={poster?.Title || poster?.Name || 'Poster'}
      source={query}
      has={versions}
      empty="No Image Available"
    >
      <View style={styles.stage}>
        {failed ? (
          <EmptyState message={t('No Image Available')} />
        ) : (
          <Image
            key={address}
            source={address}
            contentFit="contain"
            // The address holds the token, which belongs in no cache on the disk.
            cachePolicy="memory"
            accessibilityLabel={t('Poster')}
            onLoad={() => setEnded({ address, failed: false })}
            onError={() => setEnded({ address, failed: true })}
            style={styles.picture}
          />
        )}
        {ended?.address !== address && <ActivityInd />}
      </View>
      <LanguageChips heading="Languages" {...choice} />
      <SelTags tags={versions?.[0]?.Poster?.Tags} route="PostersByTag" />
      {!failed && (
        <Bar>
          <Action
            text="Download & Share"
            icon="share-variant"
            color={Colors.secondary}
            onPress={handleDownloadAndShare}
          />
        </Bar>
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  stage: { flex: 1, justifyContent: 'center', margin: 16, marginBottom: 8 },
  picture: { flex: 1, borderRadius: 12 },
});
