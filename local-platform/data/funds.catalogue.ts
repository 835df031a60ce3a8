/** Invented fund houses and their funds. */

/** By code, which also names the logo: the house and its registrar. */
export const houses = {
  H: ['Himagiri', 'North Registry'],
  T: ['Tamarai', 'South Registry'],
  K: ['Kaveri', 'South Registry'],
  B: ['Banyan', 'North Registry'],
  SH: ['Sahyadri', 'North Registry'],
  PP: ['Peepal', 'South Registry'],
  P: ['Pournami', 'North Registry'],
  M: ['Mandovi', 'North Registry'],
  Z: ['Zephyr', 'South Registry'],
} as const;

export type AssetClass = 'Equity' | 'Debt' | 'Hybrid' | 'Cash' | 'Gold';

type SubCategory = [AssetClass, growth: number, swing: number, risk: string, benchmark: string];

export const subCategories = {
  'Large Cap Fund': ['Equity', 0.12, 0.13, 'VERY HIGH', 'India 100 Index'],
  'Large & Mid Cap Fund': ['Equity', 0.135, 0.15, 'VERY HIGH', 'India 250 Index'],
  'Mid Cap Fund': ['Equity', 0.16, 0.18, 'VERY HIGH', 'India Midcap Index'],
  'Small Cap Fund': ['Equity', 0.175, 0.22, 'VERY HIGH', 'India Smallcap Index'],
  'Flexi Cap Fund': ['Equity', 0.13, 0.14, 'VERY HIGH', 'India 500 Index'],
  ELSS: ['Equity', 0.125, 0.15, 'VERY HIGH', 'India 500 Index'],
  'Sectoral Fund': ['Equity', 0.1, 0.24, 'VERY HIGH', 'India 500 Index'],
  Hybrid: ['Hybrid', 0.1, 0.08, 'HIGH', 'India Balanced Index'],
  'Long Duration Fund': ['Debt', 0.072, 0.025, 'MODERATE', 'Long Bond Index'],
  'Medium Duration Fund': ['Debt', 0.07, 0.015, 'MODERATE', 'Medium Bond Index'],
  Debt: ['Debt', 0.068, 0.008, 'LOW TO MODERATE', 'Short Bond Index'],
  'Liquid Fund': ['Cash', 0.06, 0, 'LOW', 'Money Market Index'],
  'Gold Fund': ['Gold', 0.105, 0.12, 'HIGH', 'Domestic Gold Price'],
} as const satisfies Record<string, SubCategory>;

interface Traits {
  recommended?: true;
  /** It also has a dividend plan, with this `DivOpt`. */
  dividend?: 'PAYOUT' | 'REINV' | 'BOTH';
  /** It also has an old plan that takes no more money. */
  closedPlan?: true;
  years?: number;
  growth?: number;
}

type Fund = [house: keyof typeof houses, name: string, keyof typeof subCategories, nav: number, Traits?];

export const funds: Fund[] = [
  ['H', 'Bluechip Fund', 'Large Cap Fund', 96, { recommended: true, dividend: 'BOTH', closedPlan: true }],
  ['H', 'Mid Cap Opportunities Fund', 'Mid Cap Fund', 184, { recommended: true }],
  ['H', 'Balanced Advantage Fund', 'Hybrid', 52, { dividend: 'PAYOUT' }],
  ['H', 'Liquid Fund', 'Liquid Fund', 4870],
  ['T', 'Flexi Cap Fund', 'Flexi Cap Fund', 1640, { recommended: true }],
  ['T', 'Tax Saver Fund', 'ELSS', 128, { dividend: 'PAYOUT' }],
  ['T', 'Medium Term Bond Fund', 'Medium Duration Fund', 44],
  ['T', 'Liquid Fund', 'Liquid Fund', 3120],
  ['K', 'Large & Mid Cap Fund', 'Large & Mid Cap Fund', 312, { recommended: true }],
  ['K', 'Small Cap Fund', 'Small Cap Fund', 148, { recommended: true }],
  ['K', 'Long Duration Fund', 'Long Duration Fund', 78, { dividend: 'REINV' }],
  ['K', 'Gold Savings Fund', 'Gold Fund', 31],
  ['B', 'Frontline Equity Fund', 'Large Cap Fund', 468],
  ['B', 'Equity Hybrid Fund', 'Hybrid', 236, { recommended: true, dividend: 'REINV' }],
  ['B', 'Corporate Bond Fund', 'Debt', 104, { recommended: true }],
  ['B', 'Liquid Fund', 'Liquid Fund', 412],
  ['SH', 'Emerging Leaders Fund', 'Large & Mid Cap Fund', 87, { years: 8 }],
  ['SH', 'Mid Cap Fund', 'Mid Cap Fund', 112, { dividend: 'BOTH' }],
  ['SH', 'Medium Duration Fund', 'Medium Duration Fund', 29],
  ['PP', 'Flexi Cap Fund', 'Flexi Cap Fund', 74, { years: 9 }],
  ['PP', 'Small Cap Fund', 'Small Cap Fund', 14, { years: 2, recommended: true }],
  ['PP', 'Short Term Debt Fund', 'Debt', 18, { years: 7 }],
  ['P', 'ELSS Tax Saver Fund', 'ELSS', 58],
  ['P', 'Multi Asset Fund', 'Hybrid', 66],
  ['M', 'Long Term Bond Fund', 'Long Duration Fund', 85],
  ['Z', 'Media & Telecom Fund', 'Sectoral Fund', 7.4, { years: 6, growth: -0.09 }],
  ['Z', 'Small Cap Fund', 'Small Cap Fund', 38, { years: 7 }],
  ['Z', 'Gold Fund', 'Gold Fund', 24, { years: 8 }],
];

type Paper = [name: string, industry: string];

const shares: Paper[] = [
  ['Coromandel Union Bank Ltd.', 'Banks'],
  ['Deccan Merchants Bank Ltd.', 'Banks'],
  ['Narmada Gramin Bank Ltd.', 'Banks'],
  ['Nilgiri Software Ltd.', 'IT - Software'],
  ['Yamuna Infosystems Ltd.', 'IT - Software'],
  ['Konkan Petroleum Ltd.', 'Petroleum Products'],
  ['Garuda Motors Ltd.', 'Automobiles'],
  ['Chetak Auto Parts Ltd.', 'Automobiles'],
  ['Sanjeevani Pharma Ltd.', 'Pharmaceuticals'],
  ['Tulsi Laboratories Ltd.', 'Pharmaceuticals'],
  ['Annapurna Foods Ltd.', 'Consumer Goods'],
  ['Mayura Paints Ltd.', 'Consumer Goods'],
  ['Vindhya Cement Ltd.', 'Construction'],
  ['Setu Engineering Ltd.', 'Construction'],
  ['Surya Grid Ltd.', 'Power'],
  ['Meghdoot Telecom Ltd.', 'Telecom'],
];

const bonds: Paper[] = [
  ['7.18% Government of India 2033', 'Sovereign'],
  ['7.10% Government of India 2034', 'Sovereign'],
  ['7.30% Government of India 2053', 'Sovereign'],
  ['91 Day Treasury Bill', 'Sovereign'],
  ['7.42% Tamil Nadu State Loan 2035', 'State Loans'],
  ['7.38% Karnataka State Loan 2036', 'State Loans'],
  ['Surya Grid Ltd. 7.65% NCD', 'Power'],
  ['Griha Housing Finance 7.90% NCD', 'Finance'],
  ['Vahan Credit Ltd. 8.20% NCD', 'Finance'],
  ['Coromandel Union Bank Deposit', 'Banks'],
  ['Deccan Merchants Bank Deposit', 'Banks'],
];

/** What funds of each class hold. */
export const papers: Record<AssetClass, Paper[]> = {
  Equity: shares,
  Debt: bonds,
  Cash: bonds.slice(3),
  Hybrid: [...shares.slice(0, 9), ...bonds.slice(0, 5)],
  Gold: [['Gold, 995 fineness', 'Gold']],
};
