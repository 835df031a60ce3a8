import { sumOf } from '../engine/amounts';
import { addDays, addMonths, during, firstOfMonth, lastOfMonth, today } from '../engine/clock';
import type { Rec } from '../engine/records';
import type { Api } from '../engine/rules';
import { foliosOf, linesOf, percentOf, totalOf, tradeDayOf, type KindId } from './funds.ledger';
import { round, stampOf, tradingDay } from './funds.navs';
import { investorsFor } from './funds.rights';

type Plan = Rec<'MfSipReg'>;

/** The same transactions as the app's list behind each tile. */
const tiles: Record<string, KindId[]> = {
  Purchase: ['P'],
  Redemption: ['R', 'RED'],
  SipTxn: ['SIP'],
  TransferIn: ['TICOB'],
  TransferOut: ['TOCOB'],
  Rejection: ['PREJ'],
};

const isAccepted = ({ Status }: Plan) => Status !== 'Bank Rejection';
const bounded = (value: unknown, usual: number, most: number) =>
  typeof value === 'number' ? Math.min(Math.max(value, 0), most) : usual;

function trendOf(sips: Plan[], months: number) {
  return Array.from({ length: months }, (_, at) => {
    const first = addMonths(firstOfMonth(today()), at + 1 - months);
    const last = lastOfMonth(first) < today() ? lastOfMonth(first) : today();
    const [inMonth, sofar] = [during(first, last), during('1971-01-01', last)];
    const count = (test: (plan: Plan) => boolean) => sips.filter(isAccepted).filter(test).length;
    return {
      Month: new Date(first).toLocaleString('en-US', { month: 'short', year: 'numeric', timeZone: 'UTC' }),
      StartedSips: count((plan) => inMonth(plan.StartDate)),
      ClosedSips: count((plan) => inMonth(plan.CeaseDate) || inMonth(plan.EndDate)),
      RunningSips: count((plan) => sofar(plan.StartDate) && !sofar(plan.CeaseDate) && !sofar(plan.EndDate)),
    };
  });
}

export function serveDashboard({ db, query }: Api) {
  query('MyMfAdminDashboard', ({ Days, Months }, call) => {
    const folios = foliosOf(db, investorsFor(db, call));
    const day = tradingDay(today());
    const lines = linesOf(db, folios, day, 'live');
    const now = totalOf(lines);
    const changes = (since: string, span: string) => {
      const then = totalOf(linesOf(db, folios, since, 'live'));
      return {
        [`Aum${span}Change`]: round(now.CurValue - then.CurValue),
        [`Aum${span}Percent`]: percentOf(now.CurValue - then.CurValue, then.CurValue),
        [`Investment${span}Change`]: round(now.NetInv - then.NetInv),
        [`Investment${span}Percent`]: percentOf(now.NetInv - then.NetInv, then.NetInv),
      };
    };
    const assets = (...classes: string[]) =>
      round(
        sumOf(lines, (line) =>
          classes.includes(db.get('MfuCat', line.scheme.MfuCatId)?.Slug ?? '') ? line.CurValue : 0,
        ),
      );

    const from = addDays(today(), -bounded(Days, 30, 3660));
    const inWindow = during(from, today());
    const txns = folios
      .flatMap(({ Id }) => db.where('MfTransaction', { MfFolioId: Id }))
      .filter((txn) => tradeDayOf(txn) >= from);
    const plans = folios.flatMap(({ Id }) => db.where('MfSipReg', { MfFolioId: Id }));
    const TxnSummary: Record<string, number> = {};
    const tally = (name: string, amounts: (number | null | undefined)[]) => {
      TxnSummary[`${name}Count`] = amounts.length;
      TxnSummary[`${name}Amount`] = round(sumOf(amounts, (amount) => amount));
    };
    for (const [name, kinds] of Object.entries(tiles))
      tally(
        name,
        txns.filter((txn) => kinds.includes(txn.TxnTypeId as KindId)).map((txn) => txn.TxnAmount),
      );
    const amountsOf = (test: (plan: Plan) => boolean) => plans.filter(test).map((plan) => plan.Amount);
    tally(
      'NewSip',
      amountsOf((plan) => inWindow(plan.StartDate) && isAccepted(plan) && plan.Status !== 'Terminated'),
    );
    tally(
      'ClosedSip',
      amountsOf((plan) => inWindow(plan.CeaseDate) || inWindow(plan.EndDate)),
    );

    const sips = plans.filter(({ SipType }) => SipType === 'SIP');
    const running = sips.filter(({ StatusNorm }) => StatusNorm === 'Active');
    const SipBook = sumOf(running, (plan) => plan.Amount);
    return {
      StatDate: stampOf(day),
      TotalAum: now.CurValue,
      EquityAum: assets('Equity'),
      DebtAum: assets('Debt'),
      // The dashboard has no class for gold.
      HybridAum: assets('Hybrid', 'Gold'),
      CashAum: assets('Cash'),
      AmountInvested: now.NetInv,
      FolioCount: new Set(lines.map(({ folio }) => folio.FolioNo)).size,
      InvestorCount: new Set(lines.map(({ folio }) => folio.MfUserId)).size,
      ...changes(addDays(day, -1), 'Day'),
      ...changes(addMonths(day, -1), 'Mom'),
      SipBook,
      AvgSip: running.length && round(SipBook / running.length),
      ActiveSipCount: running.length,
      CeasedSips: sips.length - running.length,
      PausedSips: 0,
      TxnSummary,
      SipTrend: trendOf(sips, bounded(Months, 6, 60)),
    };
  });
}
