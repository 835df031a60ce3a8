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

/** For special cases of a feature. They come after everything that hands records to all users. */
const specialRows: Row[] = [
  ['ceo', 'Chief executive, reviews the books', 'Shalini Varma', 'F', 'CEO', 'admin'],
  ['chiefaccountant', 'Chief accountant', 'Prakash Hegde', 'M', 'EnhAccountant', 'ceo'],
  ['firstloan', 'Customer without any application', 'Nandini Raman', 'F', 'User', 'partner'],
  ['highscore', 'Customer with a loan, high score', 'Revathi Sundar', 'F', 'User', 'partner'],
  ['lowscore', 'Customer with a loan, low score', 'Mahesh Babu', 'M', 'User', 'partner'],
  ['uncleared', 'Partner, not cleared for insurance', 'Gopal Nair', 'M', 'POS', 'bl'],
  ['rejectedkyc', 'Partner whose PAN was rejected', 'Gokul Anand', 'M', 'POS', 'bl'],
  ['learner', 'Partner in training', 'Yamini Sekar', 'F', 'POS', 'bl'],
  ['examinee', 'Partner before the exam', 'Tarun Varghese', 'M', 'POS', 'bl'],
  ['otherpos', 'Partner certified elsewhere', 'Zoya Mirza', 'F', 'POS', 'bl'],
  ['referred', 'Partner, waiting for approval', 'Gokul Anand', 'M', 'POS', 'partner'],
  ['referred2', 'Partner, waiting for approval', 'Yamini Sekar', 'F', 'POS', 'partner'],
  ['referred3', 'Partner, waiting for approval', 'Tariq Basha', 'M', 'POS', 'partner'],
  ['rejected', 'Partner, rejected by the referrer', 'Naren Kamath', 'M', 'POS', 'partner'],
  ['bc', 'Business coordinator', 'Revathi Mohan', 'F', 'BC', 'superadmin'],
  ['zonalhead', 'Manager of 250 partners', 'Harini Balaji', 'F', 'SM', 'superadmin'],
  ['quietpartner', 'Partner with nothing due today', 'Ilango Mudaliar', 'M', 'POS', 'bc'],
];

const particulars: Record<string, Partial<NewUser>> = {
  tc: { values: { $passwordIsOld: true } },
  newpartner: { isNew: true },
  waiting: { waits: true },
  placeholder: { values: { UserName: 'u_im27_4815' } },
  refused: { values: { Status: 'Blocked' } },
  firstloan: { waits: true },
  highscore: { waits: true },
  lowscore: { waits: true },
  rejectedkyc: { values: { Status: 'Kyc', PosId: null } },
  learner: { values: { Status: 'Course', PosId: null } },
  examinee: { values: { Status: 'Quiz', PosId: null } },
  otherpos: { values: { Status: 'Course', PosId: null } },
  referred: { waits: true },
  referred2: { waits: true },
  referred3: { waits: true },
  rejected: { waits: true, values: { ReferralStatus: 'Rejected' } },
  zonalhead: { values: { CustomRoleName: 'ZonalHead', CustomRoleDispName: 'Zonal Head' } },
};

const personOf = ([key, title, name, sex, role, under]: Row, mobile: string) => ({
  key,
  title,
  mobile,
  name,
  sex,
  role,
  under,
  ...particulars[key],
});

/** With numbers that are easy to remember: 9000000001 and on. */
const regulars = rows.map((row, index) => personOf(row, `90000000${String(index + 1).padStart(2, '0')}`));

/** Their numbers follow from their keys, so that each keeps its own. */
export const specialPeople = specialRows.map((row) =>
  personOf(row, `9000${100_000 + (hash(row[0]) % 900_000)}`),
);

/** Whom to sign in as. The key is for scripts and tests: `npm run look -- LeadView --as partner`. */
export const signIns = [...regulars, ...specialPeople];

/** The user behind a key of `signIns`. */
export function userOf(db: Db, key: string): Rec<'User'> {
  const user = db.find('User', { $key: key });
  if (!user) throw new Error(`Nobody has the key "${key}": special people come after 'people'`);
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

/** Everybody's, since hashing is slow on purpose. */
const $password = hashPassword('Welcome@1');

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
    $password,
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
