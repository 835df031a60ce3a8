import type { Seeds } from '../engine/seeds';
import { changeOf, partyColumns } from '../rules/accounting.parties';
import { vendorParty } from '../rules/accounting.vendors';
import { addEntry, houses, partyDetails } from './accounting';
import { entryTypeOf } from './ledger';
import { userOf } from './users';

export const after = ['ledger'];

const trades = [
  ['Couriers', 'Company', 'Vendor Payment'],
  ['Printers', 'Partnership', 'Vendor Payment'],
  ['Consultants', 'Individual', 'Professional Fees'],
] as const;

export default function vendors(seeds: Seeds) {
  const { db } = seeds;
  const [first = '', second = ''] = db.all('Company').map(({ Id }) => Id);
  const linked = ['partner', 'tl', 'bl'].map((key) => userOf(db, key).Id);
  const all = houses.flatMap((house) => trades.map((trade) => [house, ...trade] as const));

  for (const [at, [house, trade, VendorType, purpose]] of all.entries()) {
    const VendorName = `${house} ${trade}`;
    const CompanyId = at % 5 === 4 ? second : first;
    const isNew = at % 7 === 3;
    const isChanged = !isNew && at % 5 === 1;
    const links = {
      UserId: (VendorType === 'Individual' && linked.shift()) || null,
      DefaultPurposeId: at % 4 === 3 ? null : entryTypeOf(db, purpose),
    };
    const OneTimeLimit = at % 4 === 2 ? seeds.amount(300_000, 500_000, 50_000) : 0;
    const vendor = db.insert('CompanyVendor', {
      CompanyId,
      VendorName,
      VendorType,
      ...partyDetails(seeds, VendorName),
      ...links,
      OneTimeLimit,
      MonthlyLimit: OneTimeLimit * 2,
      YearlyLimit: OneTimeLimit * 12,
      Remarks: at % 6 === 2 ? 'Sends its bill in the first week of the month.' : '',
      Status: isNew ? 'Pending Approval' : at % 11 === 8 ? 'Inactive' : 'Active',
      ApprovalStatus: isNew || isChanged ? 'Pending' : 'Approved',
    });
    const stored = { ...partyColumns(vendorParty, vendor), ...links };
    const entry = { EntityType: 'CompanyVendor', EntityId: vendor.Id, CompanyId, Verified: at % 3 === 0 };
    if (isNew) addEntry(seeds, { ...entry, PendingData: stored });
    if (isChanged) {
      const changed = { ...stored, Phone: seeds.person().Mobile };
      addEntry(seeds, { ...entry, ActionType: 'Update', ...changeOf(vendorParty, stored, changed) });
    }
  }
}
