import { act, render } from '@testing-library/react-native';
import { useEffect } from 'react';
import { AppState, Platform } from 'react-native';
import { WebView as PhoneWebView } from 'react-native-webview';

import { deliverOffered } from './files';
import { WebView } from './webView';

jest.mock('react-native-webview', () => ({ WebView: jest.fn(() => null) }));
jest.mock('./files', () => ({ deliverOffered: jest.fn() }));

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

// RNCWebViewClient.java tells of every address in the page's history as of a start.
test.each([
  ['android', false, 0],
  ['android', true, 1],
  ['ios', false, 1],
] as const)('on %s a start with "loading" %s begins %i pages', (system, loading, pages) => {
  const { OS } = Platform;
  Platform.OS = system;
  const onLoadStart = jest.fn();
  render(<WebView source={{ uri: 'https://a.example' }} onLoadStart={onLoadStart} />);
  const start = jest.mocked(PhoneWebView).mock.lastCall?.[0].onLoadStart as unknown as (
    event: object,
  ) => void;
  start({ nativeEvent: { loading } });
  Platform.OS = OS;
  expect(onLoadStart).toHaveBeenCalledTimes(pages);
});

// RNCWebViewImpl.m stops the page's way to a file, and says nothing else about it.
test('hands over the file that a page offers on an iPhone, or tells that it could not', async () => {
  const [ended, failed] = [jest.fn(), jest.fn()];
  jest.mocked(deliverOffered).mockResolvedValueOnce().mockRejectedValueOnce(new Error('gone'));
  render(<WebView source={{ uri: 'https://a.example' }} onLoadEnd={ended} onDownloadFailed={failed} />);
  const offer = jest.mocked(PhoneWebView).mock.lastCall?.[0].onFileDownload as unknown as (
    event: object,
  ) => void;
  for (const failures of [0, 1]) {
    offer({ nativeEvent: { downloadUrl: 'https://a.example/policy' } });
    // oxlint-disable-next-line no-await-in-loop -- one file after the other
    await act(async () => {});
    expect(failed).toHaveBeenCalledTimes(failures);
  }
  expect(deliverOffered).toHaveBeenLastCalledWith('https://a.example/policy');
  expect(ended).toHaveBeenCalledTimes(2);
});

// RNCWebViewClient.java and RNCWebViewImpl.m tell that the page's process is gone, and leave the dead view in place.
test.each(['onRenderProcessGone', 'onContentProcessDidTerminate'] as const)(
  'begins a page anew that the phone has ended, once it is looked at again (%s)',
  (event) => {
    const begun = jest.fn();
    const phone = jest.mocked(PhoneWebView as unknown as (props: object) => null);
    phone.mockImplementation(() => {
      useEffect(begun, []);
      return null;
    });
    const listen = jest.spyOn(AppState, 'addEventListener');
    Object.assign(AppState, { currentState: 'background' });
    render(<WebView source={{ uri: 'https://a.example' }} />);

    const props = phone.mock.lastCall?.[0] as Record<typeof event, () => void>;
    act(() => props[event]());
    expect(begun).toHaveBeenCalledTimes(1);
    act(() => listen.mock.lastCall?.[1]('active'));
    expect(begun).toHaveBeenCalledTimes(2);
  },
);
