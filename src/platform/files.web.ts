import type {
  CameraOptions,
  Delivery,
  PhotoOptions,
  PickedAsset,
  PickResult,
  RequestHeaders,
  SavedFile,
  SystemDownload,
} from './files';

export type {
  CameraOptions,
  Delivery,
  PhotoOptions,
  PickedAsset,
  PickResult,
  RequestHeaders,
  SavedFile,
  SystemDownload,
};

const nothing: PickResult = { canceled: true, assets: null };

function chooseFile(accept: string, camera?: 'user' | 'environment'): Promise<PickResult> {
  const input = document.createElement('input');
  input.type = 'file';
  input.accept = accept;
  input.hidden = true;
  if (camera) input.capture = camera;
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

export async function takePhoto({ lens, quality }: CameraOptions = {}): Promise<PickResult> {
  const taken = await chooseFile('image/*', lens === 'front' ? 'user' : 'environment');
  const photo = taken.assets?.[0];
  if (quality === undefined || !photo?.file) return taken;
  const smaller = await compress(photo.file, quality).catch(() => null);
  if (!smaller || smaller.size >= photo.file.size) return taken;
  URL.revokeObjectURL(photo.uri);
  return { canceled: false, assets: [assetOf(new File([smaller], 'photo.jpg', { type: smaller.type }))] };
}

async function compress(photo: Blob, quality: number): Promise<Blob> {
  const picture = await createImageBitmap(photo);
  const canvas = new OffscreenCanvas(picture.width, picture.height);
  canvas.getContext('2d')?.drawImage(picture, 0, 0);
  return canvas.convertToBlob({ type: 'image/jpeg', quality });
}

/** The browser asks by itself once its camera opens. */
export const mayUseCamera = async (): Promise<boolean> => true;
export const pickDocument = (types: string[]): Promise<PickResult> => chooseFile(types.join(','));

const contentOf = async (uri: string): Promise<Blob> => (await fetch(uri)).blob();

export const whereNow = (uri: string): string => uri;

export const getFileInfo = (uri: string): Promise<{ exists: boolean; size: number }> =>
  contentOf(uri).then(
    ({ size }) => ({ exists: true, size }),
    () => ({ exists: false, size: 0 }),
  );

export const readBytes = async (uri: string): Promise<Uint8Array> =>
  new Uint8Array(await (await contentOf(uri)).arrayBuffer());

/** What `fetchFile` holds in memory until it is handed over. Other addresses belong to whoever made them. */
const fetched = new Set<string>();

/** Fetches an address into memory. Only a good answer becomes a file. */
export async function fetchFile(address: string, _name: string, headers?: RequestHeaders): Promise<string> {
  const answer = await fetch(address, { headers });
  if (!answer.ok) throw new Error(`Download failed with status ${answer.status}`);
  const uri = URL.createObjectURL(await answer.blob());
  fetched.add(uri);
  return uri;
}

function saveAs(uri: string, name: string) {
  const link = document.createElement('a');
  link.href = uri;
  link.download = name;
  document.body.append(link);
  link.click();
  link.remove();
  // The browser reads the file after the click has ended.
  if (fetched.delete(uri)) setTimeout(() => URL.revokeObjectURL(uri), 60_000);
}

let justSaved: string | undefined;

/** Hands a file to the user: in the browser as a download, unless it was saved under this name a moment ago. */
export async function deliverFile(uri: string, { title, name = title }: Delivery): Promise<void> {
  if (name !== justSaved) saveAs(uri, name);
}

export const mayWriteStorage = async (_title: string, _message: string): Promise<boolean> => true;

export const systemDownload = async (address: string, { name, headers }: SystemDownload): Promise<void> =>
  saveAs(await fetchFile(address, name, headers), name);

export async function saveToDownloads(uri: string, { name }: SavedFile): Promise<boolean> {
  saveAs(await fetchFile(uri, name), name);
  justSaved = name;
  setTimeout(() => (justSaved = undefined), 100);
  return true;
}
