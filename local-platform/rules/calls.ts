import { minuteMs, timeOf } from '../engine/clock';
import type { Draft } from '../engine/records';
import { refuse } from '../engine/refusal';
import type { Api, Call } from '../engine/rules';
import { asInput, asList, asText } from '../engine/values';
import { historyOf } from './leads.history';

/** A moment as records keep it. */
function momentIn(text: unknown): string {
  const time = timeOf(text) ?? refuse('ERR_INVALID_VALUE', 'Please choose a day and a time');
  return new Date(time).toISOString();
}

/** Campaign calls, and the calls that are made to the customers of leads. */
export default function calls(api: Api) {
  const { db, list, mutation, record, save } = api;
  const write = historyOf(api);

  record('Tcampaign', { see: (_campaign, call) => call.reaches('TC') });
  record('LoanBankCompanies', { see: (_company, call) => !call.isCustomer });

  record('Tcontact', {
    owners: ['OwnerId', 'AssigneeId'],
    check({ AssigneeId }, call, old) {
      if (!call.reaches('TC')) refuse('ERR_PERMISSION');
      if (AssigneeId && AssigneeId !== old?.AssigneeId && !call.isMine(AssigneeId)) refuse('ERR_PERMISSION');
    },
    fields: { Tcampaign: ({ CampaignId }) => db.get('Tcampaign', CampaignId) },
  });

  record('Ruzuraro', {
    owners: ['TcallerId'],
    readOnly: ['AvgDuration', 'Count'],
    check(values, call, old) {
      if (!old) {
        values.TcallerId ||= call.me.Id;
        values.Status ||= 'Pending';
        values.ProductType ||= 'Loan';
      }
      if (!call.reaches('TC') || !call.isMine(values.TcallerId ?? old?.TcallerId)) refuse('ERR_PERMISSION');
      if ('Status' in values && !db.find('RuzuraroStatus', { Name: values.Status ?? '' })) {
        refuse('ERR_INVALID_STATUS');
      }
    },
  });

  /** The caller's own call that has waited longest, so that one which was just tried goes to the end. */
  list('MyRuzuraro', 'Ruzuraro', {
    required: true,
    rows: (call) =>
      db
        .where('Ruzuraro', { TcallerId: call.me.Id })
        .toSorted((a, b) => asText(a.UpdatedAt).localeCompare(asText(b.UpdatedAt))),
  });

  mutation('InsertMyRuzuraros', (args, call) => {
    const callers = asList(args.Ruzuraroers);
    if (!callers.length) return refuse('ERR_NO_RECORDS');
    const Tcontacts = asList(args.Tcontacts).map((Id, index) => {
      const TcallerId = callers[index % callers.length];
      save('Ruzuraro', { TcontactId: Id, TcallerId }, call);
      return save('Tcontact', { Id, AssigneeId: TcallerId }, call);
    });
    return { Count: Tcontacts.length, Tcontacts };
  });

  record('LeadCall', { owners: ['Lead.OwnerId', 'Lead.ReferrerId', 'Lead.TcallerId'], edit: () => false });

  /** The agreed time stands among the caller's follow-ups, once however often the same feedback comes. */
  function planCallback({ LeadId, CallbackAt, Notes }: Draft<'LeadCall'>, call: Call) {
    if (!CallbackAt) return;
    const EndDate = new Date(Date.parse(CallbackAt) + 30 * minuteMs).toISOString();
    const plan = { LeadId, OwnerId: call.me.Id, Type: 'Call', StartDate: CallbackAt };
    save('Followup', { ...plan, Id: db.find('Followup', plan)?.Id, EndDate, Notes, Status: 'Open' }, call);
  }

  mutation('InsertMyLeadCall', ({ Input: given }, call) => {
    const input = asInput(given);
    const before = db.get('Lead', input.Id);
    if (!before) return refuse('ERR_NO_RECORDS');
    if (call.isCustomer) return refuse('ERR_PERMISSION');
    const Status = asText(input.Status) || refuse('ERR_INVALID_STATUS');
    const { StatusReason = before.StatusReason } = input;
    const outcome = { Status, StatusReason: asText(StatusReason) || null };
    const stays = before.Status === Status;
    // The lead's own rules check the right and the status, and write down what changed.
    const { Id: LeadId } = save('Lead', { Id: before.Id, ...outcome }, call);
    const feedback = {
      ...outcome,
      Notes: asText(input.Notes) || null,
      CallbackAt: input.CallbackAt ? momentIn(input.CallbackAt) : null,
      Duration: typeof input.Duration === 'number' ? Math.round(input.Duration) : null,
    };
    // A call is one entry of the history: what was said joins what it has changed.
    const told = Object.fromEntries(Object.entries(feedback).filter(([, value]) => value !== null));
    const entry = stays ? undefined : db.where('LeadHistory', { LeadId }).at(-1);
    if (entry) db.update('LeadHistory', entry.Id, { Value: { ...asInput(entry.Value), ...told } });
    else write(LeadId, 'Update', told, call);

    const made = db.insert('LeadCall', { ...feedback, LeadId, TcallerId: call.me.Id });
    planCallback(made, call);
    return made;
  });
}
