import { readAmount, writeAmount } from '@/utils/amounts';
import { joined } from '@/utils/string';

import { entryOf, type Choices } from '../rules/addons';

export const leastAmountOf = (accessory: string) => (accessory === 'BiFuel' ? 10_000 : 1000);
const MOST = 50_000;

/** What is wrong with the amount typed for an accessory; the empty text when nothing is. */
export function amountProblem(accessory: string, text: string): string {
  const least = leastAmountOf(accessory);
  if (!text) return 'Amount is required';
  const amount = readAmount(text);
  if (amount === undefined) return 'Please enter a valid number';
  if (amount < least) return `Minimum amount is ${least}`;
  return amount > MOST ? `Maximum amount is ${MOST}` : '';
}

export const deductiblesOf = (motorType: string | null) =>
  (motorType === 'Pvt Car' ? [0, 2500, 5000, 7500, 15_000] : [0, 500, 750, 1000, 1500]).map((value) => ({
    value,
    label: value ? String(value) : 'None',
  }));

export const passengerSumsOf = (motorType: string | null) => [
  { label: '1 Lakh', value: 100_000 },
  ...(motorType === 'Pvt Car' ? [{ label: '2 Lakhs', value: 200_000 }] : []),
];

/** What is chosen, in few words. */
export function choiceText(choice: Choices[string]) {
  if (typeof choice === 'number') return choice;
  const { Selection = choice === true, Type, Value } = entryOf(choice);
  return (Selection && joined(' ', Type, Value && writeAmount(Value))) || Selection;
}

export const exclusionReasons = [
  {
    label: 'I already have an exclusive active Personal Accident Cover for at least 15 lacs.',
    value: 'Active Personal Cover',
  },
  { label: 'I already have a motor insurance with compulsory PA Cover.', value: 'Own Multiple Vehicles' },
  { label: "I don't have a valid driving license.", value: 'No Driving License' },
] as const;

/** What "Confirm" saves. While the personal-accident cover stays off, the reason given on an earlier day stays too. */
export const addonChanges = (Addons: Choices, reason: string | undefined) =>
  reason || Addons.PersonalAccident === true ? { Addons, CpaExReason: reason ?? null } : { Addons };
