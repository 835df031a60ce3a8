import { useState } from 'react';
import { ActivityIndicator, type StyleProp, type ViewStyle } from 'react-native';
import Pdf from 'react-native-pdf';

export type PdfPagesProps = {
  address: string;
  /** The page to open at. */
  page?: number;
  /** A phone then shows one page at a time. */
  paged?: boolean;
  onPage?: (page: number) => void;
  style?: StyleProp<ViewStyle>;
};

/** The pages of a PDF, one below the other, fetched afresh each time. One that cannot be loaded has none. */
export function PdfPages({ address, page, paged, onPage, style }: PdfPagesProps) {
  const [failed, setFailed] = useState<string>();
  return (
    <Pdf
      source={{ uri: address, cache: false }}
      trustAllCerts={false}
      page={page}
      enablePaging={paged}
      onPageChanged={onPage}
      onError={() => setFailed(address)}
      // The library would write the share that has come, and "0.00%" for ever after a failure.
      renderActivityIndicator={() => (failed === address ? <></> : <ActivityIndicator size="large" />)}
      style={style}
    />
  );
}
