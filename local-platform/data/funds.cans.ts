import { addMonths, today } from '../engine/clock';
import type { Rec } from '../engine/records';
import type { Seeds } from '../engine/seeds';
import { stampOf } from '../rules/funds.navs';
import type { Investor } from '../rules/funds.rights';

/** Numbers to try: the partner's own, one that waits with two blocks, and one that only the utility knows yet. */
export const knownCans = { approved: '24101ASH07', pending: '26310PND02', toImport: '23055IMP09' };

/** What the utility holds against a pending CAN, in its column `$blocks`. */
const blocks = [
  { BLOCKNAME: 'Bank Details', RESPTYPE: 'Proof awaited' },
  { BLOCKNAME: 'Nominee Details', RESPTYPE: 'Verification pending' },
];

const banks = [
  ['229', 'HDFC Bank', 'HDFC', 'B'],
  ['211', 'Axis Bank', 'UTIB', 'N'],
  ['002', 'State Bank of India', 'SBIN', 'D'],
] as const;

export function addCan(seeds: Seeds, investor: Investor, CanId?: string): Rec<'MfCan'> {
  const { db } = seeds;
  const pending = CanId === knownCans.pending;
  const can = db.insert('MfCan', {
    CanId: CanId ?? `${seeds.number(19, 25)}${seeds.digits(3)}${seeds.capitals(3)}${seeds.digits(2)}`,
    Status: pending ? 'Pending' : 'Approved',
    RegType: 'E',
    HoldingType: 'SI',
    InvCategory: 'I',
    TaxStatus: 'RI',
    HolderCount: 1,
    NomineeOptFlag: 'Y',
    NomineeVerType: 'E',
    Countries: [{ label: 'India', value: '101' }],
    Proof: [],
    $blocks: pending ? blocks : [],
  });
  const MfCanId = can.Id;
  if (CanId !== knownCans.toImport) db.update('MfUser', investor.Id, { MfCanId });
  db.insert('MfHolder', {
    MfCanId,
    HolderType: 'PR',
    HolderName: investor.FullName,
    HolderDob: investor.DateOfBirth,
    OnlineAccessFlag: 'Y',
    PanExemptFlag: 'N',
    PanPekrnNo: investor.Pan,
    PrimaryMob: investor.Mobile,
    PrimaryEmail: investor.Email,
    Pep: 'NA',
    GrossIncome: `0${seeds.number(2, 5)}`,
    SourceOfWealth: '01',
    KraAddressType: '2',
    Occupation: '01',
    TaxResFlag: 'N',
    BirthCity: investor.District,
    BirthCountry: '101',
    CitizenShip: '101',
    Nationality: '101',
    Tax: [],
  });
  const NomineeName = `${seeds.person().FullName.split(' ')[0]} ${investor.FullName?.split(' ').at(-1)}`;
  db.insert('MfNominee', { MfCanId, NomineeName, Relation: 'Spouse', Percentage: 100 });

  const first = seeds.number(0, 2);
  const accounts = [...banks, ...banks]
    .slice(first, first + 2)
    .map(([BankId, BankName, code, modes], index) =>
      db.insert('MfBank', {
        MfCanId,
        Active: true,
        AccountNo: seeds.digits(12),
        AccountType: 'SB',
        DefaultAccFlag: index ? 'N' : 'Y',
        BankId,
        BankName,
        BranchName: investor.District,
        Micr: seeds.digits(9),
        Ifsc: `${code}0${seeds.digits(6)}`,
        AvailableEmandate: modes,
      }),
    );
  // The first has ended; the second account has none.
  const mandates = [
    [500_000, -2],
    [25_000, 120],
    [100_000, 240],
  ] as const;
  for (const [MaxAmt, months] of pending ? [] : mandates) {
    db.insert('MfPayeezz', {
      MfCanId,
      Can: can.CanId,
      CanName: investor.FullName,
      BankId: accounts[0]?.Id,
      RegMode: accounts[0]?.AvailableEmandate === 'D' ? 'PD' : 'PN',
      RegStatus: months > 200 ? 'Success' : 'Registration Successful',
      MaxAmt,
      PerpetualFlag: 'N',
      StartDate: stampOf(addMonths(today(), -seeds.number(14, 40))),
      EndDate: stampOf(addMonths(today(), months)),
      MMRN: `M${seeds.digits(11)}`,
      PRN: `PRN${seeds.digits(9)}`,
    });
  }
  return can;
}
