import type { Rec } from '../engine/records';
import type { Call } from '../engine/rules';
import type { Db } from '../engine/store';

export interface Place {
  type: string;
  typeId: string;
}

/** Who belongs to a conversation: the people of its record and, for leads and follow-ups, everybody above them. */
export function chatPeople(db: Db) {
  const upwards = (ids: unknown[]) => {
    const people = new Set<string>();
    for (const id of ids) {
      let user = db.get('User', id);
      while (user && !people.has(user.Id)) {
        people.add(user.Id);
        user = db.get('User', user.ReferrerId);
      }
    }
    return people;
  };
  const ofLead = (lead?: Rec<'Lead'>) => [lead?.OwnerId, lead?.ReferrerId, lead?.TcallerId];

  /** Nobody, when there is no such record. */
  function peopleOf({ type, typeId }: Place): Set<string> {
    if (type === 'lead') return upwards(ofLead(db.get('Lead', typeId)));
    if (type === 'task') return new Set(db.get('ChatRoom', typeId)?.UserIds);
    const followup = type === 'followup' ? db.get('Followup', typeId) : undefined;
    if (!followup) return new Set();
    const own = [followup.OwnerId, followup.ReferrerId, followup.CreatedById];
    return upwards([...own, ...ofLead(db.get('Lead', followup.LeadId))]);
  }

  /** Administrators may look into every conversation that exists. */
  const belongs = (place: Place, call: Call): boolean => {
    const people = peopleOf(place);
    return people.has(call.me.Id) || (people.size > 0 && call.reaches('Admin'));
  };
  return { peopleOf, belongs };
}
