import type { RouteTable } from '@/utils/navigation';

export const routes = {
  LedgerTaxes: () => import('./LedgerTaxes'),
  MfLoyaltyPoints: async () => ({ default: (await import('./loyalty/Dashboard')).MfLoyaltyDashboard }),
  LifeLoyaltyPoints: async () => ({ default: (await import('./loyalty/Dashboard')).LifeLoyaltyDashboard }),
  MfLoyaltyLedger: async () => ({ default: (await import('./loyalty/Ledger')).MfLoyaltyLedger }),
  LifeLoyaltyLedger: async () => ({ default: (await import('./loyalty/Ledger')).LifeLoyaltyLedger }),
  MfPayoutFolios: { load: () => import('./loyalty/MfPayoutFolios'), identity: ['AccDate'] },
  LifeLedgerCommissions: { load: () => import('./loyalty/LifeLedgerCommissions'), identity: ['LedgerId'] },
  PosTdsForms: () => import('./taxes/MyTdsForms'),
} satisfies RouteTable;

declare module '@/utils/navigation' {
  interface Routes {
    LedgerTaxes: undefined;
    MfLoyaltyPoints: undefined;
    LifeLoyaltyPoints: undefined;
    MfLoyaltyLedger: undefined;
    LifeLoyaltyLedger: undefined;
    /** The parameters of these two are those of the ledger's credit. */
    MfPayoutFolios: { AccDate?: string | null; Amount?: number | null };
    LifeLedgerCommissions: { LedgerId?: string; Amount?: number | null; CreatedAt?: string | null };
    PosTdsForms: undefined;
  }
}
