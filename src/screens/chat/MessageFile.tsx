import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';

import { ExcelWord } from '@/components/forms/viewers/ExcelWord';
import { FileIcon } from '@/components/forms/viewers/FileIcon';
import { ImageViewerComponent } from '@/components/forms/viewers/ImageViewerComponent';
import { PDFDownload } from '@/components/forms/viewers/PDFDownload';
import { useTheme } from '@/theme';
import { getChatFileUrl, getRequestUrl, type UploadFile } from '@/utils/uploads';

import { AudioPlayer } from './AudioPlayer';
import { kindOf } from './attachment';
import type { ChatMessage, Unsent } from './message';

const preview = { width: 200, height: 150 };

/** The name as the sender knew it: what the store put in front of it says nothing to anybody. */
const shortName = (file: string) => file.replace(/^[\da-f-]{36}_/i, '');

/** The file of a message: from the store, or from this phone while it is still being sent. */
export function MessageFile({ message, upload }: { message: ChatMessage | Unsent; upload?: UploadFile }) {
  const { Fonts } = useTheme();
  const { file, type, typeId, duration } = message;
  if (!file) return null;
  const kind = kindOf(file);
  const local = upload && 'uri' in upload ? upload.uri : undefined;
  const address = getChatFileUrl(type, typeId, file, true);

  if (kind === 'audio') return <AudioPlayer uri={local ?? getRequestUrl(address)} durationSec={duration} />;
  if (kind === 'image') {
    if (local === undefined) return <ImageViewerComponent fileUrl={address} size={preview} />;
    return <Image source={local} contentFit="cover" style={[preview, styles.picture]} />;
  }
  return (
    <View style={styles.document}>
      {local !== undefined ? (
        <FileIcon kind={kind} />
      ) : kind === 'pdf' ? (
        <PDFDownload fileUrl={address} />
      ) : (
        <ExcelWord type={kind} fileUrl={address} />
      )}
      <Text numberOfLines={3} style={[Fonts.tiny, Fonts.textblue, styles.name]}>
        {shortName(file)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  picture: { borderRadius: 5 },
  document: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  name: { flexShrink: 1, maxWidth: 150 },
});
