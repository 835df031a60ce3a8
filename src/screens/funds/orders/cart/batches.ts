import type { Cart, CartEntry } from '../../shared/orders/cart';
import { legsOf, type BuyKind, type BuyOrder } from '../../shared/orders/input';

/** The entries of a group that go out as one order. */
export type Batch = { ids: string[]; order: BuyOrder };

export const groupsOf = (cart: Cart, kind: BuyKind) =>
  Object.entries(cart).filter(([, [first]]) => first?.TxnType.toLowerCase() === kind.toLowerCase());

/** What an order has only one of: its customer and the way in which it is paid. */
const sharedBy = (entry: CartEntry) =>
  [
    entry.GoalCustomerName,
    entry.GoalCustomerMobile,
    entry.GoalCustomerPan,
    entry.MfCanId,
    entry.BankId,
    entry.MandateBankId,
    entry.SubSeqPaymentRefNo,
    entry.PaymentInstrumentType,
  ].join('|');

/** A group makes an order for each customer, mandate and payment type in it. */
export const batchesOf = (cart: Cart, kind: BuyKind): Batch[] =>
  groupsOf(cart, kind).flatMap(([, group]) =>
    group.flatMap((first) => {
      const entries = group.filter((entry) => sharedBy(entry) === sharedBy(first));
      if (entries[0] !== first) return [];
      const legs = entries.flatMap(legsOf);
      const TotalAmount = entries.reduce((sum, entry) => sum + (entry.TotalAmount ?? 0), 0);
      const order = { ...first, [first.TxnType]: legs, TotalAmount, NumberOfSchemes: legs.length };
      return { ids: entries.map(({ TempId }) => TempId), order };
    }),
  );
