import { FlashList } from '@shopify/flash-list';
import dayjs from 'dayjs';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import type { PanelField } from '@/components/forms/filterPanel/fields';
import { FilterComp } from '@/components/forms/filterPanel/FilterComp';
import { ListFoot } from '@/components/forms/filterPanel/ListFoot';
import { useFilters } from '@/components/forms/filterPanel/useFilters';
import { Stepper } from '@/components/forms/Stepper';
import { EncryptedPdf } from '@/components/forms/upload/EncryptedPdf';
import { FileUploadField } from '@/components/forms/upload/FileUploadField';
import { MediaPickerSheet } from '@/components/forms/upload/MediaPickerSheet';
import { UploadGrid } from '@/components/forms/upload/UploadGrid';
import { ExcelWord } from '@/components/forms/viewers/ExcelWord';
import { FileViewer } from '@/components/forms/viewers/FileViewer';
import { ImageViewerComponent } from '@/components/forms/viewers/ImageViewerComponent';
import { PDFDownload } from '@/components/forms/viewers/PDFDownload';
import { VideoViewer } from '@/components/forms/viewers/VideoViewer';
import { AnimatedMultiStep, type StepProps } from '@/components/forms/wizard/AnimatedMultiStep';
import { HeaderWithSteps } from '@/components/forms/wizard/HeaderWithSteps';
import { Input } from '@/components/forms/fields/Input';
import { useForm } from '@/components/forms/formState/useForm';
import { Button } from '@/components/ui/Button';
import { EmptyState } from '@/components/ui/EmptyState';
import { ErrorText } from '@/components/ui/ErrorText';
import { Skeleton } from '@/components/ui/Skeleton';
import { SkeletonGroup } from '@/components/ui/SkeletonGroup';
import type { RowOf } from '@/graphql/builder';
import { MYCONTACTS, PRODUCTTYPES } from '@/graphql/queries';
import type { ResultOf } from '@/graphql/tada';
import { useDocumentUpload } from '@/hooks/useDocumentUpload';
import { usePagedList } from '@/hooks/usePagedList';
import { serverConfig } from '@/settings';
import { useTheme } from '@/theme';

import { Sample } from './Sample';

type Contact = RowOf<ResultOf<typeof MYCONTACTS>>;

const now = new Date();
const fields: PanelField<Contact>[] = [
  {
    type: 'DateRange',
    name: 'CreatedAt',
    label: 'Select Date',
    minDate: dayjs(now).subtract(600, 'day').toDate(),
    defaultValue: { startDate: dayjs(now).subtract(600, 'day').toDate(), endDate: now },
  },
  {
    type: 'Select',
    name: 'EmploymentType',
    label: 'Employment Type',
    icon: 'briefcase-outline',
    options: ['Salaried', 'Self Employed'].map((value) => ({ label: value, value })),
  },
  {
    type: 'AsyncSelect',
    name: 'ProductType',
    filName: 'ProfessionType',
    label: 'Product Type',
    query: PRODUCTTYPES,
    itemKey: 'Name',
    display: ['Name', 'Vertical'],
  },
  { type: 'Sort', name: 'Sort', label: 'Sort' },
];
const sortArr = [
  { label: 'Name', value: 'FullName' },
  { label: 'Newest', value: 'CreatedAt' },
];

const Row = memo(function Row({ contact }: { contact: Contact }) {
  const { Fonts } = useTheme();
  return (
    <View style={styles.row}>
      <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{contact.FullName}</Text>
      <Text style={[Fonts.tiny, Fonts.textblue]}>{`${contact.Mobile} · ${contact.EmploymentType}`}</Text>
    </View>
  );
});

/** A filtered, paged list. */
export function FilteredList() {
  const { t } = useTranslation();
  const { filters, ready, panel } = useFilters(fields, { persistName: 'galleryFilter', sortArr });
  const list = usePagedList(MYCONTACTS, { filters, ready });
  return (
    <View style={styles.fill}>
      <FilterComp {...panel} />
      {list.error && !list.rows.length ? (
        <View style={styles.state}>
          <ErrorText errMsg={list.error} />
          <Button text="Try again" onClick={list.retry} />
        </View>
      ) : list.loading ? (
        <SkeletonGroup numberOfItems={8}>
          <Skeleton w={320} h={56} />
        </SkeletonGroup>
      ) : list.rows.length ? (
        <FlashList
          {...list.listProps}
          renderItem={({ item }) => <Row contact={item} />}
          ListFooterComponent={<ListFoot list={list} />}
        />
      ) : (
        <EmptyState message={t('No contacts found')} />
      )}
    </View>
  );
}

/** Picking and sending documents. */
export function UploadPage() {
  const { Fonts } = useTheme();
  const upload = useDocumentUpload({
    send: ({ FileName }) =>
      new Promise((resolve, reject) => {
        setTimeout(
          () => (FileName.includes('fail') ? reject(new Error('The server is busy')) : resolve('')),
          400,
        );
      }),
  });
  return (
    <View style={styles.samples}>
      <Sample name="Upload box">
        <FileUploadField setNewFile={() => {}} />
      </Sample>
      <Sample name="Profile photo">
        <FileUploadField
          profileImage
          crop
          me={{ ProfImg: 'yes' }}
          prevUrl={`${serverConfig.uploadUrl}profile/7/Img`}
          setNewFile={() => {}}
        />
      </Sample>
      <Sample name="Kinds of documents">
        <UploadGrid
          data={[
            { name: 'KycFile', label: 'Kyc File', count: 2 },
            { name: 'BankStatement', label: 'Bank Statement', count: 0 },
            { name: 'PaySlip', label: 'Pay Slip', count: 0 },
          ]}
          onPressItem={upload.pick}
        />
      </Sample>
      <Sample name="Document upload">
        <MediaPickerSheet callBack={upload.choose} label="Choose a document">
          <Text style={[Fonts.ssmall, Fonts.link]}>{upload.fileName ?? 'Choose a document'}</Text>
        </MediaPickerSheet>
        <ErrorText errMsg={upload.error} setErrMsg={upload.clear} />
        {upload.fileName && <Button text="Try again" disabled={upload.busy} onClick={upload.retry} />}
        <EncryptedPdf {...upload.prompt} />
      </Sample>
    </View>
  );
}

/** Stored files. */
export function ViewerPage() {
  const stored = `${serverConfig.uploadUrl}chat/loan/7/`;
  return (
    <View style={styles.samples}>
      <Sample name="PDF, picture, video, spreadsheet, document">
        <View style={styles.tiles}>
          <PDFDownload fileUrl={`${stored}Pan card.pdf`} text="KycFile .pdf" />
          <ImageViewerComponent fileUrl={`${serverConfig.uploadUrl}profile/7/Img`} text="Photo" />
          <VideoViewer fileUrl={`${stored}intro.mp4`} label="Intro" />
          <ExcelWord fileUrl={`${stored}sheet.xlsx`} type="excel" />
          <ExcelWord fileUrl={`${stored}letter.docx`} type="word" />
        </View>
      </Sample>
      <Sample name="Whatever it is">
        <FileViewer file={`${stored}newsletter.pdf`} />
      </Sample>
    </View>
  );
}

type Answers = { Name: string; City: string };

function makeStep(name: keyof Answers) {
  return function Step({ next, back, saveState, getCurrentStep, getTotalSteps }: StepProps<Answers>) {
    const { control, getValues } = useForm<Answers>({ mode: 'all' });
    const isLast = getCurrentStep() === getTotalSteps() - 1;
    return (
      <View style={styles.samples}>
        <Input control={control} name={name} label={name} />
        <Button
          text={isLast ? 'Back' : 'Next'}
          onClick={() => {
            saveState({ [name]: getValues(name) ?? '' });
            if (isLast) back();
            else next();
          }}
        />
      </View>
    );
  };
}
const steps = (['Name', 'City'] as const).map((name) => ({ name, component: makeStep(name) }));

export function WizardPage() {
  const { Colors } = useTheme();
  return (
    <AnimatedMultiStep<Answers, unknown>
      steps={steps}
      header={({ getCurrentStep, back }) => (
        <HeaderWithSteps
          currentStep={getCurrentStep()}
          stepNames={['Personal Details', 'Contact Details']}
          back={back}
        />
      )}
      footer={({ getCurrentStep }) => (
        <View style={[styles.strip, { backgroundColor: Colors.primMod }]}>
          <Stepper currentStep={getCurrentStep()} totalSteps={3} stepNames={['Name', 'City', 'Done']} />
          <Stepper currentStep={getCurrentStep()} totalSteps={5} stepNames={['Name', 'City']} />
        </View>
      )}
    />
  );
}

export const filePages = [
  { label: 'Filter', Page: FilteredList, scrolls: true },
  { label: 'Upload', Page: UploadPage },
  { label: 'Files', Page: ViewerPage },
  { label: 'Wizard', Page: WizardPage, scrolls: true },
];

const styles = StyleSheet.create({
  fill: { flex: 1 },
  state: { padding: 24, gap: 16 },
  row: { padding: 14, gap: 2, borderBottomWidth: 1, borderColor: '#EEF1F6' },
  samples: { gap: 24, padding: 16 },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 20 },
  strip: { paddingTop: 16 },
});
