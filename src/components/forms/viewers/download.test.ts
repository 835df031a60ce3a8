import { Alert } from '@/platform/alert';
import * as files from '@/platform/files';
import * as web from '@/platform/files.web';
import { showMessage } from '@/utils/flash';

import { checkPermission, downloadAndShare } from './download';

jest.mock('@/platform/files');
jest.mock('@/platform/alert', () => ({ Alert: { alert: jest.fn() } }));
jest.mock('@/utils/flash', () => ({ showMessage: jest.fn() }));

const phone = jest.mocked(files);
const address = 'https://cdn.example.com/x.com/';

beforeEach(() => {
  jest.resetAllMocks();
  jest.spyOn(Date, 'now').mockReturnValue(1000);
  phone.fetchFile.mockImplementation(async (_address, name) => `file:///cache/${name}`);
  phone.getFileInfo.mockResolvedValue({ exists: true, size: 1 });
});

test.each([
  ['pdf', 'a.pdf', 'newsletter_1000.pdf', 'application/pdf', 'Save File'],
  ['pdf', 'PolicyCopy', 'newsletter_1000.pdf', 'application/octet-stream', 'Save File'],
  ['image', 'a.PNG', 'image_1000.PNG', 'image/jpeg', 'Save Image'],
  ['image', 'a.png?t=5', 'image_1000.png', 'image/png', 'Save Image'],
  ['video', 'a.MOV', 'video_1000.mov', 'video/mov', 'Save Video'],
  ['video', 'a', 'video_1000.mp4', 'video/mp4', 'Save Video'],
] as const)('a %s at %s is handed over as %s', async (kind, path, name, type, title) => {
  await downloadAndShare(address + path, kind);
  expect(phone.deliverFile).toHaveBeenCalledWith(`file:///cache/${name}`, { title, type, name });
  expect(showMessage).not.toHaveBeenCalled();
});

test('a refused download is a failure, and nothing is handed over', async () => {
  phone.fetchFile.mockRejectedValue(new Error('status 404'));
  await expect(downloadAndShare(`${address}a.jpg`, 'image')).resolves.toBe('Failed to download image');
  expect(showMessage).toHaveBeenCalledWith({ message: 'Failed to download image', type: 'danger' });
  expect(phone.deliverFile).not.toHaveBeenCalled();
});

test.each([
  [200, true],
  [404, false],
  [500, false],
])('in the browser an answer of status %i is a file: %s', async (status, isFile) => {
  const { fetchFile } = jest.requireActual<typeof web>('@/platform/files.web');
  jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response('<Error/>', { status }));
  URL.createObjectURL = () => 'blob:1';
  await (isFile
    ? expect(fetchFile(address, 'a.pdf')).resolves.toBe('blob:1')
    : expect(fetchFile(address, 'a.pdf')).rejects.toThrow(String(status)));
});

test('a system download asks for the storage first and says how it went', async () => {
  const report = jest.fn();
  phone.mayWriteStorage.mockResolvedValueOnce(false);
  await checkPermission(`${address}a.docx`, report);
  expect(report).toHaveBeenLastCalledWith(false, 'Storage Permission Not Granted');
  expect(Alert.alert).toHaveBeenCalledWith('Error', 'Storage Permission Not Granted');
  expect(phone.systemDownload).not.toHaveBeenCalled();

  phone.mayWriteStorage.mockResolvedValue(true);
  await checkPermission(`${address}a`, report);
  expect(report).toHaveBeenLastCalledWith(true, 'File downloaded successfully');
  expect(phone.systemDownload).toHaveBeenCalledWith(
    `${address}a`,
    expect.objectContaining({ name: expect.stringMatching(/^newsletter_\d+\.jpg$/), type: 'image/jpeg' }),
  );

  phone.systemDownload.mockRejectedValue(new Error('status 404'));
  await checkPermission(`${address}a`, report);
  expect(report).toHaveBeenLastCalledWith(false, 'Failed to download file. Please try again.');
});
