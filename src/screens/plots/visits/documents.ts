import { graphql, type ResultOf } from '@/graphql/tada';

export const SITE_VISITS = graphql(`
  query SiteVisits($Filters: Filters) {
    SiteVisits(Filters: $Filters) {
      SiteVisits {
        Id
        RealEstateProjId
        CustomerName
        CustomerMobile
        VisitDate
        VisitTime
        RealEstateProj {
          Id
          ProjectName
        }
      }
      Count
    }
  }
`);

export type Visit = NonNullable<
  NonNullable<ResultOf<typeof SITE_VISITS>['SiteVisits']>['SiteVisits']
>[number];

export const SITE_VISITS_WITH_SELFIE = graphql(`
  query SiteVisitsWithImageURLs($Filters: Filters) {
    SiteVisitsWithImageURLs(Filters: $Filters) {
      Count
      SiteVisits {
        Id
        SelfieUrl
      }
    }
  }
`);

export const INSERT_SITE_VISIT = graphql(`
  mutation InsertSiteVisit($Input: Map) {
    InsertSiteVisit(Input: $Input) {
      Id
    }
  }
`);

export const UPDATE_SITE_VISIT = graphql(`
  mutation UpdateSiteVisit($Input: Map, $Filters: Filters) {
    UpdateSiteVisit(Input: $Input, Filters: $Filters) {
      Id
    }
  }
`);

export const DELETE_SITE_VISIT = graphql(`
  mutation DeleteSiteVisit($Input: Map, $Filters: Filters) {
    DeleteSiteVisit(Input: $Input, Filters: $Filters) {
      Id
    }
  }
`);

export const UPLOAD_SELFIE = graphql(`
  mutation UploadSiteVisitSelfie($Id: Id!, $Selfie: Upload) {
    UploadSiteVisitSelfie(Id: $Id, Selfie: $Selfie) {
      Id
      SelfieUrl
    }
  }
`);

export const SEND_ALERT = graphql(`
  mutation SendAlert($Input: Map) {
    SendAlert(Input: $Input)
  }
`);
