import type { Filters } from '@/graphql/filters';
import { graphql, type ResultOf } from '@/graphql/tada';

export const MF_GOAL_REASONS = graphql(`
  query MfGoalReasons($Filters: Filters) {
    MfGoalReasons(Filters: $Filters) {
      Count
      MfGoalReasons {
        Id
        Name
        Icon
        HeroIcon
        Questions
        DefaultHorizonMonths
        DefaultReturnPct
        SortOrder
        Active
      }
    }
  }
`);

const DNA_RESULT_FIELDS = graphql(`
  fragment DnaResult on MfDnaResult {
    ContactId
    ProfileName
    BasketName
    Score
    QuestionCount
  }
`);

export const GET_DNA_RESULT = graphql(
  `
    query MfCustomerDnaResult($ContactId: Id!) {
      MfCustomerDnaResult(ContactId: $ContactId) {
        ...DnaResult
      }
    }
  `,
  [DNA_RESULT_FIELDS],
);

export const SAVE_DNA_RESULT = graphql(
  `
    mutation SaveMfCustomerDnaResult($Input: Map) {
      SaveMfCustomerDnaResult(Input: $Input) {
        ...DnaResult
      }
    }
  `,
  [DNA_RESULT_FIELDS],
);

export const MF_GOAL_PLAN = graphql(`
  query MfGoalPlan($Input: Map) {
    MfGoalPlan(Input: $Input) {
      Reason
      HorizonMonths
      ExpectedReturn
      Amount
      Mode
      ReturnColumn
      Warning
      Baskets {
        Name
        RiskTier
        ConfidencePct
        ExpectedReturnPct
        Enabled
        DisabledReason
        Allocations {
          WeightPct
          Amount
          HistoricalReturn
          CategorySlug
          Return1Y
          Return3Y
          Return5Y
          MfuScheme {
            Id
            PrefName
            SufName
            FundCode
            SchemeCode
            PlanName
            DivOpt
            PriIsin
            SipAllowed
            PurAllowed
          }
        }
      }
    }
  }
`);

/** Its `Xirr` is a fraction. */
export const MF_GOAL_TIME_MACHINE = graphql(`
  query MfGoalTimeMachine($Input: Map) {
    MfGoalTimeMachine(Input: $Input) {
      HorizonMonths
      Mode
      Amount
      Baskets {
        BasketName
        RiskTier
        TotalInvested
        FinalCorpus
        Xirr
        AbsoluteReturnPct
        Warnings
        Legs {
          PlanName
          CategorySlug
          WeightPct
          PerInstallment
          EarliestNavDate
          RealPeriodMonths
          ExtrapPeriodMonths
          RealPeriodXirr
          TotalInvested
          FinalCorpus
          Xirr
          AbsoluteReturnPct
          Note
        }
      }
    }
  }
`);

export const MF_GOAL_PLAN_REPORT = graphql(`
  query MfGoalPlanReport($Input: Map) {
    MfGoalPlanReport(Input: $Input) {
      PdfUrl
    }
  }
`);

const GOAL_PLAN_FIELDS = graphql(`
  fragment GoalPlan on MfGoalPlan {
    Id
    CreatedBy
    ContactId
    CustomerUserId
    CustomerName
    CustomerMobile
    CustomerPan
    CustomerDob
    Reason
    Title
    HorizonMonths
    ExpectedReturnPct
    Amount
    TargetAmount
    Mode
    ChosenBasketName
    Status
    Baskets
    CreatedAt
    UpdatedAt
  }
`);

export const SAVE_LUMORA = graphql(
  `
    mutation SaveMfGoalPlan($Input: Map) {
      SaveMfGoalPlan(Input: $Input) {
        ...GoalPlan
      }
    }
  `,
  [GOAL_PLAN_FIELDS],
);

export const UPDATE_LUMORA = graphql(
  `
    mutation UpdateMfGoalPlan($Input: Map) {
      UpdateMfGoalPlan(Input: $Input) {
        ...GoalPlan
      }
    }
  `,
  [GOAL_PLAN_FIELDS],
);

export const DELETE_LUMORA = graphql(`
  mutation DeleteMfGoalPlan($Id: Id!) {
    DeleteMfGoalPlan(Id: $Id)
  }
`);

export const MY_LUMORAS = graphql(
  `
    query MyMfGoalPlans($Filters: Filters) {
      MyMfGoalPlans(Filters: $Filters) {
        Count
        MfGoalPlans {
          ...GoalPlan
        }
      }
    }
  `,
  [GOAL_PLAN_FIELDS],
);

/** Whatever part of a long list the server answers at once, the newest goals are in it. */
export const newestFirst: { Filters: Filters } = {
  Filters: { Sort: [{ Field: 'CreatedAt', Order: 'desc' }] },
};

export const LUMORA_CUSTOMER_FOLIOS = graphql(`
  query MfGoalCustomerFolios($GoalId: Id!) {
    MfGoalCustomerFolios(GoalId: $GoalId) {
      FolioNo
      MfSchemeId
      Rta
      MfuSchemeId
      SchemeName
      CurValue
      NetInv
      Profit
    }
  }
`);

const GOAL_FOLIO_MAP_FIELDS = graphql(`
  fragment GoalFolioMap on MfGoalFolioMap {
    Id
    GoalId
    MfuSchemeId
    SchemeName
    WeightPct
    PlanAmount
    FolioNo
    MfSchemeId
    Rta
    CurValue
    MatchType
    Status
  }
`);

export const LUMORA_FOLIO_MAPS = graphql(
  `
    query MfGoalFolioMaps($GoalId: Id!) {
      MfGoalFolioMaps(GoalId: $GoalId) {
        Count
        MfGoalFolioMaps {
          ...GoalFolioMap
        }
      }
    }
  `,
  [GOAL_FOLIO_MAP_FIELDS],
);

export const LUMORA_MAPPED_FOLIOS = graphql(`
  query MfGoalMappedFolios($GoalId: Id!) {
    MfGoalMappedFolios(GoalId: $GoalId)
  }
`);

export const SAVE_LUMORA_MAPS = graphql(
  `
    mutation SaveMfGoalFolioMaps($Input: Map) {
      SaveMfGoalFolioMaps(Input: $Input) {
        Count
        MfGoalFolioMaps {
          ...GoalFolioMap
        }
      }
    }
  `,
  [GOAL_FOLIO_MAP_FIELDS],
);

type Item<Holder, Name extends keyof NonNullable<Holder>> =
  NonNullable<NonNullable<Holder>[Name]> extends readonly (infer Element)[] ? Element : never;

export type Reason = Item<ResultOf<typeof MF_GOAL_REASONS>['MfGoalReasons'], 'MfGoalReasons'>;
export type Basket = Item<ResultOf<typeof MF_GOAL_PLAN>['MfGoalPlan'], 'Baskets'>;
export type Allocation = Item<Basket, 'Allocations'>;
export type Replay = Item<ResultOf<typeof MF_GOAL_TIME_MACHINE>['MfGoalTimeMachine'], 'Baskets'>;
/** A saved goal. */
export type Lumora = ResultOf<typeof GOAL_PLAN_FIELDS>;
