import type { ApolloClient } from '@apollo/client';

import type { RowOf } from '@/graphql/builder';
import type { Condition } from '@/graphql/filters';
import type { ResultOf } from '@/graphql/tada';
import { useRead } from '@/hooks/useRead';
import { useMe } from '@/utils/me';
import { isRoleGreaterOrEqual } from '@/utils/roles';
import { ZERO_ID } from '@/utils/string';

import { MYMFUSER, type BANKS } from '../shared/accounts/documents';
import { getMinAmts } from '../shared/codes';
import { THRESHOLD, type SCHEMEFOLIO } from '../shared/orders/documents';
import type { OrderScheme } from '../shared/orders/input';
import { GETMFUSCHEME_BASIC } from '../shared/schemes/documents';

export type Account = RowOf<ResultOf<typeof BANKS>>;
export type FolioRow = RowOf<ResultOf<typeof SCHEMEFOLIO>>;
export type PlanRow = RowOf<ResultOf<typeof GETMFUSCHEME_BASIC>>;

export const where = (...Conditions: Condition[]) => ({ Filters: { Conditions } });

/** Without a CAN the condition matches nothing. */
export const accountsOf = (MfCanId: string | undefined): Condition[] =>
  MfCanId ? [`MfCanId,=,${MfCanId}`, 'and', 'Active,=,true'] : [`Id,=,${ZERO_ID}`];

export const mandatesOn = (MfCanId = '', BankId = '') =>
  where(
    `MfCanId,=,${MfCanId}`,
    'and',
    '(',
    'RegStatus,=,Registration Successful',
    'or',
    'RegStatus,=,Success',
    ')',
    'and',
    `BankId,=,${BankId}`,
  );

export const limitsOf = ({ FundCode, SchemeCode }: OrderScheme, ...kinds: Condition[]) =>
  where(`FundCode,=,${FundCode}`, 'and', `SchemeCode,=,${SchemeCode}`, 'and', ...kinds);

/** Whether the user orders for clients. */
export const useIsAdvisor = () => isRoleGreaterOrEqual(useMe()?.Role, 'POS');

/** The signed-in user's own investor record. */
export function useOwnInvestor(skip = false) {
  const userId = useMe()?.Id;
  return useRead(MYMFUSER, where(`UserId,=,${userId}`), { skip: skip || !userId });
}

/** Two fund houses may use the same scheme code: only both together name a scheme. */
export const planKey = (FundCode: string | null | undefined, SchemeCode: string | null | undefined) =>
  `${FundCode} ${SchemeCode}`;

export const NO_MINIMUM = 'The least amount of this fund could not be read';

/** The least amount for each kind of order: the usual ones, until `read` knows the scheme's own. */
export function useMinimums(scheme: OrderScheme | undefined) {
  const read = useRead(THRESHOLD, limitsOf(scheme ?? {}, '(', 'TxnType,=,V', 'or', 'TxnType,=,B', ')'), {
    skip: !scheme?.FundCode || !scheme.SchemeCode,
  });
  const [Sip, Purchase] = getMinAmts(read.data);
  // Also a fund without a least amount takes no order of nothing.
  return { minimums: { Sip: Math.max(Sip, 1), Purchase: Math.max(Purchase, 1) }, read };
}

export const isClosed = ({ SipAllowed, PurAllowed }: OrderScheme) => !SipAllowed && !PurAllowed;

const ranks: Record<string, number | undefined> = { G: 0, NA: 0, R: 1, REINV: 1 };
const rankOf = ({ DivOpt }: OrderScheme) => ranks[DivOpt ?? ''] ?? 2;

/** Growth before reinvestment before the rest; among equals, the first. */
export const bestPlan = <Plan extends OrderScheme>(plans: readonly Plan[]): Plan | undefined =>
  plans.reduce<Plan | undefined>(
    (best, plan) => (best && rankOf(best) <= rankOf(plan) ? best : plan),
    undefined,
  );

/** Another plan of a closed scheme's fund that takes money. A failed search finds none. */
export async function findOpenPlan(client: ApolloClient, { FundCode, PrefName }: OrderScheme) {
  if (!FundCode || !PrefName) return undefined;
  const open = ['SipAllowed,=,true', 'and', 'PurAllowed,=,true'] as const;
  const variables = where(`FundCode,=,${FundCode}`, 'and', `PrefName,=,${PrefName}`, 'and', ...open);
  const answer = await client
    .query({ query: GETMFUSCHEME_BASIC, variables, fetchPolicy: 'cache-first' })
    .catch(() => undefined);
  return bestPlan(answer?.data?.MyMfuSchemes?.MfuSchemes ?? []);
}
