import { serverConfig } from '@/settings';
import type { MaterialIconName } from '@/theme/icons';
import { palette } from '@/theme/palette';

type Text = string | null;

/** What tells a lead's product, in whatever document it came. */
export type ProductOfLead = {
  ProductType?: Text;
  ProductName?: Text;
  Finance?: { Loan?: { SubType?: Text } | null } | null;
  Insurance?: { Motor?: { Type?: Text } | null } | null;
};

const labels: Record<string, string> = { GroupTermLife: 'Group Term Life Insurance' };

/** A lead's product as people call it: "Personal Loan", "Pvt Car Insurance". */
export function getType({ Finance, Insurance, ProductType, ProductName }: ProductOfLead): string {
  const loan = Finance?.Loan?.SubType;
  if (loan) return `${loan} Loan`;
  const vehicle = Insurance?.Motor?.Type;
  if (vehicle) return `${vehicle} Insurance`;
  const type = ProductType || ProductName || '';
  return Object.hasOwn(labels, type) ? (labels[type] ?? type) : type;
}

/** The product as pictures are named after it. */
export const getPlainType = ({ Insurance, ProductType }: ProductOfLead): string =>
  Insurance?.Motor?.Type || ProductType || '';

/** Products whose picture has a place of its own, whatever the vertical. */
const placed: Record<string, string> = {
  GroupTermLife: 'insurance/group_term_life',
  Bonds: 'finance/bonds',
  Equity: 'finance/equity',
  Plots: 'realestate/plots',
};

/** The address of a product's picture; the general one where the vertical is not known. */
export function getProductImg(vertical: string | null | undefined, product: string): string {
  const folder = `${serverConfig.uploadUrl}static/mobileimages/screens/pos/products/`;
  if (Object.hasOwn(placed, product)) return `${folder}${placed[product]}.png`;
  const file = product === 'Commercial Vehicle' ? 'commercial' : product.toLowerCase();
  return `${folder}${(vertical || 'finance').toLowerCase()}/${file}.png`;
}

const icons: Record<string, MaterialIconName> = {
  'Credit Card': 'credit-card-multiple-outline',
  CreditFix: 'speedometer-slow',
  DebtFix: 'speedometer-slow',
  'Personal Loan': 'account-circle-outline',
  'Home Loan': 'home-outline',
  'Business Loan': 'briefcase-variant-outline',
  'Property Loan': 'file-document-outline',
  'Health Insurance': 'plus-box-outline',
  'Life Insurance': 'heart-plus-outline',
  'Commercial Vehicle Insurance': 'truck-fast-outline',
  'Motor Insurance': 'truck-plus-outline',
  'Two Wheeler Insurance': 'bike',
  'Pvt Car Insurance': 'car-outline',
  'Van Insurance': 'van-passenger',
  'Truck Insurance': 'truck-outline',
  'School Bus Insurance': 'bus-school',
  'Tanker Insurance': 'tanker-truck',
  'Tipper Insurance': 'dump-truck',
  'Tempo Insurance': 'van-utility',
  'Other Motor Insurance': 'shield-check-outline',
  'Term Insurance': 'shield-check-outline',
  'Mutual Fund': 'chart-box-outline',
  GroupTermLife: 'account-group-outline',
  'Group Term Life Insurance': 'account-group-outline',
  Bonds: 'certificate-outline',
  Equity: 'chart-line-variant',
  Plots: 'map-marker-outline',
  'Auto Insurance': 'truck-flatbed',
  'GC Tractor Insurance': 'tractor-variant',
  'Tractor Insurance': 'tractor-variant',
  'Pas Bus Insurance': 'tractor-variant',
};

/** The icon for a product's label. */
export const getProductIcon = (label: string): MaterialIconName =>
  (Object.hasOwn(icons, label) && icons[label]) || 'finance';

type StatusColours = { bg: string; txt: string };

// Some names are misspelt: that is how the server writes them.
const statusGroups: [StatusColours, string[]][] = [
  [
    { bg: '#FFE2ED', txt: '#B83002' },
    [
      'Api Error',
      'Cancelled',
      'Could Not Process',
      'Declined',
      'Not Interested',
      'Rejected',
      'Quote Rejected',
      'Switch off/invalid',
      'No Response',
      'Query Raised',
      'RNR',
    ],
  ],
  [
    { bg: '#E2FFE7', txt: palette.secondary },
    [
      'Approved',
      'Completed',
      'Disbursed',
      'Payout Approval',
      'Policy Issued',
      'Receviced Doucments',
      'CAN Registerd',
      'Login',
    ],
  ],
  [{ bg: '#FFE2FB', txt: '#BD46B5' }, ['Relook', 'Free Look', 'Test Lead']],
];
const otherStatus: StatusColours = { bg: '#FFF9E2', txt: '#CDAF2E' };

/** The colours of a status: its ground, or with "txt" its text. */
export function getStatusBg(status: string | null | undefined, part: keyof StatusColours = 'bg'): string {
  const group = statusGroups.find(([, names]) => names.includes(status ?? ''));
  return (group?.[0] ?? otherStatus)[part];
}
