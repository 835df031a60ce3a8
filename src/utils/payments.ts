import { ME } from './me';
import { getItem, setItem } from './storage';

/** A placed order that waits for its payment or approval. */
export type Payment = {
  order: string;
  /** None for an order over units. */
  amount?: number;
  /** As the server names it: "Purchase", "Switch". */
  kind: string;
  /** Its page was opened or shared outside the app, which then never hears what became of it. */
  outside: boolean;
  at: number;
};
/** By the address of the page on which each is paid. Only the phone knows them. */
export type Payments = Record<string, Payment>;

/** An order that was not paid by then is rejected. */
const LAPSES = 24 * 60 * 60 * 1000;

const key = () => `payments-${ME()?.Id ?? ''}`;

export async function readPayments(): Promise<Payments> {
  const kept = Object.entries((await getItem<Payments>(key())) ?? {});
  return Object.fromEntries(kept.filter(([, { at }]) => at > Date.now() - LAPSES));
}

export const keepPayment = async (url: string, order: Omit<Payment, 'at'>): Promise<void> =>
  setItem(key(), { ...(await readPayments()), [url]: { ...order, at: Date.now() } });

/** The page has been paid on, or the user wants to see it no more. */
export async function forgetPayment(url: string): Promise<void> {
  const { [url]: paid, ...left } = await readPayments();
  if (paid) await setItem(key(), left);
}
