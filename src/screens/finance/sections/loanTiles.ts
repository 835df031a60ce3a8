import { getCrRepFromLead } from '@/screens/credit/shared/report';
import type { LeadRecord } from '@/screens/leads/shared/section';
import { isIdNull } from '@/utils/string';

const converters = ['SM', 'BH', 'Admin', 'SuperAdmin', 'SE', 'TC', 'TL', 'POS', 'STC'];
const copiers = ['TC', 'TL', 'BC', 'SM', 'BH', 'Admin', 'SuperAdmin'];
const assessors = ['SuperAdmin', 'SE', 'TC', 'TL', 'STC'];

/** What a role may do with a loan lead beyond editing it. Roles count by their name here, not by their level. */
export function loanRights(lead: Pick<LeadRecord, 'ParentId' | 'Finance' | 'Referrer'>, role = '') {
  const isLoan = lead.Finance?.ProductType === 'Loan';
  const reportId = getCrRepFromLead(lead)?.Id;
  return {
    converts: isLoan && converters.includes(role),
    copies: isIdNull(lead.ParentId) && copiers.includes(role),
    /** The report that the role may open. */
    reportId: (role !== 'User' && reportId) || undefined,
    requestsReport: !reportId && role !== 'User' && role !== 'POS',
    assesses: isLoan && assessors.includes(role),
  };
}

const pictures = new Map([
  ['Property Loan', 'property-loan.png'],
  ['Home Loan', 'home-loan.png'],
  ['Business Loan', 'businessloan.png'],
]);

export const detailsTile = (title: string) => ({
  txt: `${title.length > 14 ? `${title.slice(0, 14)}…` : title}\nDetails`,
  img: pictures.get(title) ?? 'loan.png',
});
