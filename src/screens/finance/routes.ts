import type { Customer } from '@/components/leadWizard/customer';
import type { LeadSections, RouteTable } from '@/utils/navigation';

const wizard = () => import('./applications/ApplicationWizard');
const partnerForm = () => import('./applications/partner/PartnerWizard');
const tracking = { load: () => import('./tracking/Tracking'), identity: ['Id'] };

export const routes = {
  MutualFundView: { load: () => import('./sections/MutualFundView'), identity: ['Id'] },
  LoanOffers: { load: () => import('./offers/eligibility/LoanOffers'), identity: ['itemId'] },
  PersonalProvider: { load: () => import('./offers/PersonalProvider'), identity: ['Id'] },
  ProductList: { load: () => import('./offers/ProductList'), identity: ['Id', 'type'] },
  CreditCardDashboard: () => import('./offers/cardPage/CreditCard'),
  UserLoan: { load: wizard, identity: ['type'] },
  Loan: { load: wizard, identity: ['type'] },
  SellLoan: { load: wizard, identity: ['type'] },
  Loantype: () => import('./applications/steps/LoanType'),
  UserMutualFund: { load: wizard, identity: ['type'] },
  MutualFund: { load: wizard, identity: ['type'] },
  UserCreditFix: wizard,
  CreditFix: wizard,
  UserCCard: wizard,
  CreditCard: wizard,
  CreditForm: () => import('./applications/CreditReportForm'),
  EquityForm: partnerForm,
  BondsForm: partnerForm,
  GroupTermLifeform: partnerForm,
  UpdatePersonalDetails: {
    load: () => import('./applications/details/UpdatePersonalDetails'),
    identity: ['Id'],
  },
  UploadModal: () => import('./applications/UploadModalScreen'),
  MyApplications: () => import('./tracking/MyApplications'),
  Searches: () => import('./tracking/Searches'),
  ApplicationsLoanDetails: tracking,
  ApplicationsCCDetails: tracking,
  ApplicationsMFDetails: tracking,
  ApplicationsINSDetails: tracking,
} satisfies RouteTable;

export const leadSections = {
  Loan: () => import('./sections/LoanView'),
  'Credit Card': () => import('./sections/Creditcard'),
  'Mutual Fund': () => import('./sections/MfView'),
  CreditFix: () => import('./sections/CreditFix'),
  Equity: () => import('./sections/EquityLeadView'),
  Bonds: () => import('./sections/BondsLeadView'),
} satisfies LeadSections;

/** `type` is the kind of loan, "SIP" or "Lumpsum", or the product itself. */
type WizardParams = { type?: string; selectedContact?: Customer } | undefined;

declare module '@/utils/navigation' {
  interface Routes {
    /** Every `Id` here is a lead's, which its product record shares. */
    MutualFundView: { Id: string };
    LoanOffers: { itemId: string; productType?: string; type?: string; RequestedAmt?: number };
    /** `type` is the kind of loan: "Personal", "Home". A `settled` one keeps its amount, tenure and lender. */
    PersonalProvider: { Id: string; type?: string | null; settled?: boolean };
    /** With the `type` "Personal" it lists loans in place of cards. */
    ProductList: { Id: string; type?: string; settled?: boolean };
    CreditCardDashboard: undefined;
    UserLoan: WizardParams;
    Loan: WizardParams;
    SellLoan: WizardParams;
    UserMutualFund: WizardParams;
    MutualFund: WizardParams;
    UserCreditFix: WizardParams;
    CreditFix: WizardParams;
    UserCCard: WizardParams;
    CreditCard: WizardParams;
    EquityForm: WizardParams;
    BondsForm: WizardParams;
    GroupTermLifeform: WizardParams;
    Loantype: undefined;
    CreditForm: undefined;
    /** `type` is "Loan" or "CreditCard". The chosen lender, `institution`, is not stored. */
    UpdatePersonalDetails: {
      Id: string;
      type?: string | null;
      step?: number | null;
      institution?: string | null;
    };
    UploadModal: {
      uploadDocuments: boolean;
      docType: string;
      id: string;
      parentId?: string | null;
      /** A fund's or a vehicle's record, told apart by its `__typename`. */
      model?: object | null;
      lrefetch?: () => unknown;
    };
    /** A new `refreshKey` opens it anew where it stands; `resetFilter` does so without the kept filter. */
    MyApplications: { refreshKey?: number; resetFilter?: boolean } | undefined;
    Searches: undefined;
    ApplicationsLoanDetails: { Id: string };
    ApplicationsCCDetails: { Id: string };
    ApplicationsMFDetails: { Id: string };
    ApplicationsINSDetails: { Id: string };
  }
}
