import type { RowOf } from '@/graphql/builder';
import type { MYCONTACTS } from '@/graphql/queries';
import { namesOf } from '@/graphql/recordsOf';
import { graphql, type ResultOf } from '@/graphql/tada';

export type Prospect = RowOf<ResultOf<typeof MYCONTACTS>>;

export const CREATE_CONTACT = graphql(`
  mutation CreateContact($Input: Map) {
    CreateContact(Input: $Input) {
      Id
    }
  }
`);

export const UPDATE_CONTACT = graphql(`
  mutation UpdateMyContact($Input: Map) {
    UpdateMyContact(Input: $Input) {
      Id
    }
  }
`);

export const IMPORT_CONTACTS = graphql(`
  mutation ImportContacts($File: Upload) {
    ImportContacts(File: $File) {
      Success
      Message
      CreatedCount
      DuplicateCount
      FailedCount
      Errors {
        Row
        FullName
        Mobile
        Reason
      }
    }
  }
`);

/** The customers who may have named a prospect. */
export const REFERRERS = graphql(`
  query MyCustomers($Filters: Filters) {
    MyCustomers(Filters: $Filters) {
      Count
      Customers {
        User {
          Id
          FullName
          Mobile
        }
      }
    }
  }
`);

export const SOURCES = namesOf('Sources');
export const LANGUAGES = namesOf('Languages');
