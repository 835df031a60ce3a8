import { anyOf, type Condition } from '@/graphql/filters';
import { isRoleGreaterOrEqual } from '@/utils/roles';

type Words = string | null;
type RuledLead = { Vertical?: Words; ProductType?: Words };
type User = { Role?: Words } | null | undefined;

const creditFix = [
  'Open',
  'Declined',
  'Pending Documents',
  'New',
  'RNR',
  'Followup',
  'Not Interested',
  'Switch off/Invalid',
];
const mutualFund = [
  'New',
  'Open',
  'Pending Documents',
  'Kyc Pending',
  'Under Process-KYC',
  'Under Process-Log In',
  'Completed',
  'Cancelled',
];
const insuranceForLeaders = [
  'RCU',
  'Approved',
  'Could Not Process',
  'Rejected',
  'Query Raised',
  'Underwriting',
  'Disbursed',
  'Field Verification',
  'Login',
  'RNR',
  'Followup',
  'Policy Issued',
  'Quotes Sent',
  'Payment Link Sent',
  'Declined',
  'Switch off/Invalid',
  'Enquiry',
  'Test Lead',
];
const insurance = [
  'Switch off/Invalid',
  'Enquiry',
  'New',
  'Call Back',
  'RNR',
  'Followup',
  'No Response',
  'Quotes Sent',
  'Docs Collected',
  'Payment Done',
];
const telecallers = ['Open', 'Declined', 'Pending Documents', 'New', 'Existing Customer', 'RNR', 'Approved'];

/** The names that a lead may change to; none when every status of its kind may be chosen. */
function allowedNames(product: string, role: Words | undefined): string[] | undefined {
  if (product.includes('CreditFix')) return creditFix;
  if (product.includes('Mutual Fund')) return mutualFund;
  if (product.includes('Insurance')) {
    return isRoleGreaterOrEqual(role, 'TL') ? insuranceForLeaders : insurance;
  }
  return role === 'TC' || role === 'STC' ? telecallers : undefined;
}

/** The conditions of the list from which a user chooses a lead's next status. */
export function getLeadStatusConditions({ Vertical, ProductType }: RuledLead, user: User): Condition[] {
  const ofKind: Condition[] = [
    '(',
    'Type,=,Common',
    'or',
    `Type,=,${Vertical ?? ''}`,
    'or',
    `Type,=,${ProductType ?? ''}`,
    ')',
  ];
  const names = typeof ProductType === 'string' ? allowedNames(ProductType, user?.Role) : undefined;
  return names ? [...ofKind, 'and', '(', ...anyOf('Name', names), ')'] : ofKind;
}
