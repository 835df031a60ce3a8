import Ionicons from '@expo/vector-icons/Ionicons';
import { StyleSheet, View } from 'react-native';

import { lazyPart } from '@/components/navigation/lazyScreen';
import { Button } from '@/components/ui/Button';
import { LoadError } from '@/components/ui/LoadError';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';

import { FullScreen } from './FullScreen';

const PdfPages = lazyPart(async () => ({ default: (await import('@/platform/pdfView')).PdfPages }));

type Report = {
  /** Of a PDF on a server, or what `htmlToPdf` answered. */
  address: string;
  /** Each has a button when it is given, and tells the user how it went. */
  download?: () => Promise<unknown>;
  share?: () => Promise<unknown>;
  downloadText?: string;
  /** One page at a time. */
  paged?: boolean;
};

/** A report's pages above its buttons, for a screen that has a header of its own. */
export function ReportPages({ address, download, share, downloadText = 'Download', paged }: Report) {
  const { Colors, Layout } = useTheme();
  const action = (text: string, icon: IconName, run: () => unknown, main: boolean) => (
    <Button
      text={text}
      onClick={run}
      Icon={<Ionicons name={icon} size={18} color={main ? Colors.textGray800 : Colors.white} />}
      containerStyle={[styles.button, { backgroundColor: main ? Colors.secondary : Colors.primary }]}
      style={styles.area}
    />
  );

  return (
    <View style={Layout.fill}>
      <View style={styles.pages}>
        <PdfPages
          address={address}
          paged={paged}
          failure={(retry) => <LoadError block onRetry={retry} />}
          style={styles.pages}
        />
      </View>
      {(download ?? share) && (
        <View style={[styles.buttons, { backgroundColor: Colors.white }]}>
          {share && action('Share', 'share-social-outline', share, false)}
          {download && action(downloadText, 'cloud-download-outline', download, true)}
        </View>
      )}
    </View>
  );
}

/** A report over the whole screen. Its back arrow and the phone's back button close it. */
export function ReportViewer({
  open,
  close,
  title,
  ...report
}: Report & { open: boolean; close: () => void; title: string }) {
  const { Colors } = useTheme();
  return (
    <FullScreen open={open} close={close} title={title} color={Colors.white}>
      <ReportPages {...report} />
    </FullScreen>
  );
}

const styles = StyleSheet.create({
  pages: { flex: 1, backgroundColor: '#EEEEF1' },
  buttons: { flexDirection: 'row', gap: 12, padding: 12 },
  button: { flex: 1, borderRadius: 14 },
  area: { paddingVertical: 12, paddingHorizontal: 8 },
});
