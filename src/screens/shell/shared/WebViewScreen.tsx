import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { EmptyState } from '@/components/ui/EmptyState';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useNav } from '@/hooks/useNav';
import { Alert } from '@/platform/alert';
import { openLink } from '@/platform/openLink';
import { WebView, type WebViewHandle } from '@/platform/webView';
import { palette } from '@/theme/palette';
import { showMessage } from '@/utils/flash';
import type { ScreenProps } from '@/utils/navigation';
import { forgetPayment } from '@/utils/placedOrders';

import { scriptAfter, scriptBefore } from '../pageScript';
import { addressToLoad, isOwnSite, isWebAddress } from '../webAddress';

const cookie = { Cookie: 'isApp=true;' };

function typeOf(message: string): unknown {
  try {
    return (JSON.parse(message) as { type?: unknown } | null)?.type;
  } catch {
    return undefined;
  }
}

/** A web page inside the app. */
export default function WebViewScreen({ route }: ScreenProps<'WebView'>) {
  const { url, headerName, token, injectedScript, leadId } = route.params;
  const { t } = useTranslation();
  const nav = useNav();
  const { bottom } = useSafeAreaInsets();
  const view = useRef<WebViewHandle>(null);
  const [loading, setLoading] = useState(false);
  const [canGoBack, setCanGoBack] = useState(false);
  const [paid, setPaid] = useState(false);
  const address = addressToLoad(url, token ?? '');
  const [page, setPage] = useState(address ?? '');
  // A page of another site gets no script that holds the token.
  const pageToken = isOwnSite(page) ? token : undefined;

  const handleBackButtonPress = () => {
    try {
      if (paid || !canGoBack) nav.goBack();
      // An outside site, a payment for one, must not be walked back through.
      else if (isOwnSite(url)) view.current?.goBack();
    } catch (error) {
      Alert.alert('error', error instanceof Error ? error.message : undefined);
    }
  };

  const onMessage = (message: string) => {
    const type = typeOf(message);
    if (type === 'paymentSuccess') {
      setPaid(true);
      void forgetPayment(url);
    } else if (type === 'closeWebView') nav.goBack();
    else if (type === 'openChat' && leadId) {
      nav.goBack();
      nav.navigate('Chat', { leadId, type: 'lead' });
    }
  };

  const mayLoad = (next: string) => {
    if (isWebAddress(next) || next === 'about:blank') return true;
    // A number to call, or the app with which a payment is made.
    void openLink(next);
    return false;
  };
  const closed = <EmptyState message={t('This page cannot be opened.')} />;

  return (
    <View style={styles.page}>
      <ScreenHeader headerName={headerName} onPress={handleBackButtonPress} />
      {address ? (
        <WebView
          ref={view}
          source={{ uri: address, headers: cookie }}
          title={headerName}
          style={styles.view}
          scriptBefore={scriptBefore(pageToken)}
          scriptAfter={scriptAfter(pageToken, injectedScript)}
          onMessage={onMessage}
          onLoadStart={() => setLoading(true)}
          onLoadEnd={() => setLoading(false)}
          onCanGoBack={setCanGoBack}
          onDownloadFailed={() =>
            showMessage({ message: t('Failed to download file. Please try again.'), type: 'danger' })
          }
          onAddress={setPage}
          failure={closed}
          mayLoad={mayLoad}
        />
      ) : (
        <View style={styles.view}>{closed}</View>
      )}
      <View style={{ height: bottom || 16 }} />
      {loading && <ActivityInd />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.white },
  view: { flex: 1, justifyContent: 'center' },
});
