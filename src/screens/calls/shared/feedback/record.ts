type Text = string | null | undefined;

export type Called = { FullName?: Text; Mobile?: Text };

/** What the feedback reads of a lead or of a campaign call. */
export type CallRecord = {
  Id: string;
  Status?: Text;
  StatusReason?: Text;
  ProductType?: Text;
  Notes?: Text;
  CallbackAt?: Text;
  /** Seconds, when the call was found in the phone's log. */
  Duration?: number;
};

export type LeadCall = CallRecord & { Contact?: Called | null };
export type CampaignCall = CallRecord & { Tcontact?: Called | null };

/** Reads the opening screen's data again, and tells what became of the record: the answer may come late. */
export type Refetch = (called: Pick<CallRecord, 'Id' | 'Status'>) => unknown;

export type FeedbackParams<Record extends CallRecord> = {
  ruzuraro: Record;
  /** The entry of the call log that this feedback settles. */
  timestamp?: string;
  refetch?: Refetch;
};

/** What stands in the form, shown or not. */
export type Entries = { Status?: string; StatusReason?: string; Notes?: string; callbackAt?: Date };

export const asksForReason = (status = '') => ['Could Not Process', 'Rejected', 'Declined'].includes(status);
export const asksForTime = (status = '') => ['Callback', 'Followup'].includes(status);

export const isComplete = ({ Status, StatusReason, callbackAt }: Entries, hasReasons: boolean) =>
  Boolean(Status) &&
  !(hasReasons && asksForReason(Status) && !StatusReason) &&
  !(asksForTime(Status) && !callbackAt);

/** What is sent for a call. What the form no longer shows stays behind. */
export function inputOf(record: CallRecord, entries: Entries) {
  const { Status, StatusReason, Notes, callbackAt } = entries;
  // A lead that is taken up again leaves its old reason behind.
  const isOutdated = record.StatusReason && record.Status !== Status;
  return {
    Id: record.Id,
    Status,
    Duration: record.Duration,
    StatusReason: asksForReason(Status) ? StatusReason : isOutdated ? null : undefined,
    // Notes that were there can be taken back.
    Notes: Notes || (record.Notes ? '' : undefined),
    // A colleague may have agreed on a time during the call.
    CallbackAt: asksForTime(Status) ? (callbackAt?.toISOString() ?? record.CallbackAt) : null,
  };
}

/** A template names the person who sends it. */
export const signed = (text: Text, sender: Text) => (text ?? '').split('{{FullName}}').join(sender ?? '');
