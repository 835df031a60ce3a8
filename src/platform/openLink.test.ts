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

test.each([
  [
    'intent://pay?pa=shop@bank&am=10#Intent;scheme=upi;package=com.example.pay;end',
    'upi://pay?pa=shop@bank&am=10',
  ],
  ['intent://pay?pa=shop@bank#Intent;package=com.example.pay;scheme=upi;end', 'upi://pay?pa=shop@bank'],
  ['phonepe://pay?pa=shop@bank', 'phonepe://pay?pa=shop@bank'],
  ['whatsapp://send?text=Plan', 'whatsapp://send?text=Plan'],
  ['intent://send?text=Plan#Intent;scheme=whatsapp;package=com.whatsapp;end', 'whatsapp://send?text=Plan'],
  ['intent://etc/hosts#Intent;scheme=file;end', undefined],
  ['intent://pay', undefined],
])('the page that asks for %s gets %s', async (address, opened) => {
  openURL.mockClear();
  expect(await openLink(address)).toBe(Boolean(opened));
  expect(openURL.mock.calls).toEqual(opened ? [[opened]] : []);
});
