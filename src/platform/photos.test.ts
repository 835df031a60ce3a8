import { sendablePhotos, withoutHeic } from './photos';

const sizes: Record<string, number> = { 'file:///made.jpg': 900_000 };
const mockSizeOf = (uri: string) => sizes[uri] ?? 1000;
jest.mock('expo-file-system', () => ({
  File: function File(this: { size: number }, uri: string) {
    this.size = mockSizeOf(uri);
  },
}));

/** ImageManipulatorModule.kt and .swift: each step answers a shared object, and a resize joins the context's queue. */
const mockResize = jest.fn();
jest.mock('expo-image-manipulator', () => ({
  SaveFormat: { JPEG: 'jpeg' },
  ImageManipulator: {
    manipulate: () => {
      const image = (width: number, height: number) => ({
        width,
        height,
        release() {},
        saveAsync: async ({ format }: { format: string }) => ({
          uri: `file:///made.${format.replace('e', '')}`,
        }),
      });
      const context = {
        release() {},
        renderAsync: async () => image(4032, 3024),
        resize: (size: object) => {
          mockResize(size);
          return context;
        },
      };
      return context;
    },
  },
}));

const jpeg = { uri: 'file:///made.jpg', mimeType: 'image/jpeg', fileSize: 900_000 };

test.each([
  [
    'a HEIC of the gallery',
    { uri: 'file:///1.heic', fileName: 'IMG_1.HEIC', mimeType: 'image/heic' },
    'IMG_1.jpg',
  ],
  ['a photo too large to be sent', { uri: 'file:///big.jpeg', fileName: 'PAN.card.jpeg' }, 'PAN.card.jpg'],
])('%s goes out as a JPEG that says so', async (_name, asset, fileName) => {
  sizes['file:///big.jpeg'] = 4_500_000;
  const { assets } = await sendablePhotos({ canceled: false, assets: [asset] });
  expect(assets).toEqual([{ ...jpeg, fileName }]);
  expect(mockResize).toHaveBeenLastCalledWith({ width: 3000 });
});

test('a HEIC among the documents too; what others can open stays as it is', async () => {
  expect(await withoutHeic({ uri: 'file:///2', name: 'scan.heic' })).toEqual({ ...jpeg, name: 'scan.jpg' });
  const paper = { uri: 'file:///3', name: 'scan.pdf', mimeType: 'application/pdf' };
  expect(await withoutHeic(paper)).toBe(paper);
  expect(await sendablePhotos({ canceled: true, assets: null })).toEqual({ canceled: true, assets: null });
});
