import type { LeadRecord } from '@/screens/leads/shared/view/documents';
import { getMomentDate } from '@/utils/dates';

type Section = { id: number; title: string; fields: { label: string; value: unknown }[] };

const rows = (values: Record<string, unknown>) =>
  Object.entries(values).map(([label, value]) => ({ label, value }));

/** Everything about a lead that can be read without its product, and its loan. */
export function getLeadSections(lead?: Partial<LeadRecord>): Section[] {
  const contact = lead?.Contact;
  const loan = lead?.Finance?.Loan;
  return [
    {
      id: 1,
      title: 'Contact Information',
      fields: rows({
        Mobile: contact?.Mobile,
        Phone: contact?.Phone,
        Whatsapp: contact?.Whatsapp,
        Email: contact?.Email,
        Sex: contact?.Sex,
        'Marital Status': contact?.MaritalStatus,
        DOB: getMomentDate(contact?.DoB),
        'Employment Type': contact?.EmploymentType,
        Employer: contact?.Employer,
        'Profession Type': contact?.ProfessionType,
        'Credit Card': contact?.CreditCard,
        'Monthly Income': contact?.MonthlyIncome,
        PAN: contact?.Pan,
        Assignee: lead?.Owner?.UserName,
        Referrer: lead?.Referrer?.UserName,
        'Lead Type': lead?.ProductType,
        Status: lead?.Status,
      }),
    },
    {
      id: 2,
      title: 'Address Details',
      fields: rows({
        Address: contact?.Address,
        District: contact?.District,
        Description: lead?.Description,
        State: contact?.State,
        Pincode: contact?.Pincode,
      }),
    },
    {
      id: 3,
      title: 'Loan Details',
      fields: rows({
        Type: loan?.SubType,
        Institution: loan?.Institution,
        'Requested Amount': loan?.RequestedAmt,
      }),
    },
  ];
}

/** What stands beside a label: the value as it is stored, or "-". */
export const shownValue = (value: unknown): string =>
  typeof value === 'string' || typeof value === 'number' || typeof value === 'boolean' ? String(value) : '-';
