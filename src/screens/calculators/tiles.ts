import type { ComponentType } from 'react';

import { SipBacktest, SwpBacktest, SystamaticTP } from './backtests/screens';
import * as deposits from './catalogue/deposits';
import * as investments from './catalogue/investments';
import * as loans from './catalogue/loans';
import * as pay from './catalogue/pay';
import type { Description } from './frame/description';
import type { CalculatorProps } from './frame/Frame';
import { StockAverage } from './StockAverage';

export type Tile = {
  /** The same in every language. */
  name: string;
  opens: Description | ComponentType<CalculatorProps>;
  picture: string;
  folder: string;
};

const tile = (
  name: string,
  opens: Tile['opens'],
  picture = `${name}-Calculator`,
  folder = 'calculator',
): Tile => ({
  name,
  opens,
  picture: `${picture}.png`,
  folder,
});

export const groups = [
  {
    title: 'Investment_Calculators',
    tiles: [
      tile('SIP', investments.sip),
      tile('L.S', investments.lumpsum, 'Lumpsum'),
      tile('SIP*', SipBacktest, 'sipmf', 'products'),
      tile('SWP*', SwpBacktest, 'lumpsummf', 'products'),
      tile('STP*', SystamaticTP, 'lumpsummf', 'products'),
      tile('SWP', investments.swp),
      tile('CAGR', investments.cagr),
      tile('MF', investments.mutualFund, 'Mutual-Fund-Calc'),
      tile('PPF', deposits.ppf),
      tile('Gratuity', pay.gratuity),
      tile('FD', deposits.fd),
      tile('RD', deposits.rd),
      tile('XIRR', investments.xirr),
    ],
  },
  {
    title: 'Loan_Calculators',
    tiles: [
      tile('EMI', loans.emi),
      tile('Car', loans.carLoan),
      tile('Home', loans.homeLoan),
      tile('Interest', loans.simpleInterest),
      tile('Foir', loans.foir, 'FOIR'),
    ],
  },
  {
    title: 'Other_Calculators',
    tiles: [
      tile('HRA', pay.hra),
      tile('NSC', deposits.nsc),
      tile('NPS', deposits.nps),
      tile('SSY', deposits.ssy),
      tile('GST', pay.gst),
      tile('Salary', pay.salary),
      tile('Inflation', investments.inflation),
      tile('POMIS', deposits.postOfficeMis),
      tile('SCSS', deposits.scss),
      tile('TDS', pay.tds),
      tile('APR', loans.apr, 'APR'),
      tile('S.A', StockAverage, 'Stock-Average'),
    ],
  },
];
