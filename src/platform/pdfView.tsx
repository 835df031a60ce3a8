import type { StyleProp, ViewStyle } from 'react-native';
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

/** The pages of a PDF, one below the other, fetched afresh each time. */
export function PdfPages({ address, page, paged, onPage, style }: PdfPagesProps) {
  return (
    <Pdf
      source={{ uri: address, cache: false }}
      trustAllCerts={false}
      page={page}
      enablePaging={paged}
      onPageChanged={onPage}
      style={style}
    />
  );
}
