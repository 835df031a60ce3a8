import { graphql, type ResultOf } from '@/graphql/tada';

/** A plot and what it costs. */
export const PLOT_OFFER = graphql(`
  fragment PlotOffer on Plot {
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
`);

export const LEAD_PLOTS_QUERY = graphql(
  `
    query LeadPlots($Filters: Filters) {
      LeadPlots(Filters: $Filters) {
        LeadPlots {
          Id
          Status
          Remarks
          Plot {
            ...PlotOffer
            SVGPath
            BookingDate
            RealEstateProjId
          }
        }
        Count
      }
    }
  `,
  [PLOT_OFFER],
);

export const LEAD_PLOTS_WITH_DOCS_QUERY = graphql(`
  query LeadPlots($Filters: Filters) {
    LeadPlots(Filters: $Filters) {
      LeadPlots {
        Id
        Plot {
          PlotNo
        }
        Docs {
          FileName
          CreatedAt
        }
      }
      Count
    }
  }
`);

export const UPLOAD_PLOT_DOC = graphql(`
  mutation UploadPlotDoc($Id: Id, $Name: String, $File: Upload, $FileName: String) {
    UploadPlotDoc(Id: $Id, Name: $Name, File: $File, FileName: $FileName) {
      Id
      Docs {
        FileName
        CreatedAt
      }
    }
  }
`);

export const DELETE_PLOT_DOC = graphql(`
  mutation DeletePlotDoc($Id: Id, $Name: String, $FileName: String) {
    DeletePlotDoc(Id: $Id, Name: $Name, FileName: $FileName) {
      Id
      Docs {
        FileName
        CreatedAt
      }
    }
  }
`);

export const REAL_ESTATE_LAYOUTS = graphql(`
  query RealEstateLayouts {
    RealEstateLayouts {
      Layouts {
        Id
        ProjectName
        LayoutImageUrl
        OriginalBackgroundUrl
      }
      Count
    }
  }
`);

type Booking = NonNullable<ResultOf<typeof LEAD_PLOTS_WITH_DOCS_QUERY>['LeadPlots']>['LeadPlots'];
/** A plot booked on a lead, with its papers. */
export type BookedPlot = NonNullable<Booking>[number];
