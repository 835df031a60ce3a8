import type { routes } from '../../src/screens/leads/routes';
import { leadOf, type Rows } from '../rows';

export const rows: Rows<typeof routes> = {
  MyLeads: [{}, { as: 'tl' }],
  LeadView: [
    { params: (db, me) => ({ Id: leadOf(db, me, 'Loan').Id }), taps: ['Update Status'] },
    { params: (db, me) => ({ Id: leadOf(db, me, 'Motor Insurance').Id }) },
    { params: (db, me) => ({ Id: leadOf(db, me, 'Plots').Id }) },
    {
      as: 'lowscore',
      params: (db, me) => ({ Id: leadOf(db, me, 'Loan').Id }),
      leadsTo: 'ApplicationsINSDetails',
    },
  ],
  LeadContent: { params: (db, me) => ({ Id: leadOf(db, me).Id }) },
  HistoryView: { params: (db, me) => ({ leadId: leadOf(db, me).Id }) },
};
