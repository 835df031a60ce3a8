import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { Alert } from '@/platform/alert';
import { i18n } from '@/translations';
import { getRequestUrl } from '@/utils/uploads';

import { ImageViewerComponent } from './ImageViewerComponent';
import { PDFDownload } from './PDFDownload';
import { VideoViewer } from './VideoViewer';

type Props = {
  /** The stored file's address. */
  file: string;
  /** Added to the address that is asked; a new one asks again. */
  name?: string;
  /** Told true when the object store has no such file. */
  setFileNotFound?: (missing: boolean) => void;
  label?: string;
  style?: StyleProp<ViewStyle>;
};

/** How the object store answers for a file that it does not have. */
const missingType = 'application/xml';

/** Asks what kind of file stands at an address and shows the tile for it. */
export function FileViewer({
  file,
  name = '',
  setFileNotFound,
  label = i18n.t('View and Download Newsletter'),
  style,
}: Props) {
  const asked = `${file} ${name}`;
  const [answer, setAnswer] = useState<{ asked: string; stamp: string; type?: string }>();
  const report = useRef(setFileNotFound);
  useEffect(() => {
    report.current = setFileNotFound;
  });

  useEffect(() => {
    const asking = new AbortController();
    const stamp = `${Date.now()}${name}`;
    const ask = async () => {
      const { headers } = await fetch(getRequestUrl(file, stamp), { method: 'HEAD', signal: asking.signal });
      const type = headers.get('content-type');
      if (!type) throw new Error('No content type');
      if (asking.signal.aborted) return;
      setAnswer({ asked, stamp, type });
      if (type === missingType) report.current?.(true);
    };
    ask().catch(() => {
      if (asking.signal.aborted) return;
      setAnswer({ asked, stamp });
      Alert.alert(i18n.t('Error'), i18n.t('Failed to load file metadata'));
    });
    return () => asking.abort();
  }, [asked, file, name]);

  if (answer?.asked !== asked) return <ActivityInd />;
  const { stamp, type } = answer;
  if (!type) return null;
  return (
    <View style={[styles.place, style]}>
      {type.includes('pdf') ? (
        <PDFDownload fileUrl={file} stamp={stamp} text={label} />
      ) : type.includes('video') ? (
        <VideoViewer fileUrl={file} stamp={stamp} label={label} />
      ) : (
        <ImageViewerComponent fileUrl={file} stamp={stamp} text={label} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ place: { marginTop: 80 } });
