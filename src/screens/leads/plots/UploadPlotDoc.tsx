import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { ImageViewerComponent } from '@/components/forms/viewers/ImageViewerComponent';
import { PDFDownload } from '@/components/forms/viewers/PDFDownload';
import { Loaded } from '@/components/ui/Loaded';
import { Press } from '@/components/ui/Press';
import { Spinner } from '@/components/ui/Spinner';
import { useTheme } from '@/theme';
import { getMomentDate } from '@/utils/dates';
import { getChatFileUrl } from '@/utils/uploads';

import type { BookedPlot } from '../shared/plots/documents';
import { SummaryCard } from '../shared/SummaryCard';
import { usePlotDocs } from './usePlotDocs';

/** The documents of the plots booked on a lead. */
export function UploadPlotDoc({ leadId }: { leadId: string }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { plots, read, busy, upload, remove } = usePlotDocs(leadId);
  return (
    <SummaryCard
      title="Upload Document"
      subtitle="Attach documents for booked plots"
      icon={<Ionicons name="document-attach" size={19} color="#B4690E" />}
      iconBg="#FDF3DA"
    >
      <Loaded
        block
        read={read}
        waiting={<Spinner small />}
        empty={<Text style={[Fonts.ltiny, { color: Colors.textGray400 }]}>{t('No booked plots found')}</Text>}
      >
        {plots.map((plot, index) => (
          <Plot
            key={plot.Id}
            plot={plot}
            isFirst={!index}
            busy={busy}
            onUpload={() => void upload(plot.Id)}
            onDelete={(name) => remove(plot.Id, name)}
          />
        ))}
      </Loaded>
    </SummaryCard>
  );
}

type PlotProps = {
  plot: BookedPlot;
  isFirst: boolean;
  busy: ReadonlySet<string>;
  onUpload: () => void;
  onDelete: (fileName: string) => void;
};

function Plot({ plot: { Id, Plot: land, Docs }, isFirst, busy, onUpload, onDelete }: PlotProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const sending = busy.has(Id);
  const name = `${t('Plot')} ${land?.PlotNo || '—'}`;
  return (
    <View style={[styles.plot, !isFirst && styles.parted]}>
      <View style={styles.line}>
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, styles.fill]}>{name}</Text>
        <Press
          label={sending ? t('Uploading…') : `${t('Upload')}, ${name}`}
          onPress={onUpload}
          disabled={sending}
          busy={sending}
          style={[styles.upload, { backgroundColor: Colors.skyblue }]}
        >
          <View style={styles.line}>
            {sending ? (
              <Spinner small color={Colors.textLink} />
            ) : (
              <Ionicons name="cloud-upload-outline" size={18} color={Colors.textLink} />
            )}
            <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.link]}>{t(sending ? 'Uploading…' : 'Upload')}</Text>
          </View>
        </Press>
      </View>
      {!Docs?.length && (
        <Text style={[Fonts.ltiny, { color: Colors.textGray400 }]}>{t('No documents uploaded')}</Text>
      )}
      {Docs?.map(({ FileName, CreatedAt }) => (
        <Document
          key={FileName}
          plotId={Id}
          name={FileName ?? ''}
          createdAt={CreatedAt}
          deleting={busy.has(FileName ?? '')}
          onDelete={() => onDelete(FileName ?? '')}
        />
      ))}
    </View>
  );
}

type DocumentProps = {
  plotId: string;
  name: string;
  createdAt?: string | null;
  deleting: boolean;
  onDelete: () => void;
};

function Document({ plotId, name, createdAt, deleting, onDelete }: DocumentProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const address = getChatFileUrl('plots', plotId, name, true);
  // Stored names begin with a random part that says nothing to the reader.
  const title = name.replace(/^[\da-f-]{36}_/i, '');
  return (
    <View style={styles.line}>
      {/\.pdf$/i.test(name) ? (
        <PDFDownload fileUrl={address} />
      ) : /\.(jpe?g|png|gif)$/i.test(name) ? (
        <ImageViewerComponent fileUrl={address} />
      ) : (
        <View style={styles.plain}>
          <Ionicons name="document-outline" size={28} color={Colors.darkshadow} />
        </View>
      )}
      <View style={styles.fill}>
        <Text numberOfLines={1} style={[Fonts.ltiny, Fonts.fw500, Fonts.textblue]}>
          {title}
        </Text>
        {createdAt ? (
          <Text style={[Fonts.tiny, { color: Colors.textGray400 }]}>
            {getMomentDate(createdAt, 'DD MMM YYYY, hh:mm A')}
          </Text>
        ) : null}
      </View>
      <Press
        label={`${t('Delete')} ${title}`}
        onPress={onDelete}
        disabled={deleting}
        busy={deleting}
        style={styles.bin}
      >
        {deleting ? (
          <Spinner small color={Colors.error} />
        ) : (
          <Ionicons name="trash-outline" size={20} color={Colors.error} />
        )}
      </Press>
    </View>
  );
}

const styles = StyleSheet.create({
  plot: { gap: 10, paddingBottom: 12 },
  parted: { paddingTop: 12, borderTopWidth: 1, borderTopColor: 'rgba(8, 31, 69, 0.08)' },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  fill: { flex: 1 },
  upload: { paddingHorizontal: 14, borderRadius: 12 },
  plain: { width: 60, height: 60, alignItems: 'center', justifyContent: 'center' },
  bin: { alignItems: 'center' },
});
