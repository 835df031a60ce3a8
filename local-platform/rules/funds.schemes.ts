import { sumOf } from '../engine/amounts';
import { addMonths, dayOf, today } from '../engine/clock';
import type { Draft } from '../engine/records';
import { refuse } from '../engine/refusal';
import type { Api } from '../engine/rules';
import type { Db } from '../engine/store';
import { asInput, asList, asText } from '../engine/values';
import {
  curveOf,
  dividendsOf,
  navOn,
  navsOf,
  round,
  stampOf,
  type Curve,
  type NavPoint,
  type Scheme,
} from './funds.navs';

/** What `FundInfo` tells beside the scheme's own columns; all plans of a fund share it. */
export interface Facts {
  /** The largest first. */
  holdings: Draft<'MfAsset'>[];
  benchmark: { name: string; curve: Curve };
}

export const factsOf = (scheme: Scheme) => scheme.$facts as Facts;

export function schemeByIsin(db: Db, isin: unknown): Scheme | undefined {
  const text = asText(isin);
  return text
    ? (db.find('MfuScheme', { PriIsin: text }) ?? db.find('MfuScheme', { SecIsin: text }))
    : undefined;
}

export function sectorsOf({ holdings }: Facts): Draft<'MfAsset'>[] {
  const industries = new Set(holdings.map((asset) => asset.IsinDetail?.Industry));
  return [...industries]
    .map((Industry) => {
      const own = holdings.filter((asset) => asset.IsinDetail?.Industry === Industry);
      const add = (column: 'AssetsPerc' | 'MarketValue') => round(sumOf(own, (asset) => asset[column]));
      return { IsinDetail: { Industry }, AssetsPerc: add('AssetsPerc'), MarketValue: add('MarketValue') };
    })
    .toSorted((a, b) => b.AssetsPerc - a.AssetsPerc);
}

const seriesOf = (Isin: string | null | undefined, points: NavPoint[], Periods = points.map(() => '')) => ({
  Isin,
  Periods,
  Dates: points.map(({ day }) => stampOf(day)),
  Navs: points.map(({ nav }) => nav),
  Ts: points.map(({ day }) => Date.parse(day) / 1000),
});

const periods = { '0d': 0, '1m': 1, '3m': 3, '6m': 6, '1y': 12, '3y': 36, '5y': 60 };

export function serveSchemes({ db, record, query }: Api) {
  record('MfuScheme', {
    fields: {
      MfNav(scheme) {
        const latest = navOn(scheme);
        return latest && { Isin: scheme.PriIsin, Date: stampOf(latest.day), Nav: latest.nav };
      },
    },
  });

  record('MfRecFunds', {
    fields: {
      Nav({ MfuSchemeId }) {
        const scheme = db.get('MfuScheme', MfuSchemeId);
        if (!scheme) return null;
        const days = Object.values(periods).map((months) => addMonths(today(), -months));
        const points = days.map((day) => navOn(scheme, day) ?? { day, nav: 0 });
        return seriesOf(scheme.PriIsin, points, Object.keys(periods));
      },
    },
  });

  query('FundInfo', ({ Input }) =>
    asList(asInput(Input).MfuSchemes)
      .slice(0, 20)
      .flatMap((asked) => db.get('MfuScheme', asInput(asked).Id) ?? [])
      .map((scheme) => {
        const facts = factsOf(scheme);
        const sectors = sectorsOf(facts);
        const topTen = (assets: Draft<'MfAsset'>[]) =>
          round(sumOf(assets.slice(0, 10), (asset) => asset.AssetsPerc));
        return {
          FormattedDate: navOn(scheme)?.day.split('-').toReversed().join('/'),
          MfuScheme: scheme,
          MfHoldings: facts.holdings,
          MfSectors: sectors,
          // The first is that of the sectors, the second that of the holdings.
          Top10AssetsPerc: topTen(sectors),
          TotalAssetsPerc: topTen(facts.holdings),
          MfNav: seriesOf(scheme.PriIsin, navsOf(curveOf(scheme))),
          BenchmarkNav: seriesOf('', navsOf(facts.benchmark.curve)),
          BenchmarkName: facts.benchmark.name,
          ProxyName: '',
        };
      }),
  );

  query('MfNav', ({ MfNavInput }) => {
    const { Isin, Dates } = asInput(MfNavInput);
    const scheme = schemeByIsin(db, Isin);
    const days = asList(Dates).flatMap((date) => dayOf(date) ?? []);
    // A point keeps the day it was asked for, so that two schemes can be laid side by side.
    const points = days.toSorted().flatMap((day) => {
      const found = scheme && day <= today() ? navOn(scheme, day) : undefined;
      return found ? { day, nav: found.nav } : [];
    });
    return seriesOf(asText(Isin), points);
  });

  query('MfSchemeDividends', ({ Input }) => {
    const { Isin, FromDate, ToDate, Units: asked } = asInput(Input);
    const scheme = schemeByIsin(db, Isin) ?? refuse('ERR_INVALID_INPUT', 'No scheme has this ISIN');
    const [from, to] = [dayOf(FromDate), dayOf(ToDate)];
    if (!from || !to || from > to) return refuse('ERR_INVALID_INPUT', 'The dates are not in order');
    const dividends = dividendsOf(scheme, from, to);
    const Units = Math.max(Number(asked) || 0, 0);
    const TotalPerUnit = round(sumOf(dividends, ({ perUnit }) => perUnit));
    const TxnType = scheme.DivOpt === 'REINV' ? 'Dividend Reinvest' : 'Dividend Payout';
    return {
      Isin,
      FromDate: from,
      ToDate: to,
      Units,
      TotalPerUnit,
      TotalDividend: round(Units * TotalPerUnit),
      Dividends: dividends.map(({ day, perUnit }) => ({ Date: stampOf(day), PerUnit: perUnit, TxnType })),
    };
  });
}
