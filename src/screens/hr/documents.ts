import { graphql, type ResultOf } from '@/graphql/tada';

export const attendance = graphql(`
  fragment AttendanceFields on Attendance @_unmask {
    Id
    EmployeeId
    Date
    CheckInTime
    CheckOutTime
    WorkHoursMinutes
    Notes
    CreatedAt
    OverrideDetails
  }
`);

export const leave = graphql(`
  fragment LeaveRequestFields on LeaveRequest @_unmask {
    Id
    EmployeeId
    Type
    Date
    FromTime
    ToTime
    Reason
    Status
    ApprovedById
    ApproverNotes
    CreatedAt
    UpdatedAt
    EmployeeName
    EmployeeCode
  }
`);

export const MY_ATTENDANCES = graphql(
  `
    query MyAttendances($Filters: Filters) {
      MyAttendances(Filters: $Filters) {
        Count
        Attendances {
          ...AttendanceFields
        }
      }
    }
  `,
  [attendance],
);

export const MARK_ATTENDANCE = graphql(
  `
    mutation MarkAttendance($Input: Map, $File: Upload) {
      MarkAttendance(Input: $Input, File: $File) {
        ...AttendanceFields
      }
    }
  `,
  [attendance],
);

export const PUNCH_OUT = graphql(
  `
    mutation PunchOut($Input: Map, $File: Upload) {
      PunchOut(Input: $Input, File: $File) {
        ...AttendanceFields
      }
    }
  `,
  [attendance],
);

export const MY_WORK_DAY_CALENDAR = graphql(`
  query MyWorkDayCalendar($Month: Int!, $Year: Int!) {
    MyWorkDayCalendar(Month: $Month, Year: $Year) {
      Count
      Entries {
        Date
        IsWorkingDay
        HasAttendance
        Source
        HolidayName
      }
    }
  }
`);

export const MY_LEAVE_BALANCES = graphql(`
  query MyLeaveBalances {
    MyLeaveBalances {
      LeaveType
      Accrued
      Used
      Available
      PeriodStart
    }
  }
`);

export const MY_LEAVE_REQUESTS = graphql(
  `
    query MyLeaveRequests($Filters: Filters) {
      MyLeaveRequests(Filters: $Filters) {
        Count
        LeaveRequests {
          ...LeaveRequestFields
        }
      }
    }
  `,
  [leave],
);

export const APPLY_LEAVE = graphql(
  `
    mutation ApplyLeave($Input: Map) {
      ApplyLeave(Input: $Input) {
        ...LeaveRequestFields
      }
    }
  `,
  [leave],
);

export const CANCEL_LEAVE_REQUEST = graphql(`
  mutation CancelLeaveRequest($Id: Id!) {
    CancelLeaveRequest(Id: $Id) {
      Id
      Status
    }
  }
`);

export type Answer<Document> = NonNullable<ResultOf<Document>[keyof ResultOf<Document>]>;
export type Row<List extends readonly unknown[] | null> = NonNullable<List>[number];

export type Attendance = ResultOf<typeof attendance>;
export type LeaveRequest = ResultOf<typeof leave>;
export type LeaveBalance = Row<Answer<typeof MY_LEAVE_BALANCES>>;
export type WorkDayCalendarEntry = Row<Answer<typeof MY_WORK_DAY_CALENDAR>['Entries']>;
