import { toDate } from '@/utils/dates';

import type { HealthRecord, StoredMember } from '../../shared/healthDocuments';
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

const isSameDay = (one?: string | null, other?: string | null) =>
  toDate(one)?.getTime() === toDate(other)?.getTime();

type Nominee = Pick<HealthRecord, 'NomineeName' | 'NomRelation' | 'NomineeDob'>;

/** Whom the nominee was copied from, unless something else was typed since. */
export const memberNamedIn = <Member extends StoredMember>(
  nominee: Omit<Nominee, 'NomineeDob'>,
  members: readonly Member[],
) => members.find(({ Name, Relation }) => Relation === nominee.NomRelation && Name === nominee.NomineeName);

/** The nominee as corrected with the member of whom it is a copy. */
export function nomineeToSend(
  { Members, ...nominee }: Nominee & Pick<HealthRecord, 'Members'>,
  sent: readonly Partial<StoredMember>[],
) {
  const member = memberNamedIn(nominee, Members ?? []);
  const corrected = sent.find(({ Id }) => Id === member?.Id);
  if (!member || !corrected) return {};
  const { Name: NomineeName, Dob: NomineeDob } = corrected;
  return { NomineeName, ...(isSameDay(member.Dob, nominee.NomineeDob) && { NomineeDob }) };
}
