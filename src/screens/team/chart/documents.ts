import type { RowOf } from '@/graphql/builder';
import { graphql, type ResultOf } from '@/graphql/tada';

const PERSON = graphql(`
  fragment TeamPerson on User @_unmask {
    FullName
    Role
    UserRole {
      DispName
    }
    CustomRoleName
    CustomRoleDispName
    Mobile
    Email
    PosId
    ProfImg
    Status
    Profile {
      Address
      District
      State
      Pincode
      DoB
      Sex
    }
  }
`);

const LEVEL = graphql(
  `
    fragment TeamLevel on HierarchyList @_unmask {
      Count
      Hierarchys {
        UserId
        UserName
        ParentId
        DescendantCount
        User {
          ...TeamPerson
        }
      }
    }
  `,
  [PERSON],
);

export const MY_DIRECT_DESCENDANTS = graphql(
  `
    query MyDirectDescendants($ParentId: Id!, $Filters: Filters) {
      MyDirectDescendants(ParentId: $ParentId, Filters: $Filters) {
        ...TeamLevel
      }
    }
  `,
  [LEVEL],
);

export const MY_DESCENDANTS = graphql(
  `
    query MyDescendants($Filters: Filters) {
      MyDescendants(Filters: $Filters) {
        ...TeamLevel
      }
    }
  `,
  [LEVEL],
);

export const MY_DESCENDANT = graphql(
  `
    query MyDescendant($Id: Id, $Filters: Filters) {
      MyDescendant(Id: $Id, Filters: $Filters) {
        UserId
        UserName
        User {
          ...TeamPerson
          Kyc {
            Pan
            PanStatus
            AadhaarStatus
            BankStatus
            Status
          }
        }
      }
    }
  `,
  [PERSON],
);

type Listed = RowOf<ResultOf<typeof MY_DESCENDANTS>>;

/** One person's place in the organisation. */
export type Member = Partial<Omit<Listed, 'User'>> & { User?: Partial<NonNullable<Listed['User']>> | null };
