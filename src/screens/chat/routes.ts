import type { RouteTable } from '@/utils/navigation';

export const routes = {
  Chat: { load: () => import('./Chat'), identity: ['type', 'leadId'], ahead: true },
  ChatNotif: { load: () => import('./ChatNotif'), ahead: true },
  AlertNotif: { load: () => import('./AlertNotif'), ahead: true },
} satisfies RouteTable;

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
