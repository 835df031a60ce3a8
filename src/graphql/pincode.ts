import type { ErrorLike } from '@apollo/client';

import { capitalizeWords } from '@/utils/string';

import { getQueryFromObj } from './builder';
import { client } from './client';
import { failureOf } from './failure';
import type { Filters } from './filters';

type PostOffice = {
  Id: string;
  StateName?: string | null;
  District?: string | null;
  OfficeName?: string | null;
  Division?: string | null;
};
type Answer = { ContPincodes?: { Count?: number | null; ContPincodes?: PostOffice[] | null } | null };
type Variables = { Filters?: Filters };

export type Region = {
  District: string;
  State: string;
  /** Counts the look-ups, for forms that wait for a change. */
  i: number;
  /** What to show at the field, empty when a place was found. */
  msg: string;
};

const PINCODES = getQueryFromObj<Answer, Variables>(
  'ContPincodes',
  {
    Count: true,
    ContPincodes: { Id: true, StateName: true, District: true, OfficeName: true, Division: true },
  },
  null,
  { Filters: 'Filters' },
);

async function fetchData(
  variables: Variables,
  fetchPolicy: 'cache-first' | 'network-only' | 'no-cache' = 'cache-first',
) {
  const answer = await client
    .query({ query: PINCODES, variables, fetchPolicy, errorPolicy: 'none' })
    .catch((error: ErrorLike) => {
      if (failureOf(error)) throw error;
    });
  return answer?.data?.ContPincodes?.ContPincodes;
}

/** The last look-up of each form, known by its setter: an answer that comes after a newer question is dropped. */
const latest = new WeakMap<(region: Region) => void, object>();

/** Fills in district and state for a postal code. `setRegion` must be the same function at each call of a form. */
export async function updateRegionInfo(
  pincode: string | number,
  region: Partial<Region> | null | undefined,
  setRegion: (region: Region) => void,
  setBusy?: (busy: boolean) => void,
): Promise<void> {
  const lookUp = {};
  latest.set(setRegion, lookUp);
  const code = String(pincode).trim();
  setBusy?.(true);
  try {
    if (!/^\d{6}$/.test(code)) return;
    const offices = await fetchData({ Filters: { Conditions: [`Pincode,=,${code}`] } });
    if (latest.get(setRegion) !== lookUp) return;
    const office = offices?.[0];
    setRegion({
      District: capitalizeWords(office?.District),
      State: office?.StateName ?? '',
      i: (region?.i ?? 0) + 1,
      msg: office ? '' : 'Invalid Pincode',
    });
  } finally {
    if (latest.get(setRegion) === lookUp) setBusy?.(false);
  }
}
