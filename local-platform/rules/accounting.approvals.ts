import type { Draft, Rec } from '../engine/records';
import { refuse } from '../engine/refusal';
import type { Api, Call } from '../engine/rules';
import type { Db } from '../engine/store';
import { asInput, asList, asText, type Input } from '../engine/values';
import { sendAlert } from './chat.alerts';

type Entry = Rec<'AccountingApproval'>;
export type Desk = ReturnType<typeof approvalDesk>;

/** What the steps of an entry do to one kind of record. */
export interface Kind {
  /** As alerts and messages call it. */
  word: string;
  /** Whom it concerns, and its amount: so the alerts tell one from another. */
  about: (id: string) => string;
  /** Why the record cannot be approved as it stands. */
  obstacle?: (id: string) => string | undefined;
  verified?: (id: string) => void;
  /** Both answer the record's new status. `entry` is missing for a record that no longer has one. */
  approved: (id: string, call: Call, entry?: Entry) => string;
  rejected: (id: string, call: Call, entry?: Entry) => string;
  /** Its entry was cancelled or deleted undecided. */
  withdrawn?: (id: string) => void;
}

type Proposal = Pick<
  Draft<'AccountingApproval'>,
  | 'EntityType'
  | 'EntityId'
  | 'ActionType'
  | 'CompanyId'
  | 'ReviewerId'
  | 'ApproverId'
  | 'PendingData'
  | 'OriginalData'
>;

export const refused = (Message: string) => ({ Success: false, Message });

/** By the role's name: no other role stands in, however high. */
export const isAdmin = ({ me }: Call) => me.Role === 'Admin' || me.Role === 'SuperAdmin';

export const ownsCompany = (db: Db, id: unknown, call: Call) => {
  const company = db.get('Company', id);
  return !!company && call.isMine(company.OwnerId);
};

export const keepsBooks = (db: Db, call: Call) =>
  db.all('Company').some(({ OwnerId }) => call.isMine(OwnerId));

/** The nearest first. */
export function peopleAbove(db: Db, user: Rec<'User'>): Rec<'User'>[] {
  const chain = new Set([user]);
  for (const below of chain) {
    const above = db.get('User', below.ReferrerId);
    if (above) chain.add(above);
  }
  return [...chain].slice(1);
}

/** The reviewer and the approver that a form names: people above the maker, or nobody. */
export function decidersOf(db: Db, input: Input, call: Call) {
  const above = peopleAbove(db, call.me).map(({ Id }) => Id);
  const named = (id: unknown) =>
    id ? (above.find((one) => one === id) ?? refuse('ERR_INVALID_VALUE', 'Choose somebody above you')) : null;
  return { ReviewerId: named(input.ReviewerId), ApproverId: named(input.ApproverId) };
}

/** The queue of maker, reviewer and approver. A kind of record joins it with `serve` and files its saves with `submit`. */
export function approvalDesk(api: Api) {
  const { db, mutation, record } = api;
  const kinds = new Map<unknown, Kind>();
  const wordOf = ({ EntityType }: Entry) => kinds.get(EntityType)?.word ?? asText(EntityType);
  const aboutOf = ({ EntityType, EntityId }: Entry) => kinds.get(EntityType)?.about(asText(EntityId)) ?? '';
  const openEntryOf = (EntityId: string) => db.find('AccountingApproval', { EntityId, Status: 'Pending' });
  const withdraw = (entry: Entry) => kinds.get(entry.EntityType)?.withdrawn?.(asText(entry.EntityId));

  record('AccountingApproval', {
    owners: ['RequestedById', 'ReviewerId', 'ApproverId', 'Company.OwnerId'],
    edit: (_, { me }) => me.Role === 'SuperAdmin',
    removed: (entry) => entry.Status === 'Pending' && withdraw(entry),
  });

  function alert(
    userId: string | null | undefined,
    Title: string,
    Message: string,
    TypeId = '/Accounts/Approvals',
  ) {
    if (userId) sendAlert(api, userId, { Title, Message, Type: 's', TypeId });
  }

  /** Who has asked for this, also before somebody else corrected it. */
  const makersOf = (entry?: Entry) => (entry ? [...asList(entry.$makers), entry.RequestedById] : []);

  /** A record has one open entry: a further save takes the place of the one before, and is verified anew. */
  function submit(proposal: Proposal, call: Call) {
    const before = openEntryOf(asText(proposal.EntityId));
    if (before) db.remove('AccountingApproval', before.Id);
    const entry = db.insert('AccountingApproval', {
      ...proposal,
      ...(before?.ActionType === 'Create' && { ActionType: 'Create', OriginalData: null }),
      Status: 'Pending',
      Verified: false,
      RequestedById: call.me.Id,
      RequestedAt: new Date().toISOString(),
      $makers: makersOf(before),
    });
    alert(
      entry.ReviewerId,
      `${wordOf(entry)} to verify`,
      `${aboutOf(entry)}: ${call.me.FullName} asks for your review`,
    );
  }

  /** The final decision about a record, with or without the queue. Who may take it is the caller's to check. */
  function decide(type: string, id: string, approve: boolean, call: Call, comment = '') {
    const kind = kinds.get(type);
    const obstacle = approve && kind?.obstacle?.(id);
    if (obstacle) return refused(obstacle);
    const entry = openEntryOf(id);
    const Status = approve ? 'Approved' : 'Rejected';
    const NewStatus = kind?.[approve ? 'approved' : 'rejected'](id, call, entry) ?? Status;
    if (entry) {
      db.update('AccountingApproval', entry.Id, {
        Status,
        ReviewedById: call.me.Id,
        ReviewedAt: new Date().toISOString(),
        ReviewComment: comment,
      });
    }
    const word = kind?.word ?? type;
    const Message = `${word} ${Status.toLowerCase()}`;
    // The makers are not shown the queue's comments, and may have to correct the record.
    const text = [`${kind?.about(id) ?? ''}, by ${call.me.FullName}`, comment].filter(Boolean).join(': ');
    for (const maker of new Set(makersOf(entry)))
      if (maker !== call.me.Id) alert(asText(maker), Message, text, `/${word.toLowerCase()}/${id}`);
    return { Success: true, Message, EntityType: type, EntityId: id, NewStatus };
  }

  /** A save of the same record takes the place of its entry: it still waits, but differently. */
  const gone = (id: unknown) =>
    refused(
      db.get('AccountingApproval', id)
        ? 'This request is no longer pending'
        : 'This request has been replaced or deleted. Please look at the list again.',
    );
  const pending = (id: unknown) => {
    const entry = db.get('AccountingApproval', id);
    return entry?.Status === 'Pending' ? entry : undefined;
  };
  const close = (entry: Entry, approve: boolean, comment: unknown, call: Call) =>
    decide(asText(entry.EntityType), asText(entry.EntityId), approve, call, asText(comment));

  function verify(id: unknown, { Verify, Comment }: Input, call: Call) {
    const entry = pending(id);
    if (!entry) return gone(id);
    if (!isAdmin(call) && entry.ReviewerId !== call.me.Id)
      return refused('Only its reviewer can verify this request');
    if (entry.Verified) return refused(`${wordOf(entry)} is already verified`);
    if (!Verify) return close(entry, false, Comment, call);
    db.update('AccountingApproval', entry.Id, {
      Verified: true,
      VerifiedById: call.me.Id,
      VerifiedAt: new Date().toISOString(),
      VerificationComment: asText(Comment),
    });
    kinds.get(entry.EntityType)?.verified?.(asText(entry.EntityId));
    alert(
      entry.ApproverId,
      `${wordOf(entry)} to approve`,
      `${aboutOf(entry)}: ${call.me.FullName} has verified it`,
    );
    return { Success: true, Message: `${wordOf(entry)} verified` };
  }

  mutation('VerifyAccountingApproval', (args, call) => {
    const input = asInput(args.Input);
    return verify(input.ApprovalId, input, call);
  });

  mutation('BulkVerifyAccountingApprovals', (args, call) => {
    if (!isAdmin(call)) return refused('Only administrators can decide several requests at once');
    const input = asInput(args.Input);
    const verdicts = asList(input.ApprovalIds).map((id) => verify(id, input, call));
    const Errors = verdicts.filter(({ Success }) => !Success).map(({ Message }) => Message);
    const SuccessCount = verdicts.length - Errors.length;
    const Message = `${SuccessCount} of ${verdicts.length} ${input.Verify ? 'verified' : 'rejected'}`;
    return { Success: SuccessCount > 0, Message, SuccessCount, FailureCount: Errors.length, Errors };
  });

  mutation('ReviewAccountingApproval', (args, call) => {
    const { ApprovalId, Approve, Comment } = asInput(args.Input);
    const entry = pending(ApprovalId);
    if (!entry) return gone(ApprovalId);
    if (!isAdmin(call) && entry.ApproverId !== call.me.Id)
      return refused('Only its approver can decide this request');
    if (Approve && !entry.Verified) return refused('This request has to be verified first');
    if (Approve && entry.VerifiedById === call.me.Id)
      return refused('Somebody else has to approve what you verified');
    return close(entry, Approve === true, Comment, call);
  });

  mutation('CancelAccountingApproval', ({ ApprovalId }, call) => {
    const entry = pending(ApprovalId) ?? refuse('ERR_NO_RECORDS');
    if (entry.RequestedById !== call.me.Id) refuse('ERR_PERMISSION');
    withdraw(entry);
    return db.update('AccountingApproval', entry.Id, { Status: 'Cancelled' });
  });

  return {
    serve: (type: string, kind: Kind) => void kinds.set(type, kind),
    submit,
    decide,
    /** For a record that is removed. */
    forget(id: string) {
      for (const entry of db.where('AccountingApproval', { EntityId: id }))
        db.remove('AccountingApproval', entry.Id);
    },
  };
}
