import * as DocumentPicker from 'expo-document-picker';
import { File, Paths } from 'expo-file-system';
import * as ImagePicker from 'expo-image-picker';
import * as Sharing from 'expo-sharing';
import { PermissionsAndroid, Platform } from 'react-native';

import { freshFile, freshFolder } from './freshFile';
import { keepingPhoto } from './lostPhoto';
import { sendablePhotos, withoutHeic } from './photos';
import { present } from './presentations';
import { wellFormed } from './wellFormed';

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
/** `quality` runs from 0 to 1. */
export type CameraOptions = PhotoOptions & {
  lens?: 'front' | 'back';
  quality?: number;
  /** What is photographed: asked for it again after the phone has ended the app, the camera gives the photo taken then. */
  purpose?: string;
};

export type RequestHeaders = Record<string, string>;
export type SystemDownload = { name: string; type: string; description: string; headers?: RequestHeaders };
export type SavedFile = { name: string; type: string; title: string; description: string };
/** `message` goes along with the file on a phone; `name` is that of the browser's download. */
export type Delivery = { title: string; type: string; name?: string; message?: string };

export async function pickPhoto({ crop = false }: PhotoOptions = {}): Promise<PickResult> {
  return present(() =>
    ImagePicker.launchImageLibraryAsync({ mediaTypes: ['images'], allowsEditing: crop, quality: 1 }),
  ).then(sendablePhotos);
}

export async function takePhoto({
  crop = false,
  lens = 'back',
  quality = 0.7,
  purpose,
}: CameraOptions = {}): Promise<PickResult> {
  const take = () =>
    ImagePicker.launchCameraAsync({
      mediaTypes: ['images'],
      allowsEditing: crop,
      quality,
      cameraType: ImagePicker.CameraType[lens],
    });
  return sendablePhotos(await keepingPhoto(purpose, () => present(take)));
}

/**
 * Whether the app may use the camera; asks when that is open. Before version 10, Android's camera opens only for an app
 * that may also write to the storage.
 */
export async function mayUseCamera(): Promise<boolean> {
  const { granted } = await ImagePicker.requestCameraPermissionsAsync();
  if (!granted || Platform.OS !== 'android' || Platform.Version >= 29) return granted;
  return mayWriteStorage('Storage Permission Required', 'App needs access to your storage to take photos');
}

/**
 * A copy that stays readable. Android's picker would make it while the whole app stands still: for a file in the cloud,
 * as long as the network takes.
 */
async function copyPicked(asset: PickedAsset): Promise<PickedAsset> {
  const { fs } = (await import('react-native-blob-util')).default;
  const copy = freshFile(`picked${/\.\w{1,10}$/.exec(asset.name ?? '')?.[0] ?? ''}`);
  await fs.cp(asset.uri, pathOf(copy.uri));
  return { ...asset, uri: copy.uri };
}

export async function pickDocument(types: string[]): Promise<PickResult> {
  const isAndroid = Platform.OS === 'android';
  const { canceled, assets } = await present(() =>
    DocumentPicker.getDocumentAsync({ type: types, copyToCacheDirectory: !isAndroid }),
  );
  if (canceled) return { canceled, assets: null };
  const picked = assets.map(({ size, ...asset }) => ({ ...asset, fileSize: size }));
  const files = isAndroid ? await Promise.all(picked.map(copyPicked)) : picked;
  return { canceled, assets: await Promise.all(files.map(withoutHeic)) };
}

/** The plain path, as the download library takes it. */
const pathOf = (uri: string) => decodeURIComponent(uri.replace('file://', ''));

/** What is really there, whatever the picker said about it. */
export async function getFileInfo(uri: string): Promise<{ exists: boolean; size: number }> {
  const { exists, size } = new File(uri).info();
  return { exists, size: size ?? 0 };
}

/** The app's own folder on an iPhone. Each new version of the app gets another, with the same files. */
const HOME = /^.*\/Containers\/Data\/Application\/[^/]+\//;

/** Where a file of the app lies by now, whose address was kept. */
export function whereNow(uri: string): string {
  const home = HOME.exec(Paths.cache.uri)?.[0];
  return home ? uri.replace(HOME, home) : uri;
}

export const readBytes = (uri: string): Promise<Uint8Array> => new File(uri).bytes();

/** Fetches an address into the app's cache folder. Only a good answer becomes a file. */
export async function fetchFile(address: string, name: string, headers?: RequestHeaders): Promise<string> {
  const target = freshFile(name);
  try {
    return (await File.downloadFileAsync(wellFormed(address), target, { idempotent: true, headers })).uri;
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
export async function deliverFile(uri: string, { title, type, message }: Delivery): Promise<void> {
  if (!message) return present(() => Sharing.shareAsync(uri, { dialogTitle: title, mimeType: type }));
  // Only this library sends words along with a file.
  const { default: sheet } = await import('react-native-share');
  await present(() => sheet.open({ url: uri, title, type, message, failOnCancel: false }));
}

/** Fetches what a web page offers and hands it to the user, under the name that its server gives it. */
export async function deliverOffered(address: string): Promise<void> {
  const file = await File.downloadFileAsync(address, freshFolder());
  await deliverFile(file.uri, { title: file.name, type: file.type });
}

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

/** Before version 10, Android ends an app that has its download manager write to the downloads unallowed. */
async function needStorage(): Promise<void> {
  const reason = 'App needs access to your storage to download the file';
  if (!(await mayWriteStorage('Storage Permission Required', reason)))
    throw new Error('Storage Permission Not Granted');
}

/** Copies a file to where an iPhone's user finds it: the app's folder in "Files". A name that is taken gets a number. */
async function copyToFiles(uri: string, name: string): Promise<boolean> {
  let copy = new File(Paths.document, name);
  for (let number = 1; copy.exists; number++)
    copy = new File(Paths.document, name.replace(/(\.\w+)?$/, `-${number}$1`));
  await new File(uri).copy(copy);
  return copy.exists;
}

/**
 * Puts what an address holds among the user's files: on Android by the phone's download manager, with its own
 * notification. Throws when that fails.
 */
export async function systemDownload(
  address: string,
  { name, type, description, headers }: SystemDownload,
): Promise<void> {
  if (Platform.OS !== 'android') {
    await copyToFiles(await fetchFile(address, name, headers), name);
    return;
  }
  const shared = Platform.Version >= 29;
  if (!shared) await needStorage();
  const util = (await import('react-native-blob-util')).default;
  const target = shared ? { storeInDownloads: true } : { path: `${util.fs.dirs.LegacyDownloadDir}/${name}` };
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
    .fetch('GET', address, headers);
}

/**
 * Copies a file of the app to where the user finds it. Answers whether the copy is there. Throws when copying fails or is
 * not allowed.
 */
export async function saveToDownloads(
  uri: string,
  { name, type, title, description }: SavedFile,
): Promise<boolean> {
  if (Platform.OS !== 'android') return copyToFiles(uri, name);
  const { fs, android, MediaCollection } = (await import('react-native-blob-util')).default;
  const source = pathOf(uri);
  const path = `${fs.dirs.LegacyDownloadDir}/${name}`;
  if (Platform.Version >= 29) {
    await MediaCollection.copyToMediaStore({ name, parentFolder: '', mimeType: type }, 'Download', source);
  } else {
    await needStorage();
    await fs.cp(source, path);
    if (!(await fs.exists(path))) return false;
  }
  // The file is saved whether or not the download manager agrees to announce it.
  await android
    .addCompleteDownload({ title, description, mime: type, path, showNotification: true })
    .catch(() => {});
  return true;
}
