import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Locator, Page } from 'playwright-core';

import { entryTypeOf } from '../local-platform/data/ledger';
import { today } from '../local-platform/engine/clock';
import { bookDay } from '../local-platform/rules/accounting.books';
import { approveVendor, back, cards, choose, exactly, openAccounts, uploadPaper } from './accountingSteps';
import { button, down, letServerFinish, restAWhile, scrollUntil, text } from './steps';
import { shareWorld } from './world';

const world = await shareWorld();
const db = () => world.platform.core.db;
const box = (page: Page, name: string) => page.getByRole('textbox', exactly(name));
const inDialog = (page: Page, name: string) => page.getByRole('button', exactly(name)).last();

async function startPayout(page: Page) {
  await button(page, /^Create$/).click();
  await choose(page, /^Company \*/, /^ORN/);
  await choose(page, /^Bank Account \*/, /\d/);
  await choose(page, /^Payout Type \*/, /^Professional Fees/);
}

/** The rupees on the payouts' tile "Paid" and on the ledger's tile "Mapped". */
async function paidAndMapped() {
  const page = await openAccounts(world, 'accountant', /^Payouts,/);
  const rupeesOn = async (tile: RegExp) =>
    Number((await button(page, tile).getAttribute('aria-label'))!.replace(/.*₹|,/g, ''));
  const paid = await rupeesOn(/^Paid,/);
  await back(page);
  await button(page, /^Bank Ledger,/).click();
  const mapped = await rupeesOn(/^Mapped,/);
  await page.close();
  return { paid, mapped };
}

test('two payouts are raised; one is changed, approved and paid, the other rejected', async () => {
  const before = await paidAndMapped();
  const VendorName = 'Aabha Movers';
  const page = await openAccounts(world, 'accountant', /^Payouts,/);
  await button(page, /^Vendors$/).click();
  await button(page, 'Add Vendor').click();
  await choose(page, /^Company \*/, /^ORN/);
  await page.getByPlaceholder('Enter vendor name').fill(VendorName);
  await button(page, /^Vendor Type/).click();
  await page.getByRole('radio', { name: 'Partnership' }).click();
  await page.getByPlaceholder('Enter state').fill('Kerala');
  await button(page, 'Create Vendor').click();
  await text(page, 'Vendors (46)').waitFor();
  await back(page);
  await approveVendor(world, VendorName);

  const waiting = Number(
    (await button(page, /^Pending Approval,/).getAttribute('aria-label'))!.split(', ')[1],
  );
  await startPayout(page);
  await choose(page, /^Vendor \*/, /^Aabha/, 'aab');
  await box(page, 'Rate (₹)').fill('10,000');
  await page.getByRole('radio', exactly('18%')).click();
  await button(page, 'Add Item').click();
  await text(page, 'Item 2').waitFor();
  await box(page, 'Rate (₹)').last().fill('2000');
  await page.getByRole('radio', exactly('5%')).last().click();
  await box(page, 'TDS % (optional)').fill('2');
  await text(page, 'Mixed rates — ₹1900.00').waitFor();
  await text(page, 'CGST: 0.00, SGST: 0.00, IGST: 1900.00').waitFor();
  // It is stored while a notification's screen lies over the form, which is gone when the user is back.
  await world.control('delay', { call: 'SavePayout', ms: 2500, times: 1 });
  await button(page, 'Create Payout').click();
  await page.evaluate(() =>
    dispatchEvent(
      new CustomEvent('push:opened', { detail: { data: { AndroidLink: 'quilmora://quilmora/Profile' } } }),
    ),
  );
  await text(page, /^Mobile: /).waitFor();
  await text(page, 'Payout created successfully').waitFor();
  await back(page);
  await button(page, `Pending Approval, ${waiting + 1},`).waitFor();

  await startPayout(page);
  await choose(page, /^Vendor \*/, /^Aabha/, 'aab');
  await page.getByRole('switch', { name: 'Direct User Payout' }).click();
  await choose(page, /^User \*/, /^Prakash Hegde/, 'Prakash H');
  await box(page, 'Rate (₹)').fill('500');
  await page.getByRole('radio', exactly('18%')).click();
  await text(page, 'CGST: 45.00, SGST: 45.00, IGST: 0.00').waitFor();
  await world.control('drop', { call: 'SavePayout', times: 1, after: true });
  await button(page, 'Create Payout').click();
  await button(page, 'View All').waitFor();
  await page.close();
  const [direct, twin] = db().where('Payout', { NetAmount: 590 });
  assert.deepEqual([direct!.CompanyVendorId, twin], [null, undefined]);

  const admin = await openAccounts(world, 'admin', /^Payouts,/);
  await button(admin, /^Pending Approval,/).click();
  await button(admin, 'Prakash Hegde, ₹590.00').click();
  await button(admin, /^Reject$/).click();
  const sheet = admin.getByRole('dialog');
  await sheet.getByRole('button', exactly('Reject')).click();
  await text(admin, 'Please enter a reason for rejection').waitFor();
  await sheet.getByPlaceholder('Enter rejection reason...').fill('No bill');
  await sheet.getByRole('button', exactly('Reject')).click();
  await text(admin, 'Draft').waitFor();
  assert.equal(db().find('AccountingApproval', { EntityId: direct!.Id })!.ReviewComment, 'No bill');
  await back(admin);

  await button(admin, `${VendorName}, ₹13,660.00`).click();
  await button(admin, 'Edit Payout').click();
  assert.ok(await button(admin, 'Update Payout').isDisabled());
  await box(admin, 'Qty').last().fill('2');
  await button(admin, 'Update Payout').click();
  await text(admin, 'Vendor Information').waitFor();
  await text(admin, '₹15,720.00').first().waitFor();
  await button(admin, /^Approve$/).click();
  await sheet.getByRole('button', exactly('Approve')).click();
  await text(admin, /^ORN\/PO\//).waitFor();
  const payout = db().find('Payout', { NetAmount: 15_720 })!;

  for (const [Description, type, Amount] of [
    ['Challan for Aabha', 'TDS Payment', 280],
    ['NEFT to Aabha', 'Professional Fees', 15_720],
  ] as const) {
    const { CompanyBankAccountId } = payout;
    const debit = { CompanyBankAccountId, Direction: 'Debit', TransactionDate: bookDay(today()) };
    const values = { ...debit, Description, Amount, LedgerEntryTypeId: entryTypeOf(db(), type) };
    await world.control('record', { type: 'BankLedger', values });
  }
  async function map(debit: string, proposed: string, notice: RegExp, typed?: string) {
    await button(admin, 'Map Bank Payment').click();
    await admin.getByRole('radio', { name: debit }).click();
    const amount = admin.getByPlaceholder('Enter amount');
    assert.equal(await amount.inputValue(), proposed);
    if (typed) await amount.fill(typed);
    await button(admin, 'Map Payment').click();
    await admin.getByText(notice).waitFor();
    await inDialog(admin, 'OK').click();
  }
  await map('NEFT to Aabha', '15720.00', /Status: Partial\s+Paid: 10000.30\s+Balance: 5719.70/, '10,000.30');
  await map('NEFT to Aabha', '5719.70', /Net Payment:\s+Status: Paid/);
  await map('Challan for Aabha', '280.00', /TDS Payment:\s+Status: Paid\s+Paid: 280.00/);
  await button(admin, 'Map Bank Payment').waitFor({ state: 'hidden' });
  assert.deepEqual(await paidAndMapped(), { paid: before.paid + 15_720, mapped: before.mapped + 16_000 });

  await button(admin, 'Delete Mapping').nth(1).click();
  await inDialog(admin, 'Delete').click();
  await text(admin, 'Partial').waitFor();
  await world.control('record', { type: 'Payout', values: { Id: payout.Id, PaidAmount: 1 } });
  await button(admin, 'Recalculate Balance').click();
  await inDialog(admin, 'Recalculate').click();
  await text(admin, 'Balance recalculated successfully').waitFor();
  assert.deepEqual([payout.PaidAmount, payout.BalanceAmount], [10_000.3, 5719.7]);

  await uploadPaper(admin);
  await text(admin, 'Existing Documents').waitFor();
  await button(admin, 'View Invoice').click();
  await text(admin, /^URL: .*\.pdf$/).waitFor();
  await admin.close();
});

test('what is corrected while an administrator reads it is approved only once he has seen it', async () => {
  const payout = db()
    .where('Payout', { ApprovalStatus: false })
    .find(({ CompanyVendorId }) => CompanyVendorId)!;
  const payee = db().get('CompanyVendor', payout.CompanyVendorId)!.VendorName!;
  const figure = () => `₹${payout.NetAmount!.toLocaleString('en-IN', { minimumFractionDigits: 2 })}`;
  const admin = await openAccounts(world, 'admin', /^Payouts,/);
  await button(admin, /^Pending Approval,/).click();
  // The payee may have been paid before.
  const row = button(admin, `${payee}, ${figure()}`);
  await scrollUntil(admin, row);
  await row.click();
  await text(admin, 'Payout Information').waitFor();

  const maker = await openAccounts(world, 'accountant', /^Payouts,/);
  await button(maker, /^Approvals/).click();
  const correct = async (field: Locator, value: string) => {
    const { UpdatedAt } = payout;
    await scrollUntil(maker, cards(maker, payee));
    await cards(maker, payee).getByRole('button', exactly('View')).click();
    await field.fill(value);
    await button(maker, 'Update Payout').click();
    await button(maker, 'Update Payout').waitFor({ state: 'detached' });
    // The button is gone as soon as it is busy.
    while (payout.UpdatedAt === UpdatedAt) await maker.waitForTimeout(50);
  };
  const ofLine = box(maker, 'Description').first();
  const ofPayout = box(maker, 'Description').last();
  const dialog = admin.getByRole('dialog', exactly('Approve Payout'));
  const readChange = async (words: string) => {
    const told = admin.getByRole('alertdialog');
    await told.getByText(words).waitFor();
    await told.getByRole('button', exactly('OK')).click();
  };

  const first = figure();
  await correct(box(maker, 'Rate (₹)'), '1,50,000');
  await world.control('delay', { call: 'MyPayouts', ms: 1500, times: 1 });
  await button(admin, /^Approve$/).dblclick();
  await readChange(`Net Amount: ${first} → ${figure()}`);
  await text(admin, figure()).first().waitFor();
  assert.equal(await dialog.count(), 0);

  await button(admin, /^Approve$/).click();
  await text(admin, `Payout of ${figure()} to ${payee}`).waitFor();
  await dialog.getByPlaceholder('Enter comment...').fill('As agreed');
  // The amount stays, so the sheet does not show it.
  await correct(ofPayout, 'Gifts for the inauguration');
  const approve = dialog.getByRole('button', exactly('Approve'));
  // The page follows when he is back at his phone; what he is asked stays as it is.
  await restAWhile(admin);
  await text(admin, 'Gifts for the inauguration').waitFor();
  await approve.click();
  await readChange('→ Gifts for the inauguration');
  await world.control('fail', { call: 'MyPayouts', error: 'ERR_SERVER', times: 1 });
  await approve.click();
  await text(admin, /^Nothing was sent/).waitFor();
  // Who closes the question while that is checked has not approved it.
  await world.control('delay', { call: 'MyPayouts', ms: 1500, times: 1 });
  await approve.click();
  await dialog.getByRole('button', exactly('Close')).click();
  await dialog.waitFor({ state: 'detached' });
  await admin.waitForTimeout(2500);
  assert.equal(payout.ApprovalStatus, false);

  // A correction that is quicker than his word is told afterwards.
  await button(admin, /^Approve$/).click();
  await dialog.getByPlaceholder('Enter comment...').fill('As agreed');
  await world.control('delay', { call: 'ApprovePayout', ms: 6000, times: 1 });
  await approve.click();
  await correct(ofLine, 'Silver coins');
  await text(admin, /^\w+\/PO\//).waitFor();
  await readChange('→ Silver coins, ');
  assert.equal(db().find('AccountingApproval', { EntityId: payout.Id })?.ReviewComment, 'As agreed');
  await Promise.all([admin.close(), maker.close()]);
});

test('each tile opens its list, whatever the period', async () => {
  const page = await openAccounts(world, 'accountant', /^Payouts,/);
  const count = (match: object) => db().where('Payout', match).length;
  const listed = (total: number) => text(page, `Total Payouts: ${total}`).waitFor();
  await button(page, /^Period/).click();
  await page.getByRole('radio', { name: 'Custom Range' }).click();
  await button(page, /^Custom Date Range/).waitFor();
  for (const [tile, total] of [
    [/^Pending Approval,/, count({}) - count({ ApprovalStatus: true })],
    [/^Approved,/, count({ ApprovalStatus: true })],
    [/^Unpaid,/, count({ PaymentStatus: 'Unpaid' })],
    [/^Paid,/, count({ PaymentStatus: 'Paid' })],
  ] as const) {
    await button(page, tile).click();
    await listed(total);
    await back(page);
  }
  await button(page, 'View All').click();
  await listed(count({}));
  await button(page, /^No number yet/)
    .first()
    .click();
  await text(page, 'Payout Information').waitFor();
  assert.equal(await button(page, /^(Approve|Edit Payout|Map Bank Payment|Recalculate Balance)$/).count(), 0);
  await page.close();
});

test("a payout asks for the kind of tax while its company's state is not known", async () => {
  const page = await openAccounts(world, 'admin', /^Payouts,/);
  await page.route('**/graphql', (route) =>
    /MyCompanys.*\bState\b/.test(route.request().postData() ?? '')
      ? route.fulfill({ json: { errors: [{ message: 'ERR_PERMISSION' }] } })
      : route.fallback(),
  );
  await startPayout(page);
  await choose(page, /^Vendor \*/, /^Everest Printers/, 'Everest P');
  await box(page, 'Rate (₹)').fill('3000');
  await page.getByRole('radio', exactly('18%')).click();
  await button(page, 'Create Payout').click();
  await text(page, 'Please select the GST type').waitFor();
  const igst = (checked: boolean) => page.getByRole('radio', { ...exactly('IGST'), checked });
  await igst(false).click();
  // What was said of one vendor is not said of another.
  await choose(page, /^Vendor \*/, /^Everest Couriers/, 'Everest C');
  await igst(false).waitFor();
  await choose(page, /^Vendor \*/, /^Everest Printers/, 'Everest P');
  await igst(true).waitFor();
  await button(page, 'Create Payout').click();
  await text(page, 'Payout created successfully').waitFor();
  const taxes = () => {
    const { CgstAmount, SgstAmount, IgstAmount } = db().find('Payout', { Amount: 3000 })!;
    return [CgstAmount, SgstAmount, IgstAmount];
  };
  assert.deepEqual(taxes(), [0, 0, 540]);

  // It was the wrong one.
  await button(page, /^Pending Approval,/).click();
  await button(page, 'Everest Printers, ₹3,540.00').click();
  await button(page, 'Edit Payout').click();
  await igst(true).waitFor();
  await page.getByRole('radio', exactly('CGST + SGST')).click();
  await button(page, 'Update Payout').click();
  await text(page, 'Payout updated successfully').waitFor();
  assert.deepEqual(taxes(), [270, 270, 0]);

  // What the states tell, once they are known, can be saved as it is shown.
  const { CompanyVendorId } = db().find('Payout', { Amount: 3000 })!;
  db().update('CompanyVendor', CompanyVendorId!, { State: 'Kerala' });
  await page.unrouteAll();
  await button(page, 'Edit Payout').click();
  await text(page, 'CGST: 0.00, SGST: 0.00, IGST: 540.00').waitFor();
  await button(page, 'Update Payout').click();
  await button(page, 'Edit Payout').waitFor();
  assert.deepEqual(taxes(), [0, 0, 540]);
  await page.close();
});

test("another company clears the form's account and vendor, and the server's refusal is told", async () => {
  const page = await openAccounts(world, 'accountant', /^Payouts,/);
  await startPayout(page);
  await choose(page, /^Vendor \*/, /^Annapoorna Couriers/, 'annapoorna c');
  await box(page, 'Rate (₹)').fill('100');
  await box(page, 'TDS % (optional)').fill('120');
  await button(page, 'Create Payout').click();
  await page.getByText(/TDS must be between 0 and 100/).waitFor();
  await choose(page, /^Company \*/, /^Talvo/);
  await button(page, 'Create Payout').click();
  await text(page, 'Please select a bank account').waitFor();
  await choose(page, /^Bank Account \*/, /\d/);
  await button(page, 'Create Payout').click();
  await text(page, 'Please select a vendor or enable direct user payout').waitFor();
  await page.close();
});

test('a payout that the server makes after the line broke is made once', async () => {
  const page = await openAccounts(world, 'accountant', /^Payouts,/);
  await startPayout(page);
  await page.getByRole('switch', { name: 'Direct User Payout' }).click();
  await choose(page, /^User \*/, /^Prakash Hegde/, 'Prakash H');
  await box(page, 'Rate (₹)').fill('777');
  let isBroken = false;
  await page.route('**/graphql', async (route) => {
    const request = route.request();
    const body = request.postData();
    if (isBroken || !body?.includes('SavePayout')) return route.fallback();
    isBroken = true;
    const { authorization } = await request.allHeaders();
    const headers = { 'content-type': 'application/json', authorization: authorization! };
    setTimeout(() => void fetch(request.url(), { method: 'POST', headers, body }), 5000);
    return route.abort();
  });
  await button(page, 'Create Payout').click();
  await text(page, /^No answer came\. Checking/).waitFor();
  await button(page, 'View All').waitFor({ timeout: 30_000 });
  assert.equal(db().where('Payout', { Amount: 777 }).length, 1);
  await page.close();
});

test('a payout that is entered again with a correction is asked about before it goes out', async () => {
  const page = await openAccounts(world, 'accountant', /^Payouts,/);
  const send = async (rate: string) => {
    await startPayout(page);
    await page.getByRole('switch', { name: 'Direct User Payout' }).click();
    await choose(page, /^User \*/, /^Prakash Hegde/, 'Prakash H');
    await box(page, 'Rate (₹)').fill(rate);
    await button(page, 'Create Payout').click();
    await text(page, 'Saving...').waitFor();
  };
  // The answer to the first comes only once the second is on its way.
  let answerFirst = () => {};
  await page.route('**/graphql', async (route) => {
    if (!route.request().postData()?.includes('SavePayout(')) return route.fallback();
    const response = await route.fetch();
    await new Promise<void>((resolve) => {
      answerFirst = resolve;
    });
    return route.fulfill({ response });
  });
  await send('88800');
  await back(page);
  await send('8880');
  answerFirst();
  await text(page, /^Payout of ₹88,800.00 to Prakash Hegde, .* save this too: Payout of ₹8,880.00/).waitFor();
  await inDialog(page, "I'll check first").click();
  assert.equal(db().where('Payout', { Amount: 8880 }).length, 0);
  await page.close();
});

test('a mapping whose answer is lost is made once, and another amount is not reported as sent', async () => {
  const payout = db().find('Payout', { ApprovalStatus: true, PaymentStatus: 'Unpaid' })!;
  const values = {
    CompanyBankAccountId: payout.CompanyBankAccountId,
    Direction: 'Debit',
    TransactionDate: bookDay(today()),
    Description: 'Paid in the dark',
    Amount: 1000,
  };
  await world.control('record', { type: 'BankLedger', values });
  const page = await openAccounts(world, 'admin', /^Payouts,/);
  await button(page, /^Approved,/).click();
  await scrollUntil(page, button(page, payout.PayoutNo!));
  await button(page, payout.PayoutNo!).click();
  async function mapUnheard(amount: string, after = true) {
    await button(page, 'Map Bank Payment').click();
    await page.getByRole('radio', { name: values.Description }).click();
    await page.getByPlaceholder('Enter amount').fill(amount);
    await world.control('drop', { call: 'MapPayoutToBank', times: 1, after });
  }
  await mapUnheard('100');
  await button(page, 'Map Payment').dblclick();
  await page.getByText(/mapped successfully!\s+Net Payment:\s+Status: Partial\s+Paid: 100.00/).waitFor();
  await inDialog(page, 'OK').click();

  // An equal one that was answered is not the one that never arrived, also after a restart.
  await page.reload();
  await mapUnheard('100', false);
  await button(page, 'Map Payment').click();
  await text(page, /^No answer came\. Checking/).waitFor();
  await letServerFinish(page);
  await text(page, /and this was not saved/).waitFor();
  await page.getByPlaceholder('Enter amount').waitFor();
  assert.equal(payout.PaidAmount, 100);
  await page.reload();

  await mapUnheard('200');
  await world.control('fail', { call: 'PayoutBankMappings', times: 1, ...down });
  await button(page, 'Map Payment').click();
  await page.getByText(/^No answer came/).waitFor();
  await page.getByPlaceholder('Enter amount').fill('50');
  await button(page, 'Map Payment').click();
  await page.getByText(/^Mapping of ₹200.00, .* Do you want to save this too/).waitFor();
  await inDialog(page, "I'll check first").click();
  assert.equal(payout.PaidAmount, 300);
  await page.close();
});

test("the queue's View opens a payout in its form", async () => {
  const page = await openAccounts(world, 'admin', /^Approvals,/);
  const card = cards(page, 'Payee:').first();
  await scrollUntil(page, card);
  const [, payee, net] = /Payee: (.*)\s+Net Amount: (.*)/.exec(await card.innerText())!;
  await card.getByRole('button', exactly('View')).click();
  await button(page, 'Update Payout').waitFor();
  await page.getByRole('button', { name: payee }).waitFor();
  await text(page, `₹${Number(net).toLocaleString('en-IN', { minimumFractionDigits: 2 })}`)
    .first()
    .waitFor();
  await page.close();
});
