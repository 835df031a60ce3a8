import { under, type Filters } from '@/graphql/filters';

type Id = string | null | undefined;

/** Whether an identifier is the key of a record that only the phone holds: the server's have hyphens. */
const isLocal = (Id: Id): boolean => Boolean(Id && !Id.includes('-'));

/**
 * A product's record, which carries its lead's `Id`: `useRead(MYMOTORS, ...ofLead(Id))`. Every screen asks in these
 * words, and so reads one answer in the cache.
 */
export function ofLead(Id: Id) {
  const Filters: Filters = {
    Conditions: [`Id,=,${Id}`],
    Hierarchy: under('Lead.OwnerId', 'Lead.ReferrerId', 'Lead.TcallerId'),
  };
  return [{ Filters }, { skip: !Id || isLocal(Id) }] as const;
}
