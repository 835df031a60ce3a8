import { page } from '../engine/pages';
import { refuse } from '../engine/refusal';
import type { Api } from '../engine/rules';
import { asInput, asList } from '../engine/values';
import { commissionsOf } from './plots.commissions';
import { referrals, requireApproval } from './plots.referrals';
import { visits } from './plots.visits';

const pictureOf = (project: unknown) => `realestate/layout/${String(project)}.png`;

/** Where the plots lie on their project's picture. The drawing libraries are loaded with the first question. */
function placesOf(project: unknown) {
  const { plotsOf } = require('../../artwork/draw') as typeof import('../../artwork/draw');
  return plotsOf(pictureOf(project));
}

/** Projects and their plots, bookings and what they earn. */
export default function plots(api: Api) {
  const { call, db, files, list, mutation, record, save } = api;

  record('RealEstateLayout', {
    fields: { LayoutImageUrl: ({ Id }) => files.addressOf(`store/${pictureOf(Id)}`) },
  });
  record('Plot', {
    fields: {
      SVGPath: ({ Id, RealEstateProjId, SVGPath }) => {
        if (SVGPath) return SVGPath;
        const at = db.where('Plot', { RealEstateProjId }).findIndex((plot) => plot.Id === Id);
        const place = placesOf(RealEstateProjId)[at];
        return place ? JSON.stringify(place.points) : null;
      },
    },
  });
  record('PlotUserCommission', { owners: ['UserId'], edit: () => false });
  list('MyPlotUserCommissions', 'PlotUserCommission', {
    rows: ({ me }) =>
      db
        .where('PlotUserCommission', { UserId: me.Id })
        .toSorted((a, b) => (b.CreatedAt ?? '').localeCompare(a.CreatedAt ?? '')),
  });

  record('Lead', {
    parts: ['PlotUserCommission.LeadId'],
    check({ ProductType }, caller, old) {
      if (ProductType === 'Plots' && old?.ProductType !== 'Plots') requireApproval(api, caller);
    },
  });
  // On the record, so that a plot inside a lead's input is treated like any other booking.
  record('LeadPlot', {
    check(_values, caller, old) {
      if (!old) requireApproval(api, caller);
    },
    saved({ PlotId, LeadId }, _caller, old) {
      const [plot, lead] = [db.get('Plot', PlotId), db.get('Lead', LeadId)];
      if (old || !plot || !lead) return;
      for (const share of commissionsOf(db, plot, lead))
        db.insert('PlotUserCommission', { ...share, Status: 'Pending' });
    },
  });

  mutation('BookPlotsWithLead', ({ Input }, caller) => {
    const { LeadId, Plots } = asInput(Input);
    requireApproval(api, caller);
    if (!db.get('Lead', LeadId)) refuse('ERR_NO_RECORDS');
    const wanted = asList(Plots).map((plot) => asInput(plot).PlotId);
    if (!wanted.length) refuse('ERR_PLOT_REQUIRED', 'Please choose a plot');
    for (const PlotId of wanted) save('LeadPlot', { LeadId, PlotId, Status: 'Booked' }, caller);
    return true;
  });

  call('GET maps/', ({ query }) =>
    page({
      site: 'Maps',
      title: query.get('query') || 'Search',
      text: 'This page stands for the map service, which would show the place here.',
    }),
  );

  visits(api);
  referrals(api);
}
