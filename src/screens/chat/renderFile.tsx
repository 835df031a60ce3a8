import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { ExcelWord } from '@/components/forms/viewers/ExcelWord';
import { FileIcon } from '@/components/forms/viewers/FileIcon';
import { ImageViewerComponent } from '@/components/forms/viewers/ImageViewerComponent';
import { PDFDownload } from '@/components/forms/viewers/PDFDownload';
import { Image } from '@/components/ui/Image';
import type { ChatMessage, Unsent } from '@/session/chat/message';
import { copyOf } from '@/session/chat/outbox';
import { useTheme } from '@/theme';
import { getChatFileUrl, getRequestUrl, type UploadFile } from '@/utils/uploads';

import { kindOf } from './attachment';
import { AudioPlayer } from './AudioPlayer';

const preview = { width: 200, height: 150 };

/** The name as the sender knew it: what the store put in front of it says nothing to anybody. */
const shortName = (file: string) => file.replace(/^[\da-f-]{36}_/i, '');

function Document({ name, children }: { name: string; children: ReactNode }) {
  const { Fonts } = useTheme();
  return (
    <View style={styles.document}>
      {children}
      <Text numberOfLines={3} style={[Fonts.tiny, Fonts.textblue, styles.name]}>
        {shortName(name)}
      </Text>
    </View>
  );
}

/**
 * The file of a message: from the store, or from this phone while it is still being sent. Pictures and papers have a key,
 * because a list draws new messages with the pieces of old ones.
 */
export function renderFile(
  { file, type, typeId, duration }: ChatMessage | Unsent,
  upload?: UploadFile,
): ReactNode {
  if (!file) return null;
  const kind = kindOf(file);
  const address = getChatFileUrl(type, typeId, file, true);
  switch (kind) {
    case 'audio':
      return <AudioPlayer file={file} uri={upload?.uri ?? getRequestUrl(address)} durationSec={duration} />;
    case 'image':
      if (!upload)
        return (
          <ImageViewerComponent key={file} fileUrl={address} size={preview} placeholder={copyOf(file)} />
        );
      return <Image key={file} source={upload.uri} contentFit="cover" style={[preview, styles.picture]} />;
    default:
      return (
        <Document key={file} name={file}>
          {upload ? (
            <FileIcon kind={kind} />
          ) : kind === 'pdf' ? (
            <PDFDownload fileUrl={address} />
          ) : (
            <ExcelWord type={kind} fileUrl={address} />
          )}
        </Document>
      );
  }
}

const styles = StyleSheet.create({
  picture: { borderRadius: 5 },
  document: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  name: { flexShrink: 1, maxWidth: 150 },
});
