import { writeNumber } from '@/utils/amounts';

import { formatCompactAmount, rounded, signedCompact } from '../formulas/numbers';
import { exemptHra, gratuityOf, gstOf, takeHome } from '../formulas/pay';
import { PROPERTY_SALE, tdsOf, tdsSection, tdsSections } from '../formulas/tds';
import { amountRow, described, optionsOf, percentRow, yearsRow } from '../frame/description';

const yesOrNo = optionsOf('Yes', 'No');
const upToACrore = [500, 10_000_000] as const;
const upToTenLakh = [1, 1_000_000] as const;

export const gratuity = described({
  name: 'Gratuity',
  initial: { monthly: '60000', years: '20' },
  rows: () => [
    amountRow('monthly', 'Monthly_Salary', upToACrore),
    yearsRow('years', 'Years_of_Service', [1, 30], { decimals: true }),
  ],
  figures({ monthly, years }) {
    const due = gratuityOf(monthly, years);
    const result = ['Total_Gratuity', formatCompactAmount(due, 2)] as const;
    return {
      slices: [
        ['Monthly_Salary', monthly],
        ['Total_Gratuity', rounded(due)],
      ],
      centre: result,
      results: [result],
    };
  },
  action: { page: 'gratuity', hides: '.sip-container' },
});

export const hra = described({
  name: 'HRA',
  initial: { basic: '540000', dearness: '0', received: '100000', rent: '300000', metro: 'No' },
  rows: () => [
    amountRow('basic', 'Basic_Salary', upToACrore),
    amountRow('dearness', 'Dearness_Allowance', upToACrore),
    amountRow('received', 'HRA_Received', upToACrore),
    amountRow('rent', 'Total_Rent', upToACrore),
    { kind: 'radio', key: 'metro', label: 'metro_city', options: yesOrNo },
  ],
  figures({ basic, dearness, received, rent }, { metro }) {
    const exempt = exemptHra(basic + dearness, received, rent, metro === 'Yes');
    const centre = ['Exempted', formatCompactAmount(exempt, 0)] as const;
    return {
      slices: [
        ['Exempted', Math.round(exempt)],
        ['Taxable', Math.round(received - exempt)],
      ],
      centre,
      results: [centre, ['Taxable', formatCompactAmount(received - exempt, 0)]],
    };
  },
  action: { page: 'hra', hides: '.hra-wrapper' },
});

export const salary = described({
  name: 'Salary',
  initial: {
    ctc: '600000',
    bonus: '15',
    bonusIn: 'Percentage',
    tax: '200',
    employerPf: '1800',
    employeePf: '1800',
    first: '0',
    second: '0',
  },
  rows: ({ bonusIn }) => [
    amountRow('ctc', 'Cost_to_Company', [500, 1_000_000], { cap: 10_000_000 }),
    bonusIn === 'Percentage'
      ? { ...percentRow('bonus', ['Bonus', bonusIn], [1, 100]), switches: ['bonusIn', 'Amount'] }
      : {
          ...amountRow('bonus', ['Bonus', bonusIn], [500, 1_000_000], { decimals: true, plain: true }),
          switches: ['bonusIn', 'Percentage'],
        },
    amountRow('tax', 'Monthly_Professional_Tax', upToTenLakh),
    amountRow('employerPf', 'Monthly_Employer_PF', upToTenLakh),
    amountRow('employeePf', 'Monthly_Employee_PF', upToTenLakh),
    amountRow('first', ['Mthly_Add._Ded.', '1'], upToTenLakh),
    amountRow('second', ['Mthly_Add._Ded.', '2'], upToTenLakh, { decimals: true, floors: true }),
  ],
  figures({ ctc, bonus, tax, employerPf, employeePf, first, second }, { bonusIn }) {
    const yearlyBonus = bonusIn === 'Percentage' ? (ctc * bonus) / 100 : bonus;
    const { deductions, pay } = takeHome(ctc, yearlyBonus, tax + employerPf + employeePf + first + second);
    return {
      slices: [
        ['Annual_Deductions', deductions],
        ['Take-Home_Annual', pay],
      ],
      centre: ['Take-Home_Annual', signedCompact(pay)],
      results: [
        ['Total_Mon._Ded.', signedCompact(deductions / 12)],
        ['Ann._Ded.', signedCompact(deductions)],
        ['Take-Home_Mon', signedCompact(pay / 12)],
      ],
    };
  },
  action: { page: 'salary', hides: '.pay-structure-wrapper' },
});

export const gst = described({
  name: 'GST',
  initial: { amount: '25000', rate: '12', type: 'Excluding' },
  rows: () => [
    amountRow('amount', 'Amount', [500, 1_000_000]),
    percentRow('rate', ['GST', 'Rate'], [1, 30], { floors: true }),
    {
      kind: 'radio',
      key: 'type',
      label: ['GST', 'Type'],
      options: ['Excluding', 'Including'].map((value) => ({ label: ['GST', value], value })),
    },
  ],
  figures({ amount, rate }, { type }) {
    const included = type === 'Including';
    const { tax, other } = gstOf(amount, rate, included);
    const centre = [[included ? 'Pre-GST' : 'Post-GST', 'Amount'], formatCompactAmount(other, 0)] as const;
    return {
      slices: [
        ['Amount', amount],
        [['GST', 'Amount'], Math.round(tax)],
      ],
      centre,
      results: [[['GST', 'Amount'], formatCompactAmount(tax, 0)], centre],
    };
  },
  action: { page: 'gst', hides: '.gst-wrapper' },
});

const INDIVIDUAL = 'Individual/HUF/Sole_Proprietor';

export const tds = described({
  name: 'TDS',
  initial: { recipient: INDIVIDUAL, pan: 'Yes', section: tdsSections[0].key, amount: '60000' },
  rows: ({ section }) => [
    {
      kind: 'radio',
      key: 'recipient',
      label: 'Recipient_Type',
      options: optionsOf(INDIVIDUAL, 'Others'),
      direction: 'column',
    },
    { kind: 'radio', key: 'pan', label: 'PAN_of_recipient_is_available', options: yesOrNo },
    {
      kind: 'list',
      key: 'section',
      label: 'Nature of Payment',
      options: optionsOf(...tdsSections.map(({ key }) => key)),
    },
    // The tax on a property begins at fifty lakh, which the usual range would never reach.
    amountRow('amount', 'Amount_of_Payments', section === PROPERTY_SALE ? [1, 10_000_000] : upToTenLakh),
    { kind: 'note', text: tdsSection(section).rule },
  ],
  figures({ amount }, { recipient, pan, section }) {
    const tax = tdsOf(section, amount, { individual: recipient === INDIVIDUAL, pan: pan === 'Yes' });
    return {
      slices: [
        ['Amt._of_Pmts', amount],
        ['Total_TDS', tax],
      ],
      centre: ['Total_TDS', formatCompactAmount(tax)],
      results: [['Total_TDS', writeNumber(tax)]],
    };
  },
  action: { page: 'tds', hides: '.sip-container-bg' },
});
