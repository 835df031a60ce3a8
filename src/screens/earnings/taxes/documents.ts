import { graphql } from '@/graphql/tada';

export const MY_TDS_FORMS_POS = graphql(`
  query MyTdsFormsPos($Filters: Filters) {
    MyTdsFormsPos(Filters: $Filters) {
      Count
      TdsForms {
        Id
        DeducteePan
        DeductorPan
        Company {
          Id
          CompanyName
        }
        CertificateNo
        AssessmentYear
        Quarter
        PeriodFrom
        PeriodTo
        AmountPaid
        TdsAmount
        FileName
        CreatedAt
      }
    }
  }
`);

export const TDS_FORM_DOWNLOAD_URL = graphql(`
  query TdsFormDownloadUrl($Id: String!) {
    TdsFormDownloadUrl(Id: $Id)
  }
`);
