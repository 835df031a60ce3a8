import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { LoadError } from '@/components/ui/LoadError';
import { PdfPages } from '@/platform/pdfView';
import { getRequestUrl } from '@/utils/uploads';

type Props = {
  file: string;
  stamp?: string;
  pdfPageNumber?: number;
  setPdfPageNumber?: (page: number) => void;
  /** Drawn under the pages. */
  footer?: ReactNode;
};

/** The pages of a PDF at an address. */
export function PdfView({ file, stamp, pdfPageNumber, setPdfPageNumber, footer }: Props) {
  const { width } = useWindowDimensions();
  return (
    <View style={styles.view}>
      <PdfPages
        address={getRequestUrl(file, stamp)}
        page={pdfPageNumber || 1}
        onPage={setPdfPageNumber}
        failure={(retry) => <LoadError block onRetry={retry} />}
        style={[styles.pages, { width }]}
      />
      {footer ? <View style={styles.footer}>{footer}</View> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  view: { flex: 1, backgroundColor: '#EEEEF1' },
  pages: { flex: 1, backgroundColor: '#EEEEF1' },
  footer: { backgroundColor: '#f0f0f0' },
});
