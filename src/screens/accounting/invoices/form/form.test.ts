import { candidatesOf } from '../../shared/Deciders';
import { fiscalYearChoices } from '../../shared/figures';
import type { GstType } from '../../shared/GstChips';
import { advanceOf, gstTypeOf, invoiceInput, itemInputs, withAdvance, type Entered } from './input';
import { fromHsn, newLine, taxedLine, type Line } from './tax';

const edited = (changes: Partial<Line>): Line => ({ ...newLine(1), ...changes, isEdited: true });

it('splits the tax within a state, and not between two', () => {
  const line = edited({ Quantity: '2', Rate: '1,500' });
  expect(taxedLine(line, 'cgst_sgst')).toMatchObject({
    Amount: 3000,
    CgstRate: 9,
    SgstAmount: 270,
    IgstAmount: 0,
    TotalAmount: 3540,
  });
  expect(taxedLine(line, 'igst')).toMatchObject({
    CgstRate: 0,
    SgstAmount: 0,
    IgstRate: 18,
    IgstAmount: 540,
  });
});

it('takes rate and words of an HSN code away with it', () => {
  const line = newLine(1);
  const printed = { ...line, ...fromHsn({ Code: '491110', Description: 'Brochures', GstRate: 12 }, line) };
  expect([printed.GstRate, fromHsn({ GstRate: 0 }, printed).GstRate]).toEqual([12, 18]);
  expect({ ...printed, ...fromHsn(undefined, printed) }).toEqual(line);
});

it.each([
  [undefined, 'Kerala', 'Kerala', 'cgst_sgst'],
  [undefined, 'Kerala', 'Goa', 'igst'],
  ['Goa', 'Kerala', 'Goa', 'cgst_sgst'],
  ['Goa', undefined, 'Kerala', 'igst'],
  // Not known yet, which is not the same as none.
  [undefined, undefined, 'Kerala', undefined],
  [undefined, undefined, '', 'last'],
  [undefined, null, 'Kerala', 'last'],
])('a branch in %p of a company in %p, and a customer in %p: %p', (StateName, company, State, type) => {
  const parties = { Branch: StateName ? { Id: 'b', StateName } : undefined, Customer: { Id: 'c', State } };
  expect(gstTypeOf(parties, company, 'last' as GstType)).toBe(type);
});

it('knows what each customer has paid, and what was typed for whom no proforma is ticked', () => {
  const ticked = { one: { ids: ['proforma'], advance: '150.50' }, another: { ids: [], advance: '0.00' } };
  const entered: Pick<Entered, 'advance' | 'ticked'> = { advance: '300', ticked };
  const advances = (paid = entered) => ['one', 'another', undefined].map((id) => advanceOf(paid, id).advance);
  expect(advances()).toEqual(['150.50', '300', '300']);
  expect(advances({ ...entered, ...withAdvance(entered, '90', 'one') })).toEqual(['90', '300', '300']);
  expect(advances({ ...entered, ...withAdvance(entered, '80', 'another') })).toEqual(['150.50', '80', '80']);
});

it('offers the fiscal years around the date, and keeps the chosen one', () => {
  const labels = (date: Date, chosen: number) => fiscalYearChoices(date, chosen).map(({ label }) => label);
  expect(labels(new Date(2026, 2, 31), 2025)).toEqual(['FY 26-27', 'FY 25-26', 'FY 24-25']);
  expect(labels(new Date(2026, 3, 1), 2099)).toEqual(['FY 99-00', 'FY 27-28', 'FY 26-27', 'FY 25-26']);
});

it('sends the day that the form shows, unrounded totals and numbers for what was typed', () => {
  const lines = [edited({ Rate: '0.05' }), newLine(2)];
  const values = {
    Company: { Id: 'c', Gstin: '' },
    Branch: { Id: 'b', Pincode: 600_017 },
    InvoiceDate: new Date(2026, 3, 1, 0, 10),
  };
  const entered = { FiscalYear: 2026, lines, advance: '5,000', ticked: {} };
  expect(invoiceInput(values, entered, 'igst')).toMatchObject({
    InvoiceDate: '2026-04-01',
    DueDate: null,
    CompanyBankAccountId: '',
    NetTotal: expect.closeTo(0.059, 9),
    AdvanceReceived: 5000,
    CompanyData: { id: 'c', gstin: null },
    BranchData: { pincode: '600017' },
  });
  const [, untouched] = itemInputs('i', lines, 'igst');
  expect(untouched).toMatchObject({ SlNo: 2, Quantity: 1, Rate: 0, GstRate: 18, IgstRate: 0 });
  expect(Object.keys(untouched!)).toEqual(expect.not.arrayContaining(['tempId']));
});

it.each([
  [['Admin', 'Accountant', 'BM'], 'Admin', 'BM'],
  [['Admin'], 'Admin', 'Admin'],
  [['EnhAccountant'], null, null],
])('under %p the reviewer is %p and the approver %p', (roles, ReviewerId, ApproverId) => {
  expect(candidatesOf(roles.map((Role) => ({ Id: Role, Role }))).defaults).toEqual({
    ReviewerId,
    ApproverId,
  });
});

it.each([
  [{ FullName: 'Uma Rao', Role: 'Admin' }, 'Uma Rao (Admin)'],
  [{ FullName: null, UserName: 'uma', Role: null }, 'uma'],
  [{ FullName: null, UserName: null, Role: 'Admin' }, '— (Admin)'],
])('%j is offered as "%s"', (person, label) => {
  expect(candidatesOf([{ Id: 'u', ...person }]).options.ApproverId[0]?.label).toBe(label);
});
