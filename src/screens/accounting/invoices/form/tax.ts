// Nothing here rounds: the server gets every amount as it was worked out.
import { amountOf } from '@/utils/amounts';

import { sumOf } from '../../shared/figures';
import type { GstType } from '../../shared/GstChips';

export type Line = {
  tempId: number;
  HsnCode: string;
  Description: string;
  /** Both as typed. */
  Quantity: string;
  Rate: string;
  GstRate: number;
  /** What the user has entered himself. It stands again once the HSN code is taken away. */
  own: { Description: string; GstRate: number };
  isEdited?: true;
};

export const newLine = (tempId: number): Line => ({
  tempId,
  HsnCode: '',
  Description: '',
  Quantity: '1',
  Rate: '0',
  GstRate: 18,
  own: { Description: '', GstRate: 18 },
});

/** A line as the invoice keeps it. One that was never edited has neither taxes nor amounts. */
export function taxedLine({ tempId: _tempId, own: _own, isEdited, ...line }: Line, type?: GstType) {
  const Amount = amountOf(line.Quantity) * amountOf(line.Rate);
  const gst = (Amount * line.GstRate) / 100;
  const [half, whole] = !isEdited ? [0, 0] : type === 'igst' ? [0, 1] : [0.5, 0];
  const amounts = {
    Amount,
    CgstAmount: gst * half,
    SgstAmount: gst * half,
    IgstAmount: gst * whole,
    TotalAmount: Amount + gst,
  };
  return {
    ...line,
    CgstRate: line.GstRate * half,
    SgstRate: line.GstRate * half,
    IgstRate: line.GstRate * whole,
    ...(isEdited && amounts),
  };
}

type Hsn = { Code?: string | null; Description?: string | null; GstRate?: number | null };

/** What a code changes in a line. One without a rate, or with 0, leaves the line's own. */
export const fromHsn = (code: Hsn | undefined, { own }: Pick<Line, 'own'>): Partial<Line> =>
  code
    ? {
        HsnCode: code.Code ?? '',
        Description: code.Description ?? '',
        GstRate: code.GstRate || own.GstRate,
      }
    : { HsnCode: '', ...own };

export function calculateTotals(entered: readonly Line[], type?: GstType) {
  const lines = entered.map((line) => taxedLine(line, type));
  const SubTotal = sumOf(lines, (line) => line.Amount);
  const CgstTotal = sumOf(lines, (line) => line.CgstAmount);
  const SgstTotal = sumOf(lines, (line) => line.SgstAmount);
  const IgstTotal = sumOf(lines, (line) => line.IgstAmount);
  const GrandTotal = SubTotal + CgstTotal + SgstTotal + IgstTotal;
  return { SubTotal, CgstTotal, SgstTotal, IgstTotal, GrandTotal, NetTotal: GrandTotal };
}
