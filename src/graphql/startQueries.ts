import { graphql } from './tada';

// What the app asks before the home stands. Each document costs time when its file runs, so the others stay apart.

export const ROLES_QUERY = graphql(`
  query Roles($Filters: Filters) {
    Roles(Filters: $Filters) {
      Count
      Roles {
        Name
        Level
      }
    }
  }
`);

export const MYCONTACTS = graphql(`
  query MyContacts($Filters: Filters) {
    MyContacts(Filters: $Filters) {
      Count
      Contacts {
        Id
        FullName
        Mobile
        Email
        District
        Pincode
        State
        ProfessionType
        OtherProfession
        EmploymentType
        Pan
        DoB
        Sex
        MonthlyIncome
        MaritalStatus
        CreatedAt
        FollowupCount
      }
    }
  }
`);

/**
 * The conversations and their unread count. The app keeps them itself, so screens read them with the fetch policy
 * "cache-only"; the record appears once it was written whole.
 */
export const CHAT_MSG = graphql(`
  query ChatMsg {
    chat @client {
      totalCount
      count
      msgs
      loading
    }
  }
`);

/** The same for the notifications. */
export const ALERT_MSG = graphql(`
  query AlertMsg {
    alert @client {
      totalCount
      count
      msgs
      loading
    }
  }
`);
