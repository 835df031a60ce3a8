import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { PdfPagesProps } from './pdfView';

export type { PdfPagesProps };

/** The browser's own PDF reader. It does not tell which page is in sight, so `onPage` stays silent. */
export function PdfPages({ address, page = 1, style }: PdfPagesProps) {
  const [shown, setShown] = useState<{ address: string; uri: string }>();

  useEffect(() => {
    const loading = new AbortController();
    let uri = '';
    const load = async () => {
      const answer = await fetch(address, { cache: 'no-store', signal: loading.signal });
      if (!answer.ok) return;
      const content = await answer.arrayBuffer();
      if (loading.signal.aborted) return;
      // Whatever the store calls the file, the frame opens it as a PDF and as nothing else.
      uri = URL.createObjectURL(new Blob([content], { type: 'application/pdf' }));
      setShown({ address, uri });
    };
    load().catch(() => {});
    return () => {
      loading.abort();
      if (uri) URL.revokeObjectURL(uri);
    };
  }, [address]);

  return (
    <View style={[styles.frame, style]}>
      {shown?.address === address && (
        <iframe
          title="PDF"
          src={`${shown.uri}#page=${page}&view=FitH&toolbar=0`}
          style={{ border: 0, width: '100%', height: '100%' }}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ frame: { overflow: 'hidden' } });
