/*
 * Draws the attached file as a small tile above which a red cross sits, and the whole tile is the
 * button that removes it. What is drawn depends on the file: a microphone for a sound, the picture
 * itself for an image, an icon by kind for the rest. It keeps no state; the owner of the file
 * drops it in `onRemove`.
 */
import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { FileIcon } from '@/components/forms/viewers/FileIcon';
import { Image } from '@/components/ui/Image';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import type { UploadFile } from '@/utils/uploads';

import { isAudio, kindOf } from './attachment';

/**
 * Shared by the three looks, so the tile doesn't change its width with the kind of file.
 */
const size = 25;

/** The file that waits to be sent, with a button that drops it. */
export function AttachmentPreview({ file, onRemove }: { file: UploadFile; onRemove: () => void }) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  // The kind comes from the name alone, while `isAudio` also gets the file's type and is asked
  // first.
  const kind = kindOf(file.name);
  return (
    <Press label={`${t('Remove')} ${file.name}`} onPress={onRemove} style={styles.box}>
      {isAudio(file.name, file.type) ? (
        <View style={[styles.badge, { backgroundColor: Colors.primary }]}>
          <Ionicons name="mic" size={15} color={Colors.white} />
        </View>
      ) : kind === 'image' || kind === 'audio' ? (
        <Image source={file.uri} contentFit="cover" style={styles.picture} />
      ) : (
        <FileIcon kind={kind} size={size} />
      )}
      <View style={[styles.remove, { backgroundColor: Colors.red }]}>
        <Ionicons name="close" size={12} color={Colors.white} />
      </View>
    </Press>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', marginLeft: 6 },
  picture: { width: size, height: size, borderRadius: 5 },
  badge: {
    width: size,
    height: size,
    borderRadius: size / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  remove: {
    position: 'absolute',
    top: 2,
    right: 2,
    width: 16,
    height: 16,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
