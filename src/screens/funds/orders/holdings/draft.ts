import dayjs from 'dayjs';

import { i18n, term } from '@/translations';
import { amountOf } from '@/utils/amounts';
import type { Routes } from '@/utils/navigation';
import { joined } from '@/utils/string';

import { getUserDivOpt, txnVolumeTypeopts } from '../../shared/codes';
import { schemeName } from '../../shared/figures';
import type { OrderScheme } from '../../shared/orders/input';
import type { Account, FolioRow, PlanRow } from '../queries';

/** An order that takes units out of a holding: paid out or moved into another scheme, at once or by a plan. */

export const kinds = {
  Redeem: {
    moves: false,
    repeats: false,
    flag: 'RedeemAllowed',
    title: 'Redeem Details',
    icon: 'cash-minus',
  },
  Swp: { moves: false, repeats: true, flag: 'SwpAllowed', title: 'SWP Details', icon: 'calendar-sync' },
  Switch: {
    moves: true,
    repeats: false,
    flag: 'SwitchOutAllowed',
    title: 'Switch Details',
    icon: 'swap-horizontal',
  },
  Stp: { moves: true, repeats: true, flag: 'StpOutAllowed', title: 'STP Details', icon: 'calendar-sync' },
} as const;
export type Kind = keyof typeof kinds;

export type Draft = {
  /** The folio rows that were picked for fund house, folio number and scheme. */
  house?: FolioRow;
  folio?: FolioRow;
  source?: FolioRow;
  target?: PlanRow;
  mode?: string;
  volume: string;
  payout: boolean;
  account?: Account;
  frequency: string;
  day?: string;
  start?: Date;
  end?: Date;
};

/** A plan has only one mode. */
export const firstDraft = (kind: Kind): Draft => ({
  mode: kinds[kind].repeats ? 'F' : undefined,
  volume: '',
  payout: false,
  frequency: 'M',
});

const afterFolio = { source: undefined, target: undefined };
/** What each choice takes with it. Another client's order begins anew. */
export const cleared = { afterFolio, afterHouse: { ...afterFolio, folio: undefined } };

const monthOf = (date: Date) => dayjs(date).startOf('month').toDate();
export const monthAfter = (date: Date) => dayjs(monthOf(date)).add(1, 'month').toDate();

/** The first of a month that is at least ten days away. */
export const earliestStart = (today = new Date()) => monthAfter(dayjs(today).add(9, 'day').toDate());

export const withStart = ({ end }: Draft, start: Date) => ({
  start,
  end: end && end >= monthAfter(start) ? end : undefined,
});

export function isReady(kind: Kind, draft: Draft): boolean {
  const { moves, repeats } = kinds[kind];
  const { source, target, mode, volume, payout, account, day, start, end } = draft;
  const hasSize = mode === 'E' || (mode && volume.trim());
  return Boolean(
    source && hasSize && (moves ? target : !payout || account) && (!repeats || (day && start && end)),
  );
}

/** What is wrong with a draft that is ready. */
export function complaintAbout(kind: Kind, { mode, volume, start, end }: Draft, today = new Date()) {
  if (mode !== 'E' && amountOf(volume) <= 0) return 'Enter a positive amount / units';
  if (!kinds[kind].repeats) return undefined;
  if (!start || monthOf(start) < earliestStart(today)) return 'Start month must be at least 10 days ahead';
  return end && end >= monthAfter(start) ? undefined : 'End month must be after the start month';
}

/** A scheme's line among those of a folio: by its code, or else by its name. */
export function positionOf<Line extends { MfuScheme?: OrderScheme | null }>(
  lines: readonly Line[],
  scheme: OrderScheme,
) {
  const name = scheme.PlanName?.trim();
  return (
    lines.find(({ MfuScheme }) => MfuScheme?.SchemeCode === scheme.SchemeCode) ??
    lines.find(({ MfuScheme }) => name && schemeName(MfuScheme) === name)
  );
}

/** "All Units" goes out as their number wherever that is known. */
function sizeOf({ mode, volume }: Draft, held: number): [mode: string | undefined, volume: number] {
  if (mode !== 'E') return [mode, amountOf(volume)];
  return held > 0 ? ['U', Number(held.toFixed(3))] : ['E', 0];
}

/** The order with its summary, as the confirmation screen takes them. */
export function reviewOf(
  kind: Kind,
  draft: Draft,
  can: { Id: string; CanId?: string | null; PrimaryHolder?: { HolderName: string | null } | null },
  held: number,
): Routes['MfTxnConfirm'] {
  const { moves, repeats } = kinds[kind];
  const { target, payout, frequency, day } = draft;
  const [FolioNo, scheme] = [draft.folio?.FolioNo, draft.source?.MfuScheme];
  const [from, to] = [scheme?.PlanName, target?.PlanName];
  const [mode, volume] = sizeOf(draft, held);
  const leg = {
    FolioNo,
    Scheme: scheme?.SchemeCode,
    SchemeName: from,
    FundName: draft.house?.MfAmc?.MfuAmc,
    MfCanId: can.Id,
    TxnVolumeType: mode,
    TxnVolume: volume,
    ...(moves
      ? { InScheme: target?.SchemeCode, InSchemeName: to, DividendOption: getUserDivOpt(target?.DivOpt) }
      : { PayoutFlag: payout, ...(payout && { BankId: draft.account?.Id }) }),
    ...(repeats && {
      Frequency: frequency,
      InstalmentDate: day,
      StartDate: draft.start?.toISOString(),
      EndDate: draft.end?.toISOString(),
    }),
  };
  const size = {
    Amount: mode === 'A' || mode === 'F' ? `₹${volume}` : null,
    Units: mode === 'U' ? volume : null,
    Frequency: repeats ? frequency : null,
    InstDate: repeats ? day : null,
  };
  const { t } = i18n;
  const Mode = t(txnVolumeTypeopts(kind).find(({ value }) => value === mode)?.label ?? '');
  const name = t(term(kind));
  return {
    payload: {
      Input: {
        TxnType: kind,
        MfCanId: can.Id,
        Can: can.CanId,
        NumberOfSchemes: 1,
        TranSource: 'E',
        [kind]: [leg],
      },
    },
    customer: can.PrimaryHolder?.HolderName,
    txnType: kind,
    label: joined(' · ', name, joined(' → ', from, moves && to)),
    headline: t(moves ? '{{name}} from {{from}} into {{to}}' : '{{name}} from {{from}}', { name, from, to }),
    summary: moves
      ? { Folio: FolioNo, From: from, To: to, Mode: mode, ...size }
      : { Folio: FolioNo, Scheme: from, Mode, ...size, Payout: t(payout ? 'Bank account' : 'Re-investment') },
  };
}
