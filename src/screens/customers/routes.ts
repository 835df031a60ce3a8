import type { Customer } from '@/components/leadWizard/customer';
import type { RouteTable } from '@/utils/navigation';

export const routes = { AddCustomer: () => import('./AddCustomerScreen') } satisfies RouteTable;

declare module '@/utils/navigation' {
  interface Routes {
    /** Without a wizard around it, the step leads on to the wizard of the given type. */
    AddCustomer: { selectedContact?: Customer; type?: string; producttype?: string } | undefined;
  }
}
