import type { RouteName } from '@/utils/navigation';

/** What a partner can earn for a new customer, in rupees as they are shown. */
const earnings: Record<string, string> = {
  Personal: '5,000',
  Business: '50,000',
  'Two Wheeler': '500',
  'Pvt Car': '5,000',
  Commercial: '7,000',
  Health: '15,000',
  'Life Insurance': '35,000',
  Term: '35,000',
};
const at = <Value>(table: Record<string, Value>, type: string | undefined, otherwise: Value): Value =>
  (type !== undefined && Object.hasOwn(table, type) && table[type]) || otherwise;

export const earningOf = (type?: string): string => at(earnings, type, '1000');

/** The wizard that makes a lead of each type. */
const wizards = {
  Personal: 'Loan',
  Home: 'Loan',
  Business: 'Loan',
  Property: 'Loan',
  CreditCard: 'CreditCard',
  Lumpsum: 'MutualFund',
  SIP: 'MutualFund',
  CreditFix: 'CreditFix',
  'Life Insurance': 'Lifeform',
  'Two Wheeler': 'Motor',
  'Pvt Car': 'Motor',
  Health: 'Healthform',
  Term: 'Termform',
  Commercial: 'Commercial',
  Travel: 'Travelform',
  Other: 'Othersform',
} satisfies Record<string, RouteName>;
export const wizardOf = (type?: string) => at(wizards, type, 'Motor');
