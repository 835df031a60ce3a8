import { act, render } from '@testing-library/react-native';
import { useEffect } from 'react';
import { AppState } from 'react-native';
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
