import { toDate } from '@/utils/dates';

import type { StoredMember } from '../../shared/healthDocuments';
import { birthdayToSend } from '../birthdays';
import { withoutTypeName } from './step';

export type MemberValues = {
  Name: string;
  Dob?: Date;
  Occupation: string;
  HeightFeet?: number;
  HeightInch?: number;
  Weight: string;
};

/** The server keeps a missing figure as 0. */
export const valuesOf = (member: StoredMember): MemberValues => ({
  Name: member.Name ?? '',
  Dob: toDate(member.Dob),
  Occupation: member.Occupation ?? '',
  HeightFeet: member.HeightFeet || undefined,
  HeightInch: member.HeightInch || undefined,
  Weight: String(member.Weight || ''),
});

/** A chosen "0 Inch" is an answer. */
export function isComplete({ Relation }: StoredMember, values: Partial<MemberValues> = {}): boolean {
  const { Name, Dob, Occupation, HeightFeet, HeightInch, Weight } = values;
  const hasHeight = typeof HeightFeet === 'number' && typeof HeightInch === 'number';
  return Boolean((Relation === 'You' || Name) && Dob && Occupation && hasHeight && Weight);
}

export const memberToSend = (member: StoredMember, values = valuesOf(member)) => ({
  ...withoutTypeName(member),
  ...values,
  Name: member.Relation === 'You' ? member.Name : values.Name,
  Dob: values.Dob && birthdayToSend(values.Dob, member.Dob),
  Weight: Number.parseInt(values.Weight, 10),
});
