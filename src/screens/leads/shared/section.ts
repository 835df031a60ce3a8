import type { Nav } from '@/hooks/useNav';
import type { Me } from '@/utils/me';

import type { LeadRecord } from './view/documents';

export type { LeadRecord };

/** What the lead view shows in its place. */
export type ActiveView = 'Main' | 'LeadDetails' | 'ProductDetails' | 'ContactDetails';

/** What each view inside the lead view is given. */
export type LeadViewProps = {
  lead: LeadRecord;
  /** The same lead. */
  model: LeadRecord;
  /** A copy of it, for forms that keep what they were given. */
  Formvalue: LeadRecord;
  Me: Me | null;
  navigation: Nav;
  /** Reads the lead again. */
  lrefetch: () => Promise<unknown>;
  setActiveView: (view: ActiveView) => void;
};

/** A product's part of the lead view: it draws its own header, whose back action is `setActiveView('Main')`. */
export type SectionProps = LeadViewProps & {
  /** The product's name for labels: "Home Loan", "Pvt Car". */
  headerTitle: string;
};
