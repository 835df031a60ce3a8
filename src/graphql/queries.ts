import { getQueryFromObj } from './builder';
import type { Filters } from './filters';
import { recordsOf } from './recordsOf';
import { graphql } from './tada';

export { ALERT_MSG, CHAT_MSG, MYCONTACTS, ROLES_QUERY } from './startQueries';

type ListVariables = { Filters?: Filters | null };
const listVariables = { Filters: 'Filters' };

export const PRODUCTS = recordsOf('Products', 'Name Type SubType Slug');

type ProductTypes = {
  ProductTypes?: {
    Count?: number | null;
    ProductTypes?: { Name?: string | null; Vertical?: string | null }[] | null;
  } | null;
};

export const PRODUCTTYPES = getQueryFromObj<ProductTypes, ListVariables>(
  'ProductTypes',
  { Count: true, ProductTypes: { Name: true, Vertical: true } },
  null,
  listVariables,
);

// The operation is named after the product types, as the server knows it.
export const PRODUCTSUBTYPES = graphql(`
  query ProductTypes($Filters: Filters) {
    ProductSubTypes(Filters: $Filters) {
      Count
      ProductSubTypes {
        Name
        Type
        Slug
      }
    }
  }
`);

export const LOANPROCESSTYPES = recordsOf('LoanProcessTypes', 'Name');
export const PRODUCTINSTITUTIONS = recordsOf('ProductInstitutions', 'Name Slug');
export const PROFESSIONTYPES = recordsOf('ProfessionTypes', 'Name');
export const MOTORSUBTYPES = recordsOf('MotorSubTypes', 'Name Slug');
export const NOCLAIMBONUSES = recordsOf('NoClaimBonuss', 'Id Value Slug');
export const INSURERS = recordsOf('Insurers', 'Name Slug');

export const CREDITCARDTYPES = graphql(`
  query CARDTYPES($Filters: Filters) {
    CardTypes(Filters: $Filters) {
      Count
      CardTypes {
        Name
      }
    }
  }
`);

type Partners = {
  Partners?: {
    Count?: number | null;
    Partners?:
      | {
          PartnerCode?: string | null;
          Name?: string | null;
          UserId?: string | null;
          User?: { UserName?: string | null } | null;
        }[]
      | null;
  } | null;
};

export const USERS = recordsOf('Users', 'Id UserName FullName');

/** The people below the signed-in user. They are known by `UserId`: these records have no `Id`. */
export const MYDESCENDANTS = graphql(`
  query MyDescendants($Id: Id, $Filters: Filters) {
    MyDescendants(Id: $Id, Filters: $Filters) {
      Count
      Hierarchys {
        UserId
        UserName
        User {
          FullName
          UserName
          Role
          RoleInfos {
            Pincode
          }
        }
      }
    }
  }
`);

export const MYUSERS = graphql(`
  query MyUsers($Filters: Filters) {
    MyUsers(Filters: $Filters) {
      Count
      Users {
        Id
        UserName
        FullName
        Mobile
        EmployeeId
        Role
        Employee {
          Id
          Designation {
            Id
            Name
          }
        }
      }
    }
  }
`);

export const INSERT_CONTACT = graphql(`
  mutation CreateContact($Input: Map) {
    CreateContact(Input: $Input) {
      Id
      FullName
      Mobile
      Pan
      DoB
    }
  }
`);

export const GETIFSC = graphql(`
  query MfGetIfscMasters($Filters: Filters) {
    MfGetIfscMasters(Filters: $Filters) {
      Count
      MfIfscMasters {
        Ifsc
        BankName
        Micr
        Branch
        BankMaster {
          BankId
          BankName
          IfscMasterBankName
          AvailableEmandate
        }
      }
    }
  }
`);

// No screen uses what follows.

export const FINANCERS = recordsOf('Financers', 'Id Name');

export const MAGMAPINCODES = recordsOf('MagmaPincodes', 'Id Locality Pincode');

export const PARTNERS = getQueryFromObj<Partners, ListVariables>(
  'Partners',
  { Count: true, Partners: { PartnerCode: true, Name: true, UserId: true, User: { UserName: true } } },
  null,
  listVariables,
);

export const UPDATE_TRAINING = graphql(`
  mutation UpdateTraining($Input: Map) {
    UpdateTraining(Input: $Input) {
      Id
      Participants
    }
  }
`);
