import type { Filters } from '@/graphql/filters';

import { ofMyCompanies } from '../shared/documents';
import type { Payout } from './documents';

export const NOT_PROCESSED = 'Failed to process payout';

export const onePayout = (id: string | null | undefined): Filters => ({
  Conditions: [`Id,=,${id}`],
  Hierarchy: ofMyCompanies,
});

export const payeeOf = ({ CompanyVendor, Employee, User }: Payout) =>
  CompanyVendor?.VendorName || Employee?.FullName || User?.FullName || '-';
