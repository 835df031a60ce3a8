import type { UploadFile, UploadSource } from './uploadFile';

export type { UploadFile, UploadSource };

function blobOfDataUri(uri: string): Blob | null {
  const match = /^data:([^;,]*)[^,]*;base64,(.*)$/s.exec(uri);
  if (!match?.[2]) return null;
  const bytes = Uint8Array.from(atob(match[2]), (char) => char.charCodeAt(0));
  return new Blob([bytes], { type: match[1] });
}

/** A browser sends only real files, so a picked file must bring its own; a drawn picture brings its bytes. */
export function makeUploadFile(source: UploadSource, name: string, type: string): UploadFile | null {
  const content = source.file ?? blobOfDataUri(source.uri);
  if (!content) return null;
  return Object.assign(new File([content], name, { type }), { uri: source.uri });
}

export const isUploadFile = (value: unknown): value is UploadFile => value instanceof Blob;
