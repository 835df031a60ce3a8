// Each total is rounded once, from unrounded parts: CGST 0.90 and SGST 0.90 may well make 1.81.
import { i18n } from '@/translations';
import { amountOf } from '@/utils/amounts';

import { sumOf } from '../../shared/figures';

/** Quantity and rate as they are typed. */
export type Line = {
  id: string;
  hsnCode: string;
  description: string;
  quantity: string;
  rate: string;
  gstRate: number;
};

export const newLine = (): Line => ({
  id: `tmp-${Date.now()}-${Math.random().toString(36).slice(2, 6)}`,
  hsnCode: '',
  description: '',
  quantity: '1',
  rate: '0',
  gstRate: 0,
});

export const amountOfLine = ({ quantity, rate }: Line) => amountOf(quantity) * amountOf(rate);

const rounded = (amount: number) => Number(amount.toFixed(2));

export function totalsOf(lines: readonly Line[], tdsPercent: string, interState: boolean) {
  const amount = sumOf(lines, amountOfLine);
  const gst = sumOf(lines, (line) => (amountOfLine(line) * line.gstRate) / 100);
  const TdsPercent = amountOf(tdsPercent);
  const tds = (amount * TdsPercent) / 100;
  const [rate = 0, ...others] = new Set(lines.map((line) => line.gstRate));
  const half = interState ? 0 : rounded(gst / 2);
  return {
    Amount: rounded(amount),
    TdsPercent,
    TdsAmount: rounded(tds),
    GstPercent: others.length ? 0 : rate,
    CgstAmount: half,
    SgstAmount: half,
    IgstAmount: interState ? rounded(gst) : 0,
    TotalGstAmount: rounded(gst),
    NetAmount: rounded(amount + gst - tds),
  };
}

export function gstSummary({ GstPercent, TotalGstAmount }: ReturnType<typeof totalsOf>) {
  const sum = `₹${TotalGstAmount.toFixed(2)}`;
  if (GstPercent > 0) return `${GstPercent}% — ${sum}`;
  return TotalGstAmount > 0 ? `${i18n.t('Mixed rates')} — ${sum}` : '0%';
}
