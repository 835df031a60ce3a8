import { sumOf } from '../engine/amounts';
import { addMonths, dayMs, today } from '../engine/clock';
import type { PdfBlock } from '../engine/pdf';
import { refuse } from '../engine/refusal';
import type { Db } from '../engine/store';
import { asInput, asText, type Input } from '../engine/values';
import { percentOf, xirr, type Flow } from './funds.ledger';
import { curveOf, navOn, round, stampOf, type Scheme } from './funds.navs';
import { rupees, writtenDay } from './funds.reports';

/** What is recommended for a plan, and how it would have fared. Every figure follows from the NAVs. */

type Recipe = [Name: string, RiskTier: string, leastMonths: number, weights: Record<string, number>];

/** No weight is below 10, so that each fund of a SIP of ₹5,000 reaches its minimum. */
const recipes: Recipe[] = [
  [
    'Conservative',
    'Low',
    0,
    {
      'Himagiri Liquid Fund': 30,
      'Banyan Corporate Bond Fund': 30,
      'Tamarai Medium Term Bond Fund': 20,
      'Himagiri Balanced Advantage Fund': 20,
    },
  ],
  [
    'Balanced',
    'Moderate',
    24,
    {
      'Himagiri Bluechip Fund': 30,
      'Banyan Equity Hybrid Fund': 30,
      'Banyan Corporate Bond Fund': 25,
      'Kaveri Gold Savings Fund': 15,
    },
  ],
  [
    'Growth',
    'High',
    36,
    {
      'Himagiri Bluechip Fund': 30,
      'Tamarai Flexi Cap Fund': 30,
      'Kaveri Large & Mid Cap Fund': 25,
      'Banyan Corporate Bond Fund': 15,
    },
  ],
  [
    'Wealth Creation',
    'High',
    60,
    {
      'Himagiri Mid Cap Opportunities Fund': 30,
      'Tamarai Flexi Cap Fund': 25,
      'Kaveri Small Cap Fund': 25,
      'Peepal Small Cap Fund': 20,
    },
  ],
];

export function planOf(given: unknown) {
  const input = asInput(given);
  const [HorizonMonths, Amount] = [Number(input.HorizonMonths), Number(input.Amount)];
  if (!Number.isInteger(HorizonMonths) || HorizonMonths < 1 || HorizonMonths > 1200)
    refuse('ERR_INVALID_VALUE', 'The horizon must lie between one month and 100 years');
  if (!(Amount > 0 && Number.isFinite(Amount))) refuse('ERR_INVALID_VALUE', 'Please enter an amount');
  const Mode = input.Mode === 'Sip' ? 'Sip' : 'Lumpsum';
  return {
    Reason: asText(input.Reason),
    HorizonMonths,
    ExpectedReturnPct: Number(input.ExpectedReturnPct) || 0,
    Amount,
    Mode,
  };
}
type Plan = ReturnType<typeof planOf>;

const yearsBetween = (from: string, to: string) => (Date.parse(to) - Date.parse(from)) / (365 * dayMs);
const later = (a: string, b: string) => (a > b ? a : b);
const navAt = (scheme: Scheme, day?: string) => navOn(scheme, day)?.nav ?? 0;

/** Per cent a year over the last months, or since the launch of a younger scheme. */
function growthOf(scheme: Scheme, months: number): number {
  const from = later(addMonths(today(), -months), curveOf(scheme).launch);
  return round(((navAt(scheme) / navAt(scheme, from)) ** (1 / yearsBetween(from, today())) - 1) * 100);
}

const fullGrowthOf = (scheme: Scheme, months: number) =>
  navOn(scheme, addMonths(today(), -months)) ? growthOf(scheme, months) : null;

function periodOf(horizon: number): [ReturnColumn: string, months: number] {
  if (horizon > 60) return ['5Y+', horizon];
  return horizon === 60 ? ['5Y', 60] : horizon >= 36 ? ['3Y', 36] : ['1Y', 12];
}

export function adviceFor(db: Db, plan: Plan) {
  const [ReturnColumn, months] = periodOf(plan.HorizonMonths);
  const open = db.where('MfuScheme', { PlanType: 'REG', PlanOpt: 'GR', PurAllowed: true, SipAllowed: true });
  /** The share of a category's funds that beat the plan's return. */
  const matchOf = ({ MfuCatId }: Scheme) => {
    const peers = open.filter((peer) => peer.MfuCatId === MfuCatId);
    return peers.filter((peer) => growthOf(peer, months) >= plan.ExpectedReturnPct).length / peers.length;
  };

  const Baskets = recipes.map(([Name, RiskTier, leastMonths, weights]) => {
    let [weighed, given] = [0, 0];
    const Allocations = Object.entries(weights).map(([name, WeightPct]) => {
      const MfuScheme = open.find(({ PrefName }) => PrefName === name);
      if (!MfuScheme) throw new Error(`${name} has no open plan`);
      // Rounding the running total leaves no rupee over.
      weighed += WeightPct;
      const Amount = round(
        (weighed === 100 ? plan.Amount : Math.floor((plan.Amount * weighed) / 100)) - given,
      );
      given += Amount;
      return {
        WeightPct,
        Amount,
        HistoricalReturn: growthOf(MfuScheme, months),
        CategorySlug: db.get('MfuCat', MfuScheme.MfuCatId)?.Slug,
        Return1Y: fullGrowthOf(MfuScheme, 12),
        Return3Y: fullGrowthOf(MfuScheme, 36),
        Return5Y: fullGrowthOf(MfuScheme, 60),
        MfuSchemeId: MfuScheme.Id,
        MfuScheme,
      };
    });
    const Enabled = plan.HorizonMonths >= leastMonths;
    return {
      Name,
      RiskTier,
      ConfidencePct: round(sumOf(Allocations, (fund) => fund.WeightPct * matchOf(fund.MfuScheme))),
      ExpectedReturnPct: round(sumOf(Allocations, (fund) => fund.WeightPct * fund.HistoricalReturn) / 100),
      Enabled,
      DisabledReason: Enabled ? '' : `Needs ${leastMonths / 12} years or more`,
      Allocations,
    };
  });
  const Warning = Baskets.every(({ Enabled }) => Enabled)
    ? ''
    : 'This horizon is too short to sit out a fall of the markets, so the riskier baskets are not offered.';
  return { ...plan, ExpectedReturn: plan.ExpectedReturnPct, ReturnColumn, Warning, Baskets };
}
type Basket = ReturnType<typeof adviceFor>['Baskets'][number];

function outcomeOf(paid: Flow[], corpus: number) {
  const TotalInvested = round(-sumOf(paid, ([, amount]) => amount));
  return {
    TotalInvested,
    FinalCorpus: round(corpus),
    Xirr: (xirr([...paid, [today(), corpus]]) ?? 0) / 100,
    AbsoluteReturnPct: percentOf(corpus - TotalInvested, TotalInvested),
  };
}

/** The plan as if it had begun one horizon ago. Before its launch a scheme is taken to have grown as it has since. */
export function replayOf({ HorizonMonths, Mode }: Plan, { Name, RiskTier, Allocations }: Basket) {
  const start = addMonths(today(), -HorizonMonths);
  const days = Array.from({ length: Mode === 'Sip' ? HorizonMonths : 1 }, (_, month) =>
    addMonths(start, month),
  );
  const Legs = Allocations.map(({ MfuScheme: scheme, Amount, CategorySlug, WeightPct }) => {
    const { launch } = curveOf(scheme);
    const rate = growthOf(scheme, HorizonMonths) / 100;
    const priceOn = (day: string) =>
      navOn(scheme, day)?.nav ?? navAt(scheme, launch) / (1 + rate) ** yearsBetween(day, launch);
    const paid = days.map((day): Flow => [day, -Amount]);
    const ExtrapPeriodMonths = Math.max(0, Math.round(12 * yearsBetween(start, launch)));
    return {
      ...outcomeOf(paid, sumOf(days, (day) => Amount / priceOn(day)) * navAt(scheme)),
      paid,
      PlanName: scheme.PlanName,
      CategorySlug,
      WeightPct,
      PerInstallment: Amount,
      EarliestNavDate: stampOf(launch),
      RealPeriodMonths: HorizonMonths - ExtrapPeriodMonths,
      ExtrapPeriodMonths,
      RealPeriodXirr: rate,
      Note: ExtrapPeriodMonths
        ? `Launched on ${writtenDay(launch)}; the ${ExtrapPeriodMonths} months before are estimated.`
        : '',
    };
  });
  return {
    ...outcomeOf(
      Legs.flatMap(({ paid }) => paid),
      sumOf(Legs, ({ FinalCorpus }) => FinalCorpus),
    ),
    BasketName: Name,
    RiskTier,
    Warnings: Legs.some(({ Note }) => Note)
      ? ['Not every fund is as old as this horizon, so part of the replay is an estimate.']
      : [],
    Legs,
  };
}

export function reportOf(db: Db, input: Input): PdfBlock[] {
  const plan = planOf(input);
  const { Baskets, Warning, ReturnColumn } = adviceFor(db, plan);
  const facts = {
    Customer: asText(input.CustomerName),
    Mobile: asText(input.CustomerMobile),
    PAN: asText(input.CustomerPan),
    'Date of birth': writtenDay(input.CustomerDob),
    Goal: plan.Reason,
    Horizon: `${plan.HorizonMonths} months`,
    [plan.Mode === 'Sip' ? 'Monthly SIP' : 'One-time investment']: rupees(plan.Amount),
  };
  const pagesOf = (basket: Basket): PdfBlock[] => {
    const { TotalInvested, FinalCorpus, Warnings } = replayOf(plan, basket);
    return [
      { heading: `${basket.Name} (${basket.RiskTier} risk)` },
      {
        head: ['Fund', 'Category', 'Weight %', 'Amount', `Return ${ReturnColumn} %`],
        rows: basket.Allocations.map((fund) => [
          fund.MfuScheme.PlanName,
          fund.CategorySlug,
          fund.WeightPct,
          fund.Amount,
          fund.HistoricalReturn,
        ]),
        total: ['Total', '', 100, plan.Amount, basket.ExpectedReturnPct],
      },
      `Begun ${plan.HorizonMonths} months ago, ${rupees(TotalInvested)} would be worth ${rupees(FinalCorpus)} today.`,
      ...Warnings,
    ];
  };
  return [
    { facts },
    ...(Warning ? [Warning] : []),
    ...Baskets.filter(({ Enabled }) => Enabled).flatMap(pagesOf),
    'Past returns are no promise of future ones.',
  ];
}
