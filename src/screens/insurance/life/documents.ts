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
      # The policy's number is changed by this too.
      LifePolicy {
        Id
        PolicyNum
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

const GROUP_COVER = graphql(`
  fragment GroupCover on GroupTermLife {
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

export const UPDATEMYGROUPTERMLIFE = graphql(
  `
    mutation ($Input: Map) {
      UpdateGroupTermLife(Input: $Input) {
        ...GroupCover
      }
    }
  `,
  [GROUP_COVER],
);

// No screen uses what follows.

export const MYGROUPTERMLIFES = graphql(
  `
    query ($Filters: Filters) {
      GroupTermLifes(Filters: $Filters) {
        Count
        GroupTermLifes {
          ...GroupCover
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
  [GROUP_COVER],
);
