import type { RouteTable } from '@/utils/navigation';

/** The pages inside the workspace have a table of their own: frame/pages.ts. */
export const routes = {
  Orbisk: { load: () => import('./frame/Orbisk'), ahead: 'POS' },
} satisfies RouteTable;

declare module '@/utils/navigation' {
  interface Routes {
    /** The app opens it without parameters. The tests name a tab and a page, as nested navigators read them. */
    Orbisk: { screen: string; params: { screen: string; params?: object } } | undefined;
  }
}
