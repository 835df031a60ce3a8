import type { ResultOf } from 'gql.tada';

import { graphql } from '@/graphql/tada';

// Whatever their names say, `NoOfMins` and `CompletedMins` count seconds.

export const MYTRAININGS = graphql(`
  query ($Filters: Filters) {
    MyTrainings(Filters: $Filters) {
      Count
      Trainings {
        Id
        Title
        ConductingPerson
        Description
        MeetingLink
        Image
        StartTime
        EndTime
        Participants
      }
    }
  }
`);

export const MYCOURSES = graphql(`
  query {
    MyCourses {
      Id
      Name
      NoOfMins
      OrderNo
      QuizId
      CompletedMins
    }
  }
`);

export const MYCOURSEATTEMPTS = graphql(`
  query ($Filters: Filters) {
    MyCourseAttempts(Filters: $Filters) {
      Count
      Courses {
        NoOfMins
        Id
        Name
        QuizId
        CourseAttempt {
          CompletedMins
          Completed
        }
      }
    }
  }
`);

export const MYCOURSEATTEMPT = graphql(`
  mutation ($Input: Map) {
    MyCourseAttempt(Input: $Input) {
      Id
      CourseId
      NoOfMins
      CompletedMins
      Completed
    }
  }
`);

export const MYSESSIONS = graphql(`
  query ($CourseId: Id!) {
    MySessions(CourseId: $CourseId) {
      Id
      SessionId
      CourseId
      Course {
        Name
        NoOfMins
      }
      Title
      Url
      Type
      QuizId
      NoOfMins
      UserId
      CompletedMins
      CurPageTime
      Completed
    }
  }
`);

export const UPDATEMYSESSIONATTEMPT = graphql(`
  mutation ($Input: Map) {
    UpdateMySessionAttempt(Input: $Input) {
      Completed
      SessionAttempts {
        Id
        CourseId
        Session {
          Title
          Type
          Url
        }
        NoOfMins
        CompletedMins
        Completed
      }
    }
  }
`);

export const MYQUIZS = graphql(`
  query ($Filters: Filters) {
    MyQuizs(Filters: $Filters) {
      Id
      Name
      TimeLimitMins
      NoOfQuestions
      TimePerQstnSecs
      MinPassPercentage
      QuizId
      Result
    }
  }
`);

export const NEWMYATTEMPT = graphql(`
  mutation ($QuizId: Id!) {
    NewMyAttempt(QuizId: $QuizId) {
      Id
      Existing
    }
  }
`);

export type CourseRow = { Id: string; Name: string | null; NoOfMins: number | null };
export type SessionRow = NonNullable<ResultOf<typeof MYSESSIONS>['MySessions']>[number];
export type LiveTraining = NonNullable<
  NonNullable<ResultOf<typeof MYTRAININGS>['MyTrainings']>['Trainings']
>[number];
/** How far a session has come. `CurPageTime` is a page or a second. */
export type Report = { Id: string; CompletedMins: number; CurPageTime: number };
