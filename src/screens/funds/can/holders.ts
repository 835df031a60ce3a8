import dayjs from 'dayjs';

import { adultSince, dayToServer } from '@/utils/dates';

import type { CanRecord } from '../shared/accounts/documents';

export type Holder = {
  PanExemptFlag: string;
  PanPekrnNo: string;
  HolderName: string;
  HolderDob: Date;
  Relationship?: string;
  RelProof?: string;
  OnlineAccessFlag?: boolean;
};
export type CanValues = { HoldingType: string; InvCategory: string; TaxStatus: string; Holder: Holder[] };

export type Role = 'adult' | 'minor' | 'guardian';

/** Who holds a CAN of this holding type and investor category; nobody until both are known. */
export function rolesOf(hType: string, iCat: string): Role[] {
  if (!hType || !iCat) return [];
  if (hType !== 'SI') return ['adult', 'adult', 'adult'];
  return iCat === 'M' ? ['minor', 'guardian'] : ['adult'];
}

/** The key of the message for a birthday that doesn't fit the holder. */
export function ageFault(born: Date, role: Role, today = new Date()): string | undefined {
  const isAdult = !dayjs(born).isAfter(adultSince(today), 'day');
  if (role === 'minor') return isAdult ? 'ERR_BELOW_18' : undefined;
  return isAdult ? undefined : 'ERR_ABOVE_18';
}

/** The form keeps what was typed into blocks that have gone: only those on show are sent. */
export const canInputOf = ({ Holder, ...can }: CanValues) => ({
  ...can,
  Holder: rolesOf(can.HoldingType, can.InvCategory).flatMap((role, at) => {
    if (!Holder[at]) return [];
    const { Relationship, RelProof, OnlineAccessFlag, ...holder } = Holder[at];
    return {
      ...holder,
      PanPekrnNo: holder.PanPekrnNo.toUpperCase(),
      HolderDob: dayToServer(holder.HolderDob),
      ...(role === 'guardian' && { Relationship, RelProof, OnlineAccessFlag }),
    };
  }),
});

export type CanInput = ReturnType<typeof canInputOf>;

/** Whether a CAN was made from this input. Its first holder may have had another one for years. */
export const isMadeFrom = (input: CanInput, can: CanRecord): boolean =>
  can.HoldingType === input.HoldingType &&
  can.InvCategory === input.InvCategory &&
  can.TaxStatus === input.TaxStatus &&
  input.Holder.every(({ PanPekrnNo, HolderName }) =>
    can.Holder?.some((holder) => holder.PanPekrnNo === PanPekrnNo && holder.HolderName === HolderName.trim()),
  );
