import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { CloseButton } from '@/components/ui/CloseButton';
import { Press } from '@/components/ui/Press';
import { Sheet } from '@/components/ui/Sheet';
import { Spinner } from '@/components/ui/Spinner';
import { useTheme } from '@/theme';

import { ExcelWord } from '../viewers/ExcelWord';
import { ImageViewerComponent } from '../viewers/ImageViewerComponent';
import { PDFDownload } from '../viewers/PDFDownload';
import { EncryptedPdf } from './EncryptedPdf';
import { captionEndings, papersOf, tileOf, type Paper, type PaperTile } from './paperRules';
import { UploadGrid } from './UploadGrid';
import { usePapers, type PapersSource } from './usePapers';

type Shown = { address: string; tile: PaperTile; caption: string };
type Look = {
  /** Changes how a file is shown: its caption, or where a file lies that the server stored itself. */
  show?: (paper: Paper & { tile: PaperTile; index: number }) => Partial<Shown> | undefined;
};
type Props = PapersSource & Look & { kind: string; /** What follows "Upload". */ heading?: string };

/** The papers of one kind: a place to add one, and those that are stored. It scrolls with what stands around it. */
export function Papers({ kind, heading, show, ...source }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { papers, upload, remove, addressOf } = usePapers(kind, source);
  const wanted = heading ?? (kind === 'KycFile' ? 'PAN, Adhaar front & back' : kind);

  return (
    <View style={styles.list}>
      <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.textblue]}>
        {t('Upload {{label}}', { label: t(wanted) })}
      </Text>
      <Press
        label={t('Click to Upload your files here')}
        onPress={upload.pick}
        disabled={upload.busy}
        style={[styles.zone, { borderColor: Colors.mediumblue, backgroundColor: Colors.skyblue }]}
      >
        <Ionicons name="cloud-upload-outline" size={40} color={Colors.primary} />
        <Text style={[Fonts.ssmall, Fonts.fw500, Fonts.textblue, Fonts.center]}>
          {t('Click to Upload your files here')}
        </Text>
        <Text style={[Fonts.tiny, { color: Colors.textGray400 }]}>{t('Max file size 3MB')}</Text>
      </Press>
      {upload.busy || upload.error ? <Sending {...upload} /> : null}
      {papers.map((paper, index) => {
        const { FileName, stamp } = paper;
        const own = show?.({ ...paper, tile: tileOf(FileName), index });
        const tile = own?.tile ?? tileOf(FileName);
        return (
          <Row
            key={FileName}
            tile={tile}
            address={own?.address ?? addressOf(FileName)}
            stamp={stamp}
            caption={own?.caption ?? kind + captionEndings[tile]}
            name={FileName}
            onDelete={() => remove(FileName)}
          />
        );
      })}
      <EncryptedPdf {...upload.prompt} />
    </View>
  );
}

/** The file that is on its way, or that did not arrive and can be sent again without looking for it. */
function Sending({ busy, fileName, error, retry }: ReturnType<typeof usePapers>['upload']) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <View role="status" style={[styles.row, { borderColor: busy ? Colors.dot : Colors.error }]}>
      <View style={styles.mark}>
        {busy ? <Spinner small /> : <Ionicons name="alert-circle-outline" size={30} color={Colors.error} />}
      </View>
      <View style={styles.fill}>
        <Text numberOfLines={1} style={[Fonts.ltiny, Fonts.fw500, Fonts.textblue]}>
          {fileName}
        </Text>
        <Text style={[Fonts.tiny, { color: busy ? Colors.textGray400 : Colors.error }]}>
          {busy ? t('Uploading…') : error}
        </Text>
      </View>
      {!busy && (
        <Press label={t('Try again')} onPress={retry} style={styles.action}>
          <Ionicons name="refresh" size={22} color={Colors.primary} />
        </Press>
      )}
    </View>
  );
}

type RowProps = Shown & { stamp?: string; name: string; onDelete: () => Promise<void> };

function Row({ tile, address, stamp, caption, name, onDelete }: RowProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <View style={[styles.row, { borderColor: Colors.dot }]}>
      {tile === 'pdf' ? (
        <PDFDownload fileUrl={address} stamp={stamp} />
      ) : tile === 'picture' ? (
        <ImageViewerComponent fileUrl={address} stamp={stamp} />
      ) : (
        <ExcelWord fileUrl={address} type={tile} />
      )}
      <View style={styles.fill}>
        <Text numberOfLines={2} style={[Fonts.ltiny, Fonts.fw500, Fonts.textblue]}>
          {caption}
        </Text>
        {caption !== name && (
          <Text numberOfLines={1} style={[Fonts.tiny, { color: Colors.textGray400 }]}>
            {name.split('/').pop()}
          </Text>
        )}
      </View>
      <Press label={t('Delete {{name}}', { name })} onPress={onDelete} style={styles.action}>
        {(working) =>
          working ? (
            <Spinner small color={Colors.error} />
          ) : (
            <Ionicons name="trash-outline" size={22} color={Colors.error} />
          )
        }
      </Press>
    </View>
  );
}

export type PaperKind = { name: string; label?: string; heading?: string };

type GridProps = PapersSource &
  Look & {
    kinds: readonly PaperKind[];
    /** The tiles of the wizards: "0 Upload KycFile", "2 KycFile Uploaded". */
    countFirst?: boolean;
    /** A tile's words, in place of the usual ones. */
    tileText?: (count: number, label: string) => string;
  };

/** A tile for each kind of paper with its count; a tap opens that kind's `Papers` in a sheet. */
export function PapersGrid({ kinds, countFirst, tileText, ...rest }: GridProps) {
  const { t } = useTranslation();
  const [kind, setKind] = useState<PaperKind>();
  const close = () => setKind(undefined);
  const papers = papersOf(rest.record);
  const entries = kinds.map(({ name, label = name }) => {
    const count = papers.filter(({ DocType }) => DocType === name).length;
    const words = t(count ? '{{label}} Uploaded' : 'Upload {{label}}', { label: t(label) });
    return { name, label, count, text: countFirst ? `${count} ${words}` : tileText?.(count, t(label)) };
  });

  return (
    <>
      <UploadGrid
        data={entries}
        onPressItem={(name) => setKind(kinds.find((other) => other.name === name))}
      />
      <Sheet open={Boolean(kind)} setOpen={close} label={t('Upload Documents')} height="92%">
        <ScrollView contentContainerStyle={styles.sheet} keyboardShouldPersistTaps="handled">
          {kind && <Papers key={kind.name} {...rest} kind={kind.name} heading={kind.heading} />}
        </ScrollView>
        <CloseButton onPress={close} style={styles.close} />
      </Sheet>
    </>
  );
}

const styles = StyleSheet.create({
  list: { gap: 12 },
  zone: {
    minHeight: 150,
    alignItems: 'center',
    gap: 4,
    padding: 12,
    borderWidth: 1.5,
    borderStyle: 'dashed',
    borderRadius: 14,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 8, borderWidth: 1, borderRadius: 12 },
  mark: { width: 60, height: 60, alignItems: 'center', justifyContent: 'center' },
  fill: { flex: 1 },
  action: { alignItems: 'center' },
  sheet: { padding: 16, paddingTop: 14 },
  close: { position: 'absolute', top: 0, right: 4 },
});
