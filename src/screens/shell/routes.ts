import type { Settings } from '@/components/forms/picker/settings';
import type { RouteTable } from '@/utils/navigation';

export const routes = {
  WebView: { load: () => import('./shared/WebViewScreen'), identity: ['url'], ahead: true, instant: true },
  FormPicker: { load: () => import('./picker/PickerScreen'), ahead: true, instant: true },
  AdvisorToolkit: () => import('./toolkit/AdvisorToolkit'),
  // Names that older links know. Nothing in the app opens them.
  AnimatedMultiStep: () => import('@/components/forms/wizard/AnimatedMultiStep'),
  Customalert: () => import('./picker/AlertScreen'),
  t1: () => import('./DummyView'),
} satisfies RouteTable;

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
    /** Opened by pickers only: the settings hold functions, which no address can carry. */
    FormPicker: { props: Settings };
    AdvisorToolkit: undefined;
    AnimatedMultiStep: undefined;
    Customalert: undefined;
    t1: undefined;
  }
}
