import type { routes } from '../../src/screens/plots/routes';
import { leadOf, type Rows } from '../rows';

export const rows: Rows<typeof routes> = {
  RealEstate: {},
  RealEstatePlots: [
    {},
    {
      params: (db) => {
        const { Id, ProjectName } = db.all('RealEstateProj')[0]!;
        return { projectId: Id, projectName: ProjectName! };
      },
    },
  ],
  PlotCommission: { forgets: 'filter' },
  PosCustomerHub: { taps: [/^View Existing/] },
  PosAddCustomer: {},
  SiteVisit: [{ taps: [/^View All/] }, { taps: [/^Book Site Visit/] }],
  ApproveReferral: [{}, { as: 'tl' }],
  LeadView: { params: (db, me) => ({ Id: leadOf(db, me, 'Plots').Id }), taps: [/^Real Estate$/] },
};
