import Ionicons from '@expo/vector-icons/Ionicons';
import { useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, useWindowDimensions, View, type StyleProp, type ViewStyle } from 'react-native';

import { Press } from '@/components/ui/Press';
import { Sheet } from '@/components/ui/Sheet';
import { usePurpose } from '@/entries/useKept';
import { isPdf, nameOf, refusalOf } from '@/hooks/checkPicked';
import {
  mayUseCamera,
  pickDocument,
  pickPhoto,
  takePhoto,
  type CameraOptions,
  type PickResult,
} from '@/platform/files';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { showMessage } from '@/utils/flash';
import type { Translate } from '@/utils/string';

type Source = 'camera' | 'gallery' | 'document';

type Props = {
  /** Receives the picker's result once its first file has passed the tests. */
  callBack: (result: PickResult) => void;
  /** The control that opens the sheet. */
  children: ReactNode;
  /** What a screen reader speaks for it. */
  label?: string;
  /** Lets the user crop a photo first. */
  crop?: boolean;
  disabled?: boolean;
  allowDocuments?: boolean;
  style?: StyleProp<ViewStyle>;
};

const refusals = {
  missing: 'File does not exist. Please try again.',
  size: 'File size exceeds 3MB. Please choose a smaller file.',
  type: 'Please choose a picture or a PDF file.',
};

async function pickFrom(
  source: Source,
  { crop, purpose }: CameraOptions,
  t: Translate,
): Promise<PickResult | undefined> {
  if (source === 'gallery') return pickPhoto({ crop });
  if (source === 'document') return pickDocument(['application/pdf', 'image/*']);
  if (await mayUseCamera()) return takePhoto({ crop, purpose });
  showMessage({ message: t('Camera permission is required to take a photo.') });
}

/** Wraps a control: a tap offers the camera, the photos and, unless switched off, the documents. */
export function MediaPickerSheet({
  callBack,
  children,
  label,
  crop = false,
  disabled,
  allowDocuments = true,
  style,
}: Props) {
  const { t } = useTranslation();
  const { height } = useWindowDimensions();
  const [open, setOpen] = useState(false);
  const purpose = usePurpose(label);

  const pick = async (source: Source) => {
    setOpen(false);
    try {
      const result = await pickFrom(source, { crop, purpose }, t);
      const file = result?.assets?.[0];
      if (!result || result.canceled || !file) return;
      const isKnown =
        !file.mimeType || file.mimeType.startsWith('image/') || isPdf({ ...file, name: nameOf(file) });
      const refusal = isKnown ? await refusalOf(file) : 'type';
      if (refusal) showMessage({ message: t(refusals[refusal]) });
      else callBack(result);
    } catch {
      // Whatever broke, the user can only pick again.
      showMessage({ message: t(refusals.missing) });
    }
  };

  return (
    <>
      <Press
        label={label ?? t('Choose a file')}
        onPress={() => setOpen(!open)}
        expanded={open}
        disabled={disabled}
        style={style}
      >
        {children}
      </Press>
      <Sheet open={open} setOpen={setOpen} label={t('Choose a file')}>
        <View style={{ minHeight: height / 4.5 - 40 }}>
          <ModalContent _pickImage={pick} allowDocuments={allowDocuments} />
        </View>
      </Sheet>
    </>
  );
}

const choices: { source: Source; text: string; icon: IconName }[] = [
  { source: 'camera', text: 'Camera', icon: 'camera-outline' },
  { source: 'gallery', text: 'Gallery', icon: 'image-outline' },
  { source: 'document', text: 'Document', icon: 'document-outline' },
];

type ContentProps = { _pickImage: (source: Source) => void; allowDocuments?: boolean };

/** The choices of the sheet, side by side. */
function ModalContent({ _pickImage, allowDocuments = true }: ContentProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const offered = allowDocuments ? choices : choices.slice(0, 2);
  return (
    <View style={styles.choices}>
      {offered.map(({ source, text, icon }) => (
        <Press
          key={source}
          label={t(text)}
          onPress={() => _pickImage(source)}
          style={[styles.choice, { width: allowDocuments ? '30%' : '40%' }]}
        >
          <Ionicons name={icon} size={50} color={Colors.primary} />
          <Text style={[Fonts.ltiny, Fonts.fw500, Fonts.textblue, Fonts.center]}>{t(text)}</Text>
        </Press>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  choices: { flexDirection: 'row', justifyContent: 'space-evenly', paddingVertical: 8 },
  choice: { alignItems: 'center', gap: 6, paddingVertical: 8 },
});
