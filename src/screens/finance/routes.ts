import type { LeadSections, RouteTable } from '@/utils/navigation';

export const routes = {
  MutualFundView: { load: () => import('./sections/MutualFundView'), identity: ['Id'] },
  LoanOffers: { load: () => import('./offers/eligibility/LoanOffers'), identity: ['itemId'] },
  PersonalProvider: { load: () => import('./offers/PersonalProvider'), identity: ['Id'] },
  ProductList: { load: () => import('./offers/ProductList'), identity: ['Id', 'type'] },
  CreditCardDashboard: () => import('./offers/cardPage/CreditCard'),
} satisfies RouteTable;

export const leadSections = {
  Loan: () => import('./sections/LoanView'),
  'Credit Card': () => import('./sections/Creditcard'),
  'Mutual Fund': () => import('./sections/MfView'),
  CreditFix: () => import('./sections/CreditFix'),
  Equity: () => import('./sections/EquityLeadView'),
  Bonds: () => import('./sections/BondsLeadView'),
} satisfies LeadSections;

declare module '@/utils/navigation' {
  interface Routes {
    /** Every `Id` here is a lead's, which its product record shares. */
    MutualFundView: { Id: string };
    LoanOffers: { itemId: string; productType?: string; type?: string; RequestedAmt?: number };
    /** `type` is the kind of loan: "Personal", "Home". */
    PersonalProvider: { Id: string; type?: string | null };
    /** With the `type` "Personal" it lists loans in place of cards. */
    ProductList: { Id: string; type?: string };
    CreditCardDashboard: undefined;
  }
}
