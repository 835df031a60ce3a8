import type { Seeds } from '../engine/seeds';
import { userOf } from './users';

export const after = ['people'];

/** One user on each side of the gate before the insurance wizards, which holds for staff as for partners. */
export default function landing({ db }: Seeds) {
  for (const [key, Status] of Object.entries({ uncleared: 'Course', tl: 'Active' })) {
    const UserId = userOf(db, key).Id;
    const stage = db.find('PosInsurance', { UserId }) ?? db.insert('PosInsurance', { UserId });
    db.update('PosInsurance', stage.Id, { Status, TermsAgreed: true });
  }
}
