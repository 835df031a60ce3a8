/** One file of a GraphQL upload. In the browser it is a real file, on the phone what the form encoder reads. */
export type UploadFile = { uri: string; name: string; type: string };
export type UploadSource = { uri: string; file?: Blob };

class FilePart implements UploadFile {
  constructor(
    readonly uri: string,
    readonly name: string,
    readonly type: string,
  ) {}
}

export const makeUploadFile = (source: UploadSource, name: string, type: string): UploadFile | null =>
  new FilePart(source.uri, name, type);

/** Tells the GraphQL transport which values of the variables travel as file parts. */
export const isUploadFile = (value: unknown): value is UploadFile => value instanceof FilePart;
