import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';

import type { WebViewProps } from './webView';

export type { WebViewHandle, WebViewProps } from './webView';

/** Tells the app of a pressed link, since a card never leaves its page. */
const reportLinks = `<script>
document.addEventListener('click', function (event) {
  var link = event.target.closest && event.target.closest('a[href]');
  if (!link) return;
  event.preventDefault();
  parent.postMessage(JSON.stringify({ frameLink: link.href }), '*');
}, true);
</script>`;

/**
 * A page in a frame without access to the app. The frame keeps its page's own origin (its cookies and storage)
 * only where that is another one than the app's. How far it can go back no page may tell, so it never can.
 */
export function WebView({
  source,
  style,
  title,
  scriptAfter,
  autoplay,
  onMessage,
  onLoadStart,
  onLoadEnd,
  mayLoad,
}: WebViewProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const latest = useRef({ onMessage, onLoadStart, mayLoad });
  useEffect(() => {
    latest.current = { onMessage, onLoadStart, mayLoad };
  });

  const page = 'html' in source ? source.html : source.uri;
  useEffect(() => {
    if (page) latest.current.onLoadStart?.();
  }, [page]);
  useEffect(() => {
    const receive = ({ source: from, data }: MessageEvent) => {
      if (from !== frame.current?.contentWindow || typeof data !== 'string') return;
      const link = linkOf(data);
      if (link) latest.current.mayLoad?.(link);
      else latest.current.onMessage?.(data);
    };
    window.addEventListener('message', receive);
    return () => window.removeEventListener('message', receive);
  }, []);

  const content =
    'html' in source
      ? {
          srcDoc: `${source.html}${reportLinks}<script>${scriptAfter ?? ''}</script>`,
          sandbox: 'allow-scripts',
        }
      : { src: source.uri, sandbox: sandboxOf(source.uri) };
  return (
    <iframe
      ref={frame}
      title={title ?? 'Web page'}
      style={{ border: 0, width: '100%', flex: 1, ...(StyleSheet.flatten(style) as object) }}
      onLoad={onLoadEnd}
      allow={autoplay ? 'autoplay *' : undefined}
      referrerPolicy="no-referrer"
      {...content}
    />
  );
}

function sandboxOf(address: string) {
  const foreign = URL.canParse(address) && new URL(address).origin !== window.location.origin;
  return `allow-scripts allow-forms allow-popups allow-downloads${foreign ? ' allow-same-origin' : ''}`;
}

function linkOf(message: string): string | undefined {
  try {
    const { frameLink } = JSON.parse(message) as { frameLink?: unknown };
    return typeof frameLink === 'string' ? frameLink : undefined;
  } catch {
    return undefined;
  }
}
