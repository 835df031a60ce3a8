import type { TypedDocumentNode } from '@apollo/client';

import {
  getFindQueryWithFilters,
  getGenericInsertMutation,
  getGenericUpdateMutation,
  type FieldDesc,
  type FieldMap,
} from '@/graphql/described';
import { under, type Filters } from '@/graphql/filters';
import { Model, type ModelOptions } from '@/graphql/model';
import { graphql } from '@/graphql/tada';
import { models } from '@/screens/leads/shared/models';

import { named, ruzuraro, tcontact, template, user } from './fields';

/** A description whose own documents keep their types. */
const model = <Options extends ModelOptions>(name: string, fields: FieldMap, options: Options) =>
  new Model(name, fields, options) as Model & Options;

/** A reference list, read whole by its generic query. */
function vocabulary<Row>(name: string, fields: Record<keyof Row, FieldDesc>) {
  type Answer = { List?: { Count?: number | null; Rows?: Row[] | null } | null };
  const genFindQuery = getFindQueryWithFilters(name, null, fields) as TypedDocumentNode<
    Answer,
    { Filters: Filters }
  >;
  return model(name, fields, { queries: { genFindQuery } });
}

export type Named = { Name: string };
export type Template = { Id: string; Name: string; Text?: string | null };

const myLeads = graphql(`
  query ($Filters: Filters) {
    MyLeads(Filters: $Filters) {
      Count
      Leads {
        Id
        RefNo
        CreatedAt
        UpdatedAt
        StatusTatExp
        Contact {
          Id
          Address
          State
          FullName
          Mobile
          Email
          DoB
          Aadhaar
        }
        Referrer {
          Id
          UserName
          FullName
          Role
          CrReport {
            Id
            ExpScore
          }
        }
        Owner {
          Id
          UserName
          Mobile
        }
        Finance {
          Id
          Loan {
            Id
            SubType
            ModeOfSalaryCredit
            Tenure
            AppnNo
            Institution
            CreditReport {
              Id
              ExpScore
            }
          }
        }
        Insurance {
          Id
          Motor {
            Id
            Type
          }
        }
        Status
        StatusReason
        Count
        Vertical
        ProductName
        ProductType
        Description
      }
    }
  }
`);

/** `Id` in its input is the lead's. */
const InsertMyLeadCall = graphql(`
  mutation ($Input: Map) {
    InsertMyLeadCall(Input: $Input) {
      Id
      Duration
      CreatedAt
      UpdatedAt
    }
  }
`);

/** The next call to make: the server chooses it. */
const myRuzuraro = graphql(`
  query ($Input: Map, $Filters: Filters) {
    MyRuzuraro(Input: $Input, Filters: $Filters) {
      TcontactId
      Tcontact {
        FullName
        Mobile
        Tcampaign {
          Name
          Notes
        }
      }
      Id
      Status
      ProductType
      Notes
      CallbackAt
    }
  }
`);

const myRuzuraros = graphql(`
  query ($Filters: Filters) {
    MyRuzuraros(Filters: $Filters) {
      Ruzuraros {
        Id
        Count
        AvgDuration
        ProductType
        Status
        Notes
      }
      Count
    }
  }
`);

const myRuzurarosList = graphql(`
  query ($Filters: Filters) {
    MyRuzuraros(Filters: $Filters) {
      Ruzuraros {
        Id
        Count
        ProductType
        Status
        Notes
        CallbackAt
        Tcontact {
          FullName
          Mobile
          Id
        }
      }
      Count
    }
  }
`);

const myFeedbackRuzuraros = graphql(`
  query ($Filters: Filters) {
    MyRuzuraros(Filters: $Filters) {
      Ruzuraros {
        Id
        Count
        Status
        Notes
        ProductType
        Tcontact {
          FullName
          Mobile
        }
      }
      Count
    }
  }
`);

const insertMyRuzuraros = graphql(`
  mutation ($Tcontacts: [Id!]!, $Ruzuraroers: [Id!]!) {
    InsertMyRuzuraros(Tcontacts: $Tcontacts, Ruzuraroers: $Ruzuraroers) {
      Count
      Tcontacts {
        Id
      }
    }
  }
`);

const findMy = (name: string, fields: FieldMap) => getFindQueryWithFilters(`My${name}`, name, fields);
const saveMy = (name: string, fields: FieldMap) => ({
  insertMutation: getGenericInsertMutation(`My${name}`, fields),
  updateMutation: getGenericUpdateMutation(`My${name}`, fields),
});

const callQueries = {
  findQuery: findMy('Ruzuraro', ruzuraro),
  myRuzuraro,
  myRuzurarosList,
  myFeedbackRuzuraros,
};
const callMutations = saveMy('Ruzuraro', ruzuraro);
const hierarchy = under('TcallerId');

const both = {
  Contacts: model('Tcontact', tcontact, {
    alias: 'Tcontact',
    hierarchy: under('OwnerId', 'AssigneeId'),
    queries: { findQuery: findMy('Tcontact', tcontact) },
    mutations: saveMy('Tcontact', tcontact),
  }),
  RuzuraroStatus: vocabulary<Named>('RuzuraroStatus', named),
  RuzuraroTemplate: vocabulary<Template>('RuzuraroTemplate', template),
  User: model('User', user, { queries: { findQuery: findMy('User', user) } }),
  ProductType: model('ProductType', named, {
    queries: { findQuery: getFindQueryWithFilters('ProductType', 'ProductType', named) },
  }),
};

/** The registry of lead calls: each call adds a record to its lead. */
export const leadModels = {
  ...both,
  Calls: model('Lead', models.LMS.fields, {
    alias: 'Lead',
    hierarchy,
    queries: { ...callQueries, myLeads },
    mutations: { ...callMutations, InsertMyLeadCall },
  }),
  LeadStatus: vocabulary<Named>('LeadStatus', named),
  LeadStatusReason: vocabulary<Named>('LeadStatusReason', named),
};

/** The registry of campaign calls: each call changes its own record. */
export const campaignModels = {
  ...both,
  Calls: model('Ruzuraro', ruzuraro, {
    alias: 'Ruzuraro',
    hierarchy,
    queries: { ...callQueries, myRuzuraros },
    mutations: { ...callMutations, insertMyRuzuraros },
  }),
};
