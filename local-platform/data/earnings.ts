import {
  addDays,
  addMonths,
  dayOf,
  firstOfMonth,
  fiscalYearOf,
  lastOfMonth,
  momentOf,
  today,
  withZone,
} from '../engine/clock';
import type { Draft, Rec } from '../engine/records';
import type { Seeds } from '../engine/seeds';
import { sumOf } from '../rules/earnings';
import { userOf } from './users';

export const after = ['users', 'organisation', 'funds'];

type User = Rec<'User'>;

const at = (day: string, hour = 0) => withZone(momentOf(day, hour));
const percent = (rate: number, of: number) => Math.round(rate * of) / 100;
const monthName = (day: string) =>
  new Date(day).toLocaleDateString('en-IN', { month: 'long', year: 'numeric', timeZone: 'UTC' });

/** The first days of the months before this one, the oldest first. */
const pastMonths = (count: number) =>
  Array.from({ length: count }, (_, index) => addMonths(firstOfMonth(today()), index - count));

/** Each month has its commission, the tax on it and two payouts. */
function fundPoints(seeds: Seeds, { Id: UserId }: User, months: number) {
  const { db } = seeds;
  const all = db.all('MfFolio').filter(({ MfUserId }) => db.get('MfUser', MfUserId)?.ReferrerId === UserId);
  // One folio of each fund house comes first, so that every house earns something.
  const held = [...new Set([...new Map(all.map((folio) => [folio.AmcCode, folio])).values(), ...all])];
  const trail = new Map(held.map((folio) => [folio, seeds.number(4000, 60_000) / 100]));
  let Balance = 0;
  function book(day: string, hour: number, Amount: number, Description: string, PayoutId?: string) {
    if (day > today()) return;
    Balance = sumOf([{ Amount: Balance }, { Amount }]);
    db.insert('MfLedger', {
      UserId,
      AccDate: at(day),
      Amount,
      Balance,
      Description,
      PayoutId,
      CreatedAt: at(day, hour),
    });
  }

  for (const [index, month] of pastMonths(months).entries()) {
    // A month's trail is credited on the first day of the next.
    const day = addMonths(month, 1);
    const age = months - 1 - index;
    const earning = held
      .filter(({ InvStartDt }) => (dayOf(InvStartDt) ?? '') <= day)
      .slice(0, Math.max(6, 70 - 7 * age));
    if (!earning.length) continue;
    const payouts = earning.map((folio, place) => {
      const points = percent(seeds.number(88, 112), trail.get(folio) ?? 0);
      const { Id: MfFolioId, FolioNo, MfSchemeId } = folio;
      // Commission on units that were sold early is taken back.
      const Amount = place === 11 ? -120 : points;
      return db.insert('MfPayout', {
        UserId,
        AccDate: at(day),
        MfFolioId,
        FolioNo,
        MfSchemeId,
        Amount,
        Role: 'Referrer',
      });
    });
    const earned = sumOf(payouts);
    book(day, 1, earned, `Trail commission for ${monthName(month)}`);
    book(day, 2, -percent(2, earned), `TDS on the commission for ${monthName(month)}`);
    for (const later of [7, 20]) {
      book(addDays(day, later), 3, -Math.floor(Balance * 0.2), 'Paid to your bank account', seeds.id());
    }
  }
}

const insurers = ['Ashwatha Life', 'Dhruva Life Insurance', 'Nilgiri Life', 'Sampoorna Life', 'Vajra Life'];
const plans = [
  ['Smart Term Shield', 'Return of Premium'],
  ['Smart Term Shield', ''],
  ['Guaranteed Income Plan', 'Long Term'],
  ['Young Scholar Plan', ''],
  ['Golden Years Pension', 'Deferred'],
] as const;

function lifePoints(seeds: Seeds, { Id: UserId }: User, months: number, colleague: User) {
  const { db } = seeds;
  const PartnerCode = db.find('Partner', { UserId })?.PartnerCode;
  let Balance = 0;
  function book(day: string, Amount: number, Description: string, more: Draft<'LifeLedger'> = {}) {
    Balance = sumOf([{ Amount: Balance }, { Amount }]);
    return db.insert('LifeLedger', {
      UserId,
      Amount,
      Balance,
      Description,
      IsAdvance: false,
      CreatedAt: at(day, day < today() ? 11 : 0),
      ...more,
    });
  }

  function credit(day: string, count: number) {
    const commissions = Array.from({ length: count }, () => {
      const [ProductName, ProductVariant] = seeds.pick(plans);
      const PremiumWithoutGst = seeds.amount(12_000, 90_000, 500);
      const policy = db.insert('LifeConversion', {
        CompanyName: seeds.pick(insurers),
        PolicyNo: seeds.digits(9),
        ApplicationNo: `AP${seeds.digits(8)}`,
        ProductName,
        ProductVariant,
        CustomerName: seeds.person().FullName,
        PremiumWithoutGst,
        AccDate: at(day),
        PolicyIssuedDate: at(addDays(day, -seeds.number(16, 30))),
        PolicyStatus: 'Inforce',
      });
      const Perc = seeds.pick([0, 7.5, 10, 12.5, 15]);
      return {
        LifeConversionId: policy.Id,
        Perc,
        Manual: !Perc,
        Amount: percent(Perc, PremiumWithoutGst) || 1500,
      };
    });
    const { Id: LedgerId, CreatedAt } = book(day, sumOf(commissions), 'First-year commission');
    for (const commission of commissions) {
      db.insert('LifeUserCommission', { ...commission, UserId, LedgerId, PartnerCode, CreatedAt });
    }
  }

  for (const [index, month] of pastMonths(months).entries()) {
    const age = months - 1 - index;
    credit(addDays(month, 4), seeds.number(2, 5));
    book(addDays(month, 9), -Math.floor(Balance * 0.7), 'Paid to your bank account', {
      PayoutId: seeds.id(),
    });
    const transfer = addDays(month, 13);
    if (age % 6 === 0)
      book(transfer, 2500, `From ${colleague.FullName}`, { FromId: colleague.Id, ToId: UserId });
    if (age % 6 === 3)
      book(transfer, -1000, `To ${colleague.FullName}`, { FromId: UserId, ToId: colleague.Id });
    if (age === 1) book(transfer, 0, 'Statement checked, nothing to adjust');
    credit(addDays(month, 21), seeds.number(1, 4));
  }
  // The running month has credits from its first day on.
  if (months > 6) {
    credit(firstOfMonth(today()), 7);
    credit(today(), 5);
  }
}

/** One for each quarter and company, some weeks after the quarter's end. */
function certificates(seeds: Seeds, { Id: UserId }: User, count: number) {
  const { db } = seeds;
  const companies = db.all('Company').slice(0, 2);
  const lastIssued = addDays(today(), -45);
  const april = `${fiscalYearOf(lastIssued)}-04-01`;
  const running =
    [9, 6, 3, 0].map((months) => addMonths(april, months)).find((day) => day <= lastIssued) ?? april;
  for (let index = 0; index < count; index += 1) {
    const company = companies[index % 2];
    const from = addMonths(running, -3 * (1 + Math.floor(index / 2)));
    const to = lastOfMonth(addMonths(from, 2));
    const year = fiscalYearOf(from) + 1;
    const AmountPaid = seeds.number(900_000, 14_000_000) / 100;
    const CertificateNo = seeds.capitals(7);
    db.insert('TdsForm', {
      UserId,
      DeducteePan: db.find('Kyc', { UserId })?.Pan,
      DeductorPan: company?.Pan,
      CompanyId: company?.Id,
      CertificateNo,
      AssessmentYear: `${year}-${(year + 1) % 100}`,
      Quarter: `Q${((Number(from.slice(5, 7)) + 8) % 12) / 3 + 1}`,
      PeriodFrom: at(from),
      PeriodTo: at(to),
      AmountPaid,
      TdsAmount: Math.round(percent(2, AmountPaid)),
      FileName: `Form16A_${CertificateNo}.pdf`,
      CreatedAt: at(addDays(to, 44), 12 - (index % 2)),
    });
  }
}

export default function earnings(seeds: Seeds) {
  const [partner, bl] = [userOf(seeds.db, 'partner'), userOf(seeds.db, 'bl')];
  fundPoints(seeds, partner, 54);
  fundPoints(seeds, bl, 12);
  lifePoints(seeds, partner, 14, bl);
  lifePoints(seeds, bl, 7, partner);
  const others = seeds.db.where('User', { ReferrerId: bl.Id, Role: 'POS' }).filter(({ $key }) => !$key);
  for (const other of others) lifePoints(seeds, other, seeds.number(1, 4), bl);
  certificates(seeds, partner, 45);
  certificates(seeds, bl, 6);
}
