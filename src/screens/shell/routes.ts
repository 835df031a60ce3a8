import type { RouteLoaders } from '@/utils/navigation';

export const routes = {
  WebView: () => import('./WebViewScreen'),
  t1: () => import('./DummyView'),
} satisfies RouteLoaders;

declare module '@/utils/navigation' {
  interface Routes {
    WebView: {
      url: string;
      /** Title of the header, translated. */
      headerName?: string;
      /** The signed-in user's token. Only the platform's own pages get it. */
      token?: string | null;
      /** Runs in the page after the screen's own steps. */
      injectedScript?: string;
      /** The lead whose chat the page may ask to open. */
      leadId?: string;
      appGoBack?: unknown;
    };
    t1: undefined;
  }
}
