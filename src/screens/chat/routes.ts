import type { RouteLoaders } from '@/utils/navigation';

export const routes = {
  Chat: () => import('./Chat'),
  ChatNotif: () => import('./ChatNotif'),
  AlertNotif: () => import('./AlertNotif'),
} satisfies RouteLoaders;

declare module '@/utils/navigation' {
  interface Routes {
    /** `leadId` names the lead, follow-up, task or task plan that `type` says. */
    Chat: {
      leadId: string;
      type: string;
      /** User names that can be mentioned. */
      suggestions?: string[];
      product?: string;
      contact?: string;
    };
    ChatNotif: undefined;
    AlertNotif: undefined;
  }
}
