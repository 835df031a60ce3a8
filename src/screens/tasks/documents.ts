import { graphql, type ResultOf } from '@/graphql/tada';

const ENTRY = graphql(`
  fragment TaskEntry on Task {
    Id
    TaskStatus
    TaskNotes
    Attachments {
      Url
      FileName
      FileType
      UploadedBy
      UploadedAt
    }
  }
`);

const SCHEDULE = graphql(
  `
    fragment Schedule on TaskSchedule {
      Id
      CreatedById
      Users {
        UserName
        FullName
        Id
      }
      CreatedUser {
        Id
        UserName
        FullName
      }
      TaskCount
      CompletedCount
      Count
      Name
      Type
      TaskSubType
      UserId
      StartDate
      EndDate
      StartTime
      EndTime
      MonthDay
      WeekDay
      Notes
      Status {
        Id
        Status
        Type
      }
      CreatedAt
      StartDateTime
      EndDateTime
      User {
        Id
        FullName
        UserName
      }
      Task {
        ...TaskEntry
      }
      TaskCalendar {
        CalendarDate
      }
    }
  `,
  [ENTRY],
);

const COUNTS = graphql(`
  fragment EntryCounts on TaskEntryCounts {
    Total
    Pending
    Progress
    Completed
    Overdue
  }
`);

/** A plan, or one of its occurrences for one assignee. */
export type Schedule = ResultOf<typeof SCHEDULE>;
export type Entry = ResultOf<typeof ENTRY>;
export type Attachment = NonNullable<Entry['Attachments']>[number];
export type EntryCounts = ResultOf<typeof COUNTS>;

/** All occurrences of a plan have its `Id`. */
export const occurrenceKeys = ['Id', 'UserId', 'StartDateTime'] as const;

export const MYTASKSCHEDULES = graphql(
  `
    query ($Filters: Filters) {
      MyTaskSchedules(Filters: $Filters) {
        Count
        TaskSchedules {
          ...Schedule
        }
      }
    }
  `,
  [SCHEDULE],
);

export const MYTASKSCHEDULES_STATS = graphql(`
  query ($Filters: Filters) {
    MyTaskSchedules(Filters: $Filters) {
      Count
      TaskSchedules {
        Id
        TaskCount
        CompletedCount
        StartDate
        EndDate
      }
    }
  }
`);

export const MYTASKS = graphql(
  `
    query ($Input: Map, $Filters: Filters) {
      MyTasks(Input: $Input, Filters: $Filters) {
        Count
        TaskSchedules {
          ...Schedule
        }
      }
    }
  `,
  [SCHEDULE],
);

export const ASSIGNEDTASKS = graphql(
  `
    query ($Filters: Filters) {
      AssignedTasks(Filters: $Filters) {
        Count
        TaskSchedules {
          ...Schedule
        }
      }
    }
  `,
  [SCHEDULE],
);

export const TASKS = graphql(
  `
    query ($Filters: Filters) {
      TaskRows(Filters: $Filters) {
        Count
        Tasks {
          SchedId
          UserId
          TaskStartTime
          ...TaskEntry
        }
      }
    }
  `,
  [ENTRY],
);

export const MYTASKENTRYSTATS = graphql(
  `
    query ($Filters: Filters) {
      MyTaskEntryStats(Filters: $Filters) {
        AssignedToMe {
          ...EntryCounts
        }
        AssignedByMe {
          ...EntryCounts
        }
      }
    }
  `,
  [COUNTS],
);

export const INSERTMYTASKSCHEDULE = graphql(
  `
    mutation ($Input: Map) {
      InsertMyTaskSchedule(Input: $Input) {
        ...Schedule
      }
    }
  `,
  [SCHEDULE],
);

export const UPDATEMYTASK = graphql(
  `
    mutation ($Input: Map) {
      UpdateMyTask(Input: $Input) {
        ...Schedule
      }
    }
  `,
  [SCHEDULE],
);

export const DELETETASKSCHEDULE = graphql(`
  mutation ($Input: Map) {
    DeleteMyTaskSchedule(Input: $Input) {
      Id
    }
  }
`);

export const UPLOADMYTASKATTACHMENT = graphql(
  `
    mutation ($Input: Map, $File: Upload) {
      UploadMyTaskAttachment(Input: $Input, File: $File) {
        ...TaskEntry
      }
    }
  `,
  [ENTRY],
);

export const DELETEMYTASKATTACHMENT = graphql(
  `
    mutation ($Input: Map) {
      DeleteMyTaskAttachment(Input: $Input) {
        ...TaskEntry
      }
    }
  `,
  [ENTRY],
);

// No screen uses what follows.

export const TASKSTATUSS = graphql(`
  query TaskStatuss($Filters: Filters) {
    TaskStatuss(Filters: $Filters) {
      Count
      TaskStatuss {
        Id
        Status
        Type
        Bucket
        Color
        DisplayOrder
      }
    }
  }
`);

/** The tasks' own selection of the follow-ups. */
export const MYFOLLOWUPS = graphql(`
  query MyFollowups($Filters: Filters) {
    MyFollowups(Filters: $Filters) {
      Count
      Followups {
        Id
        OwnerId
        Owner {
          UserName
          Mobile
        }
        CreatedBy {
          UserName
          Mobile
        }
        Lead {
          Vertical
          ProductName
          Description
        }
        Status
        Type
        CreatedAt
        StartDate
        EndDate
        Notes
      }
    }
  }
`);
