import { writeAmount } from '../../src/utils/amounts';
import { userOf } from '../data/users';
import { ask, db, send, sharePlatform } from '../testing';
import { figure, standingOf, taxedLine, totalsOf } from './accounting.books';

sharePlatform();

const succeeds = async (key: string, field: string, type: string, Input: object) =>
  (
    await ask<{ Success: boolean }>(
      key,
      `mutation ($Input: ${type}!) { ${field}(Input: $Input) { Success } }`,
      { Input },
    )
  ).Success;

const entryOf = (EntityId: string) => db().find('AccountingApproval', { EntityId, Status: 'Pending' });
const verify = (key: string, id: string, Verify = true) =>
  succeeds(key, 'VerifyAccountingApproval', 'VerifyApprovalInput', { ApprovalId: entryOf(id)?.Id, Verify });
const review = (key: string, id: string, Approve = true) =>
  succeeds(key, 'ReviewAccountingApproval', 'ReviewApprovalInput', { ApprovalId: entryOf(id)?.Id, Approve });
const deciders = () => ({ ReviewerId: userOf(db(), 'ceo').Id, ApproverId: userOf(db(), 'admin').Id });

const line = taxedLine({ SlNo: 1, Quantity: 2, Rate: 500, GstRate: 18 }, 'igst');
function newInvoice(more = {}, CustomerName = 'Annapoorna Textiles') {
  const { Id: CompanyCustomerId, CompanyId } = db().find('CompanyCustomer', { CustomerName })!;
  return send('accountant', 'SaveInvoice', {
    CompanyId,
    CompanyCustomerId,
    GstType: 'igst',
    ...totalsOf([line]),
    ...deciders(),
    ...more,
  });
}

test('an invoice is verified, then approved by somebody else, once its lines add up', async () => {
  const { Id } = await newInvoice({ ApprovalStatus: true, InvoiceNo: 'X/1', AdvanceReceived: 80 });
  const invoice = () => db().get('Invoice', Id)!;
  expect([invoice().ApprovalStatus, invoice().InvoiceNo]).toEqual([false, undefined]);
  expect(db().where('InboxAlert', { UserId: deciders().ReviewerId })).toMatchObject([
    { Type: 's', TypeId: '/Accounts/Approvals' },
  ]);
  expect([await review('admin', Id), await verify('chiefaccountant', Id), await verify('admin', Id)]).toEqual(
    [false, false, true],
  );
  expect([invoice().Status, await review('superadmin', Id)]).toEqual(['Pending', false]);

  await send('accountant', 'InsertInvoiceItem', { ...line, InvoiceId: Id });
  expect([await review('admin', Id), await review('ceo', Id), await review('superadmin', Id)]).toEqual([
    false,
    false,
    true,
  ]);
  expect(invoice().InvoiceNo).toMatch(/^ORN\/\d\d-\d\d\/\d{3}$/);
  expect(await send('accountant', 'InsertInvoiceItem', { ...line, InvoiceId: Id })).toBe('ERR_PERMISSION');

  const credit = (TaxableAmount: number) =>
    succeeds('accountant', 'CreateCreditNote', 'CreateCreditNoteInput', { InvoiceId: Id, TaxableAmount });
  expect([await credit(600), await credit(400.01), standingOf(db(), invoice()).BalanceAmount]).toEqual([
    true,
    false,
    1100,
  ]);
  const note = db().find('Invoice', { OriginalInvoiceId: Id })!;
  expect(standingOf(db(), note).PaymentStatus).toBeNull();
  const approve = (key: string) =>
    succeeds(key, 'ApproveInvoice', 'ApproveInvoiceInput', { Id: note.Id, ApprovalStatus: 'Approved' });
  expect([await approve('ceo'), await approve('admin'), entryOf(note.Id)]).toEqual([false, true, undefined]);
  expect(standingOf(db(), invoice()).BalanceAmount).toBe(392);
});

test('the queue and the PDF round a total as the app does', () => {
  expect(`₹${figure(594.425)}`).toBe(writeAmount(594.425));
});

test('a credit note for a whole invoice of two rates gives back just what was billed', async () => {
  const lines = [line, taxedLine({ SlNo: 2, Quantity: 1, Rate: 3000, GstRate: 5 }, 'igst')];
  const { Id } = await newInvoice(totalsOf(lines));
  for (const one of lines) await send('accountant', 'InsertInvoiceItem', { ...one, InvoiceId: Id });
  await succeeds('admin', 'ApproveInvoice', 'ApproveInvoiceInput', { Id, ApprovalStatus: 'Approved' });
  await succeeds('accountant', 'CreateCreditNote', 'CreateCreditNoteInput', {
    InvoiceId: Id,
    TaxableAmount: 4000,
  });
  expect(db().find('Invoice', { OriginalInvoiceId: Id })).toMatchObject({ SubTotal: 4000, GrandTotal: 4330 });
});

test('an approved invoice can be neither changed nor robbed of a line', async () => {
  const { Id } = await newInvoice();
  const approved = db().find('Invoice', { ApprovalStatus: true, DocumentType: 'INV' })!;
  const item = db().find('InvoiceItem', { InvoiceId: approved.Id })!;
  for (const [field, Input] of [
    ['SaveInvoice', { Id: approved.Id, GrandTotal: 1 }],
    ['ModifyInvoice', { Id: approved.Id, GrandTotal: 1 }],
    ['UpdateInvoice', { Id: approved.Id, GrandTotal: 1 }],
    ['DeleteInvoiceItem', { Id: item.Id }],
  ] as const) {
    expect([field, await send('accountant', field, Input)]).toEqual([field, expect.stringMatching(/^ERR_/)]);
  }
  await send('accountant', 'InsertInvoiceItem', { Id: item.Id, InvoiceId: Id });
  expect(db().get('InvoiceItem', item.Id)?.InvoiceId).toBe(approved.Id);
});

test('a rejected invoice has no approval state and no PDF', async () => {
  const { Id } = await newInvoice();
  await verify('ceo', Id, false);
  expect(db().get('Invoice', Id)).toMatchObject({ Status: 'Rejected', ApprovalStatus: null });
  const toMaker = db().find('InboxAlert', {
    UserId: userOf(db(), 'accountant').Id,
    TypeId: `/invoice/${Id}`,
  });
  expect(toMaker?.Title).toBe('Invoice rejected');
  expect(
    await ask('accountant', `mutation { GenerateInvoicePdf(Input: { InvoiceId: "${Id}" }) { PdfUrl } }`),
  ).toMatch('not approved');
});

test('a customer takes a change on approval only, from its last reviewer and approver', async () => {
  const values = {
    CompanyId: db().all('Company')[0]!.Id,
    CustomerName: 'Uma Stores',
    CustomerType: 'Company',
    Status: 'Active',
  };
  const { Id } = await send('accountant', 'SaveCompanyCustomer', { ...values, ...deciders() });
  const customer = () => db().get('CompanyCustomer', Id);
  // Until it is approved, a change belongs to the new customer itself, also after a rejection.
  await verify('ceo', Id, false);
  expect(customer()).toMatchObject({ Status: 'Pending Approval', ApprovalStatus: 'Rejected' });
  await send('accountant', 'ModifyCompanyCustomer', { ...values, Id, CustomerName: 'Uma Stores Limited' });
  expect(customer()).toMatchObject({ Status: 'Pending Approval', CustomerName: 'Uma Stores Limited' });
  expect(entryOf(Id)).toMatchObject({ ActionType: 'Create', PendingData: { CustomerType: 'Company' } });
  await verify('ceo', Id);
  await review('admin', Id);
  const CustomerName = 'Uma Stores Limited';
  await send('accountant', 'ModifyCompanyCustomer', { ...values, Id, CustomerName, City: 'Salem' });
  expect(customer()).toMatchObject({ Status: 'Active', City: '', ApprovalStatus: 'Pending' });
  expect(entryOf(Id)).toMatchObject({ ActionType: 'Update', ...deciders() });
  // Whose it is, and what is different.
  expect(entryOf(Id)?.PendingData).toEqual({ CustomerName, City: 'Salem' });
  await verify('ceo', Id);
  await review('admin', Id);
  expect(customer()).toMatchObject({ City: 'Salem', ApprovalStatus: 'Approved' });
});

test('the books are closed to others, also without the ownership clause', async () => {
  for (const list of 'MyInvoices MyInvoiceItems InvoiceBankMappings MyProformas CompanyBankAccounts MyCompanyCustomers MyAccountingApprovals'.split(
    ' ',
  )) {
    expect([list, await ask('partner', `{ ${list} { Count } }`)]).toEqual([list, { Count: 0 }]);
  }
  expect(await newInvoice({}, 'Hampi Builders')).toBe('ERR_PERMISSION');
  expect(await newInvoice({ ApproverId: userOf(db(), 'accountant').Id })).toMatch('somebody above');
  const { Id } = db().find('AccountingApproval', { Status: 'Pending' })!;
  expect(await send('admin', 'DeleteAccountingApproval', { Id })).toBe('ERR_PERMISSION');
});
