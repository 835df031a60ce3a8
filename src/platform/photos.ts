import { File } from 'expo-file-system';

import type { PickedAsset, PickResult } from './files';

/** Uploads end at 3 MB, and phones take larger photos than that. */
const largest = 3_000_000;
/** Enough to read a sheet of paper. */
const longestSide = 3000;

const isHeic = ({ mimeType, name, fileName, uri }: PickedAsset) =>
  /hei[cf]/i.test(mimeType ?? '') || /\.hei[cf]$/i.test(name ?? fileName ?? uri);

/** A JPEG copy under the same name, small enough to be sent. */
async function makeJpeg(asset: PickedAsset): Promise<PickedAsset> {
  const { ImageManipulator, SaveFormat } = await import('expo-image-manipulator');
  const context = ImageManipulator.manipulate(asset.uri);
  const whole = await context.renderAsync();
  const { width, height } = whole;
  const smaller =
    Math.max(width, height) > longestSide
      ? await context.resize(width > height ? { width: longestSide } : { height: longestSide }).renderAsync()
      : undefined;
  const { uri } = await (smaller ?? whole).saveAsync({ format: SaveFormat.JPEG, compress: 0.8 });
  for (const held of [context, whole, smaller]) held?.release();
  const renamed = (name: string) => name.replace(/\.\w+$/, '') + '.jpg';
  return {
    uri,
    ...(asset.name && { name: renamed(asset.name) }),
    ...(asset.fileName && { fileName: renamed(asset.fileName) }),
    mimeType: 'image/jpeg',
    fileSize: new File(uri).size ?? undefined,
  };
}

/** Phones store photos as HEIC, which neither the server's viewers nor most computers open. */
export const withoutHeic = async (asset: PickedAsset): Promise<PickedAsset> =>
  isHeic(asset) ? makeJpeg(asset).catch(() => asset) : asset;

/** What a picker of photos gives, as files that may be sent. */
export async function sendablePhotos({ canceled, assets }: PickResult): Promise<PickResult> {
  const files = (assets ?? []).map((asset) => {
    // Android tells the size that the photo had before it was compressed.
    const fileSize = new File(asset.uri).size ?? asset.fileSize;
    return (fileSize ?? 0) > largest && asset.mimeType !== 'image/gif'
      ? makeJpeg(asset).catch(() => asset)
      : withoutHeic({ ...asset, fileSize });
  });
  return { canceled, assets: canceled ? null : await Promise.all(files) };
}
