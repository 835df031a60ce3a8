import type { Loader } from '@/utils/navigation';

/** Every common widget in each of its states. Only builds for development and tests hold it. */
export const routes: Record<string, Loader> =
  __DEV__ || process.env.EXPO_PUBLIC_TEST_HOOKS === 'true' ? { Gallery: () => import('./Gallery') } : {};

declare module '@/utils/navigation' {
  interface Routes {
    Gallery: { page?: string } | undefined;
  }
}
