import { Linking, Platform } from 'react-native';

import { openLink } from './openLink';

const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);

test.each([
  ['tel:+91 98765 43210', 'tel:+91%2098765%2043210'],
  [
    'https://example.com/My%20plan 100%25.pdf?a=1&b=[2]#top',
    'https://example.com/My%20plan%20100%25.pdf?a=1&b=%5B2%5D#top',
  ],
  ['mailto:asha%40example.com', 'mailto:asha%40example.com'],
])('an iPhone gets %s as an address that it can read', async (url, read) => {
  jest.replaceProperty(Platform, 'OS', 'ios');
  expect(await openLink(url)).toBe(true);
  expect(openURL).toHaveBeenLastCalledWith(read);
});
