import { sumOf } from '../engine/amounts';
import { addDays, addMonths, today } from '../engine/clock';
import type { Draft } from '../engine/records';
import type { Seeds } from '../engine/seeds';
import { round, stampOf, tradingDay, type Curve, type Scheme } from '../rules/funds.navs';
import type { Facts } from '../rules/funds.schemes';
import { funds, houses, papers, subCategories, type AssetClass } from './funds.catalogue';

function holdingsOf(seeds: Seeds, assets: AssetClass): Draft<'MfAsset'>[] {
  const size = seeds.amount(800, 40_000, 10) * 1e7;
  const invested = seeds.number(94, 98);
  const drawn = papers[assets].map((paper) => ({ paper, weight: 1 + 4 * seeds.chance() ** 2 }));
  const all = sumOf(drawn, ({ weight }) => weight);
  return drawn
    .toSorted((a, b) => b.weight - a.weight)
    .map(({ paper: [InstrumentName, Industry], weight }) => {
      const AssetsPerc = round((weight / all) * invested);
      return {
        IsinDetail: { InstrumentName, Industry },
        AssetsPerc,
        MarketValue: round((size * AssetsPerc) / 100),
      };
    });
}

const limits: [TxnType: string, SysFreq: string, SysDates: string, MinAmt: number][] = [
  ['B', '', '', 1000],
  ['V', 'M', '', 500],
  ['V', 'Q', '1/7/14/21/28', 1500],
  ['Y', 'M', '1/5/10/15/20/25', 1000],
  ['Y', 'W', '', 500],
  ['J', 'M', '', 500],
  ['J', 'Q', '1/10/20', 1500],
];

export function addSchemes(seeds: Seeds): void {
  const { db } = seeds;
  for (const [code, [name]] of Object.entries(houses))
    db.insert('MfAmc', { Amc: code, AmcCode: code, MfuAmc: code, Slug: `${name} Mutual Fund`, Active: true });
  const subCategoryNames = Object.keys(subCategories);

  for (const [index, [FundCode, name, subCategory, level, traits = {}]] of funds.entries()) {
    const [house, Registrar] = houses[FundCode];
    const [assets, usual, swing, risk, benchmark] = subCategories[subCategory];
    const category = db.find('MfuCat', { Slug: assets }) ?? db.insert('MfuCat', { Slug: assets });
    const MfuSubCatId = String(subCategoryNames.indexOf(subCategory) + 1);
    const PrefName = `${house} ${name}`;
    // A week more, so that the history is the full number of years whatever today's weekday.
    const launch = tradingDay(addDays(addMonths(today(), -12 * (traits.years ?? 10)), traits.years ? -7 : 3));
    const growth = traits.growth ?? usual * (0.92 + 0.2 * seeds.chance());
    const curve: Curve = { seed: 100 + index, launch, level, growth, swing };
    const expense = (swing > 0.05 ? 1.4 : 0.3) + seeds.number(0, 50) / 100;
    const Rating = traits.recommended ? seeds.number(4, 5) : traits.growth ? 1 : seeds.number(2, 4);
    const FundManagers = ['Primary', 'Co-manager'].slice(0, seeds.number(1, 2)).map((Type) => {
      const { FullName, Sex } = seeds.person();
      return { Salutation: Sex === 'F' ? 'Ms.' : 'Mr.', Name: FullName, Type, Rating };
    });
    const $facts: Facts = {
      holdings: holdingsOf(seeds, assets),
      benchmark: {
        name: benchmark,
        curve: { seed: Number(MfuSubCatId) + 10, launch, level: 15_000, growth: usual * 0.94, swing },
      },
    };

    const addPlan = (
      code: string,
      SufName: string,
      own: Partial<Curve>,
      values: Draft<'MfuScheme'> = {},
    ): Scheme => {
      const PlanName = `${PrefName} - ${SufName}`;
      const direct = values.PlanType === 'DIR';
      const isin = () =>
        `INF${String(index + 101)}${seeds.capitals(1)}01${seeds.capitals(2)}${seeds.digits(1)}`;
      const registered = db.insert('MfScheme', { SchemeName: PlanName });
      const scheme = db.insert('MfuScheme', {
        FundCode,
        SchemeCode: `${index + 101}${code}`,
        PlanName,
        PrefName,
        SufName,
        DivOpt: 'NA',
        PlanOpt: 'GR',
        PlanType: 'REG',
        SchemeType: 'OE',
        PriIsin: isin(),
        SecIsin: values.DivOpt === 'BOTH' ? isin() : '',
        Rating,
        SipAllowed: true,
        PurAllowed: true,
        SwitchOutAllowed: true,
        StpOutAllowed: true,
        RedeemAllowed: true,
        SwpAllowed: true,
        MfSchemeId: registered.Id,
        MfuCatId: category.Id,
        MfuSubCatId,
        MfuSubCat: { MfuCatId: category.Id, MfuSubCatId, Slug: subCategory },
        FundDetailName: PrefName,
        FundDetail: {
          FundName: PrefName,
          Category: subCategory,
          FdSubCat: { SubCategoryName: subCategory },
          Registrar,
          RiskometerOnDate: risk,
          AnnualExpense: `${(direct ? expense * 0.45 : expense).toFixed(2)}%`,
          ExitLoad: swing > 0.05 ? '1% if redeemed or switched out within 365 days of allotment' : 'Nil',
          AllotmentDate: stampOf(launch),
          FundManagers,
        },
        $curve: { ...curve, ...own },
        $facts,
        ...values,
      });
      db.update('MfScheme', registered.Id, { MfuSchemeId: scheme.Id });
      for (const [TxnType, SysFreq, SysDates, MinAmt] of limits) {
        const { SchemeCode } = scheme;
        const SysFreqOpt = SysDates ? 'S' : 'A';
        const EndDate = stampOf('2099-12-31');
        db.insert('MfuThreshold', {
          FundCode,
          SchemeCode,
          TxnType,
          SysFreq,
          SysFreqOpt,
          SysDates,
          MinAmt,
          EndDate,
        });
      }
      return scheme;
    };

    const regular = addPlan('RG', 'Regular Plan Growth', {});
    if (traits.recommended) db.insert('MfRecFunds', { MfuSchemeId: regular.Id });
    const cheaper = { level: level * (1 + expense / 20), growth: growth + expense / 180 };
    addPlan('DG', 'Direct Plan Growth', cheaper, { PlanType: 'DIR' });
    if (traits.dividend) {
      const paying = { level: level * 0.4, growth: growth - 0.048 };
      addPlan('RD', 'Regular Plan IDCW', paying, { PlanOpt: 'DIV', DivOpt: traits.dividend });
    }
    if (traits.closedPlan) {
      const closed = { SipAllowed: false, PurAllowed: false, FundDetailName: '' };
      addPlan('IG', 'Institutional Plan Growth', { level: level * 1.1 }, closed);
    }
  }
}
