import { ME } from './me';
import { getItem, setItem } from './storage';

/** The pages on which placed orders are still to be paid, with the orders' names. Only the phone knows them. */
export type Payments = Record<string, string>;

const key = () => `payments-${ME()?.Id ?? ''}`;

export const readPayments = async (): Promise<Payments> => (await getItem<Payments>(key())) ?? {};

export const keepPayment = async (url: string, order: string): Promise<void> =>
  setItem(key(), { ...(await readPayments()), [url]: order });

/** The page has been paid on, or the user wants to see it no more. */
export async function forgetPayment(url: string): Promise<void> {
  const { [url]: _paid, ...left } = await readPayments();
  if (_paid !== undefined) await setItem(key(), left);
}
