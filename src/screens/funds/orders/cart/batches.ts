import type { Cart, CartEntry } from '../../shared/orders/cart';
import { legsOf, sipMinStart, type BuyKind, type BuyOrder, type Leg } from '../../shared/orders/input';

/** The entries of a group that go out as one order. */
export type Batch = { ids: string[]; order: BuyOrder };

export const groupsOf = (cart: Cart, kind: BuyKind) =>
  Object.entries(cart).filter(([, [first]]) => first?.TxnType.toLowerCase() === kind.toLowerCase());

/** What an order has only one of: its customer, its day of the month and the way in which it is paid. */
const sharedBy = (entry: CartEntry) =>
  [
    entry.GoalCustomerName,
    entry.GoalCustomerMobile,
    entry.GoalCustomerPan,
    entry.MfCanId,
    entry.InstalmentDate,
    entry.BankId,
    entry.MandateBankId,
    entry.SubSeqPaymentRefNo,
    entry.PaymentInstrumentType,
  ].join('|');

/** A SIP may have waited in the cart until its first date was too near, or past. */
function startingInTime(leg: Leg, now: Date): Leg {
  if (!leg.StartDate) return leg;
  const earliest = new Date(now.getFullYear(), now.getMonth(), now.getDate() + 7);
  if (new Date(leg.StartDate) >= earliest) return leg;
  return { ...leg, StartDate: sipMinStart(Number(leg.InstalmentDate), now).toISOString() };
}

/** A group makes an order for each customer, day, mandate and payment type in it. */
export const batchesOf = (cart: Cart, kind: BuyKind, now = new Date()): Batch[] =>
  groupsOf(cart, kind).flatMap(([, group]) =>
    group.flatMap((first) => {
      const entries = group.filter((entry) => sharedBy(entry) === sharedBy(first));
      if (entries[0] !== first) return [];
      const legs = entries.flatMap(legsOf).map((leg) => startingInTime(leg, now));
      const TotalAmount = entries.reduce((sum, entry) => sum + (entry.TotalAmount ?? 0), 0);
      const { plan: _plan, ...common } = first;
      const order = { ...common, [first.TxnType]: legs, TotalAmount, NumberOfSchemes: legs.length };
      return { ids: entries.map(({ TempId }) => TempId), order };
    }),
  );
