import { graphql } from '@/graphql/tada';

// The partner's home asks these before it stands, and needs none of the other documents.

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
