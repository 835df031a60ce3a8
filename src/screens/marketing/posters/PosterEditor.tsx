import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { EmptyState } from '@/components/ui/EmptyState';
import { Image } from '@/components/ui/Image';
import { Page } from '@/components/ui/Page';
import { FootButton } from '@/components/ui/WideButton';
import { useRead } from '@/hooks/useRead';
import type { ScreenProps } from '@/utils/navigation';

import { posterAddress, thumbnailOf } from '../addresses';
import { POSTER_VERSIONS } from '../documents';
import { whereEqual } from '../filters';
import { LanguageChips, SelTags } from '../LanguageChips';
import { shareQuietly } from '../shareFile';
import { useLanguage } from '../useLanguage';
import { useToken } from '../useToken';

/** One poster with the partner's name on it, in the language of their choice. */
export default function PosterEditor({ route }: ScreenProps<'PosterEditor'>) {
  const { posterId } = route.params;
  const { t } = useTranslation();
  const token = useToken();
  const read = useRead(POSTER_VERSIONS, whereEqual('PosterId', posterId));
  const choice = useLanguage(read.rows);
  const poster = read.rows.find(({ Language }) => Language === choice.language)?.Poster;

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
      fixed
      title={poster?.Title || poster?.Name || 'Poster'}
      read={read}
      empty="No Image Available"
      foot={
        read.state === 'content' &&
        (failed ? (
          <FootButton text="Try again" onClick={() => setEnded(undefined)} />
        ) : (
          <FootButton
            spins
            text="Download & Share"
            Icon={<Ionicons name="share-social" size={20} />}
            onClick={handleDownloadAndShare}
          />
        ))
      }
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
      <SelTags tags={read.rows[0]?.Poster?.Tags} route="PostersByTag" />
    </Page>
  );
}

const styles = StyleSheet.create({
  stage: { flex: 1, justifyContent: 'center', margin: 16, marginBottom: 8 },
  picture: { flex: 1, borderRadius: 12 },
});
