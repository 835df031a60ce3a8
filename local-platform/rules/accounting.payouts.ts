/*
 * Raises payouts, has them decided and tracks their payment. `store` validates an input, writes
 * the payout and its items, submits it to the approval desk and lets `settle` fill in the payment
 * columns. The desk's handlers then move `ApprovalStatus` from false to true, or to null on
 * rejection. Approved payouts are paid by mapping bank debits to them, and `settle` runs after
 * each mapping or deletion because the balances are stored on the payout.
 */
import { sumOf } from '../engine/amounts';
import { fiscalYearOf, isDay } from '../engine/clock';
import type { Draft, Rec } from '../engine/records';
import { refuse, type Reason } from '../engine/refusal';
import type { Api, Call } from '../engine/rules';
import { asInput, asList, asText, type Input } from '../engine/values';
import { decidersOf, isAdmin, ownsCompany, refused, type Desk } from './accounting.approvals';
import { bookDay, figure, paise } from './accounting.books';
import { nextPayoutNumber, payoutSummary, paysTds, priced, settle } from './accounting.payments';
import { hasVerifiedKyc } from './accounting.vendors';
import { mappedPaise } from './ledger';

type Payout = Rec<'Payout'>;

const invalid = (why: Reason) => refuse('ERR_INVALID_VALUE', why);
const dayIn = (value: unknown) => (isDay(asText(value)) ? asText(value) : invalid('Please choose a date'));

/** The items and the amounts of an input, which have to agree. */
function figuresOf(input: Input) {
  // Copies six known columns and drops whatever else a line was sent with.
  const lines = asList(input.Items)
    .map(asInput)
    .map((line) => ({
      HsnCode: asText(line.HsnCode),
      Description: asText(line.Description),
      Quantity: Number(line.Quantity),
      Rate: Number(line.Rate),
      GstRate: Number(line.GstRate ?? 0),
    }));
  // `every` holds for an empty list, hence the separate test of the length. A missing quantity or
  // rate becomes NaN, fails the comparison and is refused.
  if (
    !lines.length ||
    !lines.every(({ Quantity, Rate, GstRate }) => Quantity > 0 && Rate > 0 && GstRate >= 0)
  )
    invalid('Every line needs a quantity and a rate');
  const TdsPercent = Number(input.TdsPercent ?? 0);
  // Written as a negation so that NaN, which fails both comparisons, is refused too.
  if (!(TdsPercent >= 0 && TdsPercent <= 100)) invalid('TDS must be between 0 and 100 percent');
  const { items, amounts, GstPercent } = priced(lines, TdsPercent, input.IsInterState === true);
  // The maker's own rounding holds, so that the payout reads as its form did.
  const sent = Object.entries(amounts).map(([name, sum]) => {
    // An amount that was not sent counts as 0, and so is refused wherever the lines give more than
    // one paisa.
    const amount = paise(Number(input[name] ?? 0));
    // One paisa of difference is allowed and the maker's figure is stored: for a computed
    // 1,160.00, a sent 1,160.01 is kept and 1,160.02 refused.
    return Math.abs(amount - paise(sum)) <= 1
      ? [name, amount / 100]
      : invalid('The lines of this payout do not add up to its totals');
  });
  return { items, figures: { ...(Object.fromEntries(sent) as typeof amounts), TdsPercent, GstPercent } };
}

/** What a company pays out: raised, decided, and then paid by the debits that are mapped to it. */
export function payouts({ db, record, mutation }: Api, desk: Desk) {
  record('Payout', {
    owners: ['Company.OwnerId'],
    // Closed to general editing, so changes go through the mutations below, which keep items,
    // approval entry and balances in step.
    edit: () => false,
    inFilters: { PayoutType: ({ CompanyVendorId }) => (CompanyVendorId ? 'Vendor' : 'User') },
  });
  for (const part of ['PayoutItem', 'PayoutBankMapping'] as const)
    record(part, { owners: ['Payout.Company.OwnerId'], edit: () => false });
  record('Employee', {
    seeColumns: {
      // Shown to the employee concerned and to those who own the company.
      EmployeeKyc: ({ UserId, CompanyId }, call) => UserId === call.me.Id || ownsCompany(db, CompanyId, call),
    },
  });

  function own(id: unknown, call: Call) {
    const payout = db.get('Payout', id);
    return payout && ownsCompany(db, payout.CompanyId, call) ? payout : refuse('ERR_NO_RECORDS');
  }

  // A rejected payout has null here and passes, so it can be corrected and submitted again.
  function unapproved(id: unknown, call: Call) {
    const payout = own(id, call);
    return payout.ApprovalStatus ? refuse('ERR_INVALID_VALUE', 'This payout is approved already') : payout;
  }

  function payeeOf({ CompanyId, CompanyVendorId, UserId }: Input) {
    // Spread first in the result, so that a change from vendor to user, or back, clears the former
    // payee.
    const nobody = { CompanyVendorId: null, UserId: null, EmployeeId: null };
    // The two negations are equal when both are given or neither is, and either case is refused.
    if (!CompanyVendorId === !UserId) invalid('Choose either a vendor or a user');
    if (UserId) {
      if (!hasVerifiedKyc(db, asText(UserId))) invalid('The KYC of this user is not verified');
      return { ...nobody, UserId: asText(UserId) };
    }
    const vendor = db.get('CompanyVendor', CompanyVendorId);
    if (!vendor || vendor.CompanyId !== CompanyId) return invalid('The vendor must be one of the company');
    if (vendor.Status !== 'Active') invalid('This vendor is not active');
    return { ...nobody, CompanyVendorId: vendor.Id };
  }

  /** A vendor's limits hold for the net amounts that are approved or wait for it. */
  function checkLimits(payout: Payout) {
    // A payout to a user has no vendor and therefore no limits.
    const vendor = db.get('CompanyVendor', payout.CompanyVendorId);
    if (!vendor) return;
    // The payout being checked is among these, since `store` has written it already. Rejected ones
    // have null and drop out.
    const counted = db
      .where('Payout', { CompanyVendorId: vendor.Id })
      .filter(({ ApprovalStatus }) => ApprovalStatus != null);
    const dayOf = ({ PayoutDate }: Payout) => asText(PayoutDate).slice(0, 10);
    // Payouts count together when `spanOf` gives the same value: the Id singles out this one, the
    // first seven characters of the day give the month, and the last goes by fiscal year.
    for (const [word, limit, spanOf] of [
      ['one-time', vendor.OneTimeLimit, ({ Id }: Payout) => Id],
      ['monthly', vendor.MonthlyLimit, (one: Payout) => dayOf(one).slice(0, 7)],
      ['yearly', vendor.YearlyLimit, (one: Payout) => fiscalYearOf(dayOf(one))],
    ] as const) {
      const sum = sumOf(counted, (one) => (spanOf(one) === spanOf(payout) ? paise(one.NetAmount) : 0));
      // A limit of 0 or null means none, and reaching a limit exactly is allowed. With 2,000 a
      // month, two payouts of 1,160 make 2,320 and the second is refused.
      if (limit && sum > paise(limit))
        invalid(`This passes the vendor's ${word} limit (₹${limit.toLocaleString('en-IN')})`);
    }
  }

  function removeItems(PayoutId: string) {
    for (const { Id } of db.where('PayoutItem', { PayoutId })) db.remove('PayoutItem', Id);
  }

  // Creates a payout, or changes `old` if given. Apart from the limits, the input is validated
  // before anything is written.
  function store(input: Input, call: Call, old?: Payout) {
    const CompanyId = asText(input.CompanyId);
    if (!ownsCompany(db, CompanyId, call)) refuse('ERR_PERMISSION');
    if (db.get('CompanyBankAccount', input.CompanyBankAccountId)?.CompanyId !== CompanyId)
      invalid('The bank account must be one of the company');
    if (db.get('LedgerEntryType', input.PayoutTypeId)?.Direction !== 'D') invalid('Choose a payout type');
    const day = dayIn(input.PayoutDate);
    const { items, figures } = figuresOf(input);
    const values: Draft<'Payout'> = {
      CompanyId,
      CompanyBankAccountId: asText(input.CompanyBankAccountId),
      PayoutTypeId: asText(input.PayoutTypeId),
      ...payeeOf(input),
      ...figures,
      PayoutDate: bookDay(day),
      DueDate: input.DueDate ? bookDay(dayIn(input.DueDate)) : null,
      FiscalYear: Number.isInteger(input.FiscalYear) ? Number(input.FiscalYear) : fiscalYearOf(day),
      Description: asText(input.Description),
      Notes: asText(input.Notes),
      Category: asText(input.Category),
      Status: 'Draft',
      ApprovalStatus: false,
    };
    // Has to be taken before the update, which changes the row that `old` refers to.
    const OriginalData = old && payoutSummary(db, old);
    // Deciders and `CreatedById` are set on creation only, so a correction by someone else leaves
    // the maker and the approver as they were.
    const payout = old
      ? db.update('Payout', old.Id, values)
      : db.insert('Payout', { ...values, ...decidersOf(db, input, call), CreatedById: call.me.Id });
    // Needs the stored row, as the sums are read from the database. A refusal here relies on the
    // whole mutation being undone.
    checkLimits(payout);
    const { Id: EntityId, ReviewerId, ApproverId } = payout;
    // The lines are replaced as a whole, so a change has to send them all.
    removeItems(EntityId);
    for (const item of items) db.insert('PayoutItem', { ...item, PayoutId: EntityId });
    const entry = { EntityType: 'Payout', EntityId, CompanyId, ReviewerId, ApproverId, OriginalData };
    desk.submit(
      { ...entry, ActionType: old ? 'Update' : 'Create', PendingData: payoutSummary(db, payout) },
      call,
    );
    // A new payout has no mappings, so this marks it "Unpaid" with its whole net amount as the
    // balance.
    return settle(db, payout);
  }

  mutation('SavePayout', ({ Input }, call) => store(asInput(Input), call));
  mutation('ModifyPayout', ({ Input }, call) =>
    store(asInput(Input), call, unapproved(asInput(Input).Id, call)),
  );
  mutation('RemovePayout', ({ Input }, call) => {
    const payout = unapproved(asInput(Input).Id, call);
    removeItems(payout.Id);
    desk.forget(payout.Id);
    db.remove('Payout', payout.Id);
    return payout;
  });

  desk.serve('Payout', {
    word: 'Payout',
    about(id) {
      const { Payee, NetAmount } = payoutSummary(db, db.get('Payout', id)!);
      return `${Payee}, ₹${figure(NetAmount)}`;
    },
    // `ApprovalStatus` stays false, so a payout that is "Pending" can still be changed or removed.
    verified: (id) => db.update('Payout', id, { Status: 'Pending' }),
    approved(id, { me }) {
      const payout = db.update('Payout', id, {
        Status: 'Approved',
        ApprovalStatus: true,
        ApprovedById: me.Id,
      });
      // Numbered on approval, so drafts and rejected payouts leave no gaps. This row has no
      // `SerialNo` yet and counts as 0 in the search for the highest.
      db.update('Payout', id, nextPayoutNumber(db, payout));
      return 'Approved';
    },
    rejected: (id) => asText(db.update('Payout', id, { Status: 'Rejected', ApprovalStatus: null }).Status),
  });

  // Anyone else gets an answer without success, before `act` looks up or changes anything.
  const forAdministrators = (field: string, act: (input: Input, call: Call) => object) =>
    mutation(field, ({ Input }, call) =>
      isAdmin(call) ? act(asInput(Input), call) : refused('Only administrators can do this'),
    );

  forAdministrators('ApprovePayout', ({ PayoutId, Approve, ApprovalComment }, call) => {
    const payout = own(PayoutId, call);
    const comment = asText(ApprovalComment).trim();
    if (payout.ApprovalStatus !== false) return refused('This payout does not wait for approval');
    if (!Approve && !comment) return refused('A rejection needs a reason');
    // Nothing but a literal true approves. Any other value is a rejection, for which the line
    // above demands a comment if the value is falsy.
    const verdict = desk.decide('Payout', payout.Id, Approve === true, call, comment);
    // Read after the decision, because the number is assigned during approval.
    return { ...verdict, PayoutNo: own(PayoutId, call).PayoutNo };
  });

  forAdministrators('MapPayoutToBank', ({ PayoutId, BankLedgerId, Amount }, call) => {
    const payout = own(PayoutId, call);
    const debit = db.get('BankLedger', BankLedgerId);
    const amount = paise(Number(Amount));
    if (!payout.ApprovalStatus) return refused('Only an approved payout can be paid');
    if (
      debit?.Direction !== 'Debit' ||
      db.get('CompanyBankAccount', debit.CompanyBankAccountId)?.CompanyId !== payout.CompanyId
    )
      return refused('Choose a debit of the paying company');
    if (amount <= 0) return refused('The amount must be greater than 0');
    // A debit can be split over several mappings, so what is mapped already is taken off first: of
    // 1,000.30 with 400.10 mapped, 600.20 is left.
    if (amount > paise(debit.Amount) - mappedPaise(db, debit.Id))
      return refused('This is more than is left of the bank transaction');
    // The entry type of the debit decides which balance it pays. A TDS payment cannot reduce the
    // net amount, nor another debit the TDS.
    const due = paysTds(db, debit.Id) ? payout.TdsBalanceAmount : payout.BalanceAmount;
    if (amount > paise(due)) return refused(`Only ₹${(due ?? 0).toFixed(2)} is still due`);
    const PayoutBankMapping = db.insert('PayoutBankMapping', {
      PayoutId: payout.Id,
      BankLedgerId: debit.Id,
      Amount: amount / 100,
    });
    // Follows the insert, because `settle` sums the mappings it finds stored.
    settle(db, payout);
    return { Success: true, Message: 'Payment mapped', PayoutBankMapping };
  });

  forAdministrators('DeletePayoutBankMapping', ({ Id }, call) => {
    const mapping = db.get('PayoutBankMapping', Id);
    if (!mapping) return refused('This mapping is deleted already');
    db.remove('PayoutBankMapping', mapping.Id);
    // The mapping must be gone by now, or its amount would still count as paid. A payout that was
    // "Paid" can become "Approved" again here.
    settle(db, own(mapping.PayoutId, call));
    return { Success: true, Message: 'Mapping deleted' };
  });

  // Changes no mapping: it derives the stored balances and states from them once more, so running
  // it twice gives the same result.
  forAdministrators('RecalculatePayoutBalance', ({ PayoutId }, call) => {
    settle(db, own(PayoutId, call));
    return { Success: true, Message: 'Balance recalculated' };
  });
}
