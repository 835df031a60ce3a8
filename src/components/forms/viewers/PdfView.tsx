import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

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

/** The pages of a PDF at an address. One that cannot be loaded leaves the pages out. */
export function PdfView({ file, stamp, pdfPageNumber, setPdfPageNumber, footer }: Props) {
  const { width } = useWindowDimensions();
  return (
    <View style={styles.view}>
      <PdfPages
        address={getRequestUrl(file, stamp)}
        page={pdfPageNumber || 1}
        onPage={setPdfPageNumber}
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
