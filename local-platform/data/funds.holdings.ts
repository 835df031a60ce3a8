import { addDays, addMonths, noDate, today } from '../engine/clock';
import type { Seeds } from '../engine/seeds';
import { kinds, openFolio, post, type Entry, type Folio, type KindId } from '../rules/funds.ledger';
import { curveOf, dividendsOf, navOn, round, stampOf, tradingDay, type Scheme } from '../rules/funds.navs';
import type { Investor } from '../rules/funds.rights';

/** Something that happens to a line. A sale takes a share of the units or an amount, and may move them into another. */
interface Event {
  day: string;
  scheme: Scheme;
  kind: KindId;
  amount?: number;
  share?: number;
  perUnit?: number;
  into?: Scheme;
  SipRegNo?: string;
}

type PlanType = 'SIP' | 'STP' | 'SWP';
const instalments: Record<PlanType, KindId> = { SIP: 'SIP', STP: 'STPO', SWP: 'SWP' };

/** One investor's years with funds: told as events, then booked in the order of their days. */
export class History {
  #events: Event[] = [];
  #folios = new Map<Scheme, Folio>();
  #numbers = new Map<unknown, string>();

  constructor(
    readonly seeds: Seeds,
    readonly investor: Investor,
  ) {}

  /** A trading day so many days ago, but none before the scheme's launch. */
  #day(scheme: Scheme, daysAgo: number): string {
    const day = tradingDay(addDays(today(), -daysAgo));
    const { launch } = curveOf(scheme);
    return day < launch ? launch : day;
  }

  #folio(scheme: Scheme, day: string): Folio {
    const { db } = this.seeds;
    const number = this.#numbers.get(scheme.FundCode) ?? `${this.seeds.number(1, 9)}${this.seeds.digits(8)}`;
    this.#numbers.set(scheme.FundCode, number);
    const folio = this.#folios.get(scheme) ?? openFolio(db, this.investor, scheme, number, day);
    this.#folios.set(scheme, folio);
    return folio;
  }

  buy(scheme: Scheme, daysAgo: number, amount: number, kind: KindId = 'P'): void {
    this.#events.push({ day: this.#day(scheme, daysAgo), scheme, kind, amount });
  }

  sell(scheme: Scheme, daysAgo: number, share: number, kind?: KindId): void {
    const word = scheme.FundDetail?.Registrar === 'North Registry' ? 'R' : 'RED';
    this.#events.push({ day: this.#day(scheme, daysAgo), scheme, kind: kind ?? word, share });
  }

  switch(scheme: Scheme, into: Scheme, daysAgo: number, share: number): void {
    this.#events.push({ day: this.#day(into, daysAgo), scheme, kind: 'SO', share, into });
  }

  /** A monthly plan with its instalments. It runs on, unless it `ceased` or `ends` so many days ago. */
  plan(
    SipType: PlanType,
    scheme: Scheme,
    daysAgo: number,
    Amount: number,
    { ceased, ends, into, status }: { ceased?: number; ends?: number; into?: Scheme; status?: string } = {},
  ): void {
    const start = this.#day(into ?? scheme, daysAgo);
    const stop = ceased ?? ends;
    const last = addDays(today(), -(stop ?? 0));
    const SipRegNo = `${SipType}${this.seeds.digits(8)}`;
    const paysUntil = status === 'Bank Rejection' ? '' : last;
    let paid: string | undefined;
    for (let month = 0; addMonths(start, month) <= paysUntil; month += 1) {
      paid = tradingDay(addMonths(start, month));
      this.#events.push({ day: paid, scheme, kind: instalments[SipType], amount: Amount, into, SipRegNo });
    }
    const earliest = this.#events.filter((event) => event.scheme === scheme).map(({ day }) => day);
    const folio = this.#folio(scheme, earliest.toSorted()[0] ?? start);
    const Status = status ?? (stop === undefined ? 'Live' : ceased === undefined ? 'Expired' : 'Terminated');
    this.seeds.db.insert('MfSipReg', {
      SipRegNo,
      SipType,
      FolioNo: folio.FolioNo,
      MfFolioId: folio.Id,
      MfAmcId: folio.MfAmcId,
      InvName: folio.InvName,
      SchemeName: scheme.PlanName,
      TargetScheme: into?.PlanName ?? '',
      Amount,
      Periodicity: 'Monthly',
      PeriodicityNorm: 'Monthly',
      Status,
      StatusNorm: Status === 'Live' ? 'Active' : 'Ceased',
      RegDate: stampOf(addDays(start, -7)),
      StartDate: stampOf(start),
      // A plan without an end has the registrar's empty date.
      EndDate:
        ends === undefined
          ? this.seeds.often(0.3)
            ? noDate
            : stampOf(addMonths(start, 240))
          : stampOf(last),
      CeaseDate: ceased === undefined ? noDate : stampOf(last),
      LastTxnDate: paid ? stampOf(paid) : noDate,
    });
  }

  book(): void {
    const schemes = new Set(this.#events.flatMap(({ scheme, into }) => (into ? [scheme, into] : [scheme])));
    for (const scheme of schemes) {
      const kind = scheme.DivOpt === 'PAYOUT' ? 'DP' : 'DR';
      for (const dividend of dividendsOf(scheme, addMonths(today(), -72), today()))
        this.#events.push({ ...dividend, scheme, kind });
    }
    const held = new Map<Scheme, number>();
    const enter = (scheme: Scheme, entry: Entry & { day: string }) => {
      const txn = post(this.seeds.db, this.#folio(scheme, entry.day), entry);
      held.set(scheme, round((held.get(scheme) ?? 0) + kinds[entry.kind][1] * (txn.TxnUnits ?? 0), 3));
      return txn.TxnAmount ?? 0;
    };
    const events = this.#events.toSorted((a, b) => (a.day < b.day ? -1 : Number(a.day > b.day)));
    for (const { day, scheme, kind, amount = 0, share, perUnit, into, SipRegNo } of events) {
      const units = held.get(scheme) ?? 0;
      const sells = kinds[kind][1] < 0;
      if ((sells || perUnit) && !units) continue;
      if (sells && amount > units * (navOn(scheme, day)?.nav ?? 0)) continue;
      const size = share
        ? { units: round(units * share, 3) }
        : { amount: perUnit ? round(units * perUnit) : amount };
      const moved = enter(scheme, { kind, day, SipRegNo, ...size });
      if (into) enter(into, { kind: kind === 'SO' ? 'SI' : 'STPI', day, SipRegNo, amount: moved });
    }
  }
}

const planOf = (seeds: Seeds, PrefName: string, plan = 'Regular Plan Growth'): Scheme => {
  const scheme = seeds.db.find('MfuScheme', { PrefName, SufName: plan });
  if (!scheme) throw new Error(`No ${plan} of ${PrefName}`);
  return scheme;
};

/** Some of everything, the last days included: for the people whom a visitor looks at first. */
export function fullHistory(seeds: Seeds, investor: Investor): void {
  const history = new History(seeds, investor);
  const of = (name: string, plan?: string) => planOf(seeds, name, plan);
  const [bluechip, midCap, liquid] = [
    of('Himagiri Bluechip Fund'),
    of('Himagiri Mid Cap Opportunities Fund'),
    of('Himagiri Liquid Fund'),
  ];
  const [flexi, bond, hybrid, gold, falling] = [
    of('Tamarai Flexi Cap Fund'),
    of('Banyan Corporate Bond Fund'),
    of('Banyan Equity Hybrid Fund'),
    of('Kaveri Gold Savings Fund'),
    of('Zephyr Media & Telecom Fund'),
  ];
  const size = seeds.number(2, 5) * 50_000;

  history.buy(bluechip, 2000, size * 4);
  for (const daysAgo of [1500, 1130, 760, 400]) history.sell(bluechip, daysAgo, 0.12);
  history.sell(bluechip, 0, 0.4);
  history.buy(liquid, 420, size * 3);
  history.plan('STP', liquid, 380, size / 20, { into: midCap });
  history.plan('SIP', flexi, 1400, 10_000);
  history.buy(flexi, 0, 25_000, 'PREJ');
  history.buy(flexi, 0, 25_000);
  history.plan('SIP', of('Kaveri Small Cap Fund'), 900, 3000, { ceased: 2 });
  history.plan('SIP', of('Peepal Small Cap Fund'), 0, 2500);
  history.buy(bond, 1000, size * 2);
  history.plan('SWP', bond, 500, size / 50);
  // Switched out whole and at a profit: a closed line.
  history.buy(of('Tamarai Liquid Fund'), 700, size);
  history.switch(of('Tamarai Liquid Fund'), flexi, 45, 1);
  history.buy(hybrid, 1200, size, 'TICOB');
  history.buy(hybrid, 0, size / 2, 'TICOB');
  history.sell(hybrid, 0, 0.2, 'TOCOB');
  history.sell(hybrid, 20, 0.25);
  history.buy(gold, 600, size / 2);
  history.sell(gold, 10, 0.5);
  history.buy(falling, 1700, size / 2);
  history.sell(falling, 380, 0.3);
  history.buy(of('Himagiri Balanced Advantage Fund', 'Regular Plan IDCW'), 1300, size * 2);
  history.buy(of('Kaveri Long Duration Fund', 'Regular Plan IDCW'), 800, size / 2);
  history.book();
}

/** A few funds by chance. The first is kept, so that every investor holds something. */
export function plainHistory(seeds: Seeds, investor: Investor, schemes: readonly Scheme[]): void {
  const history = new History(seeds, investor);
  const chosen = new Set(Array.from({ length: seeds.number(1, 4) }, () => seeds.pick(schemes)));
  for (const [index, scheme] of [...chosen].entries()) {
    const age = seeds.often(0.3) ? seeds.number(4, 180) : seeds.number(180, 1700);
    const since = () => 3 + Math.floor((age - 4) * seeds.chance() ** 2 * 0.8);
    if (scheme.SipAllowed && curveOf(scheme).swing > 0.05 && seeds.often(0.6)) {
      const end = seeds.pick([{}, {}, {}, {}, {}, {}, { ceased: since() }, { ends: since() }]);
      history.plan('SIP', scheme, Math.min(age, 1100), seeds.amount(1000, 15_000, 500), end);
      if (seeds.often(0.05))
        history.plan('SIP', scheme, seeds.number(1, 60), 2000, { status: 'Bank Rejection' });
      continue;
    }
    history.buy(scheme, age, seeds.amount(25_000, 600_000, 5000), seeds.often(0.12) ? 'TICOB' : 'P');
    const recently = () => seeds.number(0, Math.min(age - 4, 90));
    if (seeds.often(0.4)) history.buy(scheme, recently(), seeds.amount(10_000, 150_000, 5000));
    if (seeds.often(0.06)) history.buy(scheme, recently(), seeds.amount(5000, 50_000, 5000), 'PREJ');
    if (seeds.often(0.35)) history.sell(scheme, since(), index && seeds.often(0.4) ? 1 : 0.3);
    else if (index && seeds.often(0.08)) history.sell(scheme, recently(), 1, 'TOCOB');
  }
  history.book();
}
