import { useImperativeHandle, useRef, useState, type ReactNode, type Ref } from 'react';
import { AppState, Platform, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { WebView as PhoneWebView } from 'react-native-webview';

export type WebViewHandle = { goBack: () => void };

export type WebViewProps = {
  ref?: Ref<WebViewHandle>;
  source: { uri: string; headers?: Record<string, string> } | { html: string };
  style?: StyleProp<ViewStyle>;
  title?: string;
  /** Runs before a page's content is built; the browser cannot reach into a page of another site. */
  scriptBefore?: string;
  /** Runs after a page has loaded. */
  scriptAfter?: string;
  /** False for a card that is only looked at. */
  scrollEnabled?: boolean;
  /** Films start by themselves and play inside the page. */
  autoplay?: boolean;
  /** A phone keeps nothing of the page: no cookies, no cache. */
  incognito?: boolean;
  onMessage?: (text: string) => void;
  onLoadStart?: () => void;
  onLoadEnd?: () => void;
  /** The page could not be reached; the browser's frame does not tell. */
  onError?: () => void;
  /** Drawn over a page that could not be reached. */
  failure?: ReactNode;
  onCanGoBack?: (canGoBack: boolean) => void;
  /** A file that the page offers could not be fetched. Android's download manager tells its user by itself. */
  onDownloadFailed?: () => void;
  /** Told of each address before the view shows it. */
  onAddress?: (address: string) => void;
  /** Whether the view may go to an address that the page asks for. */
  mayLoad?: (address: string) => boolean;
};

/**
 * A phone that is short of memory ends a page, mostly while the user is in another app, such as the one that pays. What
 * stays is a blank view that never loads again: a new one takes its place, once somebody can see it.
 */
function useRounds() {
  const [round, setRound] = useState(0);
  const renew = () => {
    const begin = () => setRound((past) => past + 1);
    if (AppState.currentState === 'active') return begin();
    const watch = AppState.addEventListener('change', (state) => {
      if (state !== 'active') return;
      watch.remove();
      begin();
    });
  };
  return { round, renew };
}

/** An iPhone leaves it to the app what becomes of a file that a page offers. */
async function handOver(address: string) {
  const { deliverOffered } = await import('./files');
  await deliverOffered(address);
}

export function WebView({
  ref,
  source,
  style,
  scriptBefore,
  scriptAfter,
  scrollEnabled = true,
  autoplay = false,
  incognito = false,
  onMessage,
  onLoadStart,
  onLoadEnd,
  onError,
  failure,
  onCanGoBack,
  onDownloadFailed,
  onAddress,
  mayLoad,
}: WebViewProps) {
  const view = useRef<PhoneWebView>(null);
  const { round, renew } = useRounds();
  useImperativeHandle(ref, () => ({ goBack: () => view.current?.goBack() }), []);
  return (
    <PhoneWebView
      key={round}
      ref={view}
      source={source}
      style={style}
      originWhitelist={['*']}
      javaScriptEnabled
      domStorageEnabled
      sharedCookiesEnabled={!incognito}
      {...(incognito && { incognito, cacheEnabled: false, cacheMode: 'LOAD_NO_CACHE' })}
      {...(autoplay && {
        allowsInlineMediaPlayback: true,
        mediaPlaybackRequiresUserAction: false,
        nestedScrollEnabled: true,
      })}
      thirdPartyCookiesEnabled
      mixedContentMode="compatibility"
      setSupportMultipleWindows={false}
      scrollEnabled={scrollEnabled}
      bounces={scrollEnabled}
      overScrollMode={scrollEnabled ? 'always' : 'never'}
      showsHorizontalScrollIndicator={scrollEnabled}
      showsVerticalScrollIndicator={scrollEnabled}
      // Android enlarges a page's words with the phone's own, and a card has no room for that.
      {...(!scrollEnabled && { textZoom: 100 })}
      injectedJavaScriptBeforeContentLoaded={scriptBefore}
      injectedJavaScript={scriptAfter}
      onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data)}
      onLoadStart={({ nativeEvent }) => {
        // Android also tells of addresses that a page gives itself: those load nothing, and no end follows.
        if (Platform.OS !== 'android' || nativeEvent.loading) onLoadStart?.();
      }}
      onLoadEnd={onLoadEnd}
      // Without a handler the library logs the address, which may hold a token.
      onError={() => onError?.()}
      onFileDownload={({ nativeEvent }) => {
        // The page stays, and nothing else tells that it has stopped loading.
        onLoadEnd?.();
        handOver(nativeEvent.downloadUrl).catch(() => onDownloadFailed?.());
      }}
      onRenderProcessGone={renew}
      onContentProcessDidTerminate={renew}
      // The phone's own page and the library's would show the address and codes.
      renderError={() => <View style={styles.failure}>{failure}</View>}
      onNavigationStateChange={({ canGoBack, url }) => {
        onCanGoBack?.(canGoBack);
        onAddress?.(url);
      }}
      onShouldStartLoadWithRequest={({ url, ...request }) => {
        const isTopFrame = request.isTopFrame as boolean | undefined;
        // Frames inside the page are the page's own affair. Android doesn't say which one asks, but leaves out what
        // frames load from the web; what a page has made itself leads nowhere.
        if (isTopFrame === false || (isTopFrame === undefined && /^(data|blob):/i.test(url))) return true;
        if (mayLoad && !mayLoad(url)) return false;
        onAddress?.(url);
        return true;
      }}
    />
  );
}

const styles = StyleSheet.create({
  failure: { position: 'absolute', inset: 0, justifyContent: 'center', backgroundColor: 'white' },
});
