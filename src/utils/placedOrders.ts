import { ME } from './me';
import { getItem, setItem } from './storage';

/** An order that was placed on this phone. */
export type PlacedOrder = {
  /** "SWP of ₹600 for Anil Rao, Banyan Equity Hybrid Fund". */
  label: string;
  /** Its schemes by name. */
  order: string;
  /** None for an order over units. */
  amount?: number;
  /** As the server names it: "Purchase", "Switch". */
  kind: string;
  /** Each of its parts by kind, account, scheme, size and day: the same order is known by them. */
  parts: readonly string[];
  /** Where it is paid or approved, as long as that is open. Only the phone knows this page. */
  url?: string;
  /** The page was opened or shared outside the app, which then never hears what became of it. */
  outside: boolean;
  at: number;
};

/** An order that was not paid by then is rejected, and whoever orders the same once more means it. */
const LAPSES = 24 * 60 * 60 * 1000;

const keyOf = (userId = '') => `placedOrders-${userId}`;

/** Those of the last day, the newest first. */
export async function readOrders(userId = ME()?.Id): Promise<PlacedOrder[]> {
  const kept = await getItem<{ orders: PlacedOrder[] }>(keyOf(userId));
  return (kept?.orders ?? []).filter(({ at }) => at > Date.now() - LAPSES);
}

const writeOrders = (orders: PlacedOrder[], userId = ME()?.Id) => setItem(keyOf(userId), { orders });

export const keepOrder = async (order: Omit<PlacedOrder, 'at'>, userId?: string): Promise<void> =>
  writeOrders([{ ...order, at: Date.now() }, ...(await readOrders(userId))], userId);

/** The page has been paid on, or the user wants to see it no more. */
export async function forgetPayment(url: string): Promise<void> {
  const orders = await readOrders();
  if (orders.some((order) => order.url === url))
    await writeOrders(orders.map((order) => (order.url === url ? { ...order, url: undefined } : order)));
}
