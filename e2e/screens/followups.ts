import type { routes } from '../../src/screens/followups/routes';
import { leadOf, type Make, type Rows } from '../rows';

const followupOf: Make<{ Id: string; LeadId?: string | null }> = (db, me) =>
  db.all('Followup').find(({ LeadId }) => db.get('Lead', LeadId)?.ReferrerId === me.Id)!;

export const rows: Rows<typeof routes> = {
  Followups: { params: (db, me) => ({ LeadId: followupOf(db, me).LeadId! }) },
  AddFollowup: { params: (db, me) => ({ LeadId: leadOf(db, me).Id }) },
  FollowupView: { params: (db, me) => ({ Id: followupOf(db, me).Id }) },
  FollowUps: {},
  FollowUpLeadView: {
    params: (db, me) => ({ Id: leadOf(db, me, 'Loan').Id, ProductType: 'Loan', isFinance: true }),
  },
};
