import type { Rec } from '../engine/records';
import type { Seeds } from '../engine/seeds';
import { commissionsOf } from '../rules/plots.commissions';

/** Projects beside those that the leads' plots lie in. */
const further: [name: string, type: string, code: string][] = [
  ['Temple View Enclave', 'IndPlot', 'TV'],
  ['Coconut Bay Plots', 'IndPlot', 'CB'],
  ['Silver Oak Gardens', 'Villa', 'SO'],
  ['Airport Road Layout', 'IndPlot', 'AR'],
];
/** The share of its plots that a project has sold: one has none left. */
const soldShares = [0.3, 0.55, 1, 0.15];

/** The projects, their first plots, and what the sold ones have earned. */
export function addProjects(seeds: Seeds) {
  const { db } = seeds;

  further.forEach(([ProjectName, ProjectType, code], at) => {
    const { Id: RealEstateProjId } = db.insert('RealEstateLayout', { ProjectName });
    for (let index = 0; index < 20; index += 1) {
      const SqFt = seeds.pick([600, 800, 1000, 1200, 1500, 2400]);
      const CostPerSqFt = seeds.amount(900, 2400, 50);
      const isCorner = index % 5 === 0;
      const isSold = seeds.often(soldShares[at] ?? 0);
      db.insert('Plot', {
        PlotNo: `${code}-${String(index + 1).padStart(2, '0')}`,
        ProjectType,
        Type: isCorner ? 'Corner' : 'Regular',
        Status: isSold ? seeds.pick(['Booked', 'Sold']) : 'Available',
        SqFt,
        CostPerSqFt,
        LandCost: SqFt * CostPerSqFt,
        RegFee: Math.round(SqFt * CostPerSqFt * 0.07),
        DocumentFee: 15_000,
        CornerFee: isCorner ? 50_000 : 0,
        RealEstateProjId,
      });
    }
  });

  for (const { Id, ProjectName } of db.all('RealEstateLayout'))
    db.insert('RealEstateProj', { Id, ProjectName });

  function payCommissions(plot: Rec<'Plot'>, lead: Rec<'Lead'>, CreatedAt = lead.CreatedAt) {
    for (const share of commissionsOf(db, plot, lead)) {
      const Status = seeds.pick(['Paid', 'Paid', 'Approved', 'Pending', 'Cancelled']);
      db.insert('PlotUserCommission', { ...share, Status, CreatedAt });
    }
  }

  for (const { PlotId, LeadId } of db.all('LeadPlot')) {
    const plot = db.get('Plot', PlotId);
    const lead = db.get('Lead', LeadId);
    if (plot && lead) payCommissions(plot, lead, plot.BookingDate);
  }
  // Customers who came back for a further plot.
  const buyers = db.where('Lead', { ProductType: 'Plots' });
  for (const plot of db.where('Plot', { Status: 'Sold' })) {
    payCommissions(plot, seeds.pick(buyers), seeds.daysAgo(seeds.number(2, 200)));
  }
}
