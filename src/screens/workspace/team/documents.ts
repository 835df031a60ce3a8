import { graphql } from '@/graphql/tada';

/** The server keeps recruits among the contacts. */
export { CREATE_CONTACT as CREATE_RECRUIT, UPDATE_CONTACT as UPDATE_RECRUIT } from '../prospects/documents';

export const MY_LP_REVIEWS = graphql(`
  query MyLpReviews(
    $StartDate: String
    $EndDate: String
    $Skip: Int
    $Count: Int
    $Search: String
    $UserId: String
  ) {
    MyLpReviews(
      StartDate: $StartDate
      EndDate: $EndDate
      Skip: $Skip
      Count: $Count
      Search: $Search
      UserId: $UserId
    ) {
      Count
      LpReviews {
        Id
        FullName
        Mobile
        Role
        Aum
        HealthPrem
        LifePrem
        MotorPrem
        Earned
        CanDrill
      }
    }
  }
`);

export const MY_RECRUITMENT_PIPELINE = graphql(`
  query MyRecruitmentPipeline {
    MyRecruitmentPipeline {
      Id
      FullName
      Mobile
      Status
    }
  }
`);

// Recruits who are still only contacts. No page sends these four.

export const RECRUITMENT_CONTACTS = graphql(`
  query RecruitmentContacts($Filters: Filters) {
    MyContacts(Filters: $Filters) {
      Count
      Contacts {
        Id
        FullName
        Mobile
        Email
        ContactType
        PipelineStage
        SourceName
        CreatedAt
        FollowupCount
      }
    }
  }
`);

export const IMPORT_RECRUITS = graphql(`
  mutation ImportContacts($File: Upload, $Input: Map) {
    ImportContacts(File: $File, Input: $Input) {
      Count
    }
  }
`);
