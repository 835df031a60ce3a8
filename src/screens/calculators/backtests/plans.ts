import { fixed, inPercent, rounded } from '../formulas/numbers';
import type { Span } from '../frame/DateBoxes';
import type { Words } from '../frame/description';
import { replaySip, replayStp, replaySwp, type Point } from './replay';

type Amounts = Record<'investment' | 'amount' | 'stepUp', number>;
type Input = { key: keyof Amounts; label: string; unit: '₹' | '%'; max: number };

/** A day of the table. `value` is its point of the line, where it has one. */
export type DatedRow = { time: number; cells: readonly string[]; value?: number };

export type Outcome = {
  rows: readonly DatedRow[];
  /** Drawn in place of the line. */
  bars?: readonly number[];
  /** Where it is not the one that was asked for. */
  span?: Span;
  lines: readonly (readonly [label: Words, sign: '₹' | '%', text: string])[];
  total: readonly [label: Words, amount: number];
};

export type Plan = {
  name: string;
  /** One scheme, or a source and a target. */
  schemes: readonly { label?: string; placeholder: string }[];
  initial: Amounts;
  inputs: readonly Input[];
  /** Of the columns after the date. */
  heads: readonly string[];
  replay: (amounts: Amounts, points: readonly Point[], target: readonly Point[]) => Outcome | undefined;
};

const stepUpInput: Input = { key: 'stepUp', label: 'Annual Step-Up', unit: '%', max: 50 };

const navText = (nav: number, decimals = 2) => (nav ? fixed(nav, decimals) : 'N/A');

export const sipPlan: Plan = {
  name: 'SIP*',
  schemes: [{ placeholder: 'Search Scheme' }],
  initial: { investment: 0, amount: 10_000, stepUp: 0 },
  inputs: [{ key: 'amount', label: 'Investment_Amount', unit: '₹', max: 1_000_000 }, stepUpInput],
  heads: ['NAV', 'Invest_Amt', 'Units'],
  replay({ amount, stepUp }, points) {
    const sip = replaySip(points, amount, stepUp);
    return (
      sip && {
        rows: sip.rows.map(({ time, nav, paid, units, value }) => ({
          time,
          cells: [navText(nav), fixed(paid), nav ? fixed(units) : 'N/A'],
          value: nav ? value : undefined,
        })),
        lines: [
          ['Amount_Invested', '₹', fixed(sip.invested)],
          ['Profit', '₹', fixed(sip.value - sip.invested)],
          ['Xirr', '%', inPercent(sip.xirr, 4)],
          ['End_Date_NAV', '₹', navText(sip.endNav)],
        ],
        total: [['Investment_Amount', '(EOE)'], sip.value],
      }
    );
  },
};

export const swpPlan: Plan = {
  name: 'SWP*',
  schemes: [{ placeholder: 'search_scheme' }],
  initial: { investment: 50_000, amount: 1000, stepUp: 0 },
  inputs: [
    { key: 'investment', label: 'Investment_Amount', unit: '₹', max: 10_000_000 },
    { key: 'amount', label: 'Withdrawal_Amount', unit: '₹', max: 1_000_000 },
  ],
  heads: ['NAV', 'Remaining', 'Withdrawal', 'Units'],
  replay({ investment, amount }, points) {
    const swp = replaySwp(points, investment, amount);
    if (!swp) return undefined;
    const final = swp.left + swp.withdrawn;
    return {
      rows: swp.rows.map(({ time, nav, left, withdrawal, units }) => ({
        time,
        cells: [navText(nav, 4), fixed(left), String(rounded(withdrawal)), fixed(units)],
      })),
      bars: [investment, swp.withdrawn, swp.left, final],
      lines: [
        ['Amount_Invested', '₹', fixed(investment)],
        ['Profit', '₹', fixed(final - investment)],
        ['End_Date_NAV', '₹', navText(swp.endNav, 4)],
      ],
      total: ['Total_Amount', final],
    };
  },
};

export const stpPlan: Plan = {
  name: 'STP*',
  schemes: [
    { label: 'Source Scheme (from):', placeholder: 'Source scheme' },
    { label: 'Target Scheme (to):', placeholder: 'Target scheme' },
  ],
  initial: { investment: 500_000, amount: 10_000, stepUp: 0 },
  inputs: [
    { key: 'investment', label: 'Initial Lumpsum (in source)', unit: '₹', max: 50_000_000 },
    { key: 'amount', label: 'Transfer Amount (each)', unit: '₹', max: 500_000 },
    stepUpInput,
  ],
  heads: ['Src NAV', 'Tgt NAV', 'Transferred', 'Total'],
  replay(amounts, source, target) {
    const stp = replayStp(source, target, amounts);
    if (!stp) return undefined;
    const end = stp.inSource + stp.inTarget;
    return {
      rows: stp.rows.map(({ time, nav, targetNav, moved, value, priced }) => ({
        time,
        cells: [navText(nav), navText(targetNav), moved ? fixed(moved) : '—', fixed(value)],
        value: priced ? value : undefined,
      })),
      span: stp.span,
      lines: [
        ['Initial Lumpsum', '₹', fixed(amounts.investment)],
        ['Total Transferred', '₹', fixed(stp.transferred)],
        ['Source Remaining', '₹', fixed(stp.inSource)],
        ['Target Value', '₹', fixed(stp.inTarget)],
        ['Profit', '₹', fixed(end - amounts.investment)],
        ['Xirr', '%', inPercent(stp.xirr)],
      ],
      total: ['End Value', end],
    };
  },
};
