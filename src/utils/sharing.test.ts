import { fetchFile } from '@/platform/files';

import { notePlace } from './navigation';
import { fetchAndShare } from './sharing';

jest.mock('@/platform/files');
jest.mock('./navigation');

test.each([true, false])(
  'a file that cannot be had is told to a user who still waits there: %s',
  async (isHere) => {
    jest.mocked(notePlace).mockReturnValue(() => isHere);
    jest.mocked(fetchFile).mockRejectedValue(new Error('No answer'));
    const sharing = fetchAndShare('https://files.example/a.pdf', {
      title: 'Report',
      name: 'a.pdf',
      type: 'application/pdf',
    });
    expect(await sharing.then(String, String)).toBe(isHere ? 'Error: No answer' : 'false');
  },
);
