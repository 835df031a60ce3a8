import { dayOf } from '../engine/clock';
import type { Seeds } from '../engine/seeds';

export const after = ['marketing', 'health', 'workspaceCustomers'];

/** Several features know the same person. All of them know one birthday: that of the contact. */
export default function birthdays({ db }: Seeds) {
  for (const { Id, Mobile, DoB } of db.all('Contact')) {
    if (!dayOf(DoB)) continue;
    const profile = db.find('Profile', { UserId: db.find('User', { Mobile })?.Id ?? '' });
    if (profile) db.update('Profile', profile.Id, { DoB });
    for (const lead of db.where('Lead', { ContactId: Id })) {
      const Members = db.get('Health', lead.Id)?.Members;
      if (Members)
        db.update('Health', lead.Id, {
          Members: Members.map((one) => (one?.Relation === 'You' ? { ...one, Dob: DoB } : one)),
        });
    }
  }
}
