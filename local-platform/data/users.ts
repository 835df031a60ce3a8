import fs from 'node:fs';
import path from 'node:path';

import { hashPassword } from '../engine/passwords';
import type { Draft, Rec } from '../engine/records';
import { hash, type Seeds } from '../engine/seeds';
import type { Db } from '../engine/store';

/** What is not said of a new user is made up. */
interface NewUser {
  role: string;
  /** The person above in the referral tree: a key, or an `Id`. */
  under?: string;
  name?: string;
  sex?: 'M' | 'F';
  key?: string;
  mobile?: string;
  /** A partner who has handed in nothing yet. */
  isNew?: boolean;
  /** Waits for the referrer's approval, as a customer must to get into the app. */
  waits?: boolean;
  /** Further columns of the user. */
  values?: Draft<'User'>;
}

/** Somebody to sign in as. */
export interface SignIn extends NewUser {
  /** Short name for scripts and tests: `npm run look -- LeadView --as partner`. */
  key: string;
  title: string;
  name: string;
  sex: 'M' | 'F';
}

type Row = [key: string, title: string, name: string, sex: 'M' | 'F', role: string, under?: string];

/** A user for each group of roles. The place in the list makes the number. */
const rows: Row[] = [
  ['superadmin', 'Super administrator', 'Meera Krishnan', 'F', 'SuperAdmin'],
  ['admin', 'Administrator', 'Arvind Rao', 'M', 'Admin', 'superadmin'],
  ['sm', 'Sales manager', 'Vikram Shetty', 'M', 'SM', 'superadmin'],
  ['tl', 'Team leader', 'Nandini Raman', 'F', 'TL', 'sm'],
  ['tc', 'Telecaller', 'Bala Subramanian', 'M', 'TC', 'tl'],
  ['bl', 'Sales partner (BL)', 'Farah Khan', 'F', 'BL', 'tl'],
  ['partner', 'Partner (POS)', 'Asha Natarajan', 'F', 'POS', 'bl'],
  ['newpartner', 'Partner, onboarding', 'Ravi Pillai', 'M', 'POS', 'bl'],
  ['accountant', 'Accountant', 'Joseph Mathew', 'M', 'Accountant', 'superadmin'],
  ['hr', 'HR manager', 'Kavya Menon', 'F', 'EnhHR', 'superadmin'],
  ['employee', 'Employee, without this app', 'Dinesh Kumar', 'M', 'Employee', 'hr'],
  ['consumer', 'Consumer, without this app', 'Sneha Gupta', 'F', 'Consumer', 'partner'],
  ['user', 'Customer, without this app', 'Manoj Das', 'M', 'User', 'partner'],
  ['waiting', 'Customer, waiting for approval', 'Latha Iyer', 'F', 'User', 'partner'],
  ['placeholder', 'Partner without a user name', 'Imran Sheikh', 'M', 'POS', 'bl'],
  ['refused', 'Former partner, refused', 'Suresh Murthy', 'M', 'POS', 'bl'],
];

const particulars: Record<string, Partial<NewUser>> = {
  tc: { values: { $passwordIsOld: true } },
  newpartner: { isNew: true },
  waiting: { waits: true },
  placeholder: { values: { UserName: 'u_im27_4815' } },
  refused: { values: { Status: 'Blocked' } },
};

/** With numbers that are easy to remember: 9000000001 and on. */
const regulars = rows.map(([key, title, name, sex, role, under], index) => {
  const mobile = `90000000${String(index + 1).padStart(2, '0')}`;
  return { key, title, mobile, name, sex, role, under, ...particulars[key] };
});

/** The `people` of every `<feature>.people.ts`. Their numbers follow from their keys, so no feature takes another's. */
export const peopleOfFeatures = fs
  .readdirSync(path.join(__filename, '..'))
  .filter((name) => name.endsWith('.people.ts'))
  .toSorted()
  .flatMap((name) => (require(`./${name}`) as { people: SignIn[] }).people)
  .map((person) => ({ mobile: `9000${100_000 + (hash(person.key) % 900_000)}`, ...person }));

/** Whom to sign in as. */
export const signIns: (SignIn & { mobile: string })[] = [...regulars, ...peopleOfFeatures];

/** The user behind a key of `signIns`. */
export function userOf(db: Db, key: string): Rec<'User'> {
  const user = db.find('User', { $key: key });
  if (!user) throw new Error(`Nobody has the key "${key}": a feature's own people come after 'people'`);
  return user;
}

/** Further people: how many of a role stand below whom. */
const teams: [string, string, number][] = [
  ['sm', 'TL', 2],
  ['tl', 'TC', 2],
  ['tl', 'SE', 1],
  ['tl', 'BL', 2],
  ['bl', 'POS', 7],
  ['bl', 'SBL', 1],
  ['partner', 'POS', 3],
  ['partner', 'User', 4],
  ['hr', 'Employee', 2],
  ['superadmin', 'Support', 1],
];

const firstName = (name: string) => name.split(' ')[0]?.toLowerCase() ?? '';

/** Hashing is slow on purpose, and everybody has the same password. */
const hashes = new Map<string, unknown>();
function hashOf(password: string) {
  if (!hashes.has(password)) hashes.set(password, hashPassword(password));
  return hashes.get(password);
}

/** A user with profile and papers, and with a partner's or an employee's file where the role has one. */
export function addUser(seeds: Seeds, person: NewUser, made = seeds.person(person.sex)): Rec<'User'> {
  const { db } = seeds;
  const {
    key,
    role,
    under,
    name = made.FullName,
    mobile = made.Mobile,
    isNew = false,
    waits = false,
  } = person;
  if (key && db.find('User', { $key: key })) throw new Error(`Two people have the key "${key}"`);
  const partner = ['POS', 'BL', 'SBL'].includes(role);
  const isTaken = !key || db.find('User', { UserName: firstName(name) });
  const UserName = person.values?.UserName ?? firstName(name) + (isTaken ? mobile.slice(-5) : '');
  const user = db.insert('User', {
    $key: key,
    UserName,
    FullName: name,
    Role: role,
    Email: `${UserName}@example.in`,
    Mobile: mobile,
    Status: isNew ? 'Kyc' : 'Active',
    PosId: partner && !isNew ? `TW${seeds.digits(6)}` : null,
    ReferrerId: under && (db.get('User', under) ?? userOf(db, under)).Id,
    // The object store draws a portrait of everybody.
    ProfImg: isNew ? null : 'Img',
    RequiresReferralApproval: waits,
    ReferralStatus: waits ? 'Pending' : 'Approved',
    $password: hashOf(seeds.options.password),
    CreatedAt: isNew ? seeds.daysAgo(0.4) : seeds.daysAgo(seeds.number(40, 1200)),
    ...person.values,
  });
  // Papers stay "SUBMITTED" when they have been checked: the whole is then "VERIFIED".
  const paper = isNew ? 'NOT_SUBMITTED' : 'SUBMITTED';
  const { Address, District, State, Pincode, DoB, Sex } = made;
  db.insert('Profile', { UserId: user.Id, Address, District, State, Pincode, DoB, Sex, Status: paper });
  const papers = {
    Pan: made.Pan,
    Aadhaar: `${seeds.number(2, 9)}${seeds.digits(11)}`,
    BankName: 'Axis Bank',
    BankAccNo: seeds.digits(12),
    AccHolder: name,
    Ifsc: `UTIB0${seeds.digits(6)}`,
    Education: 'Graduation',
  };
  db.insert('Kyc', {
    UserId: user.Id,
    ...(isNew ? {} : papers),
    PanStatus: paper,
    AadhaarStatus: paper,
    EducationStatus: paper,
    BankStatus: paper,
    Status: isNew ? 'NOT_SUBMITTED' : 'VERIFIED',
  });
  if (partner) {
    db.insert('PosInsurance', { UserId: user.Id, Status: user.Status, OtherPos: false, TermsAgreed: !isNew });
    db.insert('Partner', { UserId: user.Id, Name: name, PartnerCode: `P${seeds.digits(5)}` });
  }
  if (['Employee', 'EnhHR', 'Accountant', 'TC', 'TL', 'SM', 'SE'].includes(role)) {
    const employee = {
      UserId: user.Id,
      AllowWfh: seeds.often(0.5),
      DesignationId: seeds.pick(db.all('Designation')).Id,
    };
    db.update('User', user.Id, { EmployeeId: db.insert('Employee', employee).Id });
  }
  return user;
}

export const after = ['reference'];

export default function users(seeds: Seeds) {
  for (const Name of ['Executive', 'Senior Executive', 'Manager']) seeds.db.insert('Designation', { Name });
  for (const person of regulars) addUser(seeds, person);
  let number = 100;
  for (const [under, role, count] of teams) {
    for (let index = 0; index < count; index += 1) {
      number += 1;
      const made = seeds.person();
      const values = { UserName: `${firstName(made.FullName)}${number}` };
      addUser(seeds, { role, under, mobile: `9000000${number}`, values }, made);
    }
  }
}
