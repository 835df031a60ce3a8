import type { Seeds } from '../engine/seeds';
import { addUser, userOf } from './users';

export const after = ['people'];

export default function team(seeds: Seeds) {
  const { db } = seeds;
  const under = userOf(db, 'zonalhead').Id;
  for (let index = 0; index < 250; index += 1) {
    const leads = index % 50 === 7;
    const values = leads ? { CustomRoleName: 'AreaPartner', CustomRoleDispName: 'Area Partner' } : {};
    const { Id } = addUser(seeds, { role: leads ? 'BL' : 'POS', under, values });
    for (let count = leads ? seeds.number(1, 4) : 0; count > 0; count -= 1)
      addUser(seeds, { role: 'POS', under: Id });
  }

  // The papers of the people to sign in as stay as their own screens expect them.
  const others = db.all('User').filter(({ $key, Role }) => !$key && Role !== 'User');
  for (const [index, { Id: UserId }] of others.entries()) {
    const kyc = db.find('Kyc', { UserId });
    if (kyc?.Status !== 'VERIFIED' || index % 3 === 2) continue;
    const BankStatus = index % 3 ? 'SUBMITTED' : 'APPROVED';
    db.update('Kyc', kyc.Id, { PanStatus: 'VERIFIED', AadhaarStatus: 'VERIFIED', BankStatus });
  }
}
