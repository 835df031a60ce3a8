import type { Seeds } from '../engine/seeds';

const rewards: Record<string, string[]>[] = [
  {
    Travel: ['Four lounge visits a year', '5X points on flights and hotels'],
    Dining: ['15% off at partner restaurants'],
  },
  {
    Shopping: ['5% back on online orders', 'A ₹500 voucher for each ₹50,000 spent'],
    Movies: ['A second ticket free, once a month'],
  },
  { Fuel: ['1% surcharge waived up to ₹250 a month'], Bills: ['2% back on electricity and mobile bills'] },
];

/** What the lenders offer, before it is worked out for a lead. Each serves most of the large cities. */
export function addLenderOffers(seeds: Seeds): void {
  const { db } = seeds;
  for (const { Name: Institution, Slug } of db.all('ProductInstitution')) {
    const MinMonIncome = seeds.amount(15_000, 35_000);
    const PrePayCharges = `${seeds.number(2, 5)}%`;
    const ProcFeePer = seeds.number(1, 3);
    db.insert('LoanProduct', {
      Name: `${Slug} Personal Loan`,
      Slug: Slug ?? '',
      Institution,
      MinMonIncome,
      PrePayCharges,
      ProcFeeMin: 999,
      ProcFeeMax: 9999,
      ProcFeePer,
      IntRateMin: seeds.number(105, 160) / 10,
      ProcFee: seeds.pick([ProcFeePer, ProcFeePer, ProcFeePer - 0.5, 999, 2999, 7500]),
      Tenure: 6,
      CusTenure: 3,
    });
    for (const Pincode of ['600017', '600040', '641001', '560034']) {
      if (seeds.often(0.6)) db.insert('BankServiceablePincode', { CompanyName: Slug, Pincode });
    }
  }
  for (const { Name, Slug } of db.where('Product', { Type: 'Credit Card' })) {
    const AnnualFee = seeds.pick(Name?.includes('Free') ? [0] : [0, 499, 999, 2500]);
    const AnnualFeeDesc = AnnualFee ? `₹${AnnualFee} a year, waived on spends` : 'Lifetime free';
    const MinMonIncome = seeds.amount(20_000, 60_000);
    const SuitedFor = seeds.pick(['Shopping', 'Travel', 'Fuel', 'Dining']);
    const SpecialOffer = seeds.pick(['500 bonus points', 'Two lounge visits', '5% cashback']);
    db.insert('CreditCardProduct', {
      Name: Slug,
      Slug: Name,
      MinMonIncome,
      AnnualFee,
      AnnualFeeDesc,
      SuitedFor,
      SpecialOffer,
      Highlights: [`${SpecialOffer} in the first month`, 'Up to 50 days without interest', AnnualFeeDesc],
      RewardValue: ['1 point for each ₹100', `4 points for each ₹100 on ${SuitedFor.toLowerCase()}`],
      Hits: seeds.pick(rewards),
    });
  }
}
