import type { RouteLoaders } from '@/utils/navigation';

/** Every common widget in each of its states. Release builds leave it out. */
export const routes: RouteLoaders = __DEV__ ? { Gallery: () => import('./Gallery') } : {};

declare module '@/utils/navigation' {
  interface Routes {
    Gallery: { page?: string } | undefined;
  }
}
