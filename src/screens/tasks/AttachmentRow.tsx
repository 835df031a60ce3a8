import Ionicons from '@expo/vector-icons/Ionicons';
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { Spinner } from '@/components/ui/Spinner';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { openPage } from '@/utils/contactLinks';
import { joined } from '@/utils/string';

import type { Attachment } from './documents';
import { layout, MUTED } from './layout';
import { entryOf } from './status';
import { written } from './wording';

const kinds = {
  image: { icon: 'image', ink: palette.indigo500, ground: '#eef2ff' },
  pdf: { icon: 'file-pdf-box', ink: palette.red600, ground: palette.red100 },
  word: { icon: 'file-word-box', ink: palette.blue600, ground: '#dbeafe' },
  excel: { icon: 'file-excel-box', ink: '#059669', ground: palette.emerald100 },
  csv: { icon: 'file-delimited', ink: '#059669', ground: palette.emerald100 },
  text: { icon: 'file-document-outline', ink: MUTED, ground: palette.slate100 },
  other: { icon: 'file-outline', ink: MUTED, ground: palette.slate100 },
} as const;

type Props = {
  file: Attachment;
  /** Whose entry holds it. */ assignee?: string;
  removing: boolean;
  onRemove: () => unknown;
};

export function AttachmentRow({ file, assignee, removing, onRemove }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { icon, ink, ground } =
    entryOf<(typeof kinds)[keyof typeof kinds]>(kinds, file.FileType) ?? kinds.other;
  const name = file.FileName || t('File');
  const facts = [
    file.UploadedBy,
    written(file.UploadedAt, 'MMM D, h:mm A'),
    assignee && t('for {{name}}', { name: assignee }),
  ];
  return (
    <View style={layout.row}>
      <Press role="link" label={name} onPress={() => openPage(file.Url)} style={[layout.row, layout.fill]}>
        <View style={[layout.centre, styles.icon, { backgroundColor: ground }]}>
          <MaterialCommunityIcons name={icon} size={22} color={ink} aria-hidden />
        </View>
        <View style={layout.fill}>
          <Text numberOfLines={1} style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue]}>
            {name}
          </Text>
          <Text style={[Fonts.lmicro, Fonts.fw300, layout.muted]}>{joined('  ·  ', ...facts)}</Text>
        </View>
      </Press>
      <Press
        label={t('Remove {{name}}', { name })}
        onPress={onRemove}
        disabled={removing}
        style={layout.centre}
      >
        {removing ? (
          <Spinner small color={Colors.error} />
        ) : (
          <Ionicons name="trash-outline" size={19} color={Colors.error} />
        )}
      </Press>
    </View>
  );
}

export function NoFiles({ text }: { text: string }) {
  const { Fonts } = useTheme();
  return (
    <View style={[layout.centre, styles.none]}>
      <Ionicons name="attach" size={26} color={MUTED} aria-hidden />
      <Text style={[Fonts.tiny, layout.muted]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  icon: { width: 40, height: 40, borderRadius: 12 },
  none: {
    gap: 4,
    padding: 18,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: '#cbd5e1',
    borderRadius: 14,
  },
});
