import { userOf } from '../local-platform/data/users';
import type { World } from './harness';

type Db = World['platform']['core']['db'];

/** A site visit that `partner` has planned for today. */
export const addVisit = (db: Db) =>
  db.insert('SiteVisit', {
    UserId: userOf(db, 'partner').Id,
    RealEstateProjId: db.all('RealEstateProj')[0]!.Id,
    CustomerName: 'Indra Sen',
    CustomerMobile: '9811100004',
    VisitDate: new Date().toISOString(),
    VisitTime: '14:30',
  });

/** A call that `partner` has planned for the next hour, with a customer of this name. */
export function addFollowup(db: Db, FullName: string) {
  const { Id: OwnerId } = userOf(db, 'partner');
  const { Id: ContactId } = db.insert('Contact', { FullName, Mobile: '9840077001', OwnerId });
  const [StartDate, EndDate] = [1, 2].map((hours) => new Date(Date.now() + hours * 3_600_000).toISOString());
  const planned = { OwnerId, UserId: OwnerId, ContactId, StartDate, EndDate };
  return db.insert('Followup', { ...planned, Type: 'Call', Status: 'Open', Notes: 'Wants a SIP' });
}
