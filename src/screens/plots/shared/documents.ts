import { graphql } from '@/graphql/tada';
import { PLOT_OFFER } from '@/screens/leads/shared/plots/documents';

export { ALL_PLOTS_STATUS, MY_PLOT_USER_COMMISSIONS, REAL_ESTATE_PROJS } from './dashboardDocuments';

export const ALL_PLOTS_FOR_MAP = graphql(
  `
    query AllPlotsForMap($Filters: Filters) {
      Plots(Filters: $Filters) {
        Plots {
          ...PlotOffer
          SVGPath
        }
      }
    }
  `,
  [PLOT_OFFER],
);

/** The first step of a booking: the customer's lead, whose `Id` the second one needs. */
export const INSERTMYLEAD = graphql(`
  mutation InsertMyLead($Input: Map!) {
    InsertMyLead(Input: $Input) {
      Id
      Contact {
        Id
        Mobile
        FullName
        Email
      }
    }
  }
`);

/** Finds a lead whose creation went unanswered. */
export const MY_NEWEST_LEADS = graphql(`
  query MyNewestLeads($Filters: Filters) {
    MyLeads(Filters: $Filters) {
      Count
      Leads {
        Id
        CreatedAt
        Contact {
          Id
          Mobile
          FullName
          Email
        }
      }
    }
  }
`);

/** Takes `LeadId` and `Plots`, a list of `PlotId` and `PlotNo`. */
export const BOOK_PLOTS_WITH_LEAD = graphql(`
  mutation BookPlotsWithLead($Input: Map!) {
    BookPlotsWithLead(Input: $Input)
  }
`);

// No screen uses what follows.

export const AVAILABLE_PLOTS = graphql(
  `
    query Plots($Filters: Filters) {
      Plots(Filters: $Filters) {
        Plots {
          ...PlotOffer
        }
        Count
      }
    }
  `,
  [PLOT_OFFER],
);
