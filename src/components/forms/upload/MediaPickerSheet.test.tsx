import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import * as files from '@/platform/files';
import { showMessage } from '@/utils/flash';
import '@/translations';

import { MediaPickerSheet } from './MediaPickerSheet';

jest.mock('@/platform/files');
jest.mock('@/utils/flash', () => ({ showMessage: jest.fn() }));

const phone = jest.mocked(files);
const callBack = jest.fn();
const limit = 3 * 1024 * 1024;

const open = (allowDocuments = true) => {
  render(
    <MediaPickerSheet callBack={callBack} allowDocuments={allowDocuments} crop>
      <Text>Photo</Text>
    </MediaPickerSheet>,
  );
  fireEvent.press(screen.getByRole('button', { name: 'Choose a file' }));
};
const choose = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })));

jest.useFakeTimers();
beforeEach(() => jest.clearAllMocks());
// Lets the sheet slide out.
afterEach(() => act(() => jest.runAllTimers()));

test.each([
  ['image/jpeg', limit, undefined],
  ['image/jpeg', limit + 1, 'File size exceeds 3MB. Please choose a smaller file.'],
  ['image/jpeg', undefined, 'File does not exist. Please try again.'],
  ['application/zip', 5, 'Please choose a picture or a PDF file.'],
])('a picked %s of %s bytes: %s', async (mimeType, size, message) => {
  const result = { canceled: false, assets: [{ uri: 'file:///a', mimeType }] };
  phone.pickDocument.mockResolvedValue(result);
  phone.getFileInfo.mockResolvedValue({ exists: size !== undefined, size: size ?? 0 });
  open();
  await choose('Document');
  expect(callBack.mock.calls).toEqual(message ? [] : [[result]]);
  expect(jest.mocked(showMessage).mock.calls).toEqual(message ? [[{ message }]] : []);
});

test('without the permission the camera stays closed', async () => {
  phone.mayUseCamera.mockResolvedValue(false);
  open(false);
  expect(screen.queryByRole('button', { name: 'Document' })).toBeNull();
  await choose('Camera');
  expect(showMessage).toHaveBeenCalledWith({ message: 'Camera permission is required to take a photo.' });
  expect(phone.takePhoto).not.toHaveBeenCalled();
});

test('a cancelled picker changes nothing', async () => {
  phone.pickPhoto.mockResolvedValue({ canceled: true, assets: null });
  open();
  await choose('Gallery');
  expect(phone.pickPhoto).toHaveBeenCalledWith({ crop: true });
  expect(callBack).not.toHaveBeenCalled();
  expect(showMessage).not.toHaveBeenCalled();
});
