import Ionicons from '@expo/vector-icons/Ionicons';
import type { ImageStyle } from 'expo-image';
import { useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { Image } from '@/components/ui/Image';
import { useEntry } from '@/entries/useEntry';
import { isPdf, nameOf } from '@/hooks/checkPicked';
import type { PickResult } from '@/platform/files';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { generateRNFile, getFileExtention, type UploadFile } from '@/utils/uploads';

import { MediaPickerSheet } from './MediaPickerSheet';

type Props = {
  /** Address of the file that the server has already. */
  prevUrl?: string | null;
  setNewFile: (file: UploadFile) => void;
  /** The name under which a pick is sent, whatever its type. */
  fileName?: string;
  /** What a screen reader speaks, where several fields stand together. */
  label?: string;
  disabled?: boolean;
  /** The round look of a profile photo. */
  profileImage?: boolean;
  /** The signed-in user; adds an edit badge. */
  me?: { ProfImg?: unknown } | null;
  crop?: boolean;
  containerstyle?: StyleProp<ViewStyle>;
  /** Look of the picture. */
  style?: StyleProp<ImageStyle>;
  /** Look of the ring round a profile photo. */
  profImgBorder?: StyleProp<ViewStyle>;
  /** Look of the box round a document. */
  imagestyle?: StyleProp<ViewStyle>;
};

/** Shows the stored or newly picked document and hands over each new one. The screen sends it. */
export function FileUploadField({
  prevUrl,
  setNewFile,
  fileName,
  label,
  disabled,
  profileImage,
  me,
  crop,
  containerstyle,
  style,
  profImgBorder,
  imagestyle,
}: Props) {
  const { t } = useTranslation();
  const { Colors, Images } = useTheme();
  const [picked, setPicked] = useState<{ uri: string; mimeType?: string; name: string; file: UploadFile }>();
  const [broken, setBroken] = useState<string>();
  const enter = useEntry({ value: picked?.file, change: setNewFile, worth: 'text' });

  const choose = ({ assets }: PickResult) => {
    const asset = assets?.[0];
    const file = generateRNFile(asset, fileName ?? `file-${Date.now()}`);
    if (!asset || !file) return;
    setPicked({ uri: asset.uri, mimeType: asset.mimeType, name: nameOf(asset), file });
    enter(file);
  };

  const look = [profileImage ? styles.photo : styles.document, style];
  const picture = (uri: string) => (
    <Image
      source={broken === uri ? Images.drawer.profile : uri}
      onError={() => setBroken(uri)}
      contentFit={profileImage ? 'cover' : 'fill'}
      style={look}
    />
  );
  // Under a fixed name a PDF shows only by being no picture.
  const hasPdf =
    getFileExtention(prevUrl ?? '')?.toLowerCase() === 'pdf' ||
    (fileName !== undefined && broken === prevUrl);
  let content: ReactNode;
  if (picked) content = isPdf(picked) ? <PdfFace text={picked.name} /> : picture(picked.uri);
  else if (prevUrl) content = hasPdf ? <PdfFace text={t('Document')} /> : picture(prevUrl);
  else content = <Prompt />;

  return (
    <MediaPickerSheet
      callBack={choose}
      crop={crop}
      disabled={disabled}
      label={t(label ?? (profileImage ? 'Change photo' : 'Click to Upload'))}
      style={[styles.control, containerstyle]}
    >
      <View style={profileImage ? [styles.ring, profImgBorder] : [styles.box, imagestyle]}>{content}</View>
      {me && (
        <View style={[styles.badge, { backgroundColor: Colors.secondary }]}>
          <Ionicons name={me.ProfImg ? 'pencil' : 'camera'} size={16} color={Colors.textGray800} />
        </View>
      )}
    </MediaPickerSheet>
  );
}

function PdfFace({ text }: { text: string }) {
  const { Colors, Fonts } = useTheme();
  return (
    <View style={styles.face}>
      <Ionicons name="document-text-outline" size={80} color={Colors.primary} />
      <Text numberOfLines={2} style={[Fonts.ltiny, Fonts.textblue, Fonts.center]}>
        {text}
      </Text>
    </View>
  );
}

function Prompt() {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <View style={styles.face}>
      <Ionicons name="cloud-upload-outline" size={40} color={Colors.primary} />
      <Text style={[Fonts.ssmall, Fonts.fw500, Fonts.textblue, Fonts.center, styles.underlined]}>
        {t('Click to Upload')}
      </Text>
      <Text style={[Fonts.tiny, Fonts.center, { color: Colors.textGray400 }]}>{t('Max file size 3MB')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  control: { alignSelf: 'center', maxWidth: '100%' },
  box: {
    width: 340,
    maxWidth: '100%',
    minHeight: 200,
    padding: 4,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: '#A9CDEB',
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
  },
  document: { width: 330, maxWidth: '100%', height: 190, borderRadius: 5 },
  ring: {
    width: 120,
    height: 120,
    borderRadius: 60,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.white,
  },
  photo: { width: 116, height: 116, borderRadius: 58 },
  badge: {
    position: 'absolute',
    right: 2,
    bottom: 2,
    width: 32,
    height: 32,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: palette.white,
  },
  face: { alignItems: 'center', gap: 4, padding: 8 },
  underlined: { textDecorationLine: 'underline' },
});
