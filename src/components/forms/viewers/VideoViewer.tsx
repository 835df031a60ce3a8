import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { lazyPart } from '@/components/navigation/lazyScreen';
import { palette } from '@/theme/palette';
import { getRequestUrl } from '@/utils/uploads';

import { downloadAndShare } from './download';
import { FileIcon } from './FileIcon';
import { FullScreen } from './FullScreen';
import { NotShown } from './NotShown';
import { Tile, type StoredFile } from './Tile';

const VideoPlayer = lazyPart(async () => ({
  default: (await import('@/platform/videoView')).VideoPlayer,
}));

/** The tile of a stored video; a tap plays it. */
export function VideoViewer({ fileUrl, stamp, label }: StoredFile & { label?: string }) {
  const { t } = useTranslation();
  const [open, setOpen] = useState(false);
  return (
    <>
      <Tile label={t('Play video')} text={label} onPress={() => setOpen(true)}>
        <FileIcon kind="video" />
      </Tile>
      <FullScreen
        open={open}
        close={() => setOpen(false)}
        title="Video Player"
        color={palette.black}
        download={() => downloadAndShare(fileUrl, 'video', stamp)}
      >
        <VideoPlayer
          address={getRequestUrl(fileUrl, stamp)}
          failure={<NotShown text="The video cannot be played." />}
          style={styles.player}
        />
      </FullScreen>
    </>
  );
}

const styles = StyleSheet.create({ player: { flex: 1 } });
