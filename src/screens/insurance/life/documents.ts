import { graphql } from '@/graphql/tada';

export const UPDATEMYLIFEINSURANCE = graphql(`
  mutation ($Input: Map) {
    UpdateMyLifeInsurance(Input: $Input) {
      Id
      Premium
      PremiumTerm
      Purpose
      ApplicationNo
      PolicyNo
      LifePurpose {
        Name
      }
    }
  }
`);

/** An application as its insurer reports it. */
export const MYPROPOSALFETCH = graphql(`
  query ($Filters: Filters) {
    GetMyLifeProposal(Filters: $Filters) {
      PolicyNum
      ApplicationNo
      Company
      CustomerName
      MobileNumOne
      Email
      ProposerName
      ProposerDOB
      LifeAssuredName
      LifeAssuredDOB
      NomineeNameOne
      NomineeDOBOne
      NomineeRelationshipOne
      ProductName
      PremiumPayingTerm
      PolicyTerm
      Frequency
      Premium
      PlvcStatus
      LinkExpiryDate
    }
  }
`);

const GROUP_TERM_LIFE = graphql(`
  fragment GroupTermLifeFields on GroupTermLife {
    Id
    Premium
    PremiumTerm
    PolicyTerm
    PremiumFrequency
    ProductName
    ApplicationNo
    PolicyNo
  }
`);

/** Group covers with their policies. The section reads its record from the lead. */
export const MYGROUPTERMLIFES = graphql(
  `
    query ($Filters: Filters) {
      GroupTermLifes(Filters: $Filters) {
        Count
        GroupTermLifes {
          ...GroupTermLifeFields
          GroupTermPolicy {
            Id
            PolicyNum
            PolicyStart
            PolicyExpiry
            ProductName
            Insurer
            Status
            Premium
          }
        }
      }
    }
  `,
  [GROUP_TERM_LIFE],
);

export const UPDATEMYGROUPTERMLIFE = graphql(
  `
    mutation ($Input: Map) {
      UpdateGroupTermLife(Input: $Input) {
        ...GroupTermLifeFields
      }
    }
  `,
  [GROUP_TERM_LIFE],
);
