import { dayOf, firstOfMonth, momentOf, noDate, withZone } from '../engine/clock';
import type { Api } from '../engine/rules';

type Maybe<T> = T | null | undefined;
type Entry = { Amount?: Maybe<number>; Balance?: Maybe<number> };
type Share = { Label: Maybe<string>; Code: Maybe<string> };
/** One commission: its day, its points, the house it came from and the client it was earned on. */
type Commission = { date: Maybe<string>; Amount: Maybe<number>; house: Share; client: Share };

const monthOf = (date: Maybe<string>) => firstOfMonth(dayOf(date) ?? '');
const startOf = (month: string) => withZone(momentOf(month));

export const sumOf = (rows: readonly { Amount?: Maybe<number> }[]) =>
  Math.round(rows.reduce((sum, { Amount }) => sum + (Amount ?? 0), 0) * 100) / 100;

function grouped<Row>(rows: readonly Row[], keyOf: (row: Row) => unknown): Row[][] {
  const groups = new Map<unknown, Row[]>();
  for (const row of rows) groups.set(keyOf(row), [...(groups.get(keyOf(row)) ?? []), row]);
  return [...groups.values()];
}

/** The ledger's entries come oldest first. */
function summaryOf<Row extends Entry>(
  ledger: readonly Row[],
  dateOf: (row: Row) => Maybe<string>,
  commissions: Commission[],
) {
  const months = [...new Set(commissions.map(({ date }) => monthOf(date)))].toSorted().slice(-6);
  const inMonth = (month?: string) => commissions.filter(({ date }) => monthOf(date) === month);
  const [month, latest] = [months.at(-1), ledger.at(-1)];
  const by = (side: 'house' | 'client') =>
    grouped(inMonth(month), (commission) => commission[side].Code)
      .map((group) => ({ ...group[0]?.[side], Amount: sumOf(group) }))
      .toSorted((one, other) => other.Amount - one.Amount);
  return {
    AccDate: month ? startOf(month) : noDate,
    LatestBalance: latest?.Balance ?? 0,
    LatestBalanceDate: latest ? dateOf(latest) : noDate,
    RecentLedger: months.map((recent) => ({
      AccDate: startOf(recent),
      Amount: sumOf(inMonth(recent)),
      Balance: ledger.findLast((entry) => monthOf(dateOf(entry)) === recent)?.Balance,
    })),
    AmcBreakdown: by('house'),
    ClientBreakdown: by('client'),
  };
}

/** Points and tax certificates. They are their owner's alone: no manager reads them, and nobody writes them. */
export default function earnings({ db, files, query, record }: Api) {
  for (const type of ['MfLedger', 'MfPayout', 'LifeLedger', 'LifeUserCommission', 'TdsForm'] as const) {
    record(type, { see: ({ UserId }, call) => UserId === call.me.Id, edit: () => false });
  }
  record('LifeConversion', {
    see: ({ Id }, call) =>
      Boolean(db.find('LifeUserCommission', { LifeConversionId: Id, UserId: call.me.Id })),
    edit: () => false,
  });

  query('MyMfDashboard', (_, { me: { Id: UserId } }) =>
    summaryOf(
      db.where('MfLedger', { UserId }),
      ({ AccDate }) => AccDate,
      db.where('MfPayout', { UserId }).map(({ AccDate, Amount, MfFolioId }) => {
        const folio = db.get('MfFolio', MfFolioId);
        const house = { Label: db.get('MfAmc', folio?.MfAmcId)?.Slug, Code: folio?.AmcCode };
        return { date: AccDate, Amount, house, client: { Label: folio?.InvName, Code: folio?.MfUserId } };
      }),
    ),
  );

  query('MyLifeDashboard', (_, { me: { Id: UserId } }) =>
    summaryOf(
      db.where('LifeLedger', { UserId }),
      ({ CreatedAt }) => CreatedAt,
      db.where('LifeUserCommission', { UserId }).map(({ CreatedAt, Amount, LifeConversionId }) => {
        const { CompanyName, CustomerName } = db.get('LifeConversion', LifeConversionId) ?? {};
        const house = { Label: CompanyName, Code: CompanyName };
        return { date: CreatedAt, Amount, house, client: { Label: CustomerName, Code: CustomerName } };
      }),
    ),
  );

  query('TdsFormDownloadUrl', ({ Id }, { me }) => {
    const form = db.get('TdsForm', Id);
    if (form?.UserId !== me.Id) return '';
    const rupees = (amount: Maybe<number>) => `Rs. ${(amount ?? 0).toLocaleString('en-IN')}`;
    const certificate = files.pdf('Form 16A', [
      'Certificate of tax deducted at source on commission.',
      {
        facts: {
          'Certificate no.': form.CertificateNo,
          Deductor: db.get('Company', form.CompanyId)?.CompanyName,
          'PAN of the deductor': form.DeductorPan,
          Deductee: me.FullName,
          'PAN of the deductee': form.DeducteePan,
          'Assessment year': `${form.AssessmentYear}, ${form.Quarter}`,
          Period: `${dayOf(form.PeriodFrom)} to ${dayOf(form.PeriodTo)}`,
          'Amount paid': rupees(form.AmountPaid),
          'Tax deducted': rupees(form.TdsAmount),
        },
      },
    ]);
    return files.addressOf(files.linkTo(certificate, form.FileName ?? '.pdf'));
  });
}
