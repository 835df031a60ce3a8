import type { Cart, CartEntry } from '../../shared/orders/cart';
import { legsOf, type BuyKind, type BuyOrder } from '../../shared/orders/input';

/** The entries of a group that go out as one order. */
export type Batch = { ids: string[]; order: BuyOrder };

export const groupsOf = (cart: Cart, kind: BuyKind) =>
  Object.entries(cart).filter(([, [first]]) => first?.TxnType.toLowerCase() === kind.toLowerCase());

const customerOf = ({ GoalCustomerName, GoalCustomerMobile, GoalCustomerPan }: CartEntry) =>
  [GoalCustomerName, GoalCustomerMobile, GoalCustomerPan].join('|');

/** An order has one CAN, so a group that holds the baskets of several customers makes an order for each. */
export const batchesOf = (cart: Cart, kind: BuyKind): Batch[] =>
  groupsOf(cart, kind).flatMap(([, group]) =>
    group.flatMap((first) => {
      const entries = group.filter((entry) => customerOf(entry) === customerOf(first));
      if (entries[0] !== first) return [];
      const legs = entries.flatMap(legsOf);
      const TotalAmount = entries.reduce((sum, entry) => sum + (entry.TotalAmount ?? 0), 0);
      const order = { ...first, [first.TxnType]: legs, TotalAmount, NumberOfSchemes: legs.length };
      return { ids: entries.map(({ TempId }) => TempId), order };
    }),
  );
