import { dayOf, daysBetween, today } from '../engine/clock';
import type { Api, Call } from '../engine/rules';
import type { Db } from '../engine/store';
import { asInput, asText, type Input } from '../engine/values';
import {
  foliosOf,
  linesOf,
  matchLots,
  percentOf,
  schemeOf,
  totalOf,
  tradeDayOf,
  transactionsOf,
  xirr,
  type Folio,
  type Line,
  type Total,
  type View,
} from './funds.ledger';
import { navOn, round, stampOf } from './funds.navs';
import { reportFiles, type Report } from './funds.reports';
import { familyOf, investorFor, investorsFor, mayRead, ownInvestor, type Investor } from './funds.rights';

/** The valuation day of an input. There are no figures for days to come. */
function askedDay(input: Input): string {
  const day = dayOf(input.Date) ?? today();
  return day < today() ? day : today();
}

/** The signed-in user's own scopes, whatever `UserId` says. A family is more than its head. */
function scopesOf(db: Db, call: Call) {
  const own = ownInvestor(db, call);
  const family = own ? familyOf(db, own) : [];
  const User = own ? [own] : [];
  const Referrer = db.all('MfUser').filter(({ ReferrerId }) => call.isMine(ReferrerId));
  return {
    User,
    Parent: family.length > 1 ? family : [],
    Referrer,
    UserOrReferrer: [...new Set([...User, ...Referrer])],
  };
}

function namedBy(db: Db, input: Input, call: Call): Investor[] {
  const search = asText(input.Search);
  switch (input.SearchType) {
    case 'dash':
      return new Map(Object.entries(scopesOf(db, call))).get(search) ?? [];
    case 'referrals': {
      const below = new Set([search]);
      for (const ReferrerId of below) for (const user of db.where('User', { ReferrerId })) below.add(user.Id);
      return db.all('MfUser').filter(({ ReferrerId }) => below.has(ReferrerId ?? ''));
    }
    default: {
      const investor = db.get('MfUser', search);
      if (!investor) return [];
      return input.SearchType === 'family' ? familyOf(db, investor) : [investor];
    }
  }
}

/** The folio lines that `SearchType` and `Search` name, as far as the caller may read them. */
function selectedFolios(db: Db, input: Input, call: Call): Folio[] {
  if (input.SearchType !== 'folio') {
    const investors = namedBy(db, input, call).filter((investor) => mayRead(db, investor, call));
    return foliosOf(db, investors);
  }
  const folios = db.where('MfFolio', { FolioNo: asText(input.Search) });
  return folios.filter(({ MfUserId }) => investorFor(db, MfUserId, call));
}

const viewOf = ({ LiveFoliosOnly, Type }: Input): View =>
  (typeof LiveFoliosOnly === 'boolean' ? LiveFoliosOnly : Type !== 'pl') ? 'live' : 'pl';

function rowOf(line: Line) {
  const { folio, scheme, CumUnits, CurNav, navDay } = line;
  const total = totalOf([line]);
  return {
    ...total,
    TxnId: folio.Id,
    Rta: folio.Rta,
    FolioNo: folio.FolioNo,
    MfFolioId: folio.Id,
    MfUserId: folio.MfUserId,
    MfSchemeId: folio.MfSchemeId,
    MfuSchemeId: scheme.Id,
    CumUnits,
    BalTxnUnits: CumUnits,
    CumAmt: total.TotBalTxnAmt,
    CurNav,
    PurNav: CumUnits ? round(total.TotBalTxnAmt / CumUnits, 4) : 0,
    NavDate: stampOf(navDay),
    UpdatedAt: stampOf(navDay),
  };
}

type Column = [title: string, read: (total: Total) => number | null];

const gains: Column[] = [
  ['Profit', (total) => total.Profit],
  ['Abs. return %', (total) => total.AbsRet],
  ['XIRR %', (total) => total.Xirr],
];
const columns: Record<View, Column[]> = {
  live: [
    ['Invested', (total) => total.NetInv],
    ['Current value', (total) => total.CurValue],
    ['Dividend paid', (total) => total.TotDivPaid],
    ...gains,
  ],
  pl: [
    ['Paid in', (total) => total.InvCost],
    ['Taken out', (total) => round(total.TotRed + total.TotSwOut)],
    ['Dividend paid', (total) => total.TotDivPaid],
    ['Current value', (total) => total.CurValue],
    ...gains,
  ],
};

function reportOn(lines: Line[], day: string, view: View): Report {
  const figures = (some: Line[]) => columns[view].map(([, read]) => read(totalOf(some)));
  const [first, ...others] = new Map(lines.map(({ folio }) => [folio.MfUserId, folio])).values();
  const title = view === 'live' ? 'Portfolio Valuation' : 'Profit and Loss';
  const whose = others.length
    ? { Investors: others.length + 1 }
    : { Investor: first?.InvName, PAN: first?.Pan };
  const head = [...(others.length ? ['Investor'] : []), 'Scheme', 'Folio', 'Units', 'NAV'];
  return {
    title,
    name: [title, others.length ? 'Group' : first?.InvName, day].join(' '),
    facts: { ...whose, 'As of': day },
    head: [...head, ...columns[view].map(([name]) => name)],
    rows: lines.map((line) => [
      ...(others.length ? [line.folio.InvName] : []),
      line.scheme.PlanName,
      line.folio.FolioNo,
      line.CumUnits,
      line.CurNav,
      ...figures([line]),
    ]),
    total: [...head.map((_, at) => (at ? '' : 'Total')), ...figures(lines)],
  };
}

const byValue = (a: { CurValue: number }, b: { CurValue: number }) => b.CurValue - a.CurValue;

function pageOf<Row>(rows: Row[], filters: unknown): Row[] {
  const { Skip, Count } = asInput(asInput(filters).Pagination);
  const skip = Math.max(Number(Skip) || 0, 0);
  return rows.slice(skip, typeof Count === 'number' ? skip + Math.max(Count, 0) : undefined);
}

export function servePortfolios({ db, files, query }: Api) {
  function select(input: Input, call: Call) {
    const [day, view] = [askedDay(input), viewOf(input)];
    const lines = linesOf(db, selectedFolios(db, input, call), day, view);
    const made = reportFiles(files, lines.length ? input : {}, () => reportOn(lines, day, view));
    return { lines, made, Total: lines.length ? totalOf(lines) : null };
  }

  const flagsOf = ({ User, Parent, Referrer }: ReturnType<typeof scopesOf>) => {
    const holds = (investors: Investor[]) => foliosOf(db, investors).length > 0;
    return { IsUser: holds(User), IsParent: holds(Parent), IsReferrer: holds(Referrer) };
  };

  query('MyMfFolio', async (args, call) => {
    const { lines, made, Total } = select(asInput(args.Input), call);
    const MfTransactions = pageOf(lines.toSorted(byValue), args.Filters).map(rowOf);
    return { Count: lines.length, Total, MfTransactions, ...(await made) };
  });

  query('MyMfAum', async (args, call) => {
    if (!investorsFor(db, call).length) return null;
    const input = asInput(args.Input);
    const { lines, made, Total } = select(input, call);
    const byInvestor = new Map<unknown, Line[]>();
    for (const line of lines)
      byInvestor.set(line.folio.MfUserId, [...(byInvestor.get(line.folio.MfUserId) ?? []), line]);
    const rows = [...byInvestor].map(([MfUserId, own]) => Object.assign(totalOf(own), { MfUserId }));
    const MfTransactions = pageOf(rows.toSorted(byValue), args.Filters);
    return {
      Count: rows.length,
      MyMfTxnsOutput: { Count: rows.length, Total, MfTransactions, ...(await made) },
      Inp: { ...flagsOf(scopesOf(db, call)), IncludeXirr: input.IncludeXirr === true },
    };
  });

  query('MyMfDayChanges', (args, call) => {
    const day = askedDay(asInput(args.Input));
    const scopes = scopesOf(db, call);
    const group = (Scope: keyof typeof scopes) => {
      const lines = linesOf(db, foliosOf(db, scopes[Scope]), day, 'live');
      return lines.length ? Object.assign(totalOf(lines), { Scope }) : null;
    };
    return { ...flagsOf(scopes), My: group('User'), Family: group('Parent'), Referrals: group('Referrer') };
  });

  query('MyMfFolioTxns', (args, call) => {
    const input = asInput(args.Input);
    const day = askedDay(input);
    const folio = db.find('MfFolio', {
      FolioNo: asText(input.FolioNo),
      MfSchemeId: asText(input.MfSchemeId),
    });
    const MfUser = investorFor(db, folio?.MfUserId, call);
    const scheme = folio && schemeOf(db, folio);
    const price = scheme && navOn(scheme, day);
    if (!folio || !MfUser || !price) return { MyMfTxnsOutput: { Count: 0, MfTransactions: [] } };
    const txns = transactionsOf(db, folio, day);
    const lots = new Map(matchLots(txns).lots.map((lot) => [lot.bought, lot]));
    // A purchase is worth what is left of it.
    const rows = txns.toReversed().map((txn) => {
      const { units = 0, cost = 0 } = lots.get(txn) ?? {};
      const [CurValue, bought] = [round(units * price.nav), tradeDayOf(txn)];
      const rate = xirr([
        [bought, -cost],
        [price.day, CurValue],
      ]);
      return {
        ...txn,
        BalTxnUnits: units,
        BalTxnAmt: round(cost),
        CurNav: price.nav,
        NavDate: stampOf(price.day),
        CurValue: units ? CurValue : null,
        Profit: round(CurValue - cost),
        AbsRet: percentOf(CurValue - cost, cost),
        Days: daysBetween(bought, day),
        Xirr: rate,
        Cagr: rate,
      };
    });
    return {
      MfUser,
      MfNav: { Isin: scheme.PriIsin, Date: stampOf(price.day), Nav: price.nav },
      MyMfTxnsOutput: { Count: rows.length, MfTransactions: pageOf(rows, args.Filters) },
    };
  });
}
