type Rates = readonly [individual: number, others: number];

const section = (key: string, above: number, withPan: Rates, withoutPan: Rates, rule: string) => ({
  key,
  above,
  withPan,
  withoutPan,
  rule,
});

export const PROPERTY_SALE = 'TDS_194IA_TITLE';

/** Keys and rules are those of the translations. An individual pays only on an amount above the threshold. */
export const tdsSections = [
  section('192A-Premature_withdrawal_from_EPF', 50_000, [10, 0], [30, 0], 'TDS_192A_DESC'),
  section('193-Interest_on_securities', 10_000, [10, 10], [20, 20], 'TDS_193_DESC'),
  section(
    '194-Divident other than dividend as referred to in Section 115-0',
    5000,
    [10, 10],
    [20, 20],
    'TDS_194_DESC',
  ),
  section('194A-Interest_other_than_banks', 5000, [10, 10], [20, 20], 'TDS_194_DESC'),
  section('194A-Interest_from_banks', 40_000, [10, 10], [20, 20], 'TDS_194A_BANKS_DESC'),
  section('TDS_194B_TITLE', 10_000, [30, 30], [30, 30], 'TDS_194B_DESC'),
  section('194BB-Income_from_horse_race_winnings', 10_000, [30, 30], [30, 30], 'TDS_194B_DESC'),
  section('194C-Single_Payment_to_Contractor/Subcontractor', 30_000, [1, 2], [20, 20], 'TDS_194C_DESC'),
  section('194C-FY_Payment_to_Contractor/Subcontractor', 30_000, [1, 2], [20, 20], 'TDS_194C_DESC'),
  section('194D-TDS_on_insurance_commission', 15_000, [5, 10], [20, 20], 'TDS_194D_DESC'),
  section('194H-Commission_or_brokerage', 15_000, [5, 5], [20, 20], 'TDS_194D_DESC'),
  section('194I(A)-Rent_on_plant_and_machinery', 240_000, [2, 2], [20, 20], 'TDS_194IA_DESC'),
  section('TDS_194IB_TITLE', 240_000, [10, 10], [20, 20], 'TDS_194IB_DESC'),
  // Fifty lakh "or more".
  section(PROPERTY_SALE, 4_999_999, [1, 1], [20, 20], 'TDS_194IA_DESC'),
  section('194IB-Rent_payment_to_landlord', 50_000, [5, 0], [20, 0], 'TDS_194I_SAME_DESC'),
  section('194J-Fees_for_professional_service,_royalty', 30_000, [10, 10], [20, 20], 'TDS_194J_PROF_DESC'),
  section('194J-Fees_for_technical/call_center', 30_000, [2, 2], [20, 20], 'TDS_194J_TECH_DESC'),
  section('TDS_194K_TITLE', 5000, [10, 10], [10, 10], 'TDS_194K_DESC'),
  section('TDS_194O_TITLE', 500_000, [1, 1], [5, 5], 'TDS_194O_DESC'),
] as const;

export const tdsSection = (key: string) => tdsSections.find((entry) => entry.key === key) ?? tdsSections[0];

export function tdsOf(
  key: string,
  amount: number,
  { individual, pan }: { individual: boolean; pan: boolean },
) {
  const { above, withPan, withoutPan } = tdsSection(key);
  if (individual && amount <= above) return 0;
  return (amount * (pan ? withPan : withoutPan)[individual ? 0 : 1]) / 100;
}
