import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Input } from '@/components/forms/fields/Input';
import { RadioButtons } from '@/components/forms/fields/RadioButtons';
import { FormScroll } from '@/components/forms/FormScroll';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { Aadhaar, FullName } from '@/components/forms/rules';
import { FileUploadField } from '@/components/forms/upload/FileUploadField';
import { FootButton } from '@/components/ui/WideButton';
import { useKept } from '@/entries/useKept';
import { useCorrection } from '@/hooks/useCorrection';
import { useSave } from '@/hooks/useSave';
import { UPDATEMYLEAD } from '@/screens/leads/shared/documents';
import { useTheme } from '@/theme';
import { showMessage } from '@/utils/flash';
import { getChatFileUrl, getRequestUrl, stampOf, type UploadFile } from '@/utils/uploads';

import { UPDATEMYHEALTH } from '../documents';
import { UPLOADHEALTHDOC } from '../wizard/documents';
import { kindsNeeded, kycKinds, storedByKind, type KycKind } from './kycFiles';
import type { ProposalStepProps } from './step';

type Values = { Aadhaar: string; FatherName: string };

const question = 'Do you wish to upload Aadhaar front and back in one document or separately?';
const copies = [
  { label: 'Upload Separately (Front and Back)', value: false },
  { label: 'Upload Combined (Front and Back in One File)', value: true },
];
const captions: Record<KycKind, string> = {
  Aadhaar_front_back: 'Take Aadhaar front and back',
  Aadhaar_front: 'Take Aadhaar Front',
  Aadhaar_back: 'Take Aadhaar back',
  PhotoGraph: 'Take photoGraph',
};

/** The server finds each paper under this name, also when it is a PDF. */
const fileNameOf = (kind: KycKind) => `${kind}.jpg`;

/** The proposer's Aadhaar card and photograph, for the insurer's KYC check. */
export function Ckyc({ next, SubType: { health, refetch, readAgain } }: ProposalStepProps) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const { Id } = health;
  const contact = health.Lead?.Contact;
  const { control, handleSubmit, getValues, formState } = usePlatformForm<Values>({
    mode: 'all',
    defaultValues: { Aadhaar: contact?.Aadhaar ?? '', FatherName: contact?.FatherName ?? '' },
  });
  const [{ wishesCombined }, setWish] = useKept<{ wishesCombined?: boolean }>(() => ({
    wishesCombined: undefined,
  }));
  const [picked, setPicked] = useState<Partial<Record<KycKind, UploadFile>>>({});
  const [updateLead, updatingLead] = useCorrection(UPDATEMYLEAD, {
    forms: [control],
    readAgain,
    variables: () => ({
      Input: { Id, Contact: { ...getValues(), Id: contact?.Id } },
    }),
  });
  const [updateHealth, updatingHealth] = useSave(UPDATEMYHEALTH, { ownWord: true });
  const [upload, uploading] = useSave(UPLOADHEALTHDOC);

  const isCombined = wishesCombined ?? Boolean(health.IsAadhaarSingleCopy);
  const needed = kindsNeeded(isCombined);
  const stored = storedByKind(health.KycFile);

  const addressOf = (kind: KycKind) => {
    const { FileName, CreatedAt } = stored[kind] ?? {};
    return FileName && getRequestUrl(getChatFileUrl('health', Id, FileName, true), stampOf(CreatedAt));
  };

  const send = async (kind: KycKind) => {
    const File = picked[kind];
    if (!File) return true;
    const FileName = fileNameOf(kind);
    const Name = getChatFileUrl('health', Id, FileName);
    return (await upload({ Id, Pass: null, Name, FileName, File, DocType: 'KycFile' })).ok;
  };

  const submit = handleSubmit(async () => {
    const isSaved =
      (await updateLead()).ok &&
      (await updateHealth({ Input: { Id, IsAadhaarSingleCopy: isCombined } })).ok &&
      (await Promise.all(needed.map(send))).every(Boolean);
    if (!isSaved) return showMessage({ message: t('An error occurred while saving'), type: 'error' });
    void refetch();
    showMessage({ message: t('Kyc Details uploaded successfully'), type: 'success' });
    next();
  });

  const isReady =
    !Object.keys(formState.errors).length && needed.every((kind) => picked[kind] ?? stored[kind]);
  const busy = updatingLead || updatingHealth || uploading;
  return (
    <FormScroll footer={<FootButton text="Continue" disabled={!isReady} busy={busy} onClick={submit} />}>
      <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{t(question)}</Text>
      <RadioButtons
        label={question}
        hideLabel
        direction="column"
        options={copies}
        value={isCombined}
        onChange={(wishes: boolean) => setWish({ wishesCombined: wishes })}
      />
      <View style={styles.papers}>
        {kycKinds.map((kind) => (
          // A field out of sight keeps showing its pick when it comes back.
          <View key={kind} style={needed.includes(kind) ? styles.paper : styles.hidden}>
            <Text style={[Fonts.tiny, Fonts.fw600, Fonts.textnumber]}>{t(captions[kind])}</Text>
            <FileUploadField
              label={captions[kind]}
              fileName={fileNameOf(kind)}
              prevUrl={addressOf(kind)}
              setNewFile={(file) => setPicked((others) => ({ ...others, [kind]: file }))}
              containerstyle={styles.field}
              imagestyle={styles.box}
              style={styles.picture}
            />
          </View>
        ))}
      </View>
      <Input control={control} name="Aadhaar" label="Aadhaar" type="digits" register={Aadhaar(t)} />
      <Input control={control} name="FatherName" label="Father" register={FullName(t)} />
    </FormScroll>
  );
}

const styles = StyleSheet.create({
  papers: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: 12,
    marginVertical: 12,
  },
  paper: { width: '48%', justifyContent: 'flex-end', gap: 4 },
  hidden: { display: 'none' },
  field: { alignSelf: 'stretch' },
  box: { width: '100%', minHeight: 160, borderRadius: 14 },
  picture: { width: '100%', height: 150, borderRadius: 10 },
});
