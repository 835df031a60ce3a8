import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { PdfPagesProps } from './pdfView';

export type { PdfPagesProps };

/** The browser's own PDF reader. It does not tell which page is in sight, so `onPage` stays silent. */
export function PdfPages(props: PdfPagesProps) {
  const [tries, setTries] = useState(0);
  return <Try key={`${tries} ${props.address}`} {...props} retry={() => setTries(tries + 1)} />;
}

function Try({ address, page = 1, failure, retry, style }: PdfPagesProps & { retry: () => void }) {
  /** Empty when the document could not be loaded. */
  const [uri, setUri] = useState<string>();

  useEffect(() => {
    const loading = new AbortController();
    let made = '';
    const load = async () => {
      const answer = await fetch(address, { cache: 'no-store', signal: loading.signal });
      const content = answer.ok && (await answer.arrayBuffer());
      if (loading.signal.aborted) return;
      // Whatever the store calls the file, the frame opens it as a PDF and as nothing else.
      if (content) made = URL.createObjectURL(new Blob([content], { type: 'application/pdf' }));
      setUri(made);
    };
    load().catch(() => loading.signal.aborted || setUri(''));
    return () => {
      loading.abort();
      if (made) URL.revokeObjectURL(made);
    };
  }, [address]);

  if (uri === '') return failure(retry);
  return (
    <View style={[styles.frame, style]}>
      {uri && (
        <iframe
          title="PDF"
          src={`${uri}#page=${page}&view=FitH&toolbar=0`}
          style={{ border: 0, width: '100%', height: '100%' }}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ frame: { overflow: 'hidden' } });
