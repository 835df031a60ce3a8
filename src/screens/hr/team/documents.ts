import type { Condition } from '@/graphql/filters';
import { graphql } from '@/graphql/tada';

import { attendance, leave, type Answer, type Row } from '../documents';

/** A comparison without a value: the server's way to ask for users who are employees. */
export const IS_EMPLOYEE = 'EmployeeId,!=' as Condition;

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

export type Member = Row<Answer<typeof MY_TEAM>['Users']>;
export type Reportee = Row<Answer<typeof MY_DIRECT_DESCENDANTS>['Hierarchys']>;
export type TeamDay = Answer<typeof MY_TEAM_DAY_ATTENDANCES>;
export type TeamMonth = Answer<typeof MY_TEAM_MONTH_ATTENDANCES>;

export const MY_OVERRIDE_REQUESTS = graphql(
  `
    query MyOverrideRequests($Filters: Filters) {
      MyOverrideRequests(Filters: $Filters) {
        Count
        AttendanceOverrideRequests {
          ...AttendanceOverrideRequestFields
          CreatedAt: RequestedAt
        }
      }
    }
  `,
  [override],
);

// No screen uses what follows.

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
