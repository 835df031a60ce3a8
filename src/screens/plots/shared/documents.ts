import { graphql } from '@/graphql/tada';
import { PLOT_OFFER } from '@/screens/leads/shared/plots/documents';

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

export const MY_PLOT_USER_COMMISSIONS = graphql(`
  query MyPlotUserCommissions($Filters: Filters) {
    MyPlotUserCommissions(Filters: $Filters) {
      Count
      PlotUserCommissions {
        Id
        Role
        Perc
        Amount
        TdsAmount
        NetAmount
        Status
        CreatedAt
        Plot {
          Id
          PlotNo
          ProjectType
          Type
          RealEstateProj {
            ProjectName
          }
        }
        Lead {
          Id
          Contact {
            Id
            FullName
            Mobile
          }
        }
      }
    }
  }
`);

export const REAL_ESTATE_PROJS = graphql(`
  query RealEstateProjs($Filters: Filters) {
    RealEstateProjs(Filters: $Filters) {
      RealEstateProjs {
        Id
        ProjectName
      }
      Count
    }
  }
`);

/** Without filters: the plots of every project. */
export const ALL_PLOTS_STATUS = graphql(`
  query AllPlotsStatus($Filters: Filters) {
    Plots(Filters: $Filters) {
      Plots {
        Id
        Status
        RealEstateProjId
      }
    }
  }
`);
