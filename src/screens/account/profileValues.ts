import type { Region } from '@/graphql/pincode';
import { dayFromServer, dayToServer } from '@/utils/dates';
import type { Me } from '@/utils/me';

export type ProfileValues = {
  FullName: string;
  DoB?: Date | null;
  Sex: string;
  Address: string;
  Pincode: string;
  District: string;
  State: string;
};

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
