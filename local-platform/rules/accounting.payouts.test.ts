/*
 * Drives the payout rules through GraphQL requests made as different users, then checks the
 * outcome in the database. `save` sends a valid payout whose amounts come from `priced`, so a test
 * overrides just the values it is about. The tests follow a payout from refusal and change to
 * approval and payment, and then look at the seeded rows and at what users may list. A refused
 * request yields its error as text, while an answered one yields its fields.
 */
import { entryTypeOf } from '../data/ledger';
import { userOf } from '../data/users';
import { today } from '../engine/clock';
import { ask, db, sharePlatform } from '../testing';
import { priced } from './accounting.payments';

sharePlatform();

const companyId = (at = 0) => db().all('Company')[at]!.Id;
const accountId = (at = 0) => db().find('CompanyBankAccount', { CompanyId: companyId(at) })!.Id;
/**
 * A new vendor for each call, so no other test's payouts count against its limits.
 */
const vendorWith = (values: object) =>
  db().insert('CompanyVendor', { CompanyId: companyId(), Status: 'Active', ...values }).Id;

/**
 * The input type is named after the mutation. Where the request itself fails, `ask` gives a text
 * and the result is undefined, not false.
 */
async function succeeds(key: string, field: string, Input: object) {
  const query = `mutation ($Input: ${field}Input!) { ${field}(Input: $Input) { Success } }`;
  return (await ask<{ Success: boolean }>(key, query, { Input })).Success;
}

/** 1,000 with 18 % GST and 2 % TDS: 1,160 net. */
function save(more: object = {}, field = 'SavePayout', key = 'accountant') {
  // `more` is spread last in the input below, so it can replace any of these values, the computed
  // amounts included.
  const Items = [{ Quantity: 2, Rate: 500, GstRate: 18 }];
  const Input = {
    CompanyId: companyId(),
    CompanyBankAccountId: accountId(),
    CompanyVendorId: vendorWith({}),
    PayoutTypeId: entryTypeOf(db(), 'Rent'),
    PayoutDate: today(),
    TdsPercent: 2,
    Items,
    ...priced(Items, 2, false).amounts,
    ...more,
  };
  return ask<{ Id: string }>(key, `mutation ($Input: Map) { ${field}(Input: $Input) { Id } }`, {
    Input,
  });
}

// The values are functions so that the database is read while a test runs and not when the table
// is built. Two cases sit at the edge: 1160.02 is two paise off a net of 1,160, where one is
// tolerated, and a limit of 1159 is just below it.
test.each([
  ['do not add up', () => ({ NetAmount: 1160.02 })],
  ['between 0 and 100', () => ({ TdsPercent: -2 })],
  ['bank account must be', () => ({ CompanyBankAccountId: accountId(1) })],
  ['vendor must be', () => ({ CompanyVendorId: vendorWith({ CompanyId: companyId(1) }) })],
  ['not active', () => ({ CompanyVendorId: vendorWith({ Status: 'Inactive' }) })],
  ['one-time limit', () => ({ CompanyVendorId: vendorWith({ OneTimeLimit: 1159 }) })],
  ['not verified', () => ({ CompanyVendorId: null, UserId: userOf(db(), 'newpartner').Id })],
  ['ERR_PERMISSION', () => ({ CompanyId: companyId(2), CompanyBankAccountId: accountId(2) })],
])('a payout is refused: %s', async (reason, values) => {
  const count = db().all('Payout').length;
  expect(await save(values())).toContain(reason);
  // Limits are checked after the row is written, so this also proves that a refusal undoes the
  // insert.
  expect(db().all('Payout')).toHaveLength(count);
});

test('a change replaces lines, payee and entry, and counts once against a limit', async () => {
  // One payout of 1,160 fits within 2,000 and a second would make 2,320. Changing the first must
  // still pass, as it replaces its own amount.
  const CompanyVendorId = vendorWith({ MonthlyLimit: 2000 });
  const { Id } = await save({ CompanyVendorId, ApproverId: userOf(db(), 'admin').Id });
  expect(await save({ CompanyVendorId })).toContain('monthly limit');
  expect(await save({ Id, CompanyVendorId }, 'ModifyPayout')).toEqual({ Id });
  // The undefined vendor overrides the default one, which leaves the user as the sole payee.
  await save({ Id, CompanyVendorId: undefined, UserId: userOf(db(), 'partner').Id }, 'ModifyPayout');
  expect(db().get('Payout', Id)).toMatchObject({ CompanyVendorId: null, ApprovalStatus: false });
  // Matching an array also checks its length: a single item shows that the lines were replaced,
  // not added to.
  expect(db().where('PayoutItem', { PayoutId: Id })).toMatchObject([{ CgstAmount: 90, TotalAmount: 1180 }]);
  // The approver named at first is still there, although the later changes named none.
  expect(db().where('AccountingApproval', { EntityId: Id })).toMatchObject([
    { ApproverId: userOf(db(), 'admin').Id },
  ]);
});

test('its maker hears of the approval, also when an administrator has corrected the payout', async () => {
  const { Id } = await save();
  await save({ Id }, 'ModifyPayout', 'admin');
  await save({ Id }, 'ModifyPayout', 'admin');
  await succeeds('admin', 'ApprovePayout', { PayoutId: Id, Approve: true });
  // One alert, addressed to the accountant who raised the payout and not to the administrator who
  // changed it last.
  expect(db().where('InboxAlert', { TypeId: `/payout/${Id}` })).toMatchObject([
    {
      UserId: userOf(db(), 'accountant').Id,
      Title: 'Payout approved',
      Message: expect.stringMatching(/^.+, ₹[\d,]+\.\d\d, by Arvind Rao$/) as string,
    },
  ]);
});

test('only an approved payout is paid, within what is available and what is due', async () => {
  const { Id: PayoutId } = await save();
  const debit = (Amount: number, values = {}) =>
    db().insert('BankLedger', { CompanyBankAccountId: accountId(), Direction: 'Debit', Amount, ...values })
      .Id;
  const map = (BankLedgerId: string, Amount: number, key = 'admin') =>
    succeeds(key, 'MapPayoutToBank', { PayoutId, BankLedgerId, Amount });
  const approve = (key: string) => succeeds(key, 'ApprovePayout', { PayoutId, Approve: true });
  const net = debit(1000.3);
  // In turn: not approved yet, not an administrator, approved, and no longer waiting.
  expect([await map(net, 1), await approve('ceo'), await approve('admin'), await approve('admin')]).toEqual([
    false,
    false,
    true,
    false,
  ]);
  expect(await save({ Id: PayoutId }, 'ModifyPayout')).toContain('approved already');

  const tds = debit(50, { LedgerEntryTypeId: entryTypeOf(db(), 'TDS Payment') });
  // Refused in turn for the user, the direction, the company, one paisa more than the debit holds,
  // and one paisa more than the TDS of 20.
  expect([
    await map(net, 1, 'accountant'),
    await map(debit(9, { Direction: 'Credit' }), 1),
    await map(debit(9, { CompanyBankAccountId: accountId(1) }), 1),
    await map(net, 1000.31),
    await map(tds, 20.01),
  ]).not.toContain(true);
  // The first two use up the debit exactly: 40010 + 60020 = 100030 paise. Of the net amount, 1,160
  // - 1,000.30 = 159.70 remains.
  expect([await map(net, 400.1), await map(net, 600.2), await map(tds, 20)]).not.toContain(false);
  // Read once and checked again further down, which works because an update changes this same row
  // object.
  const payout = db().get('Payout', PayoutId);
  expect(payout).toMatchObject({ PaymentStatus: 'Partial', BalanceAmount: 159.7, TdsPaymentStatus: 'Paid' });
  await map(debit(500), 159.7);
  expect(payout).toMatchObject({ Status: 'Paid', PaymentStatus: 'Paid' });
  // The first mapping of that debit is the one of 400.10, so exactly this amount falls due again.
  const { Id } = db().find('PayoutBankMapping', { BankLedgerId: net })!;
  await succeeds('admin', 'DeletePayoutBankMapping', { Id });
  expect(payout).toMatchObject({ Status: 'Approved', BalanceAmount: 400.1 });
});

test('every approved payout that is not paid finds its debit among the newest 50', () => {
  const seeded = db().all('Payout').slice(0, 60);
  const due = seeded.filter(({ ApprovalStatus, BalanceAmount }) => ApprovalStatus && BalanceAmount);
  const offered = (CompanyId: unknown) =>
    db()
      .where('BankLedger', { Direction: 'Debit' })
      .filter((debit) => db().get('CompanyBankAccount', debit.CompanyBankAccountId)?.CompanyId === CompanyId)
      .toSorted((one, other) => (other.TransactionDate ?? '').localeCompare(one.TransactionDate ?? ''))
      .slice(0, 50)
      .map(({ Amount }) => Amount);
  // Without this the loop below would pass on an empty list and prove nothing.
  expect(due.length).toBeGreaterThan(10);
  for (const { CompanyId, BalanceAmount } of due) expect(offered(CompanyId)).toContain(BalanceAmount);
});

// `PayoutType` is derived for filters from whether there is a vendor, so the two counts must add
// up to the whole.
test('a list is narrowed by the kind of payee', async () => {
  const count = (kind: string) =>
    ask('accountant', 'query ($Filters: Filters) { MyPayouts(Filters: $Filters) { Count } }', {
      Filters: { Conditions: [`PayoutType,=,${kind}`] },
    });
  const all = db().all('Payout');
  const Count = all.filter(({ CompanyVendorId }) => CompanyVendorId).length;
  expect([await count('Vendor'), await count('User')]).toEqual([{ Count }, { Count: all.length - Count }]);
});

// Access goes by the owner of the paying company, so being the payee gives no right to see a
// payout.
test('a partner finds neither payouts nor their mappings, not even those to himself', async () => {
  for (const list of ['MyPayouts', 'PayoutBankMappings'])
    expect(await ask('partner', `{ ${list} { Count } }`)).toEqual({ Count: 0 });
});
