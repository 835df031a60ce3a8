import { useState, type ReactNode } from 'react';
import { ActivityIndicator, type StyleProp, type ViewStyle } from 'react-native';
import Pdf from 'react-native-pdf';

import { wellFormed } from './wellFormed';

export type PdfPagesProps = {
  address: string;
  /** The page to open at. */
  page?: number;
  /** A phone then shows one page at a time. */
  paged?: boolean;
  onPage?: (page: number) => void;
  /** What stands in place of a document that could not be loaded. */
  failure: (retry: () => void) => ReactNode;
  style?: StyleProp<ViewStyle>;
};

/** The pages of a PDF, one below the other, fetched afresh each time. */
export function PdfPages({ address, page, paged, onPage, failure, style }: PdfPagesProps) {
  const [failed, setFailed] = useState<string>();
  if (failed === address) return failure(() => setFailed(undefined));
  return (
    <Pdf
      // Another address ends the download of the one before, which the library would tell as a failure of the new one.
      key={address}
      source={{ uri: wellFormed(address), cache: false }}
      trustAllCerts={false}
      page={page}
      enablePaging={paged}
      onPageChanged={onPage}
      onError={() => setFailed(address)}
      // The library would write the share that has come.
      renderActivityIndicator={() => <ActivityIndicator size="large" />}
      style={style}
    />
  );
}
