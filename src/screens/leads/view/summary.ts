import { readAmount, writeAmount } from '@/utils/amounts';
import { getMomentDate } from '@/utils/dates';
import { joined, plainText } from '@/utils/string';

import type { FieldRow } from '../shared/KeyGrid';
import type { LeadRecord } from '../shared/view/documents';

export type ProductKind = 'loan' | 'creditfix' | 'motor' | 'health' | 'life' | 'travel' | 'generic';
type ProductSet = { title: string; subtitle: string; fields: FieldRow[] };

type TypedLead = Pick<LeadRecord, 'ProductType'>;
type ProductLead = Pick<LeadRecord, 'Insurance' | 'Finance' | 'Vertical'>;

/** An amount in Indian grouping; what does not read as a number stays as it is. */
const money = (value: unknown) => writeAmount(value, { upTo: 3, missing: plainText(value) });
/** Most amounts of 0 only say that nobody has entered one. */
const amountOf = (value: unknown): string => (readAmount(value) === 0 ? '' : money(value));
const dateOf = (value: unknown): string => (value ? (getMomentDate(value, 'DD MMM YYYY') ?? '') : '');

/** What kind of product a lead is about; its insurance records are looked at first. */
export function detectProduct(typed: TypedLead, { Insurance, Finance }: ProductLead): ProductKind {
  if (Insurance?.Motor) return 'motor';
  if (Insurance?.Health) return 'health';
  if (Insurance?.Life) return 'life';
  if (Insurance?.Travel) return 'travel';
  if (typed.ProductType === 'CreditFix' || Finance?.CreditFix?.Type) return 'creditfix';
  if (Finance?.Loan || typed.ProductType === 'Loan') return 'loan';
  return 'generic';
}

/** Puts a kind that the server names into the user's language. */
type Say = (word?: string | null) => string | null | undefined;
type Describe = (lead: ProductLead, typed: TypedLead, say: Say) => ProductSet;

const insuranceSubtitle = 'Policy & Coverage Details';

const sets: Record<ProductKind, Describe> = {
  loan({ Finance }) {
    const loan = Finance?.Loan;
    const paid = loan?.Disbursement;
    return {
      title: loan?.SubType ? `${loan.SubType} Loan` : 'Loan',
      subtitle: 'Loan Application Details',
      fields: [
        { label: 'Requested', value: money(loan?.RequestedAmt), icon: 'cash-outline' },
        { label: 'Tenure', value: plainText(loan?.Tenure), icon: 'time-outline' },
        { label: 'Bank / Lender', value: plainText(loan?.Institution), icon: 'business-outline' },
        { label: 'Application No', value: plainText(loan?.AppnNo), icon: 'document-text-outline' },
        { label: 'Existing EMI', value: amountOf(loan?.ExistingEMI), icon: 'wallet-outline' },
        { label: 'Disbursed', value: amountOf(paid?.Amount), icon: 'cash-outline' },
        { label: 'Disbursed On', value: dateOf(paid?.DisbDate), icon: 'calendar-outline' },
        { label: 'Loan A/C No', value: plainText(paid?.LoanAccNo), icon: 'card-outline' },
      ],
    };
  },
  creditfix({ Finance }) {
    const fix = Finance?.CreditFix;
    return {
      title: 'CreditFix',
      subtitle: 'Credit Repair Details',
      fields: [
        { label: 'Type', value: plainText(fix?.Type), isTerm: true, icon: 'pricetag-outline' },
        { label: 'Institution', value: plainText(fix?.Institution), icon: 'business-outline' },
        {
          label: 'Payment Status',
          value: plainText(fix?.PaymentStatus),
          isTerm: true,
          icon: 'checkmark-circle-outline',
        },
      ],
    };
  },
  motor({ Insurance }) {
    const motor = Insurance?.Motor;
    const policy = motor?.MotorPolicy;
    const { Make, Model } = motor?.VehicleModel ?? {};
    return {
      title: motor?.Type ? `${motor.Type} Insurance` : 'Insurance',
      subtitle: insuranceSubtitle,
      fields: [
        { label: 'Reg No', value: plainText(motor?.RegNo), icon: 'car-outline' },
        { label: 'Vehicle', value: joined(' ', Make, Model), icon: 'car-sport-outline' },
        { label: 'Insurer', value: plainText(policy?.Insurer), icon: 'business-outline' },
        { label: 'Premium', value: amountOf(policy?.Premium), icon: 'cash-outline' },
        { label: 'Policy No', value: plainText(policy?.PolicyNum), icon: 'document-text-outline' },
        { label: 'Expiry', value: dateOf(policy?.PolicyExpiry), icon: 'calendar-outline' },
        {
          label: 'Policy Status',
          value: plainText(policy?.Status),
          isTerm: true,
          icon: 'shield-checkmark-outline',
        },
      ],
    };
  },
  health({ Insurance }) {
    const policy = Insurance?.Health?.HealthPolicy;
    return {
      title: 'Health Insurance',
      subtitle: insuranceSubtitle,
      fields: [
        { label: 'Insurer', value: plainText(policy?.Insurer), icon: 'business-outline' },
        { label: 'Plan', value: plainText(policy?.ProductName), icon: 'medkit-outline' },
        { label: 'Premium', value: amountOf(policy?.Premium), icon: 'cash-outline' },
        { label: 'Policy No', value: plainText(policy?.PolicyNum), icon: 'document-text-outline' },
        { label: 'Start', value: dateOf(policy?.PolicyStart), icon: 'calendar-outline' },
        { label: 'Expiry', value: dateOf(policy?.PolicyExpiry), icon: 'calendar-outline' },
      ],
    };
  },
  life({ Insurance }, _typed, say) {
    const life = Insurance?.Life;
    const policy = life?.LifePolicy;
    const premium = joined(' · ', amountOf(life?.Premium), say(life?.PremiumFrequency));
    return {
      title: 'Life Insurance',
      subtitle: insuranceSubtitle,
      fields: [
        { label: 'Plan', value: plainText(life?.ProductName), icon: 'shield-checkmark-outline' },
        { label: 'Premium', value: premium, icon: 'cash-outline' },
        {
          label: 'PPT / Term',
          value: joined(' / ', say(plainText(life?.PremiumTerm)), life?.PolicyTerm),
          icon: 'time-outline',
        },
        { label: 'Application No', value: plainText(life?.ApplicationNo), icon: 'document-text-outline' },
        { label: 'Policy No', value: plainText(policy?.PolicyNum), icon: 'document-text-outline' },
        {
          label: 'Insurer',
          value: plainText(policy?.Insurer || life?.LifeLogin?.CompanyName),
          icon: 'business-outline',
        },
        { label: 'Expiry', value: dateOf(policy?.PolicyExpiry), icon: 'calendar-outline' },
        {
          label: 'Purpose',
          value: plainText(life?.Purpose),
          isTerm: true,
          icon: 'flag-outline',
        },
      ],
    };
  },
  travel({ Insurance }) {
    const trip = Insurance?.Travel;
    return {
      title: 'Travel Insurance',
      subtitle: insuranceSubtitle,
      fields: [
        {
          label: 'Route',
          value: joined(' → ', trip?.FromCountry, trip?.ToCountry),
          icon: 'airplane-outline',
        },
        { label: 'Departure', value: dateOf(trip?.DepartureDate), icon: 'calendar-outline' },
        { label: 'Return', value: dateOf(trip?.ArrivalDate), icon: 'calendar-outline' },
        { label: 'Nominee', value: plainText(trip?.NomineeName), icon: 'person-outline' },
        {
          label: 'Nominee Relation',
          value: plainText(trip?.NomineeRelationship),
          isTerm: true,
          icon: 'people-outline',
        },
        {
          label: 'Pre-existing',
          value: plainText(trip?.InsuredPEDexisting),
          isTerm: true,
          icon: 'medkit-outline',
        },
      ],
    };
  },
  generic: ({ Vertical }, { ProductType }) => ({
    title: Vertical || 'Lead',
    subtitle: Vertical === 'Real Estate' ? 'Product & Property Details' : 'Product Details',
    fields: [
      { label: 'Product', value: plainText(ProductType), isTerm: true, icon: 'layers-outline' },
      { label: 'Vertical', value: plainText(Vertical), isTerm: true, icon: 'git-branch-outline' },
    ],
  }),
};

/** Title, subtitle and rows of a lead's product. The two arguments are usually the same lead. */
export const getProductFields = (
  typed: TypedLead,
  lead: ProductLead,
  say: Say = (word) => word,
): ProductSet => sets[detectProduct(typed, lead)](lead, typed, say);

export function getContactFields(
  { Contact }: Pick<LeadRecord, 'Contact'>,
  say: Say = (word) => word,
): FieldRow[] {
  const { FullName, Mobile, Email, Pan, District, State, Pincode, EmploymentType, MonthlyIncome } =
    Contact ?? {};
  return [
    { label: 'Name', value: plainText(FullName), icon: 'person-outline' },
    { label: 'Mobile', value: plainText(Mobile), icon: 'call-outline' },
    { label: 'Email', value: plainText(Email), icon: 'mail-outline' },
    { label: 'PAN', value: plainText(Pan), icon: 'card-outline' },
    {
      label: 'Location',
      value: joined(', ', District, State) || plainText(Pincode || ''),
      icon: 'location-outline',
    },
    {
      label: 'Employment',
      value: joined(' · ', say(EmploymentType), amountOf(MonthlyIncome)),
      icon: 'briefcase-outline',
    },
  ];
}

type Worked = Pick<LeadRecord, 'Referrer' | 'Owner' | 'Tcaller' | 'StatusReason' | 'Description'>;

/** Who brought the lead, who works on it, and what was noted. */
export const getLeadFields = (lead: Worked, path?: string | null): FieldRow[] => [
  { label: 'Referred by', value: plainText(lead.Referrer?.FullName), icon: 'person-outline' },
  {
    label: 'Ser. Executive',
    value: plainText(lead.Owner?.FullName || lead.Owner?.UserName),
    icon: 'briefcase-outline',
  },
  { label: 'Tele-caller', value: plainText(lead.Tcaller?.FullName), icon: 'call-outline' },
  { label: 'Status Reason', value: plainText(lead.StatusReason), isTerm: true, icon: 'alert-circle-outline' },
  { label: 'Hierarchy', value: plainText(path), icon: 'git-network-outline' },
  { label: 'Notes', value: plainText(lead.Description), icon: 'document-text-outline' },
];

/** The names above the referrer, for those who stand above partners themselves. */
export function getDisplayParentPath(
  lead: { Referrer?: { Hierarchy?: { ParentPath?: string | null } | null } | null },
  _me: unknown,
  role: string | null | undefined,
  reaches: (role: string | null | undefined, threshold: string) => boolean,
): string | null {
  const path = lead.Referrer?.Hierarchy?.ParentPath;
  if (!path || !role || ['POS', 'Pos', 'User', 'LG'].includes(role)) return null;
  return reaches(role, 'POS') ? path : null;
}
