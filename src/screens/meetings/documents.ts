import type { ResultOf } from 'gql.tada';

import type { RowOf } from '@/graphql/builder';
import { graphql } from '@/graphql/tada';

export const CREATE_MEETING = graphql(`
  mutation CreateMeeting($input: CreateMeetingInput!) {
    CreateMeeting(Input: $input) {
      Id
      Title
      Description
      Location
      MeetingDate
      QrToken
      IsActive
      CreatedAt
    }
  }
`);

export const UPDATE_MEETING = graphql(`
  mutation CloseMeeting($input: Map, $filters: Filters) {
    UpdateMeeting(Input: $input, Filters: $filters) {
      Id
      IsActive
    }
  }
`);

export const MEETINGS = graphql(`
  query Meetings($filters: Filters) {
    Meetings(Filters: $filters) {
      Count
      Meetings {
        Id
        Title
        Location
        MeetingDate
        IsActive
        QrToken
        AttendeeCount
      }
    }
  }
`);

export const MEETING_ATTENDANCE_COUNT = graphql(`
  query MeetingAttendanceCount($filters: Filters) {
    MeetingAttendances(Filters: $filters) {
      Count
    }
  }
`);

export const MEETING_ATTENDANCES = graphql(`
  query MeetingAttendances($filters: Filters) {
    MeetingAttendances(Filters: $filters) {
      Count
      MeetingAttendances {
        FullName
        PosId
        Mobile
        Role
        AttendedAt
      }
    }
  }
`);

export const MARK_MEETING_ATTENDANCE = graphql(`
  mutation MarkMeetingAttendance($input: MarkMeetingAttendanceInput!) {
    MarkMeetingAttendance(Input: $input) {
      Success
      AttendedAt
      Message
    }
  }
`);

export type MeetingRow = RowOf<ResultOf<typeof MEETINGS>>;
export type Attendee = RowOf<ResultOf<typeof MEETING_ATTENDANCES>>;
