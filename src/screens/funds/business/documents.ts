import type { RowOf } from '@/graphql/builder';
import { graphql, type ResultOf } from '@/graphql/tada';

export const TRANSACTIONS = graphql(`
  query MyMfTransactions($Filters: Filters) {
    MfTransactions: MyMfTransactions(Filters: $Filters) {
      Count
      MfTransactions {
        TxnId
        FolioNo
        Rta
        TxnTypeId
        TxnAmount
        TxnUnits
        TradDt
        MfScheme {
          Id
          SchemeName
        }
        TxnType {
          TxnTypeId
          TxnType
          TxnDesc
        }
        MfFolio {
          FolioNo
          InvName
          MfUser {
            Id
            FullName
            Mobile
          }
        }
      }
    }
  }
`);

export const REGISTRATIONS = graphql(`
  query MfSipRegs($Filters: Filters) {
    MfSipRegs(Filters: $Filters) {
      Count
      MfSipRegs {
        SipRegNo
        FolioNo
        SchemeName
        InvName
        Amount
        Periodicity
        Status
        SipType
        RegDate
        StartDate
        EndDate
        CeaseDate
        MfFolio {
          FolioNo
          InvName
          MfUser {
            Id
            FullName
            Mobile
          }
        }
      }
    }
  }
`);

export const SCHEME_CHOICES = graphql(`
  query MyMfuSchemes($Filters: Filters) {
    MyMfuSchemes(Filters: $Filters) {
      Count
      MfuSchemes {
        Id
        PlanName
      }
    }
  }
`);

export const INVESTOR_CHOICES = graphql(`
  query MyMfFolios($Filters: Filters) {
    MyMfFolios(Filters: $Filters) {
      Count
      MfFolios {
        InvName
        Pan
        MfUserId
        MfUser {
          Mobile
        }
      }
    }
  }
`);

export type TransactionRow = RowOf<ResultOf<typeof TRANSACTIONS>>;
export type RegistrationRow = RowOf<ResultOf<typeof REGISTRATIONS>>;
