import assert from 'node:assert/strict';
import { test } from 'node:test';

import { approveVendor, back, choose, openAccounts, uploadPaper } from './accountingSteps';
import { button, text } from './steps';
import { shareWorld } from './world';

const world = await shareWorld();
const db = () => world.platform.core.db;

test('a vendor of another state is added, approved, given a paper and changed', async () => {
  const VendorName = 'Aabha Movers';
  const page = await openAccounts(world, 'accountant', /^Vendors,/);
  await text(page, 'Vendors (45)').waitFor();
  await button(page, 'Add Vendor').click();
  await choose(page, /^Company \*/, /^ORN/);
  await choose(page, /^Link to User/, /^Prakash Hegde/, 'Prakash H');
  await page.getByPlaceholder('Enter vendor name').fill(VendorName);
  await button(page, /^Vendor Type/).click();
  await page.getByRole('radio', { name: 'Partnership' }).click();
  await page.getByPlaceholder('Enter state').fill('Kerala');
  await page.getByPlaceholder('Enter monthly limit').fill('1,00,000');
  await button(page, /^Default Payment Purpose/).click();
  const rent = page.getByRole('option', { name: /^Rent/ });
  await page.getByRole('option').first().waitFor();
  assert.equal(await page.getByRole('option', { name: /Received/ }).count(), 0);
  await rent.click();
  await rent.waitFor({ state: 'hidden' });
  await button(page, 'Create Vendor').click();
  await text(page, 'Vendors (46)').waitFor();

  await button(page, VendorName).click();
  for (const shown of ['₹1,00,000.00', 'Rent', 'Prakash Hegde']) await text(page, shown).waitFor();
  assert.equal(await button(page, 'Edit Vendor').count(), 0);
  await uploadPaper(page);
  const vendor = db().find('CompanyVendor', { VendorName })!;
  assert.equal(vendor.KycDocs?.length, 1);
  await page.close();

  await approveVendor(world, VendorName);
  assert.equal(vendor.Status, 'Active');

  const admin = await openAccounts(world, 'admin', /^Vendors,/);
  await button(admin, VendorName).click();
  await button(admin, 'Edit Vendor').click();
  await admin.getByPlaceholder('Enter city').fill('Kochi');
  await button(admin, 'Update Vendor').click();
  await text(admin, 'Vendor Information').waitFor();
  await text(admin, 'Pending Approval').waitFor();
  const change = () => db().find('AccountingApproval', { EntityId: vendor.Id, Status: 'Pending' })!;
  assert.deepEqual(change().PendingData, { ...(change().OriginalData as object), City: 'Kochi' });

  // A second change goes on from the first, which still waits.
  await button(admin, 'Edit Vendor').click();
  await admin.locator('input[value="Kochi"]').waitFor();
  await admin.getByPlaceholder('Enter account number').fill('1234567890');
  await button(admin, 'Update Vendor').click();
  await text(admin, 'Vendor Information').waitFor();
  const both = { City: 'Kochi', BankAccountNo: '1234567890' };
  assert.deepEqual(change().PendingData, { ...(change().OriginalData as object), ...both });
  await admin.close();
});

test("each tile of the ledger opens its list, and only the user's own filter survives a reload", async () => {
  const page = await openAccounts(world, 'accountant', /^Bank Ledger,/);
  const { OwnerId } = db().all('Company')[0]!;
  const isOurs = ({ CompanyBankAccountId }: { CompanyBankAccountId?: string | null }) =>
    db().get('Company', db().get('CompanyBankAccount', CompanyBankAccountId)?.CompanyId)?.OwnerId === OwnerId;
  const listed = (Direction?: string) =>
    text(
      page,
      `Total Entries: ${
        db()
          .where('BankLedger', Direction ? { Direction } : {})
          .filter(isOurs).length
      }`,
    ).waitFor();
  for (const [tile, direction] of [
    [/^Net Amount/],
    [/^Debits/, 'Debit'],
    [/^Mapped/],
    [/^Credits/, 'Credit'],
    [/^Unmapped/],
  ] as const) {
    await button(page, tile).click();
    await listed(direction);
    await back(page);
  }

  await button(page, 'View Ledger Entries').click();
  await button(page, /^Transaction Type/).click();
  await text(page, 'Debit (Outgoing)').click();
  await listed('Debit');
  await button(page, /, -₹/).first().click();
  await text(page, 'Transaction Information').waitFor();
  await text(page, 'Debit').waitFor();
  await page.waitForFunction(() =>
    Object.keys(localStorage).some(
      (key) => key.includes('bankLedgerFilter') && localStorage.getItem(key)?.includes('Debit'),
    ),
  );

  await page.goto(new URL('/', page.url()).href);
  await button(page, /^Account/).click();
  await button(page, /^Bank Ledger,/).click();
  await button(page, /^Credits/).click();
  await listed('Credit');
  await back(page);
  await button(page, 'View Ledger Entries').click();
  await listed('Debit');
  await page.close();
});
