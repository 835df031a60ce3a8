import type { Seeds } from '../engine/seeds';

/** Name, what its codes begin with, its number, and how its mandates can be approved. */
const names: [string, string, string, string][] = [
  ['HDFC Bank', 'HDFC', '240', 'B'],
  ['ICICI Bank', 'ICIC', '229', 'B'],
  ['Axis Bank', 'UTIB', '211', 'B'],
  ['State Bank of India', 'SBIN', '002', 'B'],
  ['Kotak Mahindra Bank', 'KKBK', '485', 'D'],
  ['Canara Bank', 'CNRB', '015', 'N'],
  ['Bank of Baroda', 'BARB', '012', 'B'],
  ['Punjab National Bank', 'PUNB', '024', 'B'],
  ['Federal Bank', 'FDRL', '049', 'B'],
  ['Indian Overseas Bank', 'IOBA', '020', 'N'],
  ['Karur Vysya Bank', 'KVBL', '053', 'N'],
  ['City Union Bank', 'CIUB', '054', ''],
];

/** A city, what its MICR codes begin with, and where it has branches. */
const places: [string, string, string[]][] = [
  ['Chennai', '600', ['Anna Nagar', 'T. Nagar', 'Adyar', 'Velachery']],
  ['Coimbatore', '641', ['Gandhipuram', 'RS Puram']],
  ['Madurai', '625', ['Tallakulam']],
  ['Salem', '636', ['Fairlands']],
  ['Bengaluru', '560', ['Koramangala', 'Indiranagar']],
  ['Hyderabad', '500', ['Madhapur']],
  ['Ernakulam', '682', ['Kaloor']],
  ['Pune', '411', ['Kothrud']],
  ['Mumbai', '400', ['Bandra West', 'Fort']],
  ['New Delhi', '110', ['Hauz Khas']],
];

/** Made-up codes that can be guessed: each bank's run from "HDFC0000101" (Anna Nagar) to "HDFC0000116". */
export default function banks({ db }: Seeds) {
  const masters = names.map(([BankName, letters, BankId, AvailableEmandate]) => ({
    letters,
    bank: db.insert('BankMaster', { BankId, BankName, IfscMasterBankName: BankName, AvailableEmandate }),
  }));
  const branches = places.flatMap(([City, micr, areas]) => areas.map((area) => ({ City, micr, area })));
  // Place by place, so that the first page of a search for "bank" names many banks.
  for (const [at, { City, micr, area }] of branches.entries()) {
    for (const { letters, bank } of masters) {
      db.insert('MfIfscMaster', {
        Ifsc: `${letters}0000${101 + at}`,
        BankName: bank.BankName,
        Branch: `${area}, ${City}`,
        City,
        Micr: `${micr}${bank.BankId}${101 + at}`,
        BankMasterId: bank.Id,
      });
    }
  }
}
