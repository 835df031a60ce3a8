import type { RouteTable } from '@/utils/navigation';

/** Every common widget in each of its states. Only builds for development and tests hold it. */
export const routes: RouteTable =
  __DEV__ || process.env.EXPO_PUBLIC_TEST_HOOKS === 'true' ? { Gallery: () => import('./Gallery') } : {};

declare module '@/utils/navigation' {
  interface Routes {
    Gallery: { page?: string } | undefined;
  }
}
