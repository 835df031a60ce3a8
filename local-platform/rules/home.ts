import { refuse } from '../engine/refusal';
import type { Api } from '../engine/rules';
import { asInput, asList } from '../engine/values';

const pictureOf = (project: unknown) => `realestate/layout/${String(project)}.png`;

/** Where the plots lie on their project's picture. The drawing libraries are loaded with the first question. */
function placesOf(project: unknown) {
  const { plotsOf } = require('../../artwork/draw') as typeof import('../../artwork/draw');
  return plotsOf(pictureOf(project));
}

/** What the dashboards show of real estate, and the booking of plots. */
export default function home({ call, db, files, list, mutation, record, save }: Api) {
  record('RealEstateLayout', {
    fields: { LayoutImageUrl: ({ Id }) => files.addressOf(`store/${pictureOf(Id)}`) },
  });
  record('Plot', {
    fields: {
      SVGPath: ({ Id, RealEstateProjId }) => {
        const at = db.where('Plot', { RealEstateProjId }).findIndex((plot) => plot.Id === Id);
        const place = placesOf(RealEstateProjId)[at];
        return place ? JSON.stringify(place.points) : null;
      },
    },
  });
  record('PlotUserCommission', { owners: ['UserId'], edit: () => false });
  list('MyPlotUserCommissions', 'PlotUserCommission', {
    where: ({ UserId }, { me }) => UserId === me.Id,
  });

  mutation('BookPlotsWithLead', ({ Input }, caller) => {
    const { LeadId, Plots } = asInput(Input);
    if (!caller.me.ReferrerId && !caller.reaches('Admin')) refuse('ERR_REFERRAL_REQUIRED');
    if (caller.me.RequiresReferralApproval) refuse('ERR_REFERRAL_NOT_APPROVED');
    const wanted = asList(Plots).map((plot) => asInput(plot).PlotId);
    if (!wanted.length) refuse('ERR_PLOT_REQUIRED', 'Please choose a plot');
    for (const PlotId of wanted) save('LeadPlot', { LeadId, PlotId, Status: 'Booked' }, caller);
    return true;
  });

  // What the blog shows where an entry's own picture is missing.
  call('GET blog/wp-content/uploads/2024/04/Prepaid-Cards-scaled.jpg', () =>
    files.open('static/blog/prepaid-cards.png'),
  );
}
