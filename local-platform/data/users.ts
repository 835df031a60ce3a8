import { hashPassword } from '../engine/passwords';
import type { Seeds } from '../engine/seeds';

interface SignIn {
  /** Short name for scripts and tests: `npm run look -- LeadView --as partner`. */
  key: string;
  title: string;
  mobile: string;
  name: string;
  sex: 'M' | 'F';
  role: string;
  /** The key of the person above in the referral tree. */
  under?: string;
}

type Row = [key: string, title: string, name: string, sex: 'M' | 'F', role: string, under?: string];

/** A user for each group of roles. New ones go to the end: the place in the list makes the number. */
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
  ['employee', 'Employee', 'Dinesh Kumar', 'M', 'Employee', 'hr'],
  ['consumer', 'Consumer', 'Sneha Gupta', 'F', 'Consumer', 'partner'],
  ['user', 'Customer', 'Manoj Das', 'M', 'User', 'partner'],
  ['waiting', 'Customer, waiting for approval', 'Latha Iyer', 'F', 'User', 'partner'],
  ['placeholder', 'Partner without a user name', 'Imran Sheikh', 'M', 'POS', 'bl'],
  ['refused', 'Former partner, refused', 'Suresh Murthy', 'M', 'POS', 'bl'],
];

/** Whom to sign in as, with numbers that are easy to remember: 9000000001 and on. */
export const signIns: SignIn[] = rows.map(([key, title, name, sex, role, under], index) => {
  const mobile = `90000000${String(index + 1).padStart(2, '0')}`;
  return { key, title, mobile, name, sex, role, under };
});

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

export const after = ['reference'];

export default function users(seeds: Seeds) {
  const { db } = seeds;
  const ids = new Map<string, string>();
  const $password = hashPassword(seeds.options.password);
  const designations = ['Executive', 'Senior Executive', 'Manager'].map(
    (Name) => db.insert('Designation', { Name }).Id,
  );

  function add(person: SignIn, userName: string, made = seeds.person(person.sex)) {
    const partner = ['POS', 'BL', 'SBL'].includes(person.role);
    const learns = person.key === 'newpartner';
    const waits = person.key === 'waiting';
    const status = person.key === 'refused' ? 'Blocked' : learns ? 'Kyc' : 'Active';
    const user = db.insert('User', {
      UserName: userName,
      FullName: person.name,
      Role: person.role,
      Email: `${userName}@example.in`,
      Mobile: person.mobile,
      Status: status,
      PosId: partner && !learns ? `TW${seeds.digits(6)}` : null,
      ReferrerId: person.under && ids.get(person.under),
      RequiresReferralApproval: waits,
      ReferralStatus: waits ? 'Pending' : 'Approved',
      ...(['User', 'Consumer'].includes(person.role)
        ? {}
        : { $password, $passwordIsOld: person.key === 'tc' }),
      CreatedAt: learns ? seeds.daysAgo(0.4) : seeds.daysAgo(seeds.number(40, 1200)),
    });
    ids.set(person.key, user.Id);
    // Papers stay "SUBMITTED" when they have been checked: the whole is then "VERIFIED".
    const paper = learns ? 'NOT_SUBMITTED' : 'SUBMITTED';
    const { Address, District, State, Pincode, DoB, Sex } = made;
    db.insert('Profile', { UserId: user.Id, Address, District, State, Pincode, DoB, Sex, Status: paper });
    const papers = {
      Pan: made.Pan,
      Aadhaar: `${seeds.number(2, 9)}${seeds.digits(11)}`,
      BankName: 'Axis Bank',
      BankAccNo: seeds.digits(12),
      AccHolder: person.name,
      Ifsc: `UTIB0${seeds.digits(6)}`,
      Education: 'Graduate',
    };
    db.insert('Kyc', {
      UserId: user.Id,
      ...(learns ? {} : papers),
      PanStatus: paper,
      AadhaarStatus: paper,
      EducationStatus: paper,
      BankStatus: paper,
      Status: learns ? 'NOT_SUBMITTED' : 'VERIFIED',
    });
    if (partner) {
      db.insert('PosInsurance', { UserId: user.Id, Status: status, TermsAgreed: !learns });
      db.insert('Partner', { UserId: user.Id, Name: person.name, PartnerCode: `P${seeds.digits(5)}` });
    }
    if (['Employee', 'EnhHR', 'Accountant', 'TC', 'TL', 'SM', 'SE'].includes(person.role)) {
      const employee = {
        UserId: user.Id,
        AllowWfh: seeds.often(0.5),
        DesignationId: seeds.pick(designations),
      };
      db.update('User', user.Id, { EmployeeId: db.insert('Employee', employee).Id });
    }
  }

  for (const person of signIns) {
    add(person, person.key === 'placeholder' ? 'u_im27_4815' : firstName(person.name));
  }
  let number = 100;
  for (const [under, role, count] of teams) {
    for (let index = 0; index < count; index += 1) {
      number += 1;
      const made = seeds.person();
      const { FullName } = made;
      const person = {
        key: `person${number}`,
        title: '',
        mobile: `9000000${number}`,
        name: FullName,
        sex: made.Sex,
        role,
        under,
      };
      add(person, `${firstName(FullName)}${number}`, made);
    }
  }
}
