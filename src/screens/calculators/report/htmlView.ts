import dayjs from 'dayjs';

import { fixed, rupees } from '../formulas/numbers';
import { ringColors, ringPaths, ringViewBox } from '../frame/ring';
import { pdfStyles } from './pdfStyles';

type Amount = readonly [label: string, amount: number];
type Line = readonly [label: string, text: string | number];
type Rows = readonly (readonly number[])[];

export type Proposal = {
  title: string;
  input: Amount;
  years: number;
  rate: number;
  boxes: readonly [Amount, Amount];
  /** All that a loan costs, in a box of its own. */
  total?: number;
  table?: { heads: readonly string[]; rows: Rows };
};

export type EmiReport = {
  loanAmt: number;
  loanRate: number;
  loanTenure: number;
  timeType: string;
  emi: number;
  interest: number;
  total: number;
  rows: Rows;
};

const ROWS_ON_A_PAGE = 20;

const escaped = (text: string | number) =>
  String(text).replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);

const block = (name: string, ...inner: string[]) => `<div class="${name}">${inner.join('')}</div>`;
const line = (name: string, text: string) => block(name, escaped(text));

const tableRow = (cell: 'th' | 'td', texts: readonly (string | number)[]) =>
  `<tr>${texts.map((text) => `<${cell}>${escaped(text)}</${cell}>`).join('')}</tr>`;

const inputTable = (...lines: Line[]) =>
  block(
    'proposal-container',
    '<table class="proposal-table">',
    ...lines.map((cells) => tableRow('td', cells)),
    '</table>',
  );

const highlights = (...lines: Line[]) =>
  block(
    'highlight-section',
    ...lines.map(([label, text]) => block('highlight-box', escaped(label), `<span>${escaped(text)}</span>`)),
  );

/** One table for each page. */
const tablesOf = (heads: readonly string[], rows: Rows) =>
  Array.from({ length: Math.ceil(rows.length / ROWS_ON_A_PAGE) }, (_, page) => {
    const own = rows.slice(page * ROWS_ON_A_PAGE, (page + 1) * ROWS_ON_A_PAGE);
    return `<table class="amortization-table">${tableRow('th', heads)}${own.map((row) => tableRow('td', row)).join('')}</table>`;
  });

const today = () => dayjs().format('D/M/YYYY');

const documentOf = (...pages: string[]) =>
  `<!DOCTYPE html><html><head><meta charset="utf-8"><style>${pdfStyles}</style></head><body>${pages.join('')}</body></html>`;

const disclaimer =
  'This illustration and returns assumed are on the basis of the request made by you. These are neither indicative nor guaranteed returns. Mutual fund investments are subject to market risks. Do read all scheme-related documents carefully.';

export function proposalHtml({ title, input, years, rate, boxes, total, table }: Proposal): string {
  const inRupees = ([label, amount]: Amount): Line => [label, rupees(amount)];
  const tables = table ? tablesOf(table.heads, table.rows) : [];
  return documentOf(
    block(
      'page',
      line('proposal-header', `${title} Proposal`),
      inputTable(inRupees(input), ['Period', `${years} years`], ['Assumed Rate of Return', `${rate}%`]),
      highlights(...boxes.map(inRupees)),
      total === undefined
        ? ''
        : block(
            'additional-box',
            line('additional-box-label', 'Total Amount'),
            line('additional-box-value', rupees(total)),
          ),
      line('disclaimer', disclaimer),
      line('report-date', `Report Date: ${today()}`),
    ),
    ...tables.map((rows, index) =>
      block(
        'page',
        line('sub-header', tables.length > 1 ? `Projection Table (Page ${index + 1})` : 'Projection Table'),
        rows,
      ),
    ),
  );
}

/** The ring is drawn here, so that no figure leaves the phone. */
const ringOf = ({ loanAmt, interest, emi }: EmiReport) =>
  block(
    'ring',
    `<svg xmlns="http://www.w3.org/2000/svg" width="340" height="340" viewBox="${ringViewBox}">`,
    ...ringPaths([loanAmt, interest]).map(({ d, fill }) => `<path d="${d}" fill="${fill}"/>`),
    '<g fill="#31a6de" text-anchor="middle" font-family="Arial, sans-serif">',
    `<text y="-8" font-size="15" font-weight="bold">Loan EMI</text><text y="18" font-size="21">${fixed(emi)}</text>`,
    '</g></svg><p>',
    ...['Principal Loan Amount', 'Total Interest'].map(
      (label, index) => `<i style="background:${ringColors[index]}"></i>${label}`,
    ),
    '</p>',
  );

export function emiReportHtml(report: EmiReport): string {
  const { loanAmt, loanRate, loanTenure, timeType, emi, interest, total, rows } = report;
  const tables = tablesOf(['Month', 'Principal', 'Interest', 'Balance'], rows);
  return documentOf(
    block(
      'page',
      line('proposal-header', 'EMI Calculator'),
      ringOf(report),
      highlights(['EMI', fixed(emi)], ['Total Interest', fixed(interest)], ['Total Payment', fixed(total)]),
      inputTable(
        ['Loan Amount', loanAmt],
        ['Interest Rate', `${loanRate}%`],
        ['Loan Tenure', loanTenure],
        ['Tenure Type', timeType],
      ),
    ),
    ...tables.map((table, index) =>
      block(
        'page',
        index === 0 ? line('sub-header', 'Monthly Breakdown') : '',
        table,
        line('report-date', today()),
        index === tables.length - 1 ? line('disclaimer', '* Calculations are indicative and may vary.') : '',
      ),
    ),
  );
}
