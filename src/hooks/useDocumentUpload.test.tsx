import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useEffect } from 'react';
import { Text } from 'react-native';

import { EncryptedPdf } from '@/components/forms/upload/EncryptedPdf';
import * as files from '@/platform/files';
import { checkIfPdfIsEncrypted } from '@/platform/pdfCheck';
import { showMessage } from '@/utils/flash';
import '@/translations';

import { useDocumentUpload } from './useDocumentUpload';

jest.mock('@/platform/files');
jest.mock('@/platform/pdfCheck');
jest.mock('@/utils/flash', () => ({ showMessage: jest.fn() }));

const phone = jest.mocked(files);
const send = jest.fn();
let upload: ReturnType<typeof useDocumentUpload>;

function Screen() {
  const now = useDocumentUpload({ send, endings: ['pdf', 'jpg'] });
  useEffect(() => {
    upload = now;
  });
  return (
    <>
      <Text>{`${now.fileName ?? 'nothing'}: ${now.error || 'fine'}`}</Text>
      <EncryptedPdf {...now.prompt} />
    </>
  );
}

const pick = async (name: string, { size = 10, exists = true, isProtected = false } = {}) => {
  phone.pickDocument.mockResolvedValue({ canceled: false, assets: [{ uri: `file:///${name}`, name }] });
  phone.getFileInfo.mockResolvedValue({ exists, size });
  jest.mocked(checkIfPdfIsEncrypted).mockResolvedValue(isProtected);
  await act(() => upload.pick());
};
const sent = () => send.mock.calls.map(([document]) => document as object);
const enter = (password: string) => {
  fireEvent.changeText(screen.getByLabelText('Enter password'), password);
};
const submit = () => fireEvent.press(screen.getByRole('button', { name: 'Submit' }));

beforeEach(() => {
  jest.resetAllMocks();
  render(<Screen />);
});

test('sends an ordinary document at once, without a password', async () => {
  await pick('slip.jpg', { size: 3 * 1024 * 1024 });
  expect(sent()).toEqual([
    { File: expect.objectContaining({ uri: 'file:///slip.jpg' }), FileName: 'slip.jpg' },
  ]);
  expect(screen.getByText('nothing: fine')).toBeVisible();
});

test.each([
  ['slip.exe', {}, 'Invalid file type'],
  ['slip.pdf', { size: 3 * 1024 * 1024 + 1 }, 'File size should not be greater than 3 MB'],
  ['slip.pdf', { exists: false }, 'The file cannot be read. Please choose it again.'],
])('refuses %s %j', async (name, facts, message) => {
  await pick(name, facts);
  expect(send).not.toHaveBeenCalled();
  expect(showMessage).toHaveBeenCalledWith({ message });
});

test('asks for the password of a protected PDF and forgets it when the prompt closes', async () => {
  await pick('bank.pdf', { isProtected: true });
  expect(send).not.toHaveBeenCalled();
  enter('secret');
  fireEvent(screen.getByLabelText('Enter password'), 'requestClose');
  expect(screen.queryByLabelText('Enter password')).toBeNull();
  expect(send).not.toHaveBeenCalled();

  await act(() => upload.retry());
  expect((await screen.findByLabelText('Enter password')).props.value).toBe('');
  enter('s3cret');
  submit();
  await waitFor(() => expect(sent()).toMatchObject([{ FileName: 'bank.pdf', Pass: 's3cret' }]));
  expect(upload.prompt.password).toBe('');
});

test('a failed upload keeps the document, says why and can be sent again', async () => {
  send.mockRejectedValueOnce(new Error('ERR:DISK_FULL'));
  await pick('slip.jpg');
  expect(screen.getByText('slip.jpg: Disk Full')).toBeVisible();
  await act(() => upload.retry());
  expect(send).toHaveBeenCalledTimes(2);
  expect(screen.getByText('nothing: fine')).toBeVisible();
});
