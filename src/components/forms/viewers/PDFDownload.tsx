import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { lazyPart } from '@/components/navigation/lazyScreen';

import { downloadAndShare } from './download';
import { FileIcon } from './FileIcon';
import { FullScreen } from './FullScreen';
import { Tile, type StoredFile } from './Tile';

// The page view is large, and most documents are never opened.
const PdfView = lazyPart(async () => ({ default: (await import('./PdfView')).PdfView }));

/** The tile of a stored PDF; a tap opens its pages. */
export function PDFDownload({ fileUrl, stamp, text }: StoredFile & { text?: string }) {
  const { t } = useTranslation();
  const [open, setOpen] = useState(false);
  return (
    <>
      <Tile label={t('View PDF')} text={text} onPress={() => setOpen(true)}>
        <FileIcon kind="pdf" />
      </Tile>
      <FullScreen
        open={open}
        close={() => setOpen(false)}
        title="PDF Viewer"
        download={() => downloadAndShare(fileUrl, 'pdf', stamp)}
      >
        <PdfView file={fileUrl} stamp={stamp} />
      </FullScreen>
    </>
  );
}
