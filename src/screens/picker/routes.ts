import type { Settings } from '@/components/forms/picker/settings';
import type { RouteLoaders } from '@/utils/navigation';

export const routes = {
  FormPicker: () => import('./PickerScreen'),
  // Names that older links know. Nothing in the app opens them.
  AnimatedMultiStep: () => import('@/components/forms/wizard/AnimatedMultiStep'),
  Customalert: () => import('./AlertScreen'),
} satisfies RouteLoaders;

declare module '@/utils/navigation' {
  interface Routes {
    /** Opened by pickers only: the settings hold functions, which no address can carry. */
    FormPicker: { props: Settings };
    AnimatedMultiStep: undefined;
    Customalert: undefined;
  }
}
