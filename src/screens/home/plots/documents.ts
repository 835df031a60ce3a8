import { graphql } from '@/graphql/tada';

export const AVAILABLE_PLOTS = graphql(`
  query Plots($Filters: Filters) {
    Plots(Filters: $Filters) {
      Plots {
        Id
        PlotNo
        ProjectType
        Type
        Status
        SqFt
        CostPerSqFt
        LandCost
        RegFee
        DocumentFee
        CornerFee
      }
      Count
    }
  }
`);

export const ALL_PLOTS_FOR_MAP = graphql(`
  query AllPlotsForMap($Filters: Filters) {
    Plots(Filters: $Filters) {
      Plots {
        Id
        PlotNo
        ProjectType
        Type
        Status
        SqFt
        CostPerSqFt
        LandCost
        RegFee
        DocumentFee
        CornerFee
        SVGPath
      }
    }
  }
`);

/** The first step of a booking: the customer's lead, whose `Id` the second one needs. */
export const INSERTMYLEAD = graphql(`
  mutation InsertMyLead($Input: Map!) {
    InsertMyLead(Input: $Input) {
      Id
      Contact {
        Mobile
        FullName
        Email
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
