import assert from 'node:assert/strict';
import { test } from 'node:test';

import { back, cards, choose, decide, exactly, openAccounts } from './accountingSteps';
import { mobileOf } from './rows';
import { button, down, openMenu, scrollUntil, text } from './steps';
import { shareWorld } from './world';

const world = await shareWorld();
const db = () => world.platform.core.db;

async function openQueue(key: string) {
  const page = await world.openPhone({ as: mobileOf(key), size: 'small' });
  await openMenu(page, 'Advisor Toolkit');
  await button(page, /^Approvals,/).click();
  return page;
}

test('a customer and an invoice pass from the maker to the approver, and a credit note follows', async () => {
  const page = await openAccounts(world, 'accountant', /^Customers,/);
  await text(page, 'Customers (45)').waitFor();
  await button(page, 'Add Customer').click();
  await choose(page, /^Company \*/, /^ORN/);
  await page.getByPlaceholder('Enter customer name').fill('Zamorin Spices');
  await button(page, /^Customer Type/).click();
  await page.getByRole('radio', { name: 'Partnership' }).click();
  await page.getByPlaceholder('Enter state').fill('Kerala');
  await page.getByPlaceholder('Enter credit limit').fill('1,00,000');
  await button(page, 'Create Customer').click();
  await text(page, 'Customers (46)').waitFor();
  const customer = db().find('CompanyCustomer', { CustomerName: 'Zamorin Spices' })!;
  assert.equal(customer.CreditLimit, 100_000);

  await back(page);
  await button(page, /^Invoices,/).click();
  await button(page, /^Create$/).click();
  await choose(page, /^Company \*/, /^ORN/);
  await choose(page, /^Customer \*/, /^Zamorin/, 'zam');
  await choose(page, /^Branch/, /^Chennai/);
  // The same company again keeps its branch and customer, also after another one that was tapped by mistake.
  await choose(page, /^Company \*/, /^ORN/);
  await choose(page, /^Company \*/, /^Talvo/);
  await text(page, 'Select Branch').waitFor();
  await choose(page, /^Company \*/, /^ORN/);
  await page.getByRole('radio', { ...exactly('IGST'), checked: true }).waitFor();
  for (const [at, [code, rate]] of (
    [
      [/^997161/, '1,500'],
      [/^491110/, '1000'],
    ] as const
  ).entries()) {
    await button(page, 'Add Item').click();
    await text(page, `Item ${at + 1}`).waitFor();
    await choose(page, /^HSN Code/, code);
    await page.getByPlaceholder('0.00').last().fill(rate);
  }
  await page.getByRole('textbox', { name: 'Advance Received' }).fill('500');
  await text(page, '₹2,390.00').waitFor();
  // The first line is stored, but its answer is lost and it can't be looked for: it must not be stored twice.
  await world.control('drop', { call: 'InsertInvoiceItem', times: 1, after: true });
  await world.control('fail', { call: 'MyInvoiceItems', times: 1, ...down });
  await button(page, 'Save Invoice').click();
  await text(page, /^The network failed before all of this was saved/).waitFor();
  await button(page, 'Save Invoice').click();
  await text(page, 'Invoice created successfully').waitFor();
  const [invoice, second] = db().where('Invoice', { CompanyCustomerId: customer.Id });
  const rates = db()
    .where('InvoiceItem', { InvoiceId: invoice!.Id })
    .map(({ IgstRate }) => IgstRate);
  assert.deepEqual([rates, second], [[18, 12], undefined]);

  for (const [key, step, done] of [
    ['ceo', 'Verify', 'verified'],
    ['admin', 'Approve', 'approved'],
  ] as const) {
    const queue = await openQueue(key);
    await decide(queue, 'Customer: Zamorin', step, `Invoice ${done}`);
    await decide(queue, 'Customer Name: Zamorin', step, `Customer ${done}`);
    await queue.close();
  }

  const number = invoice!.InvoiceNo!;
  await button(page, 'View All').click();
  await button(page, `${number}, Zamorin`).click();
  const opened = page.context().waitForEvent('request', (request) => request.url().endsWith('.pdf'));
  await button(page, 'Download Invoice').click();
  assert.match(await (await fetch((await opened).url())).text(), /^%PDF/);
  await page.bringToFront();
  await back(page);
  await text(page, /^Total Invoices: /).waitFor();
  await back(page);

  await button(page, /^Credit Note$/).click();
  await choose(page, /^Invoice \*/, /Zamorin/, 'zam');
  await page.getByPlaceholder(/^Enter taxable amount/).fill('1,000');
  await button(page, 'Create Credit Note').click();
  await button(page, 'View All').click();
  await button(page, /\/CN\/.*Zamorin Spices, ₹1,156.00/).click();
  await button(page, 'View Original Invoice').click();
  await text(page, 'Insurance brokerage').waitFor();
  await page.close();
});

test('an administrator rejects, verifies several, cannot approve those and is told of a decision before; a super administrator deletes', async () => {
  const rows = db().where('AccountingApproval', { Status: 'Pending', Verified: false }).slice(0, 5);
  for (const [at, { Id }] of rows.entries()) {
    await world.control('record', {
      type: 'AccountingApproval',
      values: { Id, RequestedAt: new Date(Date.now() - at * 1000).toISOString() },
    });
  }
  const page = await openQueue('admin');
  await text(page, /^\d+ Pending$/).waitFor();
  const count = db().where('AccountingApproval', { Status: 'Pending' }).length;
  await cards(page, 'Awaiting Review').first().getByRole('button', exactly('Verify')).click();
  const sheet = page.getByRole('dialog');
  await sheet.getByRole('button', exactly('Reject')).click();
  await sheet.getByPlaceholder('Enter rejection reason').fill('Wrong GSTIN');
  await sheet.getByRole('button', exactly('Reject')).click();
  await text(page, `${count - 1} Pending`).waitFor();
  assert.deepEqual([rows[0]?.Status, rows[0]?.ReviewComment], ['Rejected', 'Wrong GSTIN']);

  await button(page, /^Select$/).click();
  for (const n of [1, 2, 3]) {
    await cards(page, 'Awaiting Review').getByRole('checkbox', { name: 'Tap to select' }).first().click();
    await text(page, `${n} selected`).waitFor();
  }
  await button(page, /^Verify$/)
    .first()
    .click();
  await button(page, 'Confirm Verify (3)').click();
  await text(page, '3 of 3 verified').waitFor();
  const own = cards(page, 'Verified by Arvind Rao');
  await own.first().waitFor();
  assert.equal(await own.getByRole('button', exactly('Approve')).count(), 0);
  assert.equal(await button(page, 'Delete Entry').count(), 0);

  // Somebody else is quicker.
  await scrollUntil(page, cards(page, 'Awaiting Review').first());
  await cards(page, 'Awaiting Review').first().getByRole('button', exactly('Verify')).click();
  for (const { Id } of db().where('AccountingApproval', { Status: 'Pending', Verified: false }))
    db().update('AccountingApproval', Id, { Status: 'Rejected' });
  const left = db().where('AccountingApproval', { Status: 'Pending' }).length;
  await sheet.getByRole('button', exactly('Verify')).click();
  await text(page, 'This request is no longer pending').waitFor();
  await text(page, `${left} Pending`).waitFor();
  await sheet.last().waitFor({ state: 'detached' });
  await page.close();

  const top = await openAccounts(world, 'superadmin', /^Approvals,/);
  await button(top, 'Delete Entry').first().click();
  await button(top, /^Delete$/).click();
  await text(top, `${left - 1} Pending`).waitFor();
  await top.close();
});

test('each tile opens its list', async () => {
  const page = await openAccounts(world, 'accountant', /^Invoices,/);
  for (const tile of ['Pending Approval', 'Approved', 'Rejected', 'Unpaid', 'Partially Paid', 'Paid']) {
    const asked = page.waitForRequest((request) => request.postData()?.includes('Pagination') ?? false);
    await button(page, new RegExp(`^${tile},`)).click();
    const state = { 'Pending Approval': 'Pending', 'Partially Paid': 'Partial' }[tile] ?? tile;
    assert.match((await asked).postData()!, new RegExp(`Status,=,${state}"`));
    await text(page, /^Total Invoices: [1-9]/).waitFor();
    await back(page);
  }
  await page.close();
});

test('a stored customer shows no form until it is read, and saves only a change', async () => {
  const page = await openAccounts(world, 'accountant', /^Customers,/);
  await button(page, 'Annapoorna Traders').waitFor();
  await world.control('fail', { call: 'MyCompanyCustomers', error: 'ERR_SERVER', times: 1 });
  await button(page, 'Annapoorna Traders').click();
  await button(page, 'Try again').click();
  assert.ok(await button(page, 'Update Customer').isDisabled());
  await page.getByPlaceholder('Enter city').fill('Hosur');
  await button(page, 'Update Customer').click();
  await text(page, 'Customer updated successfully').waitFor();
  const { Id } = db().find('CompanyCustomer', { CustomerName: 'Annapoorna Traders' })!;
  const { PendingData, OriginalData } = db().find('AccountingApproval', { EntityId: Id })!;
  assert.deepEqual(PendingData, { CustomerName: 'Annapoorna Traders', City: 'Hosur' });
  assert.deepEqual(Object.keys(OriginalData as object), ['CustomerName', 'City']);
  await page.close();
});

test("one customer's advance and kind of tax do not stay on another one's invoice", async () => {
  for (const [CustomerName, State] of [
    ['Annapoorna Motors Private Limited', 'Kerala'],
    ['Chola Motors Private Limited', ''],
  ] as const)
    db().update('CompanyCustomer', db().find('CompanyCustomer', { CustomerName })!.Id, { State });
  const page = await openAccounts(world, 'accountant', /^Invoices,/);
  await button(page, /^Create$/).click();
  // Without a branch, the state of the company counts.
  await choose(page, /^Company \*/, /^ORN/);
  await choose(page, /^Customer \*/, /^Annapoorna Motors/, 'Annapoorna');
  await button(page, 'Add Item').click();
  await page.getByPlaceholder('0.00').fill('9753');
  await page.getByRole('radio', { ...exactly('IGST'), checked: true }).waitFor();
  await button(page, 'Pick from proformas').click();
  await page.getByRole('checkbox').first().click();
  const advance = page.getByRole('textbox', { name: 'Advance Received' });
  const paid = await advance.inputValue();
  assert.notEqual(Number(paid), 0);
  for (const [customer, amount] of [
    ['Chola Motors', '0.00'],
    ['Annapoorna Motors', paid],
    ['Chola Motors', '0.00'],
  ] as const) {
    await choose(page, /^Customer \*/, new RegExp(`^${customer}`), customer);
    assert.equal(await advance.inputValue(), amount);
  }
  await button(page, 'Save Invoice').click();
  await text(page, 'Invoice created successfully').waitFor();
  const { AdvanceReceived, GstType, IgstTotal } = db().find('Invoice', { SubTotal: 9753 })!;
  assert.deepEqual([AdvanceReceived, GstType, IgstTotal], [0, 'cgst_sgst', 0]);
  await page.close();
});

test('an invoice is whole or not there, also when the app ends or a line is refused', async () => {
  const page = await openAccounts(world, 'accountant', /^Invoices,/);
  const enter = async (rate: string) => {
    await button(page, /^Create$/).click();
    await choose(page, /^Company \*/, /^ORN/);
    await choose(page, /^Customer \*/, /./);
    await button(page, 'Add Item').click();
    await page.getByPlaceholder('0.00').fill(rate);
  };
  const stored = (SubTotal: number) => db().where('Invoice', { SubTotal });
  await enter('4321');
  await world.control('fail', {
    call: 'InsertInvoiceItem',
    times: 1,
    error: 'ERR_ITEM: The code is unknown',
  });
  await button(page, 'Save Invoice').click();
  await text(page, /The code is unknown/).waitFor();
  assert.deepEqual(stored(4321), []);

  // Where it cannot be removed either, its user is told, and sees it.
  await page.getByPlaceholder('0.00').fill('4322');
  await world.control('fail', { call: 'InsertInvoiceItem', times: 1, error: 'ERR_ITEM: No such code' });
  await world.control('fail', { call: 'RemoveInvoice', times: 1, error: 'ERR_PERMISSION' });
  await button(page, 'Save Invoice').click();
  await text(page, /^This invoice was saved without all of its items/).waitFor();
  await text(page, 'Invoice Information').waitFor();
  await back(page);

  await enter('1234');
  await world.control('drop', { call: 'SaveInvoice', times: 1, after: true });
  await world.control('fail', { call: 'MyInvoices', times: 1, ...down });
  await button(page, 'Save Invoice').click();
  await text(page, /may or may not/).waitFor();
  assert.equal(db().where('InvoiceItem', { InvoiceId: stored(1234)[0]!.Id }).length, 0);
  await page.reload();
  const lines = () => db().where('InvoiceItem', { InvoiceId: stored(1234)[0]!.Id }).length;
  for (let tries = 0; tries < 60 && !lines(); tries += 1) await page.waitForTimeout(500);
  assert.deepEqual([stored(1234).length, lines()], [1, 1]);
  // Its form is back, too, and what is corrected there is the same invoice.
  await page.getByPlaceholder('0.00').fill('5678');
  await button(page, 'Save Invoice').click();
  await text(page, 'Invoice created successfully').waitFor();
  assert.deepEqual([stored(1234).length, stored(5678).length], [0, 1]);
  await page.close();
});

test('an invoice that was approved while its form is still open is not made a second time', async () => {
  const page = await openAccounts(world, 'accountant', /^Invoices,/);
  await button(page, /^Create$/).click();
  await choose(page, /^Company \*/, /^ORN/);
  await choose(page, /^Customer \*/, /^Chola Motors/, 'Chola');
  await button(page, 'Add Item').click();
  await page.getByPlaceholder('0.00').fill('8642');
  await world.control('drop', { call: 'InsertInvoiceItem', times: 1, after: true });
  await world.control('fail', { call: 'MyInvoiceItems', times: 1, ...down });
  await button(page, 'Save Invoice').click();
  await text(page, /before all of this was saved/).waitFor();

  const admin = await openQueue('admin');
  await cards(admin, /Customer: Chola Motors/)
    .first()
    .getByRole('button', exactly('View'))
    .click();
  await text(admin, 'Grand Total').waitFor();
  await button(admin, 'Approve Invoice').click();
  await button(admin, /^Approve$/)
    .last()
    .click();
  await button(admin, 'Download Invoice').waitFor();
  await admin.close();

  await page.getByPlaceholder('0.00').fill('8600');
  for (let tries = 0; tries < 2; tries += 1) {
    await button(page, 'Save Invoice').click();
    await text(page, 'This invoice is approved already').waitFor();
    await text(page, 'This invoice is approved already').waitFor({ state: 'detached' });
  }
  assert.deepEqual(
    [8642, 8600].map((SubTotal) => db().where('Invoice', { SubTotal }).length),
    [1, 0],
  );
  await page.close();
});

test('a lost answer makes no second customer, invoice or credit note', async () => {
  const lose = (call: string) => world.control('drop', { call, times: 1, after: true });
  const hide = (call: string) => world.control('fail', { call, times: 1, ...down });
  const page = await openAccounts(world, 'accountant', /^Customers,/);
  const doubt = text(page, /may or may not/);
  await button(page, 'Add Customer').click();
  await choose(page, /^Company \*/, /^Talvo/);
  await page.getByPlaceholder('Enter customer name').fill('Yamuna Oils, Erode');
  await button(page, /^Customer Type/).click();
  await page.getByRole('radio', { name: 'Partnership' }).click();
  await lose('SaveCompanyCustomer');
  await hide('MyCompanyCustomers');
  await button(page, 'Create Customer').click();
  await doubt.waitFor();
  await choose(page, /^Company \*/, /^ORN/);
  await button(page, 'Create Customer').click();
  await text(page, 'Customer created successfully').waitFor();
  const [customer, twin] = db().where('CompanyCustomer', { CustomerName: 'Yamuna Oils, Erode' });
  assert.equal(twin, undefined);
  const party = { CompanyId: customer!.CompanyId, CompanyCustomerId: customer!.Id };
  for (const [ProformaNo, AdvanceReceived] of [
    ['PF/1', 100],
    ['PF/2', 50.5],
  ]) {
    await world.control('record', { type: 'Proforma', values: { ...party, ProformaNo, AdvanceReceived } });
  }

  await text(page, /^Customers \(/).waitFor();
  await back(page);
  await button(page, /^Invoices,/).click();
  await button(page, /^Create$/).click();
  await choose(page, /^Company \*/, /^ORN/);
  await choose(page, /^Customer \*/, /^Yamuna/, 'yam');
  await button(page, 'Add Item').click();
  await page.getByPlaceholder('0.00').fill('1000');
  await button(page, 'Pick from proformas').click();
  for (const name of ['PF/1', 'PF/2']) await page.getByRole('checkbox', { name }).click();
  await text(page, '₹1,029.50').waitFor();
  await lose('SaveInvoice');
  await hide('MyInvoices');
  await button(page, 'Save Invoice').dblclick();
  await doubt.waitFor();
  await page.getByRole('textbox', { name: 'Notes' }).fill('For the oil mill');
  await button(page, 'Save Invoice').click();
  await text(page, 'Invoice created successfully').waitFor();
  const [invoice, second] = db().where('Invoice', party);
  assert.deepEqual(
    [invoice!.AdvanceReceived, invoice!.Notes, second],
    [150.5, 'For the oil mill', undefined],
  );

  const admin = await openQueue('admin');
  await cards(admin, 'Customer: Yamuna').getByRole('button', exactly('View')).click();
  // A line is corrected while he reads, and its sum stays.
  await text(admin, 'Grand Total').waitFor();
  const line = db().find('InvoiceItem', { InvoiceId: invoice!.Id })!;
  db().update('InvoiceItem', line.Id, { Description: 'Audit of the oil mill' });
  await button(admin, 'Approve Invoice').click();
  await admin
    .getByText(/^This has changed since you read it.*Item 1: .*→ Audit of the oil mill, /s)
    .waitFor();
  await button(admin, 'OK').click();
  await text(admin, 'Audit of the oil mill').waitFor();
  await button(admin, 'Approve Invoice').click();
  await admin.getByText(/Invoice: Yamuna Oils, Erode, ₹1,180.00$/).waitFor();
  await lose('ApproveInvoice');
  await button(admin, /^Approve$/)
    .last()
    .click();
  await button(admin, 'Download Invoice').waitFor();
  await admin.close();

  await button(page, /^Credit Note$/).click();
  await choose(page, /^Invoice \*/, /Yamuna/, 'yam');
  await page.getByPlaceholder(/^Enter taxable amount/).fill('100');
  await lose('CreateCreditNote');
  await hide('MyInvoices');
  await button(page, 'Create Credit Note').click();
  await doubt.waitFor();
  await page.getByPlaceholder(/^Enter taxable amount/).fill('110');
  await button(page, 'Create Credit Note').click();
  await text(
    page,
    /^Credit note of ₹100.00 for Yamuna Oils, Erode, .* Do you want to save this too/,
  ).waitFor();
  await button(page, "I'll check first").click();
  await page.getByPlaceholder(/^Enter taxable amount/).fill('100');
  await button(page, 'Create Credit Note').click();
  await text(page, 'Credit Note created successfully').waitFor();
  assert.equal(db().where('Invoice', { OriginalInvoiceId: invoice!.Id }).length, 1);
  await page.close();
});
