import type { Settings } from '@/components/forms/picker/settings';
import type { RouteLoaders } from '@/utils/navigation';

export const routes = { FormPicker: () => import('./PickerScreen') } satisfies RouteLoaders;

declare module '@/utils/navigation' {
  interface Routes {
    /** Opened by pickers only: the settings hold functions, which no address can carry. */
    FormPicker: { props: Settings };
  }
}
