import type { Region } from '@/graphql/pincode';
import type { Me } from '@/utils/me';
import { ZERO_DATE } from '@/utils/string';

export type ProfileValues = {
  FullName: string;
  DoB?: Date | null;
  Sex: string;
  Address: string;
  Pincode: string;
  District: string;
  State: string;
};

/** The server keeps a day as its midnight in UTC; pickers want that day in the phone's own time. */
export function dayFromServer(text: string | null | undefined): Date | null {
  const time = text ? new Date(text) : null;
  if (!time || Number.isNaN(time.getTime()) || time.getTime() === Date.parse(ZERO_DATE)) return null;
  return new Date(time.getUTCFullYear(), time.getUTCMonth(), time.getUTCDate());
}

export const dayToServer = (day: Date): string =>
  new Date(Date.UTC(day.getFullYear(), day.getMonth(), day.getDate())).toISOString();

export function valuesOf(me: Me | null | undefined, region: Region | null): ProfileValues {
  const profile = me?.Profile;
  return {
    FullName: me?.FullName ?? '',
    DoB: dayFromServer(profile?.DoB),
    Sex: profile?.Sex || 'M',
    Address: profile?.Address ?? '',
    Pincode: profile?.Pincode ?? '',
    District: region?.District || profile?.District || '',
    State: region?.State || profile?.State || '',
  };
}

/** What is sent: the looked-up place when there is one, else the stored one. */
export function inputOf(values: ProfileValues, region: Region | null, me: Me | null | undefined) {
  return {
    ...values,
    DoB: values.DoB ? dayToServer(values.DoB) : null,
    District: region?.District || me?.Profile?.District || '',
    State: region?.State || me?.Profile?.State || '',
  };
}
