import * as deviceStore from '@/platform/deviceStore';
import { i18n } from '@/translations';
import { showMessage } from '@/utils/flash';
import { ME } from '@/utils/me';
import { isSameCustomer } from '@/utils/sameCustomer';
import { getItem } from '@/utils/storage';
import { uuidv4 } from '@/utils/string';

import { legOf, legsOf, type BuyKind, type BuyOrder, type GoalFields, type OrderScheme } from './input';

/** The cart lives on the phone alone, under its user's `Id`. Each group can become one order. */

type Plan = { ContactId: string; HorizonMonths: number };
/** What a basket is for. */
type Goal = GoalFields & { plan?: Plan };
export type CartEntry = BuyOrder & {
  TempId: string;
  /** Tells one basket from another. Only the phone knows it: `batchesOf` leaves it out of the orders. */
  plan?: Plan & { Id: string };
};
export type Cart = Record<string, CartEntry[]>;

let queue: Promise<unknown> = Promise.resolve();

/** Two changes at once would each write their own copy. */
function inTurn<Result>(step: () => Promise<Result>): Promise<Result> {
  const run = queue.then(step, step);
  queue = run;
  return run;
}

/** Nothing when the store failed: that is not an empty cart. */
async function load(userId: string): Promise<Cart | undefined> {
  const stored = await getItem<Cart | string>(userId);
  if (typeof stored !== 'object') return undefined;
  return Object.fromEntries(Object.entries(stored ?? {}).filter(([, group]) => Array.isArray(group)));
}

/** Answers whether the change is stored. */
function change(edit: (cart: Cart) => Cart): Promise<boolean> {
  const userId = ME()?.Id;
  return inTurn(async () => {
    const cart = userId && (await load(userId));
    if (!userId || !cart) return false;
    // Straight to the store, whose wrapper would hide a failure.
    return deviceStore.setItem(userId, JSON.stringify(edit(cart))).then(
      () => true,
      () => false,
    );
  });
}

/** For showing: a cart that cannot be read is empty. */
export const readCart = (userId: string): Promise<Cart> => inTurn(async () => (await load(userId)) ?? {});

/** The orders take the place of the entries with the `replaced` ids. When it answers false the user has been told. */
async function append(key: string, orders: BuyOrder[], replaced: readonly string[] = []): Promise<boolean> {
  const entries = orders.map((order) => ({ ...order, TempId: uuidv4() }));
  const stored = await change((cart) => {
    const kept = withoutIds(cart, replaced);
    return { ...kept, [key]: [...(kept[key] ?? []), ...entries] };
  });
  if (!stored)
    showMessage({ type: 'danger', message: i18n.t('The cart could not be saved. Please try again.') });
  return stored;
}

/** Adds an order that is ready to be placed. When it answers false the user has been told. */
export function addToCart(order: BuyOrder): Promise<boolean> {
  const mandate = order.TxnType === 'Sip' ? `_${order.MandateBankId}` : '';
  return append(`${order.TxnType}-${order.BankId}${mandate}`, [order]);
}

/** Adds a goal's funds, which still lack CAN and bank; one without a scheme is left out. */
export function addBasket(
  TxnType: BuyKind,
  goal: Goal,
  funds: readonly { scheme: OrderScheme | null | undefined; amount: number }[],
  replaced?: readonly string[],
): Promise<boolean> {
  const plan = goal.plan && { ...goal.plan, Id: uuidv4() };
  const common = { TxnType, NumberOfSchemes: 1, PaymentFlag: 'Y', BankId: '', ...goal, plan } as const;
  return append(
    `${TxnType}-GOAL`,
    funds.flatMap(({ scheme, amount }) => (scheme ? { ...common, [TxnType]: [legOf(scheme, amount)] } : [])),
    replaced,
  );
}

const customerOf = ({ plan, GoalCustomerName, GoalCustomerMobile }: Goal) => ({
  Id: plan?.ContactId,
  FullName: GoalCustomerName,
  Mobile: GoalCustomerMobile,
});

/** The baskets that the cart holds already for this customer and reason, each with its own entries. */
export async function basketsFor(goal: Goal): Promise<CartEntry[][]> {
  const entries = entriesOf(await readCart(ME()?.Id ?? '')).filter(
    (entry) => entry.GoalReason === goal.GoalReason && isSameCustomer(customerOf(entry), customerOf(goal)),
  );
  // What an earlier version of the app has loaded names no plan.
  const basketOf = ({ plan, TxnType, GoalBasket }: CartEntry) => plan?.Id ?? `${TxnType} ${GoalBasket}`;
  return [...new Set(entries.map(basketOf))].map((id) => entries.filter((entry) => basketOf(entry) === id));
}

/** A group goes with its last entry. */
export const without = (cart: Cart, isGone: (entry: CartEntry) => boolean): Cart =>
  Object.fromEntries(
    Object.entries(cart).flatMap(([key, entries]) => {
      const left = entries.filter((entry) => !isGone(entry));
      return left.length || !entries.length ? [[key, left]] : [];
    }),
  );

const withoutIds = (cart: Cart, ids: readonly string[]) =>
  without(cart, ({ TempId }) => ids.includes(TempId));

export const removeFromCart = (ids: readonly string[]): Promise<boolean> =>
  change((cart) => withoutIds(cart, ids));

export const entriesOf = (cart: Cart | undefined): CartEntry[] => Object.values(cart ?? {}).flat();

export const countFunds = (entries: readonly CartEntry[]): number => entries.flatMap(legsOf).length;
