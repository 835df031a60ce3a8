import { faultOf, type Schedule } from './schedule';

export type Person = { Id: string; FullName?: string | null; Mobile?: string | null };

export const contactLabel = ({ FullName, Mobile }: Person): string =>
  (FullName || 'Contact') + (Mobile ? ` (${Mobile})` : '');

export type Plan = Schedule & {
  contactId?: string;
  type: string;
  customType: string;
  ownerId?: string | null;
  /** The user carries it out and picks no executive. */
  isOwn: boolean;
  notes: string;
};

/** A new follow-up as the server takes it, or the first thing that it lacks. */
export function inputOf(plan: Plan, now = new Date()): Record<string, string> | string {
  const { contactId, type, ownerId, start, end } = plan;
  const CustomType = type === 'Custom' ? plan.customType.trim() : undefined;
  const Notes = plan.notes.trim();
  if (!contactId) return 'Please select a contact.';
  if (!type) return 'Please select a follow-up type.';
  if (CustomType === '') return 'Please describe the custom follow-up type.';
  if (!start) return 'Please pick a start date and time.';
  if (!end) return 'Please pick an end date and time.';
  if (!ownerId)
    return plan.isOwn
      ? 'Could not identify your user — please reopen the app.'
      : 'Please select a service executive.';
  return (
    faultOf(plan, undefined, now) ?? {
      ContactId: contactId,
      Type: type,
      ...(CustomType && { CustomType }),
      OwnerId: ownerId,
      StartDate: start.toISOString(),
      EndDate: end.toISOString(),
      ...(Notes && { Notes }),
    }
  );
}
