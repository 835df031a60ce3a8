import type { Seeds } from '../engine/seeds';
import { userOf } from './users';

export const after = ['users', 'reference'];

/** Customers of everybody who sells; enough of one partner's to page through. */
export default function contacts(seeds: Seeds) {
  const { db } = seeds;
  const professions = db.all('ProfessionType').map(({ Name }) => Name);
  const sellers = db
    .all('User')
    .filter(({ Role }) => ['POS', 'BL', 'SBL', 'TC', 'SE', 'TL'].includes(Role ?? ''));
  // The newcomer shows what empty screens look like: a colleague has his share.
  const newcomer = userOf(db, 'newpartner');
  const colleague = sellers.find(
    ({ $key, Role, ReferrerId }) => !$key && Role === 'POS' && ReferrerId === newcomer.ReferrerId,
  );
  for (const seller of sellers) {
    const count = seller.Mobile === '9000000007' ? 64 : seeds.number(4, 12);
    for (let index = 0; index < count; index += 1) {
      const person = seeds.person();
      db.insert('Contact', {
        ...person,
        Pincode: Number(person.Pincode),
        OwnerId: (seller.Id === newcomer.Id ? colleague : seller)?.Id,
        ProfessionType: seeds.pick(professions),
        EmploymentType: seeds.pick(['Salaried', 'Self Employed']),
        MonthlyIncome: seeds.amount(18_000, 240_000, 500),
        MaritalStatus: seeds.pick(['Married', 'Single']),
        CreatedAt: seeds.daysAgo(seeds.number(0, 400) + seeds.chance()),
      });
    }
  }
}
