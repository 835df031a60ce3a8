import type { routes } from '../../src/screens/leads/routes';
import { leadOf, type Rows } from '../rows';

export const rows: Rows<typeof routes> = {
  MyLeads: [{}, { as: 'tl' }],
  LeadView: ['Loan', 'Motor Insurance', 'Plots'].map((type) => ({
    params: (db, me) => ({ Id: leadOf(db, me, type).Id }),
    taps: type === 'Loan' ? ['Update Status'] : undefined,
  })),
  LeadContent: { params: (db, me) => ({ Id: leadOf(db, me).Id }) },
  HistoryView: { params: (db, me) => ({ leadId: leadOf(db, me).Id }) },
};
