import { addDays, momentOf, today } from '../engine/clock';
import type { Seeds } from '../engine/seeds';
import { commissionsOf } from '../rules/plots.commissions';
import { addProjects } from './plots.projects';
import { userOf } from './users';

export const after = ['leads', 'people'];

/** So many plots are drawn on a layout's picture. */
const PLACES = 44;

/** Fills each layout with further plots like its first ones. */
function completeLayouts(seeds: Seeds) {
  const { db } = seeds;
  for (const { Id: RealEstateProjId } of db.all('RealEstateLayout')) {
    const first = [...db.where('Plot', { RealEstateProjId })];
    const isSoldOut = first.every(({ Status }) => Status !== 'Available');
    for (let number = first.length + 1; number <= PLACES; number += 1) {
      const { Id: _id, BookingDate: _booked, PlotNo, ...like } = seeds.pick(first);
      const Status = isSoldOut || seeds.often(0.3) ? seeds.pick(['Booked', 'Sold']) : 'Available';
      db.insert('Plot', { ...like, PlotNo: PlotNo?.replace(/\d+$/, String(number)), Status });
    }
  }
}

export default function plots(seeds: Seeds) {
  const { db } = seeds;
  const partner = userOf(db, 'partner');

  addProjects(seeds);
  completeLayouts(seeds);
  db.insert('RealEstateProj', { ProjectName: 'Riverside County' });
  const change = (PlotNo: string, values: object) =>
    db.update('Plot', db.find('Plot', { PlotNo })?.Id ?? '', values);
  change('LM-43', { Status: 'Hold' });
  change('LM-44', { SVGPath: 'M10 10h54v84h-54z' });

  // Sales of this month, whichever day it is.
  const buyers = db
    .where('Lead', { ReferrerId: partner.Id, ProductType: 'Plots' })
    .filter(({ Id }) => !db.find('LeadPlot', { LeadId: Id }))
    .toSorted((a, b) => (b.CreatedAt ?? '').localeCompare(a.CreatedAt ?? ''));
  const daysSoFar = Number(today().slice(-2)) - 1;
  ['Pending', 'Paid', 'Approved', 'Paid'].forEach((Status, at) => {
    const CreatedAt = seeds.daysAgo(Math.min(at * 3, daysSoFar));
    const lead = buyers[Math.floor(at / 2) % buyers.length];
    if (!lead) return;
    const plot = change(`GA-${30 + at}`, {
      Status: Status === 'Paid' ? 'Sold' : 'Booked',
      BookingDate: CreatedAt,
    });
    db.insert('LeadPlot', { LeadId: lead.Id, PlotId: plot.Id, Status: 'Booked', Docs: [] });
    for (const share of commissionsOf(db, plot, lead))
      db.insert('PlotUserCommission', { ...share, Status, CreatedAt });
  });

  [6, 3, 1, -4, -11].forEach((days, at) => {
    const { FullName, Mobile } = seeds.person();
    db.insert('SiteVisit', {
      UserId: partner.Id,
      RealEstateProjId: db.all('RealEstateProj')[at]?.Id,
      CustomerName: FullName,
      CustomerMobile: Mobile,
      VisitDate: new Date(momentOf(addDays(today(), days), 0)).toISOString(),
      VisitTime: seeds.pick(['09:30', '11:00', '14:30', '16:00']),
      CreatedAt: seeds.daysAgo(at * 3 + 1),
    });
  });

  ['referred', 'referred2', 'referred3'].forEach((key, at) =>
    db.update('User', userOf(db, key).Id, { CreatedAt: seeds.daysAgo(at * 2 + 1) }),
  );
  // The coordinator stands above the partner, and so hears of her visits.
  db.update('User', userOf(db, 'sm').Id, { ReferrerId: userOf(db, 'bc').Id });
}
