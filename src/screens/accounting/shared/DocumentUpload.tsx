import Ionicons from '@expo/vector-icons/Ionicons';
import dayjs from 'dayjs';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { MediaPickerSheet } from '@/components/forms/upload/MediaPickerSheet';
import { SmallButton } from '@/components/ui/SmallButton';
import { Spinner } from '@/components/ui/Spinner';
import { WideButton } from '@/components/ui/WideButton';
import { isPdf, nameOf } from '@/hooks/checkPicked';
import { useSave } from '@/hooks/useSave';
import { Alert } from '@/platform/alert';
import type { PickResult } from '@/platform/files';
import { useTheme } from '@/theme';
import { generateRNFile } from '@/utils/uploads';

import { UPLOAD_PAYOUT_DOC, UPLOAD_VENDOR_KYC_DOC } from './documents';
import { Hint } from './Hint';
import { IconBadge } from './icons';
import { layout } from './layout';
import { tellVerdict } from './saving';
import { Section } from './Section';
import { tones } from './tones';

type Doc = {
  Id?: string | null;
  DocType?: string | null;
  DocUrl?: string | null;
  UploadedAt?: string | null;
};
type Picked = { file: ReturnType<typeof generateRNFile>; name: string; pdf: boolean };

type Props = {
  entityType: 'payout' | 'vendor';
  entityId?: string | null;
  docType: string;
  existingDocs?: readonly Doc[];
  onUploadSuccess?: () => unknown;
};

const badges = {
  image: { icon: 'image', color: tones.blue },
  pdf: { icon: 'document-text', color: tones.red },
  other: { icon: 'document', color: tones.grey },
} as const;

const badgeOf = (address: string) =>
  badges[/\.(jpe?g|png|gif|webp)$/i.test(address) ? 'image' : /\.pdf$/i.test(address) ? 'pdf' : 'other'];

/** The papers of a payout or a vendor, and the way to add one. It draws its own cards. */
export function DocumentUpload({ entityType, entityId, docType, existingDocs = [], onUploadSuccess }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const [picked, setPicked] = useState<Picked>();
  const [uploadForPayout, sendingForPayout] = useSave(UPLOAD_PAYOUT_DOC);
  const [uploadForVendor, sendingForVendor] = useSave(UPLOAD_VENDOR_KYC_DOC);
  const sending = sendingForPayout || sendingForVendor;

  const handleFileSelect = ({ assets }: PickResult) => {
    const asset = assets?.[0];
    if (!asset) return;
    const name = nameOf(asset);
    const pdf = isPdf({ ...asset, name });
    // The name that is sent has no ending to tell the type by.
    const typed = pdf ? { ...asset, mimeType: 'application/pdf' } : asset;
    setPicked({ file: generateRNFile(typed, `${docType}-${Date.now()}`), name, pdf });
  };

  const handleUpload = async () => {
    const File = picked?.file;
    if (!File) return Alert.alert(t('Error'), t('Please select a file to upload'));
    if (!entityId)
      return Alert.alert(t('Error'), t(`Please save the ${entityType} first before uploading documents`));
    // The server gives each upload a place of its own.
    const trace = { label: picked.name, subject: [entityId, docType, picked.name] };
    const outcome = await (entityType === 'payout'
      ? uploadForPayout({ Input: { PayoutId: entityId, DocType: docType }, File }, trace)
      : uploadForVendor({ Input: { VendorId: entityId, DocType: docType }, File }, trace));
    if (!outcome.ok) return;
    const { data } = outcome;
    const verdict = 'UploadPayoutDoc' in data ? data.UploadPayoutDoc : data.UploadVendorKycDoc;
    if (!tellVerdict(verdict, 'Document uploaded successfully', 'Failed to upload document')) return;
    setPicked(undefined);
    onUploadSuccess?.();
  };

  const title = [Fonts.ltiny, Fonts.fw600, Fonts.textblue];
  return (
    <>
      {existingDocs.length > 0 && (
        <Section title="Existing Documents">
          {existingDocs.map(({ Id, DocType, DocUrl, UploadedAt }, at) => (
            <View key={Id ?? at} style={layout.row}>
              <IconBadge {...badgeOf(DocUrl ?? '')} />
              <View style={layout.fill}>
                <Text style={title}>{t(DocType || 'Document')}</Text>
                {UploadedAt ? (
                  <Hint>{`${t('Uploaded')}: ${dayjs(UploadedAt).format('D/M/YYYY')}`}</Hint>
                ) : null}
              </View>
              <SmallButton
                quiet
                label={`${t('View')} ${t(DocType || 'Document')}`}
                icon="eye-outline"
                onPress={() => DocUrl && Alert.alert(t('Document'), `URL: ${DocUrl}`)}
              />
            </View>
          ))}
        </Section>
      )}
      <Section title={`${t('Upload New Document')} (${t(docType)})`}>
        <MediaPickerSheet
          callBack={handleFileSelect}
          label={picked?.name ?? t('Click to Select File')}
          disabled={sending}
          style={[styles.area, { borderColor: Colors.mediumblue }]}
        >
          <IconBadge
            {...(picked
              ? badges[picked.pdf ? 'pdf' : 'image']
              : { icon: 'cloud-upload-outline', color: Colors.primary })}
          />
          <Text numberOfLines={2} style={[title, Fonts.center]}>
            {picked?.name ?? t('Click to Select File')}
          </Text>
          {!picked && <Hint>{t('Max file size 3MB')}</Hint>}
        </MediaPickerSheet>
        {picked && (
          <>
            {!sending && (
              <SmallButton
                text="Remove"
                color={tones.red}
                quiet
                style={styles.remove}
                onPress={() => setPicked(undefined)}
              />
            )}
            <WideButton
              text={sending ? 'Uploading...' : 'Upload Document'}
              Icon={
                sending ? (
                  <Spinner small color={Colors.white} />
                ) : (
                  <Ionicons name="cloud-upload" size={20} color={Colors.white} />
                )
              }
              color={Colors.primary}
              disabled={sending}
              onClick={handleUpload}
            />
          </>
        )}
      </Section>
    </>
  );
}

const styles = StyleSheet.create({
  area: {
    alignItems: 'center',
    gap: 4,
    padding: 16,
    borderWidth: 1.5,
    borderStyle: 'dashed',
    borderRadius: 12,
  },
  remove: { alignSelf: 'center' },
});
