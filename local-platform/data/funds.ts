import type { Draft, Rec } from '../engine/records';
import type { Person, Seeds } from '../engine/seeds';
import { stampOf } from '../rules/funds.navs';
import type { Investor } from '../rules/funds.rights';
import { addCan, knownCans } from './funds.cans';
import { fullHistory, plainHistory } from './funds.holdings';
import { addSchemes } from './funds.schemes';
import { signIns } from './users';

export const after = ['users', 'contacts'];

/** Investors of the partner that stay the same, for walks and for a first look. */
export const knownInvestors = {
  /** Holds some of everything, heads a family, and has gains in each of five fiscal years. */
  full: { FullName: 'Aarav Venkatesh', Pan: 'AKLPV4821M', DoB: '1978-03-05' },
  trust: { FullName: 'Chettinad Family Trust', Pan: 'AAATC7310K' },
  pendingCan: { FullName: 'Bhuvana Sridhar', Pan: 'BQRPS5526D' },
  /** Has no CAN here, but one at the utility: `knownCans.toImport`. */
  toImport: { FullName: 'Charan Teja', Pan: 'CHTPT9034L', DoB: '1986-08-14' },
};

const partnersInvestors = 120;

export default function funds(seeds: Seeds) {
  const { db } = seeds;
  addSchemes(seeds);
  const sold = db.where('MfuScheme', { PlanType: 'REG' });
  const userOf = (key: string) =>
    db.find('User', { Mobile: signIns.find((person) => person.key === key)?.mobile }) as Rec<'User'>;
  const partner = userOf('partner');

  function addInvestor(known: Partial<Person> = {}, values: Draft<'MfUser'> = {}): Investor {
    const person = { ...seeds.person(), ...known };
    const [Addr1, Addr2] = person.Address.split(', ');
    return db.insert('MfUser', {
      ReferrerId: partner.Id,
      FullName: person.FullName,
      Pan: person.Pan,
      GuardPan: '',
      Mobile: person.Mobile,
      Email: known.Email ?? `${person.FullName.toLowerCase().replaceAll(' ', '.')}@example.in`,
      Addr1: `No. ${Addr1}`,
      Addr2,
      Addr3: '',
      District: person.District,
      State: person.State,
      Pincode: Number(person.Pincode),
      DateOfBirth: stampOf(person.DoB.slice(0, 10)),
      ...values,
    });
  }

  function addUser(user: Rec<'User'>, ReferrerId = partner.Id): Investor {
    const { FullName, Mobile, Email, Id: UserId } = user;
    const Pan = db.find('Kyc', { UserId })?.Pan;
    return addInvestor({ FullName, Mobile, Email, Pan } as Partial<Person>, { UserId, ReferrerId });
  }

  function settle(investor: Investor, hasCan = seeds.often(0.85)) {
    plainHistory(seeds, investor, sold);
    if (hasCan) addCan(seeds, investor);
  }

  function addFamily(head: Investor, members: number) {
    for (let count = 0; count < members; count += 1) {
      const FullName = `${seeds.person().FullName.split(' ')[0]} ${head.FullName?.split(' ').at(-1)}`;
      const { Addr1, Addr2, District, State, Pincode, ReferrerId } = head;
      settle(
        addInvestor({ FullName }, { ParentId: head.Id, ReferrerId, Addr1, Addr2, District, State, Pincode }),
        true,
      );
    }
  }

  // Partners invest under their own code.
  const heads = [addUser(partner), addUser(userOf('waiting')), addInvestor(knownInvestors.full)];
  for (const head of heads) {
    fullHistory(seeds, head);
    addCan(seeds, head, head.UserId === partner.Id ? knownCans.approved : undefined);
    addFamily(head, 2);
  }
  settle(addInvestor(knownInvestors.trust, { DateOfBirth: '0001-01-01T00:00:00Z' }), false);
  for (const [known, can] of [
    [knownInvestors.pendingCan, knownCans.pending],
    [knownInvestors.toImport, knownCans.toImport],
  ] as const) {
    const investor = addInvestor(known);
    settle(investor, false);
    addCan(seeds, investor, can);
  }

  for (const user of db.where('User', { ReferrerId: partner.Id })) {
    const isCustomer = user.Role === 'User' || user.Role === 'Consumer';
    if (isCustomer && !db.find('MfUser', { UserId: user.Id })) settle(addUser(user), true);
  }
  for (const contact of db.where('Contact', { OwnerId: partner.Id }).slice(0, 30)) {
    const { FullName, Mobile, Email, Pan, DoB } = contact;
    settle(addInvestor({ FullName, Mobile, Email, Pan, ...(DoB && { DoB }) } as Partial<Person>));
  }
  for (let count = db.all('MfUser').length; count < partnersInvestors; count += 1) {
    const investor = addInvestor();
    settle(investor);
    if (count % 20 || count + 1 === partnersInvestors) continue;
    addFamily(investor, 1);
    count += 1;
  }

  // Beside the partner's, and out of her sight.
  const ReferrerId = userOf('bl').Id;
  for (let count = 0; count < 14; count += 1) settle(addInvestor({}, { ReferrerId }));
}
