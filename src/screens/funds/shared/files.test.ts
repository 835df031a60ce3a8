import { Alert } from '@/platform/alert';
import * as phone from '@/platform/files';
import { showMessage } from '@/utils/flash';
import { navigationRef } from '@/utils/navigation';

import { downloadOnly, downloadPermission, shareOnly } from './files';

jest.mock('@/platform/files', () => ({
  mayWriteStorage: jest.fn(),
  systemDownload: jest.fn(),
  fetchFile: jest.fn(),
  getFileInfo: jest.fn(),
  deliverFile: jest.fn(),
}));
jest.mock('@/platform/alert', () => ({ Alert: { alert: jest.fn() } }));
jest.mock('@/utils/flash');
const { mayWriteStorage, systemDownload, fetchFile, deliverFile } = jest.mocked(phone);

beforeEach(() => {
  jest.resetAllMocks();
  jest.mocked(phone).getFileInfo.mockResolvedValue({ exists: true, size: 1 });
});

test.each([
  ['https://a.example/x/report.xlsx?sign=a/b.pdf', 'report.xlsx', /spreadsheetml/, 'Share Excel'],
  ['https://a.example/OLD.XLS', 'OLD.XLS', /ms-excel/, 'Share Excel'],
  ['https://a.example/..\\..\\report', 'report', /pdf/, 'Share PDF'],
])('%s is shared as %s', async (address, name, type, title) => {
  fetchFile.mockResolvedValue('file:///kept');
  await shareOnly(address);
  expect(fetchFile).toHaveBeenCalledWith(address, name, undefined);
  expect(deliverFile).toHaveBeenCalledWith('file:///kept', {
    name,
    title,
    type: expect.stringMatching(type),
  });
});

test('a slow file opens nothing over the screen that its user has gone on to', async () => {
  const front = jest
    .spyOn(navigationRef, 'getCurrentRoute')
    .mockReturnValue({ key: 'report', name: 'Report' });
  jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
  fetchFile.mockImplementation(async () => {
    front.mockReturnValue({ key: 'lead', name: 'LeadView' });
    return 'file:///kept';
  });
  await shareOnly('https://a.example/report.pdf');
  expect(fetchFile).toHaveBeenCalledTimes(1);
  expect(deliverFile).not.toHaveBeenCalled();
});

test('only a download that ended well is announced', async () => {
  systemDownload.mockRejectedValueOnce(new Error('404')).mockResolvedValueOnce();
  await downloadOnly('https://a.example/a.pdf');
  expect(showMessage).not.toHaveBeenCalled();
  await downloadOnly('https://a.example/a.pdf');
  expect(showMessage).toHaveBeenCalledWith({ message: 'Downloaded successfully', type: 'success' });
});

test('nothing is fetched without the storage, or from the phone itself', async () => {
  mayWriteStorage.mockResolvedValue(false);
  await downloadPermission('https://a.example/a.pdf');
  expect(Alert.alert).toHaveBeenCalledWith('Storage Permission Not Granted');
  await downloadOnly('file:///data/token');
  await shareOnly('content://contacts/1');
  expect([...systemDownload.mock.calls, ...fetchFile.mock.calls]).toEqual([]);
});
