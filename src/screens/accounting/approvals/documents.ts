import type { RowOf } from '@/graphql/builder';
import { graphql, type ResultOf } from '@/graphql/tada';

import { myRecordsOf } from '../shared/documents';

export const MY_ACCOUNTING_APPROVALS = myRecordsOf(
  'AccountingApprovals',
  `Id EntityType EntityId ActionType PendingData OriginalData CompanyId ReviewerId
  Reviewer { Id FullName } Verified VerifiedById VerifiedBy { Id FullName } VerifiedAt
  VerificationComment ApproverId Approver { Id FullName } RequestedById RequestedBy { Id FullName }
  RequestedAt Status ReviewedById ReviewedBy { Id FullName } ReviewedAt ReviewComment CreatedAt
  UpdatedAt`,
);

export type Entry = RowOf<ResultOf<typeof MY_ACCOUNTING_APPROVALS>>;

export const VERIFY_ACCOUNTING_APPROVAL = graphql(`
  mutation VerifyAccountingApproval($Input: VerifyApprovalInput!) {
    VerifyAccountingApproval(Input: $Input) {
      Success
      Message
    }
  }
`);

export const REVIEW_ACCOUNTING_APPROVAL = graphql(`
  mutation ReviewAccountingApproval($Input: ReviewApprovalInput!) {
    ReviewAccountingApproval(Input: $Input) {
      Success
      Message
      EntityType
      EntityId
      NewStatus
    }
  }
`);

export const BULK_VERIFY_ACCOUNTING_APPROVALS = graphql(`
  mutation BulkVerifyAccountingApprovals($Input: BulkVerifyApprovalInput!) {
    BulkVerifyAccountingApprovals(Input: $Input) {
      Success
      Message
      SuccessCount
      FailureCount
      Errors
    }
  }
`);

export const DELETE_ACCOUNTING_APPROVAL = graphql(`
  mutation DeleteAccountingApproval($Input: Map, $Filters: Filters) {
    DeleteAccountingApproval(Input: $Input, Filters: $Filters) {
      Id
    }
  }
`);

// No screen uses what follows.

export const CANCEL_ACCOUNTING_APPROVAL = graphql(`
  mutation CancelAccountingApproval($ApprovalId: String!) {
    CancelAccountingApproval(ApprovalId: $ApprovalId) {
      Id
      EntityType
      EntityId
      Status
    }
  }
`);
