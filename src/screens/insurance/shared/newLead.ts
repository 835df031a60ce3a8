import type { LeadAnswers } from '@/components/leadWizard/customer';
import { isAdvisor, leadInput } from '@/components/leadWizard/leadInput';
import { dayToServer } from '@/utils/dates';
import type { Me } from '@/utils/me';

type Entry = {
  /** The product: "Life Insurance". */
  type: string;
  /** What the form asked about the customer. */
  contact: Record<string, unknown>;
  /** The product's own part of `Insurance`. */
  insurance: object;
  /** What a customer's account holds of these goes in place of what was typed. */
  fromAccount?: Parameters<typeof leadInput>[3];
};

/** A new lead as the server takes it. Without a chosen referrer an advisor refers it. */
export const newLead = (
  me: Me | null,
  answers: Partial<LeadAnswers>,
  { type, contact, insurance, fromAccount }: Entry,
) => ({
  ProductName: '',
  ProductType: type,
  Status: 'Open',
  Vertical: 'Insurance',
  ...leadInput(me, answers, contact, fromAccount),
  ...(isAdvisor(me) && { ReferrerId: answers.ReferrerId ?? me?.Id }),
  Insurance: { Type: type, ...insurance },
});

export const birthdayOf = (day: Date | undefined): string => (day ? dayToServer(day) : '');

/** Whether the calendar could have offered this birthday. */
export const isBirthday = (day: Date | undefined): boolean => Boolean(day && day.getFullYear() >= 1940);
