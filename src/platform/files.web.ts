import type { PhotoOptions, PickedAsset, PickResult, SystemDownload } from './files';

export type { PhotoOptions, PickedAsset, PickResult, SystemDownload };

const nothing: PickResult = { canceled: true, assets: null };

function chooseFile(accept: string, camera = false): Promise<PickResult> {
  const input = document.createElement('input');
  input.type = 'file';
  input.accept = accept;
  input.hidden = true;
  if (camera) input.capture = 'environment';
  document.body.append(input);
  return new Promise<PickResult>((resolve) => {
    input.addEventListener('cancel', () => resolve(nothing));
    input.addEventListener('change', () => {
      const file = input.files?.[0];
      resolve(file ? { canceled: false, assets: [assetOf(file)] } : nothing);
    });
    input.click();
  }).finally(() => input.remove());
}

const assetOf = (file: File): PickedAsset => ({
  uri: URL.createObjectURL(file),
  name: file.name,
  mimeType: file.type || undefined,
  fileSize: file.size,
  file,
});

export const pickPhoto = (_options?: PhotoOptions): Promise<PickResult> => chooseFile('image/*');
export const takePhoto = (_options?: PhotoOptions): Promise<PickResult> => chooseFile('image/*', true);
/** The browser asks by itself once its camera opens. */
export const mayUseCamera = async (): Promise<boolean> => true;
export const pickDocument = (types: string[]): Promise<PickResult> => chooseFile(types.join(','));

const contentOf = async (uri: string): Promise<Blob> => (await fetch(uri)).blob();

export const getFileInfo = (uri: string): Promise<{ exists: boolean; size: number }> =>
  contentOf(uri).then(
    ({ size }) => ({ exists: true, size }),
    () => ({ exists: false, size: 0 }),
  );

export const readBytes = async (uri: string): Promise<Uint8Array> =>
  new Uint8Array(await (await contentOf(uri)).arrayBuffer());

/** Fetches an address into memory. Only a good answer becomes a file. */
export async function fetchFile(address: string, _name: string): Promise<string> {
  const answer = await fetch(address);
  if (!answer.ok) throw new Error(`Download failed with status ${answer.status}`);
  return URL.createObjectURL(await answer.blob());
}

function saveAs(uri: string, name: string) {
  const link = document.createElement('a');
  link.href = uri;
  link.download = name;
  document.body.append(link);
  link.click();
  link.remove();
  // The browser reads the file after the click has ended.
  setTimeout(() => URL.revokeObjectURL(uri), 60_000);
}

type ShareOptions = { title: string; type: string; name?: string };

/** Hands a fetched file to the user: in the browser as a download. */
export const deliverFile = async (uri: string, { title, name = title }: ShareOptions): Promise<void> =>
  saveAs(uri, name);

export const mayWriteStorage = async (_title: string, _message: string): Promise<boolean> => true;

export const systemDownload = async (address: string, { name }: SystemDownload): Promise<void> =>
  saveAs(await fetchFile(address, name), name);
