import type { Condition, Sort } from '@/graphql/filters';
import type { RouteTable } from '@/utils/navigation';

import type { Lumora } from './goals/documents';
import type { PresetContact } from './goals/planner/goal';
import type { CanData } from './orders/client/CanPicker';
import type { FolioLine } from './shared/folios/documents';
import type { FolioInput, InvestorInput, PortfolioOption } from './shared/folios/input';
import type { BuyKind, OrderScheme } from './shared/orders/input';

export const routes = {
  Investment: () => import('./home/Investment'),
  MfGoalPlanner: () => import('./goals/planner/GoalPlanner'),
  MyLumoras: () => import('./goals/saved/MyLumorasScreen'),
  LumoraFolioMap: { load: () => import('./goals/saved/LumoraFolioMapScreen'), identity: ['goalId'] },
  MutualFunds: () => import('./business/MutualFundsScreen'),
  Folios: () => import('./orders/catalogue/MfSchemeList'),
  Fund: { load: () => import('./orders/catalogue/Fund'), identity: ['fundId'] },
  Buy: () => import('./orders/buy/SchemeThreshold'),
  MfCart: () => import('./orders/cart/MfCart'),
  MfTransactions: () => import('./orders/MfTransactions'),
  MfPosTransact: () => import('./orders/advisor/PosTransact'),
  MfRedeemSwp: () => import('./orders/holdings/RedeemSwp'),
  MfSwitchStp: () => import('./orders/holdings/SwitchStp'),
  MfTxnConfirm: () => import('./orders/holdings/MfTxnConfirm'),
  MfTxnResult: () => import('./orders/holdings/MfTxnResult'),
  MfCancellation: () => import('./orders/Cancellation'),
  MfPayeezzReg: () => import('./orders/PayeezzReg'),
  MfDashboard: () => import('./business/MfPosDashboardMobile'),
  MfTxnList: () => import('./business/MfTxnList'),
  MfModal: () => import('./business/MfModal'),
  MfFolio: () => import('./portfolio/InvestorSummary'),
  MfFolioList: () => import('./portfolio/FolioListScreen'),
  MfPlView: () => import('./portfolio/MfPlViewScreen'),
  MfContent: () => import('./business/Content'),
  MfCapitalGains: () => import('./research/gains/CapitalGains'),
  MfResearch: () => import('./research/MfResearch'),
  MfTools: () => import('./research/MfResearch'),
  MfCompareFunds: () => import('./research/MfCompareFunds'),
  MfNavTrend: () => import('./research/nav/NavTrend'),
  ModelPortfolio: () => import('./research/proposal/ModelPortfolio'),
  FundFact: () => import('./research/FundFactSheet'),
  MutualFundPort: () => import('./research/MutualFundPort'),
} satisfies RouteTable;

declare module '@/utils/navigation' {
  interface Routes {
    Investment: { selectedCategory?: string } | undefined;
    MfGoalPlanner: { presetContact?: PresetContact } | undefined;
    /** With `contactId`, only that customer's goals. */
    MyLumoras:
      | Partial<Record<'contactId' | 'customerName' | 'customerMobile' | 'customerPan', string | null>>
      | undefined;
    LumoraFolioMap: { goalId: string; lumora?: Lumora };
    MutualFunds: undefined;
    /** The catalogue of funds. */
    Folios: { txnType?: 'Sip' | 'Purchase' } | undefined;
    Fund: { fundId: string };
    Buy: { Scheme?: OrderScheme; txnType?: BuyKind };
    MfCart: undefined;
    MfTransactions: undefined;
    MfPosTransact:
      | {
          txnType?: BuyKind;
          prefillCanData?: CanData;
          prefillScheme?: OrderScheme;
          prefillFolioNo?: string | null;
        }
      | undefined;
    MfRedeemSwp: { type?: 'Redeem' | 'Swp' } | undefined;
    MfSwitchStp: { type?: 'Switch' | 'Stp' } | undefined;
    MfTxnConfirm: {
      payload?: { Input: Record<string, unknown> };
      customer?: string | null;
      label?: string;
      txnType?: string;
      headline?: string;
      /** The rows of the card, in this order; empty ones are left out. */
      summary?: Record<string, string | number | null | undefined>;
    };
    MfTxnResult: { gorn?: string | null; paymentLink?: string; txnType?: string; label?: string };
    MfCancellation: undefined;
    MfPayeezzReg: undefined;
    MfCapitalGains: undefined;
    MfResearch: undefined;
    MfTools: undefined;
    MfCompareFunds: undefined;
    MfNavTrend: undefined;
    ModelPortfolio: undefined;
    FundFact: undefined;
    MutualFundPort: undefined;
    /** With `fromReferrals` its first two cards lead to the referred investors. */
    MfDashboard: { fromReferrals?: boolean } | undefined;
    MfTxnList:
      | {
          title?: string;
          kind?: 'txn' | 'sip';
          base?: Condition[];
          dateField?: string;
          /** The window is about when a plan ceased or ended. */
          closed?: boolean;
          startDate?: string;
          endDate?: string;
          sort?: Sort[];
        }
      | undefined;
    /** `inp` goes to the investor search as its arguments. */
    MfModal: { optionId: PortfolioOption; inp: Record<string, unknown> };
    MfFolio: { inp?: InvestorInput; option?: PortfolioOption; Label?: string | null };
    MfFolioList: { inp?: InvestorInput; option?: PortfolioOption; defaultTab?: 'sipstp' };
    MfPlView: {
      type?: 'liveFolios' | 'pl';
      transaction?: FolioLine;
      Date?: string | Date;
      mfUserId?: string | null;
    };
    /** `activeButton` names the view. One of these often stands on another: open it with `push`. */
    MfContent: {
      activeButton?: string;
      selectedDate?: string | Date;
      selectedFolio?: FolioInput | null;
      option?: PortfolioOption;
    };
  }
}
