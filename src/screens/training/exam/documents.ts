import type { ResultOf } from 'gql.tada';

import { graphql } from '@/graphql/tada';

export const GETUSERQUESTIONS = graphql(`
  query GetUserQuestions($AttemptId: Id!) {
    GetUserQuestions(AttemptId: $AttemptId) {
      CurQuestion
      UserQuestions {
        Id
        AttemptId
        UserAnswerId
        Question {
          Id
          Question
          Answers {
            Id
            Answer
          }
        }
      }
      TimeLimit
    }
  }
`);

export const UPDATEUSERQUESTIONANSWER = graphql(`
  mutation UpdateUserQuestionAnswer($Input: Map) {
    UpdateUserQuestionAnswer(Input: $Input)
  }
`);

export const UPDATEMYRESULT = graphql(`
  mutation UpdateMyResult($AttemptId: Id!) {
    UpdateMyResult(AttemptId: $AttemptId)
  }
`);

export const GETMYRESULT = graphql(`
  query GetMyResult($AttemptId: Id!) {
    GetMyResult(AttemptId: $AttemptId) {
      Percentage
      Result
      MinPassPercentage
      TotalQuestions
      EndTime
    }
  }
`);

export const USERQUESTIONS = graphql(`
  query UserQuestions($Filters: Filters) {
    UserQuestions(Filters: $Filters) {
      UserQuestions {
        UserAnswerId
        Question {
          Id
          Question
          Answers {
            Id
            Answer
            IsCorrect
          }
        }
      }
    }
  }
`);

export const GETMYCERTIFICATE = graphql(`
  query GetMyCertificate($QuizId: Id!) {
    GetMyCertificate(QuizId: $QuizId) {
      Name
      Email
      PosId
      Result
      Address
      District
      State
      CertificateDate
    }
  }
`);

type Sheet = NonNullable<ResultOf<typeof GETUSERQUESTIONS>['GetUserQuestions']>;
export type SheetQuestion = NonNullable<Sheet['UserQuestions']>[number];
export type Appointment = NonNullable<ResultOf<typeof GETMYCERTIFICATE>['GetMyCertificate']>;

// No screen uses what follows.

export const QUITMYATTEMPT = graphql(`
  mutation QuitMyAttempt($AttemptId: Id!) {
    QuitMyAttempt(AttemptId: $AttemptId)
  }
`);
