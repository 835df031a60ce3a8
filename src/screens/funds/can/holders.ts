import dayjs from 'dayjs';

import { adultSince, dayToServer } from '@/utils/dates';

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

/** What tells the CAN that is made from this input from others of its first holder, who may have had one for years. */
export const marksOf = ({ HoldingType, InvCategory, TaxStatus, Holder }: CanInput) => ({
  HoldingType,
  InvCategory,
  TaxStatus,
  Holder: Holder.map(({ PanPekrnNo, HolderName }) => ({ PanPekrnNo, HolderName })),
});
