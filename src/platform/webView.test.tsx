import { render } from '@testing-library/react-native';
import { WebView as PhoneWebView } from 'react-native-webview';

import { WebView } from './webView';

jest.mock('react-native-webview', () => ({ WebView: jest.fn(() => null) }));

type Ask = (request: { url: string; isTopFrame?: boolean }) => boolean;

// RNCWebViewClient.java tells no frame; RNCWebViewImpl.m does.
test.each([
  ['Android', { url: 'intent://pay#Intent;scheme=upi;end' }, false],
  ['Android', { url: 'https://pay.example/' }, true],
  ['Android', { url: 'blob:https://pay.example/1' }, true],
  ['an iPhone', { url: 'itms-apps://store', isTopFrame: true }, false],
  ['an iPhone', { url: 'about:srcdoc', isTopFrame: false }, true],
])('on %s, the page asks for %j', (_system, request, isLoaded) => {
  render(<WebView source={{ uri: 'https://a.example' }} mayLoad={(url) => url.startsWith('https:')} />);
  const ask = jest.mocked(PhoneWebView).mock.lastCall?.[0].onShouldStartLoadWithRequest as Ask | undefined;
  expect(ask?.(request)).toBe(isLoaded);
});
