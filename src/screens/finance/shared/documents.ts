import type { RowOf } from '@/graphql/builder';
import { under } from '@/graphql/filters';
import { recordsOf } from '@/graphql/recordsOf';
import { graphql, type ResultOf } from '@/graphql/tada';
import type { MYLEADS } from '@/screens/leads/shared/finance/documents';
import { FUND } from '@/screens/leads/shared/finance/selections';

/** The product record of a lead, which carries the lead's `Id`. */
export const recordOf = (Id: string) => ({
  Filters: {
    Conditions: [`Id,=,${Id}` as const],
    Hierarchy: under('Lead.OwnerId', 'Lead.ReferrerId', 'Lead.TcallerId'),
  },
});

/** One application of the user, or of somebody below. */
export const applicationOf = (Id: string) => ({
  Filters: { Conditions: [`Id,=,${Id}` as const], Hierarchy: under('OwnerId', 'ReferrerId') },
});
export type FinanceLead = RowOf<ResultOf<typeof MYLEADS>>;

export const MYMUTUALFUNDS = graphql(
  `
    query ($Filters: Filters) {
      MyMutualFunds(Filters: $Filters) {
        Count
        MutualFunds {
          ...FundApplication
          Lead {
            Id
          }
        }
      }
    }
  `,
  [FUND],
);
export const UPDATEMYMUTUALFUND = graphql(
  `
    mutation ($Input: Map) {
      UpdateMyMutualFund(Input: $Input) {
        ...FundApplication
      }
    }
  `,
  [FUND],
);
export const UPLOADMUTUALDOC = graphql(
  `
    mutation ($Id: Id, $Name: String, $Pass: String, $DocType: String, $FileName: String, $File: Upload) {
      UploadMutualDoc(
        Id: $Id
        Name: $Name
        Pass: $Pass
        DocType: $DocType
        FileName: $FileName
        File: $File
      ) {
        ...FundApplication
      }
    }
  `,
  [FUND],
);
export const DELETEMUTUALDOC = graphql(
  `
    mutation ($Id: Id, $Name: String, $DocType: String, $FileName: String) {
      DeleteMutualDoc(Id: $Id, Name: $Name, DocType: $DocType, FileName: $FileName) {
        ...FundApplication
      }
    }
  `,
  [FUND],
);

export const UPDATEMYEQUITY = graphql(`
  mutation ($Input: Map) {
    UpdateMyEquity(Input: $Input) {
      Id
      EstimatedAmount
    }
  }
`);
export const UPDATEMYBOND = graphql(`
  mutation ($Input: Map) {
    UpdateMyBond(Input: $Input) {
      Id
      TypeOfBond
    }
  }
`);

export const AVAILABLE_BONDS = recordsOf(
  'AvailableBondss',
  'Id ISIN SecurityDescription FaceValue IPFrequency Ratings QuantumLakhs Yield IsYTC Category',
);
export type Bond = RowOf<ResultOf<typeof AVAILABLE_BONDS>>;
