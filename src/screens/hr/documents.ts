import type { Condition } from '@/graphql/filters';
import { graphql, type ResultOf } from '@/graphql/tada';

/** A comparison without a value: the server's way to ask for users who are employees. */
export const IS_EMPLOYEE = 'EmployeeId,!=' as Condition;

const attendance = graphql(`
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

const leave = graphql(`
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

const override = graphql(`
  fragment AttendanceOverrideRequestFields on AttendanceOverrideRequest @_unmask {
    Id
    EmployeeId
    Date
    Status
    RequestedById
    RequestedAt
    RequestedCheckInTime
    RequestedCheckOutTime
    RequestedNotes
    ApprovedById
    ApproverNotes
    ReviewedAt
    EmployeeName
    EmployeeCode
    ManagerName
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

export const APPLY_LEAVE_FOR_EMPLOYEE = graphql(
  `
    mutation ApplyLeaveForEmployee($Input: Map) {
      ApplyLeaveForEmployee(Input: $Input) {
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

export const APPROVE_LEAVE_REQUEST = graphql(`
  mutation ApproveLeaveRequest($Id: Id!, $Notes: String) {
    ApproveLeaveRequest(Id: $Id, Notes: $Notes) {
      Id
      Status
      ApproverNotes
    }
  }
`);

export const REJECT_LEAVE_REQUEST = graphql(`
  mutation RejectLeaveRequest($Id: Id!, $Notes: String) {
    RejectLeaveRequest(Id: $Id, Notes: $Notes) {
      Id
      Status
      ApproverNotes
    }
  }
`);

export const TEAM_LEAVE_REQUESTS = graphql(
  `
    query TeamLeaveRequests($Filters: Filters) {
      TeamLeaveRequests(Filters: $Filters) {
        Count
        LeaveRequests {
          ...LeaveRequestFields
        }
      }
    }
  `,
  [leave],
);

export const MY_TEAM = graphql(`
  query MyUsers($Filters: Filters) {
    MyUsers(Filters: $Filters) {
      Count
      Users {
        Id
        UserName
        FullName
        Mobile
        Email
        Role
        ProfImg
        EmployeeId
        Employee {
          Id
          EmployeeCode
          FullName
          DateOfJoining
          WorkEmail
          WorkPhone
          Status
          Designation {
            Id
            Name
            Department {
              Id
              Name
            }
          }
        }
      }
    }
  }
`);

export const MY_DIRECT_DESCENDANTS = graphql(`
  query MyDirectDescendants($ParentId: Id!, $Filters: Filters) {
    MyDirectDescendants(ParentId: $ParentId, Filters: $Filters) {
      Count
      Hierarchys {
        UserId
        UserName
        ParentId
        DescendantCount
        User {
          FullName
          Mobile
          ProfImg
          EmployeeId
          Employee {
            Id
            FullName
            EmployeeCode
            Designation {
              Id
              Name
              Department {
                Id
                Name
              }
            }
          }
        }
      }
    }
  }
`);

export const MY_TEAM_DAY_ATTENDANCES = graphql(
  `
    query MyTeamDayAttendances($Date: String!) {
      MyTeamDayAttendances(Date: $Date) {
        Count
        Attendances {
          ...AttendanceFields
        }
        LeaveRequests {
          ...LeaveRequestFields
        }
        Employees {
          EmployeeId
          FullName
          CompanyId
          WorkSaturdays
          WorkSundays
        }
        Holidays {
          Id
          CompanyId
          Date
          Name
        }
      }
    }
  `,
  [attendance, leave],
);

/** Read it past the cache: its rows have no `Id`, and would take the place of the full day's. */
export const MY_TEAM_DAY_STATUS = graphql(`
  query MyTeamDayAttendances($Date: String!) {
    MyTeamDayAttendances(Date: $Date) {
      Attendances {
        EmployeeId
        CheckInTime
      }
      LeaveRequests {
        EmployeeId
        Type
        Status
      }
    }
  }
`);

export const MY_TEAM_MONTH_ATTENDANCES = graphql(`
  query MyTeamMonthAttendances($Month: Int!, $Year: Int!) {
    MyTeamMonthAttendances(Month: $Month, Year: $Year) {
      Count
      Attendances {
        EmployeeId
        Count
      }
      LeaveRequests {
        EmployeeId
        Type
        Status
        Count
      }
    }
  }
`);

export const TEAM_ATTENDANCES = graphql(
  `
    query TeamAttendances($EmployeeId: Id!, $Filters: Filters) {
      TeamAttendances(EmployeeId: $EmployeeId, Filters: $Filters) {
        Count
        Attendances {
          ...AttendanceFields
        }
        LeaveRequests {
          ...LeaveRequestFields
        }
      }
    }
  `,
  [attendance, leave],
);

export const OVERRIDE_ATTENDANCE = graphql(
  `
    mutation OverrideAttendance($Input: Map) {
      OverrideAttendance(Input: $Input) {
        ...AttendanceFields
      }
    }
  `,
  [attendance],
);

export const CREATE_ATTENDANCE_OVERRIDE_REQUEST = graphql(
  `
    mutation CreateAttendanceOverrideRequest($Input: Map) {
      CreateAttendanceOverrideRequest(Input: $Input) {
        ...AttendanceOverrideRequestFields
      }
    }
  `,
  [override],
);

export const APPROVE_ATTENDANCE_OVERRIDE_REQUEST = graphql(
  `
    mutation ApproveAttendanceOverrideRequest($Id: Id!, $Notes: String) {
      ApproveAttendanceOverrideRequest(Id: $Id, Notes: $Notes) {
        ...AttendanceOverrideRequestFields
      }
    }
  `,
  [override],
);

export const REJECT_ATTENDANCE_OVERRIDE_REQUEST = graphql(
  `
    mutation RejectAttendanceOverrideRequest($Id: Id!, $Notes: String) {
      RejectAttendanceOverrideRequest(Id: $Id, Notes: $Notes) {
        ...AttendanceOverrideRequestFields
      }
    }
  `,
  [override],
);

export const MY_OVERRIDE_REQUESTS = graphql(
  `
    query MyOverrideRequests($Filters: Filters) {
      MyOverrideRequests(Filters: $Filters) {
        Count
        AttendanceOverrideRequests {
          ...AttendanceOverrideRequestFields
        }
      }
    }
  `,
  [override],
);

export const PENDING_OVERRIDE_APPROVALS = graphql(
  `
    query PendingOverrideApprovals($Filters: Filters) {
      PendingOverrideApprovals(Filters: $Filters) {
        Count
        AttendanceOverrideRequests {
          ...AttendanceOverrideRequestFields
        }
      }
    }
  `,
  [override],
);

export const MY_SALARY_SLIPS = graphql(`
  query MySalarySlips($Filters: Filters) {
    MySalarySlips(Filters: $Filters) {
      Count
      SalarySlips {
        Id
        EmployeeId
        CompanyId
        SlipMonth
        MonthDays
        PaidDays
        Lop
        BasicSalary
        Hra
        Others
        VariablePay
        Pf
        Esi
        ProfessionalTax
        Tds
        OtherDeduction
        Vpf
        Lwf
        TotalEarnings
        TotalDeductions
        NetPay
        TdsYtd
        ClUsed
        PlUsed
        SlUsed
        ClBalance
        PlBalance
        SlBalance
        Status
        CompanyName
        EmployeeName
        EmployeeCode
        DesignationName
        WorkLocation
        Pan
        BankAccNo
        Uan
        CycleStartDate
        CycleEndDate
      }
    }
  }
`);

type Answer<Document> = NonNullable<ResultOf<Document>[keyof ResultOf<Document>]>;
type Row<List extends readonly unknown[] | null> = NonNullable<List>[number];

export type Attendance = ResultOf<typeof attendance>;
export type LeaveRequest = ResultOf<typeof leave>;
export type AttendanceOverrideRequest = ResultOf<typeof override>;
export type LeaveBalance = Row<Answer<typeof MY_LEAVE_BALANCES>>;
export type WorkDayCalendarEntry = Row<Answer<typeof MY_WORK_DAY_CALENDAR>['Entries']>;
export type SalarySlip = Row<Answer<typeof MY_SALARY_SLIPS>['SalarySlips']>;
export type Member = Row<Answer<typeof MY_TEAM>['Users']>;
export type Reportee = Row<Answer<typeof MY_DIRECT_DESCENDANTS>['Hierarchys']>;
export type TeamDay = Answer<typeof MY_TEAM_DAY_ATTENDANCES>;
export type TeamMonth = Answer<typeof MY_TEAM_MONTH_ATTENDANCES>;
