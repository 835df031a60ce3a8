import { recordsOf } from '@/graphql/recordsOf';
import { graphql } from '@/graphql/tada';

export const LIFEPURPOSES = recordsOf('LifePurposes', 'Name Slug');
/** For how long premiums are paid. They are sorted by `OrderNo`. */
export const LIFETERMS = recordsOf('LifeTerms', 'Name Slug');

export const MYLIFEPOLICY = graphql(`
  query ($Filters: Filters, $Id: Id) {
    MyLifePolicy(Filters: $Filters, Id: $Id) {
      Id
      PolicyNum
      PolicyStart
      PolicyExpiry
      Premium
      ProductName
      Insurer
      Status
    }
  }
`);
