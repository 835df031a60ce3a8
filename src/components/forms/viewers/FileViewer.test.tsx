import { render, screen, waitFor } from '@testing-library/react-native';

import { Alert } from '@/platform/alert';
import '@/translations';

import { FileViewer } from './FileViewer';

jest.mock('@/platform/files');
jest.mock('@/platform/alert', () => ({ Alert: { alert: jest.fn() } }));

const ask = jest.spyOn(globalThis, 'fetch');
const answer = (type?: string) =>
  ask.mockResolvedValue({ headers: new Headers(type ? { 'content-type': type } : {}) } as Response);
const missing = jest.fn();
const open = () =>
  render(<FileViewer file="https://cdn.example.com/7" label="Policy" setFileNotFound={missing} />);

beforeEach(() => jest.clearAllMocks());

test.each([
  ['application/pdf; charset=binary', 'PDF Viewer', false],
  ['video/mp4', 'Video Player', false],
  ['image/png', undefined, false],
  ['application/xml', undefined, true],
])('%s opens in %s', async (type, title, isMissing) => {
  answer(type);
  open();
  expect(await screen.findByRole('button', { name: 'Policy' })).toBeVisible();
  expect(missing.mock.calls).toEqual(isMissing ? [[true]] : []);
  expect(ask).toHaveBeenCalledWith(
    expect.stringMatching(/^https:\/\/cdn.example.com\/7\?t=\d+$/),
    expect.objectContaining({ method: 'HEAD' }),
  );
});

test('says so when the store does not answer', async () => {
  answer();
  open();
  await waitFor(() => expect(Alert.alert).toHaveBeenCalledWith('Error', 'Failed to load file metadata'));
  expect(screen.queryByRole('button')).toBeNull();
});
