import { PermissionsAndroid, Platform } from 'react-native';

import { mayUseCamera, systemDownload, takePhoto, whereNow } from './files';

const mockPhotos: object[] = [];
const mockFiles = new Set<string>();
jest.mock('expo-file-system', () => ({
  Directory: class {
    uri = 'cache/';
    list = () => mockPhotos;
    create = () => {};
  },
  File: class {
    uri: string;
    size: number;
    lastModified: number;
    constructor(place: string | { uri: string }, size: number, lastModified: number) {
      this.uri = typeof place === 'string' ? place : `${place.uri}${size}`;
      this.size = size;
      this.lastModified = lastModified;
    }
    static downloadFileAsync = async (_address: string, target: object) => target;
    get exists() {
      return mockFiles.has(this.uri);
    }
    copy = async ({ uri }: { uri: string }) => void mockFiles.add(uri);
  },
  Paths: {
    document: { uri: 'Files/' },
    cache: { uri: 'file:///var/mobile/Containers/Data/Application/NEW/Library/Caches/' },
  },
}));
jest.mock('expo-document-picker', () => ({}));
const mockCamera = jest.fn();
jest.mock('expo-image-picker', () => ({
  CameraType: {},
  requestCameraPermissionsAsync: async () => ({ granted: true }),
  launchCameraAsync: () => mockCamera(),
}));
jest.mock('./photos', () => ({ sendablePhotos: (result: object) => result }));
jest.mock('expo-sharing', () => ({}));
const mockFetch = jest.fn(async () => ({}));
jest.mock('react-native-blob-util', () => ({
  __esModule: true,
  default: { fs: { dirs: { LegacyDownloadDir: '/sdcard/Download' } }, config: () => ({ fetch: mockFetch }) },
}));

afterEach(() => jest.restoreAllMocks());

const photo = (home: string) =>
  `file:///var/mobile/Containers/Data/Application/${home}/Library/Caches/a%20b.jpg`;

test("finds a kept file again after an iPhone has moved the app's folder", () => {
  expect(whereNow(photo('OLD'))).toBe(photo('NEW'));
  expect(whereNow('file:///data/user/0/app/cache/a.jpg')).toBe('file:///data/user/0/app/cache/a.jpg');
});

test('a download lies in the folder of the app on an iPhone, and takes the place of no other', async () => {
  jest.replaceProperty(Platform, 'OS', 'ios');
  for (const name of ['Report.pdf', 'Report.pdf', 'Report.pdf', 'Notes'])
    await systemDownload('https://a.example/b', { name, type: '', description: '' });
  expect([...mockFiles]).toEqual([
    'Files/Report.pdf',
    'Files/Report-1.pdf',
    'Files/Report-2.pdf',
    'Files/Notes',
  ]);
});

test('asks an old Android for the storage before its download manager writes there', async () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  const version = jest.spyOn(Platform, 'Version', 'get').mockReturnValue(28);
  const ask = jest.spyOn(PermissionsAndroid, 'request').mockResolvedValue('denied');
  const download = () =>
    systemDownload('https://a.example/b.pdf', { name: 'b.pdf', type: 'application/pdf', description: '' });

  await expect(download()).rejects.toThrow('Storage Permission Not Granted');
  expect(mockFetch).not.toHaveBeenCalled();

  ask.mockResolvedValue('granted');
  await download();
  expect(mockFetch).toHaveBeenCalledTimes(1);

  ask.mockClear();
  version.mockReturnValue(34);
  await download();
  expect(ask).not.toHaveBeenCalled();
  expect(mockFetch).toHaveBeenCalledTimes(2);
});

test("an old Android's camera stays closed without the storage", async () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  const version = jest.spyOn(Platform, 'Version', 'get').mockReturnValue(28);
  jest.spyOn(PermissionsAndroid, 'request').mockResolvedValue('denied');
  expect(await mayUseCamera()).toBe(false);
  version.mockReturnValue(29);
  expect(await mayUseCamera()).toBe(true);
});

test('the photo that was taken as the phone ended the app goes to whom asks for the same again, once', async () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  const photoOf = (uri: string) => ({ canceled: false, assets: [{ uri }] });
  const take = async (purpose: string) => (await takePhoto({ purpose })).assets?.[0]?.uri;
  mockCamera.mockReturnValue(new Promise(() => {}));
  const { File } = jest.requireMock<{ File: new (uri: string, size: number, at: number) => object }>(
    'expo-file-system',
  );
  const soon = Date.now() + 60_000;
  mockPhotos.push(new File('old', 9, 1), new File('lost', 9, soon), new File('empty', 0, soon + 1));
  const askFor = async (purpose: string) => {
    void take(purpose);
    await new Promise((resolve) => setTimeout(resolve, 100));
  };

  await askFor('the PAN card');
  mockCamera.mockResolvedValue(photoOf('new'));
  expect(await take('a selfie')).toBe('new');

  mockCamera.mockReturnValue(new Promise(() => {}));
  await askFor('the PAN card');
  mockCamera.mockResolvedValue(photoOf('new'));
  expect(await take('the PAN card')).toBe('lost');
  expect(await take('the PAN card')).toBe('new');
});
