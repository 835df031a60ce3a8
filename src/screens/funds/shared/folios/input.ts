import type { AumRow } from './documents';

/** Whose holdings are meant, and on which day: the `Input` of the folio and portfolio documents. */
export type FolioInput = {
  /** "YYYY-MM-DD". */
  Date?: string;
  Type?: 'aum' | 'pl' | 'liveFolios';
  LiveFoliosOnly?: boolean;
  Hierarchy?: 'Users' | null;
  /** How `Search` is meant: "user" an investor's `Id`, "folio" a folio number, "dash" a scope of one's own. */
  SearchType?: string | null;
  Search?: string | null;
  UserId?: string | null;
  Label?: string | null;
  IncludeXirr?: boolean;
};

/** The same on its way from screen to screen. */
export type InvestorInput = FolioInput & {
  MfUserId?: string;
  folioUserId?: string | null;
  /** The row of the AUM list that was tapped. */
  transaction?: AumRow;
  activeButton?: string;
  selectedDate?: string | Date;
};

/** The tile that the user started from. */
export type PortfolioOption = 'aum' | 'pl';

/** The server marks a family and a partner's referrals in their label. */
export const isGroupLabel = (label: string | null | undefined): boolean =>
  /\((family|referrals)\)/.test(label ?? '');
