import dayjs from 'dayjs';

import type { Condition } from '@/graphql/filters';
import type { IconName } from '@/theme/icons';
import { palette } from '@/theme/palette';
import { compactForm, CRORE, LAKH, THOUSAND, writeNumber } from '@/utils/amounts';
import type { Routes } from '@/utils/navigation';

type List = NonNullable<Routes['MfTxnList']>;

export type TxnTile = {
  /** Its figures in `TxnSummary` are this with "Count" and "Amount". */
  figures:
    | 'Purchase'
    | 'Redemption'
    | 'SipTxn'
    | 'NewSip'
    | 'ClosedSip'
    | 'TransferIn'
    | 'TransferOut'
    | 'Rejection';
  title: string;
  icon: IconName;
  color: string;
  list: List;
};

export const hues = {
  green: '#34A853',
  red: '#EA4335',
  blue: '#4285F4',
  yellow: '#FBBC05',
  orange: palette.tangerine,
  purple: palette.purple,
};

const txns = (title: string, ...base: Condition[]): List => ({ title, kind: 'txn', base });

export const txnTiles: TxnTile[] = [
  {
    figures: 'Purchase',
    title: 'Lumpsum',
    icon: 'wallet',
    color: hues.green,
    list: txns('Lumpsum Purchase', 'TxnType.TxnDesc,=,Purchase'),
  },
  {
    figures: 'Redemption',
    title: 'Redemptions',
    icon: 'cash',
    color: hues.red,
    list: txns(
      'Redemption Transactions',
      '(',
      'TxnType.TxnDesc,=,Redeem',
      'or',
      'TxnType.TxnDesc,=,Redemption',
      ')',
    ),
  },
  {
    figures: 'SipTxn',
    title: 'SIP Txns',
    icon: 'sync',
    color: hues.blue,
    list: txns('SIP Transactions', 'TxnType.TxnDesc,contains,SIP'),
  },
  {
    figures: 'NewSip',
    title: 'New SIP',
    icon: 'sparkles',
    color: hues.green,
    list: {
      title: 'New SIP Registrations',
      kind: 'sip',
      base: ['Status,!=,Bank Rejection', 'and', 'Status,!=,Terminated'],
      dateField: 'StartDate',
    },
  },
  {
    figures: 'ClosedSip',
    title: 'Closed SIP',
    icon: 'close-circle',
    color: hues.red,
    list: { title: 'Closed SIPs', kind: 'sip', closed: true, sort: [{ Field: 'EndDate', Order: 'desc' }] },
  },
  {
    figures: 'TransferIn',
    title: 'Transfer In',
    icon: 'arrow-down-circle',
    color: hues.blue,
    list: txns('Transfer In Transactions', 'TxnTypeId,=,TICOB'),
  },
  {
    figures: 'TransferOut',
    title: 'Transfer Out',
    icon: 'arrow-up-circle',
    color: hues.orange,
    list: txns('Transfer Out Transactions', 'TxnTypeId,=,TOCOB'),
  },
  {
    figures: 'Rejection',
    title: 'Rejections',
    icon: 'warning',
    color: hues.purple,
    list: txns('Rejected Transactions', 'TxnType.TxnDesc,contains,rej'),
  },
];

/** A tile's list over the last days. */
export function listOver(days: number, { dateField = 'TradDt', ...list }: List, now = dayjs()): List {
  return {
    base: [],
    closed: false,
    sort: [{ Field: dateField, Order: 'desc' }],
    ...list,
    dateField,
    startDate: now.subtract(days, 'day').toISOString(),
    endDate: now.toISOString(),
  };
}

const form = {
  units: [
    [CRORE, ' Cr', 2],
    [LAKH, ' L', 2],
  ],
  below: (size: number) => writeNumber(size, { upTo: size < THOUSAND ? 2 : 0 }),
  missing: '-',
} as const;

export const money = compactForm(form);
export const signedMoney = compactForm({ ...form, plus: true });
