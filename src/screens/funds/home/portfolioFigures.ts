import { amountOf, readAmount, writeNumber } from '@/utils/amounts';

import { percentText } from '../shared/figures';
import { NOT_AVAILABLE } from '../shared/returns';

type Totals = Partial<Record<'CurValue' | 'NetInv' | 'Profit' | 'Xirr', unknown>>;

const plain = (amount: unknown) => writeNumber(amount, { fixed: 2 });

/** The texts of the portfolio card. This `Xirr` is in per cent. */
export function portfolioFigures(totals: Totals | null | undefined) {
  const { CurValue, NetInv, Profit, Xirr } = totals ?? {};
  const invested = amountOf(NetInv);
  return {
    value: plain(CurValue),
    invested: plain(NetInv),
    profit: plain(Profit),
    absolute: percentText(invested > 0 ? ((amountOf(CurValue) - invested) / invested) * 100 : 0),
    xirr: !Xirr ? NOT_AVAILABLE : readAmount(Xirr) === undefined ? '0.00' : percentText(Xirr),
  };
}
