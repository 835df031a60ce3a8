import type { TypeName } from '../engine/records';
import { refuse, spell } from '../engine/refusal';
import type { Api, Call } from '../engine/rules';

/** The columns that hold the name of a value record. */
const named = {
  Type: 'FollowupType',
  Status: 'FollowupStatus',
  Feedback: 'FollowupFeedback',
} as const satisfies Record<string, TypeName>;

export default function followups({ db, record }: Api) {
  const isKnown = (type: TypeName, Name: string) => Boolean(db.find(type, { Name } as object));

  function leadOf(id: string | null | undefined, call: Call) {
    const lead = db.get('Lead', id);
    const people = [lead?.OwnerId, lead?.ReferrerId, lead?.TcallerId];
    return lead && people.some((person) => call.isMine(person)) ? lead : refuse('ERR_PERMISSION');
  }

  record('Followup', {
    owners: ['OwnerId', 'ReferrerId', 'CreatedById'],
    readers: ['Lead.OwnerId', 'Lead.ReferrerId', 'Lead.TcallerId'],
    // What colleagues plan with a customer is not for him, also where he has filed the lead himself.
    see: ({ OwnerId }, call) => !call.isCustomer || OwnerId === call.me.Id,
    // The form also sends its choices as they stand in its fields, such as `Owner`.
    writable: [
      'LeadId',
      'ContactId',
      'OwnerId',
      'Type',
      'CustomType',
      'StartDate',
      'EndDate',
      'DeadLine',
      'Status',
      'Feedback',
      'Notes',
    ],
    fields: Object.fromEntries(
      Object.entries(named).map(([column, type]) => [
        type,
        (row) => {
          const Name = row[column as keyof typeof named];
          return Name ? { Name } : null;
        },
      ]),
    ),
    check(values, call, old) {
      for (const [column, type] of Object.entries(named)) {
        const value = values[column as keyof typeof named];
        if (value && !isKnown(type, value))
          refuse('ERR_INVALID_VALUE', `Please choose from the list (${spell(column)})`);
      }
      // It can be handed to oneself and to people below.
      if (values.OwnerId && values.OwnerId !== old?.OwnerId && !call.isMine(values.OwnerId)) {
        refuse('ERR_PERMISSION');
      }
      for (const column of ['StartDate', 'EndDate'] as const) {
        const value = values[column];
        if (value && Number.isNaN(Date.parse(value)))
          refuse('ERR_INVALID_VALUE', 'Please choose a day and a time');
      }
      if (old) {
        // A follow-up stays with its lead and its customer.
        delete values.LeadId;
        delete values.ContactId;
        return;
      }
      if (!values.Type) refuse('ERR_INVALID_VALUE', 'Please choose a type');
      // Without a lead it is planned with a prospect; whether the caller sees that one, the engine checks.
      const prospect = values.LeadId ? undefined : db.get('Contact', values.ContactId);
      const { ReferrerId, ContactId } = prospect
        ? { ReferrerId: prospect.OwnerId, ContactId: prospect.Id }
        : leadOf(values.LeadId, call);
      values.OwnerId ||= call.me.Id;
      values.CreatedById = call.me.Id;
      values.ReferrerId = ReferrerId;
      values.ContactId = ContactId;
      values.Status ||= 'Open';
      values.DeadLine ||= values.EndDate;
    },
  });

  record('Contact', {
    readers: ['Followups.OwnerId'],
    fields: {
      FollowupCount: ({ Id }) => db.where('Followup', { ContactId: Id }).length,
    },
  });
}
