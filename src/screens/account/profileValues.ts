import type { Place } from '@/hooks/usePincode';
import { dayFromServer, dayToServer } from '@/utils/dates';
import type { Me } from '@/utils/me';

export type ProfileValues = {
  FullName: string;
  DoB?: Date | null;
  Sex: string;
  Address: string;
  Pincode: string;
};

export function valuesOf(me: Me | null | undefined): ProfileValues {
  const profile = me?.Profile;
  return {
    FullName: me?.FullName ?? '',
    DoB: dayFromServer(profile?.DoB),
    Sex: profile?.Sex || 'M',
    Address: profile?.Address ?? '',
    Pincode: profile?.Pincode ?? '',
  };
}

/** What is sent, with the place of the pincode. */
export const inputOf = (values: ProfileValues, { District, State }: Place['values']) => ({
  ...values,
  DoB: values.DoB ? dayToServer(values.DoB) : null,
  District,
  State,
});
