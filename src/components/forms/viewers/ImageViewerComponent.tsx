import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Platform } from 'react-native';

import { Image } from '@/components/ui/Image';
import { palette } from '@/theme/palette';
import { getRequestUrl } from '@/utils/uploads';

import { downloadAndShare } from './download';
import { FileIcon } from './FileIcon';
import { FullScreen } from './FullScreen';
import { pictureSize, Tile, type StoredFile } from './Tile';
import { ZoomPicture } from './ZoomPicture';

/** The tile of a stored picture, drawn by the picture itself; a tap shows it large. */
export function ImageViewerComponent({
  fileUrl,
  stamp,
  text,
  size,
  placeholder,
}: StoredFile & {
  text?: string;
  /** Of a preview larger than the usual tile. */
  size?: { width: number; height: number };
  /** The phone's own copy of the picture, shown until the stored one is there. */
  placeholder?: string;
}) {
  const { t } = useTranslation();
  const [open, setOpen] = useState(false);
  const [broken, setBroken] = useState<string>();
  const address = getRequestUrl(fileUrl, stamp);
  const label = text || t('View picture');
  return (
    <>
      <Tile label={label} text={text} onPress={() => setOpen(true)}>
        {broken === address ? (
          <FileIcon kind="image" />
        ) : (
          <Image
            source={address}
            placeholder={placeholder ? { uri: placeholder } : undefined}
            placeholderContentFit="cover"
            // Android would hold a stretched photo in its full size, and a list of papers has many.
            contentFit={size || Platform.OS === 'android' ? 'cover' : 'fill'}
            onError={() => setBroken(address)}
            style={[size ?? pictureSize, { borderRadius: 5 }]}
          />
        )}
      </Tile>
      <FullScreen
        open={open}
        close={() => setOpen(false)}
        color={palette.black}
        barColor="rgba(0, 0, 0, 0.6)"
        download={() => downloadAndShare(fileUrl, 'image', stamp)}
      >
        <ZoomPicture address={address} label={label} />
      </FullScreen>
    </>
  );
}
