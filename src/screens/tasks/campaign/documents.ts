import type { RowOf } from '@/graphql/builder';
import { graphql, type ResultOf } from '@/graphql/tada';

export const MY_ACTIVE_ASSIGNMENTS = graphql(`
  query MyActiveCampaignAssignments($Filters: Filters) {
    MyTaskSchedules(Filters: $Filters) {
      Count
      TaskSchedules {
        Id
        Name
        TaskCategory
        TaskSubType
        TargetCount
        ProgressCount
        WindowStart
        WindowEnd
        ProjectedCommission
        ActualCommission
        Status {
          Id
          Status
          Bucket
        }
        CreatedUser {
          Id
          FullName
        }
      }
    }
  }
`);

export const SUBMIT_MILESTONE_EVIDENCE = graphql(`
  mutation SubmitMilestoneEvidence($Input: SubmitMilestoneEvidenceInput!, $Photo: Upload!) {
    SubmitMilestoneEvidence(Input: $Input, Photo: $Photo) {
      Evidence {
        Id
        TaskScheduleId
        TaskMilestoneId
        SubmittedById
        PhotoS3Key
        PhotoUrl
        GpsLat
        GpsLng
        GpsConfidence
        GpsSource
        CapturedAt
        LinkedLeadId
        LinkedKycUserId
        LinkedMotorPolicyId
        LinkedMfFolioId
        ReviewStatus
        ReviewedById
        ReviewedAt
        ReviewComment
        FraudFlagsJsonb
        CreatedAt
      }
      ProgressCount
      TargetCount
      AssignmentCompleted
      AutoApproved
    }
  }
`);

export type Assignment = RowOf<ResultOf<typeof MY_ACTIVE_ASSIGNMENTS>>;
export type Verdict = ResultOf<typeof SUBMIT_MILESTONE_EVIDENCE>['SubmitMilestoneEvidence'];

// No screen uses what follows.

export const MILESTONES_FOR_ACTIVITY = graphql(`
  query TaskMilestonesForActivity($Filters: Filters) {
    TaskMilestones(Filters: $Filters) {
      Count
      TaskMilestones {
        Id
        TaskType
        TaskSubType
        OrderNo
        Name
        Instructions
        EvidenceSchemaJsonb
        RequiresReview
        GeofenceGeojson
        LinkedEntityType
      }
    }
  }
`);
