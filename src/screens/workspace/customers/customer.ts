import { containing, type Filters } from '@/graphql/filters';
import { amountOf, readAmount, writeAmount } from '@/utils/amounts';
import { isIdNull } from '@/utils/string';

import type { Customer } from '../frame/stacks';
import { LABEL_TO_FILTER, PRODUCT_FILTERS, type ProductFilter } from '../shared/tiles';
import type { CustomerRow, Detail, Goal } from './documents';

export const toCustomer = ({ User, ...row }: CustomerRow): Customer => ({
  id: User?.Id ?? '',
  name: User?.FullName || 'Unnamed',
  mobile: User?.Mobile ?? '',
  email: User?.Email ?? '',
  hasMf: Boolean(row.HasMfUser),
  hasMotor: Boolean(row.HasMotorPolicy),
  hasLife: Boolean(row.HasLifePolicy),
  hasHealth: Boolean(row.HasHealthPolicy),
});

const FLAGS = { mf: 'hasMf', motor: 'hasMotor', health: 'hasHealth', life: 'hasLife' } as const;

export const passes = (customer: Customer, product: ProductFilter): boolean =>
  product === 'all' || Boolean(customer[FLAGS[product]]);

/** The names of the products that a customer holds. */
export const tagsOf = (customer: Customer): string[] =>
  PRODUCT_FILTERS.filter(({ key }) => key !== 'all' && passes(customer, key)).map(({ label }) => label);

export const isFresh = (customer: Customer): boolean => !tagsOf(customer).length;

/** The chip that a key or a daily action's label names. */
export function productOf(initialFilter = ''): ProductFilter {
  const asked = LABEL_TO_FILTER[initialFilter] ?? initialFilter;
  return PRODUCT_FILTERS.find(({ key }) => key === asked)?.key ?? 'all';
}

export type Selection = { product: ProductFilter; crossSell?: string };

export function filtersOf(term: string, { product, crossSell }: Selection): Filters {
  const Args = crossSell ? { WithoutProduct: crossSell } : product !== 'all' && { Product: product };
  return {
    Conditions: containing(term, 'FullName', 'Mobile'),
    Sort: [{ Field: 'FullName', Order: 'asc' }],
    ...(Args && { Args }),
  };
}

export const contactIdOf = (detail?: Detail | null): string | undefined =>
  isIdNull(detail?.ContactId) ? undefined : detail?.ContactId;

/** The customer as the lead wizards take one: the server's word first, then the list's. */
export function contactOf(customer: Customer, detail?: Detail) {
  const Id = contactIdOf(detail);
  return {
    FullName: detail?.User?.FullName || customer.name,
    Mobile: detail?.User?.Mobile || customer.mobile || '',
    Email: detail?.User?.Email || customer.email || '',
    Pan: detail?.MfUser?.Pan ?? '',
    ...(Id && { Id }),
  };
}

/** The server may stand an empty record in for an account that is not there. */
export function investorOf({ MfUser }: Detail) {
  return MfUser && (!isIdNull(MfUser.Id) || MfUser.FullName || MfUser.Pan) ? MfUser : undefined;
}

export function progressOf(goal: Goal) {
  const [target, mapped] = [amountOf(goal.TargetAmount), amountOf(goal.MappedAum)];
  const [funds, mappedFunds] = [goal.TotalFunds ?? 0, goal.MappedCount ?? 0];
  return {
    name: goal.Title || goal.Reason || 'Lumora',
    percent: target > 0 ? Math.min(Math.round((mapped / target) * 100), 100) : 0,
    needsMapping: mappedFunds < funds,
    amounts: `${money(mapped)} of ${money(target)}`,
    funds: `${mappedFunds}/${funds} funds`,
  };
}

export const money = (amount: unknown): string => writeAmount(amount, { fixed: 0, missing: '—' });

export function rateOf(xirr: unknown): string {
  const rate = readAmount(xirr);
  return rate === undefined ? '—' : `${rate.toFixed(2)}%`;
}
