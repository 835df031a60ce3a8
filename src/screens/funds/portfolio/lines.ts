import { amountOf, readAmount } from '@/utils/amounts';
import { formatCurrency } from '@/utils/format';

import type { InvestorRecord } from '../shared/accounts/documents';
import { DASH, fundDate, percentText } from '../shared/figures';
import type { FolioLine } from '../shared/folios/documents';

/** What the screens work out from one folio line. */

const sum = (...amounts: unknown[]) => amounts.reduce<number>((total, amount) => total + amountOf(amount), 0);

export const paidIn = (line: FolioLine) => sum(line.TotPurch, line.TotSwIn);

/** What is still held, and all that has come out. */
export const netValue = (line: FolioLine) => sum(line.CurValue, line.TotRed, line.TotSwOut, line.TotDivPaid);

export const keyOf = ({ FolioNo, MfSchemeId }: FolioLine) => `${FolioNo}${MfSchemeId}`;

type Row = [label: string, value: string, only?: 'liveFolios' | 'pl'];

/** The rows of the folio details; `sign` is the figure that colours one. */
export function figuresOf(line: FolioLine, type?: string): { label: string; value: string; sign?: number }[] {
  const rupees = formatCurrency;
  const rows: Row[] = [
    ['Inv since', fundDate(line.MfFolio?.InvStartDt) || DASH],
    ['Inv. Cost', rupees(sum(line.TotCurBalTxnAmt, line.TotCurStDuty)), 'liveFolios'],
    ['Units', String(line.CumUnits ?? DASH), 'liveFolios'],
    ['Pur Nav', rupees(line.PurNav), 'liveFolios'],
    ['Cur.Nav', rupees(line.CurNav), 'liveFolios'],
    ['Cur. Value of Units', rupees(line.CurValue), 'liveFolios'],
    ['DivR', rupees(line.TotDivR), 'liveFolios'],
    ['Purchase', rupees(line.TotPurch), 'pl'],
    ['SwitchIn', rupees(line.TotSwIn), 'pl'],
    ['Net Inv.', rupees(line.NetInv), 'pl'],
    ['Redemption', rupees(line.TotRed), 'pl'],
    ['SwitchOut', rupees(line.TotSwOut), 'pl'],
    ['Div. Reinvested', rupees(line.TotDivReinv)],
    ['Div. Paid', rupees(line.TotDivPaid)],
    ['Net Value', rupees(line.CurVal), 'liveFolios'],
    ['Total. Cur. Value', rupees(line.CurValue), 'pl'],
    ['Pur Nav', rupees(line.PurNav), 'pl'],
    ['Cur.Nav', rupees(line.CurNav), 'pl'],
  ];
  return [
    ...rows.filter(([, , only]) => !only || only === type).map(([label, value]) => ({ label, value })),
    { label: 'Profit_figure', value: rupees(line.Profit), sign: readAmount(line.Profit) },
    { label: 'Abs. Return', value: percentText(line.AbsRet), sign: readAmount(line.AbsRet) },
    { label: 'Xirr', value: percentText(line.Xirr), sign: readAmount(line.Xirr) },
  ];
}

/** What the transaction wizard starts with. It asks for a client without a CAN, and for a scheme that the line doesn't name. */
export function orderFor(
  txnType: 'Purchase' | 'Sip',
  line: FolioLine | undefined,
  investor?: InvestorRecord | null,
) {
  const { PrefName, SufName, FundCode, SchemeCode } = line?.MfuScheme ?? {};
  const { Pan, FullName, UserId, MfCan: can } = investor ?? {};
  return {
    txnType,
    ...(line?.MfuScheme && {
      prefillScheme: { Id: line.MfSchemeId, PrefName, SufName, FundCode, SchemeCode },
    }),
    prefillFolioNo: line?.FolioNo,
    ...(can && {
      prefillCanData: { Pan, FullName, UserId, MfCan: { Id: can.Id, CanId: can.CanId } },
    }),
  };
}
