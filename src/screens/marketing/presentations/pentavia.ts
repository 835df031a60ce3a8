import { compactForm, CRORE, LAKH, readAmount, THOUSAND } from '@/utils/amounts';

type Values = Readonly<Record<string, unknown>>;

/** Of the yearly premium, in percent. */
const INCOME = 40.8;
const PREMIUM_YEARS = 10;
const MATURITY_GROWTH = 0.02;
const LAST_ROW = 30;
const LONGEST = 100;

const plain = (number: number) =>
  String(number).includes('e-') ? number.toFixed(20).replace(/\.?0+$/, '') : String(number);

const short = compactForm({
  units: [
    [CRORE, ' Cr', 1],
    [LAKH, ' L', 1],
    [THOUSAND, ' K', 1],
  ],
  symbol: '',
  below: (amount) => plain(Number(amount.toFixed(2))),
});

const textOf = (value: unknown) => (typeof value === 'string' ? value : '');
const leadingNumber = (text: string) => Number.parseFloat(text) || 0;
const yearsOf = (values: Values) => Number.parseInt(textOf(values['Policy Duration']), 10) || 0;

/** The shares of equity and insurance in "90/10". */
function sharesOf(values: Values): [number, number] | undefined {
  const [equity, insurance, ...rest] = (textOf(values['Plan Type']) || '0/0')
    .split('/')
    .map((share) => readAmount(share));
  return equity === undefined || insurance === undefined || rest.length ? undefined : [equity, insurance];
}

/** What cannot be projected, by the name of its field. */
export const checkQMPentavia = (values: Values): Record<string, string> => ({
  ...(!sharesOf(values) && { 'Plan Type': 'Enter two numbers, such as 90/10' }),
  ...(yearsOf(values) > LONGEST && { 'Policy Duration': 'Enter at most 100 years' }),
});

/** The values with the figures of the wealth report: an amount split between equity and insurance, year by year. */
export function handleQMPentavia(values: Values) {
  const amount = leadingNumber(textOf(values['Investment Amount']).replace(/[₹,]/g, ''));
  const [equityShare, insuranceShare] = sharesOf(values) ?? [0, 0];
  const duration = yearsOf(values);
  const returns = leadingNumber(textOf(values['Returns (%)']));

  const premium = (amount * insuranceShare) / 100;
  const income = duration > 0 ? (premium * INCOME) / 100 : 0;
  const monthly = income / 12;
  const rate = (1 + returns / 100) ** (1 / 12) - 1;
  const maturity =
    amount * (insuranceShare / 100) * (((1 + MATURITY_GROWTH) ** duration - 1) / MATURITY_GROWTH);

  const years = [];
  let equity = (amount * equityShare) / 100;
  for (let year = 1; year <= duration; year++) {
    const sip =
      rate === 0 ? monthly * 12 * year : ((monthly * ((1 + rate) ** (12 * year) - 1)) / rate) * (1 + rate);
    const wealth = equity + (equity * returns) / 100;
    years.push({
      year,
      sip,
      opening: equity.toFixed(2),
      sipGrowth: sip.toFixed(2),
      closing: wealth.toFixed(1),
    });
    // From the second year on, the premium is paid out of the equity.
    equity = year < PREMIUM_YEARS ? wealth - premium : wealth;
  }
  const [first, second, third] = years.map(({ opening }) => short(opening));
  const [tenth, last] = [years[PREMIUM_YEARS - 1], years.at(-1)];

  return {
    ...values,
    totalInvestment: short(amount),
    equitySplit: short((amount * equityShare) / 100),
    insuranceSplit: short((amount * (100 - equityShare)) / 100),
    insurancePercent: `${plain(insuranceShare)}%`,
    planType: `${plain(equityShare)}%`,
    returns: `${plain(returns)}%`,
    monthlySIP: monthly.toFixed(0),
    insuranceReturn: short(income),
    equityReturnYear1: first ?? '0.00',
    equityReturnYear2: second ?? '0.00',
    equityReturnYear3: third ?? '0.00',
    equityAmount: tenth?.opening ?? '0.00',
    sipAmount: tenth?.sipGrowth ?? '0.00',
    mfValue: last?.closing ?? '0.00',
    sipValue: (last?.sip ?? 0).toFixed(1),
    totalROI: short(Number(last?.closing ?? 0) + (last?.sip ?? 0)),
    breakdown: years
      .filter(({ year }) => year <= LAST_ROW && (year % 5 === 0 || year === duration))
      .map(({ year, opening, sipGrowth }) => ({
        year,
        // The report's template wants the year's opening equity under this name.
        mfReturn: short(opening),
        insuranceMaturity: year === duration ? short(maturity) : 'NA',
        sipReturn: short(sipGrowth),
      })),
  };
}
