import { graphql, type ResultOf } from '@/graphql/tada';

export const MY_CUSTOMERS_QUERY = graphql(`
  query MyCustomers($Filters: Filters) {
    MyCustomers(Filters: $Filters) {
      Count
      Customers {
        User {
          Id
          FullName
          Mobile
          Email
        }
        HasMfUser
        HasMotorPolicy
        HasLifePolicy
        HasHealthPolicy
      }
    }
  }
`);

const Cover = graphql(`
  fragment Cover on CustomerPolicy {
    Id
    PolicyNum
    Insurer
    InsurerSlug
    Premium
    PolicyExpiry
  }
`);

export const CUSTOMER_DETAIL_QUERY = graphql(
  `
    query CustomerDetail($Id: Id!) {
      CustomerDetail(Id: $Id) {
        ContactId
        User {
          Id
          FullName
          Mobile
          Email
        }
        MfUser {
          Id
          Pan
          FullName
        }
        MotorPolicies {
          ...Cover
          SubType
          RegNo
          VehicleModel
        }
        LifePolicies {
          ...Cover
        }
        HealthPolicies {
          ...Cover
          SubType
        }
      }
    }
  `,
  [Cover],
);

export const CUSTOMER_LUMORAS_QUERY = graphql(`
  query MfCustomerLumoras($CustomerUserId: Id!) {
    MfCustomerLumoras(CustomerUserId: $CustomerUserId) {
      Id
      Title
      Reason
      ChosenBasketName
      Status
      TargetAmount
      MappedAum
      MappedCount
      TotalFunds
    }
  }
`);

export type CustomerRow = NonNullable<
  NonNullable<ResultOf<typeof MY_CUSTOMERS_QUERY>['MyCustomers']>['Customers']
>[number];
export type Detail = NonNullable<ResultOf<typeof CUSTOMER_DETAIL_QUERY>['CustomerDetail']>;
export type Policy = ResultOf<typeof Cover> & Partial<NonNullable<Detail['MotorPolicies']>[number]>;
export type Goal = NonNullable<ResultOf<typeof CUSTOMER_LUMORAS_QUERY>['MfCustomerLumoras']>[number];
