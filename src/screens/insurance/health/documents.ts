import { recordsOf } from '@/graphql/recordsOf';
import { graphql, type ResultOf } from '@/graphql/tada';

import { HEALTH } from '../shared/healthDocuments';

/** What the quotes and the proposal send. The wizards that make a lead have documents of their own. */

export const UPDATEMYHEALTH = graphql(
  `
    mutation ($Flag: String, $Input: Map, $Insurer: String) {
      UpdateMyHealth(Flag: $Flag, Input: $Input, Insurer: $Insurer) {
        ...HealthFields
      }
    }
  `,
  [HEALTH],
);

const QUOTE = graphql(`
  fragment HealthQuoteFields on HealthQuote {
    Id
    NetPremium
    GrossPremium
    SumInsured
    CashlessHosp
    CoverType
    Duration
    ProposerName
    Email
    Mobile
    Address
    Dob
    NomRelation
    NomineeName
    Error
    Members {
      Name
      Dob
      Gender
      Occupation
      Relation
      NomineeName
      NomineeRelation
      NomineeAge
      Age
      Height
      Weight
      SumInsured
      PerMemberPremium
    }
  }
`);

/** Prices the cover and the term that are stored. The product goes as `ProductName`. */
export const HEALTHQUOTES = graphql(
  `
    query ($Filters: Filters, $Input: Map) {
      HealthQuotes(Filters: $Filters, Input: $Input) {
        Count
        HealthQuotes {
          ...HealthQuoteFields
          TermPremiums {
            Term
            NetPremium
          }
          ProductName
          CoverAmount
        }
        Resp
        ProductWiseSumInsured
      }
    }
  `,
  [QUOTE],
);

export type HealthQuote = NonNullable<
  NonNullable<ResultOf<typeof HEALTHQUOTES>['HealthQuotes']>['HealthQuotes']
>[number];

/** The insurer's last word on a proposal. Here the product goes as `Product`. */
export const HEALTHQUOTE = graphql(
  `
    query ($Filters: Filters, $Input: Map) {
      HealthQuote(Filters: $Filters, Input: $Input) {
        ...HealthQuoteFields
        PaymentLink {
          PaymentUrl
          Params
          SuccessUrl
          FailureUrl
          IsForm
          Error
        }
      }
    }
  `,
  [QUOTE],
);

export const NOMINEERELATIONS = recordsOf('NomineeRelations', 'Name');

export const SEARCHCKYC = graphql(`
  query ($Input: Map) {
    SearchCkyc(Input: $Input) {
      CkycID
      Remarks
      Details
    }
  }
`);

export const STARMEDQUESTIONS = graphql(`
  query ($Filters: Filters, $Input: Map) {
    StarMedQuestions(Filters: $Filters, Input: $Input) {
      Count
      StarMedicalQuestions {
        Tag
        Question
        AnswerType
        Id
        IsCommon
        ProductName
      }
    }
  }
`);

export const MYHEALTHSTARMEDICALANSWERS = graphql(`
  query ($Filters: Filters, $Input: Map) {
    MyHealthStarMedicalAnswers(Filters: $Filters, Input: $Input) {
      Count
      HealthMedicalAnswers {
        Id
        QuestionId
        LeadId
        MemberId
        MemberRelation
        MemberName
        Value
      }
    }
  }
`);

export const INSERTSTARHEALTHANSWERS = graphql(`
  mutation ($Input: Map) {
    InsertStarHealthAnswers(Input: $Input) {
      QuestionId
    }
  }
`);
