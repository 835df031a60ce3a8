import { whereNow } from './files';

jest.mock('expo-file-system', () => ({
  Paths: { cache: { uri: 'file:///var/mobile/Containers/Data/Application/NEW/Library/Caches/' } },
}));
jest.mock('expo-document-picker', () => ({}));
jest.mock('expo-image-picker', () => ({}));
jest.mock('expo-sharing', () => ({}));

const photo = (home: string) =>
  `file:///var/mobile/Containers/Data/Application/${home}/Library/Caches/a%20b.jpg`;

test("finds a kept file again after an iPhone has moved the app's folder", () => {
  expect(whereNow(photo('OLD'))).toBe(photo('NEW'));
  expect(whereNow('file:///data/user/0/app/cache/a.jpg')).toBe('file:///data/user/0/app/cache/a.jpg');
});
