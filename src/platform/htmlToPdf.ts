import { File } from 'expo-file-system';
import { printToFileAsync } from 'expo-print';

import { freshFile } from './freshFile';

/**
 * Writes a document as an A4 PDF and answers its address, scheme included. Each page is one block of the class `page`
 * that breaks after itself. Nothing is escaped here. Throws when no file was made.
 */
export async function htmlToPdf(html: string, name: string): Promise<string> {
  // Android would write it as large as the phone's own words, and a page has no room for that.
  const size = { width: 595, height: 842, textZoom: 100 };
  const written = new File((await printToFileAsync({ html, ...size })).uri);
  if (!written.exists) throw new Error('PDF file was not created');
  // The renderer's name is a random one, which whoever receives the file would see.
  const named = freshFile(`${name}.pdf`);
  await written.move(named);
  return named.uri;
}
