import * as DocumentPicker from 'expo-document-picker';
import { Directory, File, Paths } from 'expo-file-system';
import * as ImagePicker from 'expo-image-picker';
import * as Sharing from 'expo-sharing';
import { PermissionsAndroid, Platform } from 'react-native';

/** One picked file. `file` is there in the browser only. */
export type PickedAsset = {
  uri: string;
  name?: string;
  fileName?: string | null;
  mimeType?: string;
  fileSize?: number;
  file?: Blob;
};
export type PickResult = { canceled: boolean; assets: PickedAsset[] | null };
export type PhotoOptions = { crop?: boolean };

export type SystemDownload = { name: string; type: string; description: string };

/** An iPhone opens no picker while the sheet that offered it is still sliding out. */
const sheetGone = () => new Promise((resolve) => setTimeout(resolve, Platform.OS === 'ios' ? 400 : 0));

export async function pickPhoto({ crop = false }: PhotoOptions = {}): Promise<PickResult> {
  await sheetGone();
  return ImagePicker.launchImageLibraryAsync({ mediaTypes: ['images'], allowsEditing: crop, quality: 1 });
}

export async function takePhoto({ crop = false }: PhotoOptions = {}): Promise<PickResult> {
  await sheetGone();
  return ImagePicker.launchCameraAsync({ mediaTypes: ['images'], allowsEditing: crop, quality: 0.7 });
}

/** Whether the app may use the camera; asks when that is open. */
export const mayUseCamera = async (): Promise<boolean> =>
  (await ImagePicker.requestCameraPermissionsAsync()).granted;

export async function pickDocument(types: string[]): Promise<PickResult> {
  await sheetGone();
  const { canceled, assets } = await DocumentPicker.getDocumentAsync({
    type: types,
    copyToCacheDirectory: true,
  });
  return { canceled, assets: assets?.map(({ size, ...asset }) => ({ ...asset, fileSize: size })) ?? null };
}

/** What is really there, whatever the picker said about it. */
export async function getFileInfo(uri: string): Promise<{ exists: boolean; size: number }> {
  const { exists, size } = new File(uri).info();
  return { exists, size: size ?? 0 };
}

export const readBytes = (uri: string): Promise<Uint8Array> => new File(uri).bytes();

function freshFile(name: string): File {
  const folder = new Directory(Paths.cache, 'shared', String(Date.now()));
  folder.create({ intermediates: true, idempotent: true });
  const file = new File(folder, name);
  if (file.exists) file.delete();
  return file;
}

/** Fetches an address into the app's cache folder. Only a good answer becomes a file. */
export async function fetchFile(address: string, name: string): Promise<string> {
  const target = freshFile(name);
  try {
    return (await File.downloadFileAsync(address, target, { idempotent: true })).uri;
  } catch (error) {
    // A transfer that breaks off leaves the part that came.
    if (target.exists) target.delete();
    throw error;
  }
}

/**
 * Hands a fetched file to the user: on the phone through the share sheet, from which it is sent or saved. Closing the
 * sheet without a choice is no failure.
 */
export const deliverFile = (
  uri: string,
  options: { title: string; type: string; name?: string },
): Promise<void> => Sharing.shareAsync(uri, { dialogTitle: options.title, mimeType: options.type });

/** Android keeps shared storage behind a question before version 13. Throws when asking fails. */
export async function mayWriteStorage(title: string, message: string): Promise<boolean> {
  if (Platform.OS !== 'android' || Platform.Version >= 33) return true;
  const answer = await PermissionsAndroid.request('android.permission.WRITE_EXTERNAL_STORAGE', {
    title,
    message,
    buttonPositive: 'OK',
  });
  return answer === 'granted';
}

/** Lets the phone's download manager fetch an address, with its own notification. Throws when that fails. */
export async function systemDownload(
  address: string,
  { name, type, description }: SystemDownload,
): Promise<void> {
  if (Platform.OS !== 'android') {
    await deliverFile(await fetchFile(address, name), { title: name, type });
    return;
  }
  const util = (await import('react-native-blob-util')).default;
  const target =
    Platform.Version >= 29
      ? { storeInDownloads: true }
      : { path: `${util.fs.dirs.LegacyDownloadDir}/${name}` };
  await util
    .config({
      addAndroidDownloads: {
        ...target,
        useDownloadManager: true,
        notification: true,
        title: name,
        description,
        mime: type,
        mediaScannable: true,
      },
    })
    .fetch('GET', address);
}
