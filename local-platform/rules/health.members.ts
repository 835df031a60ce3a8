import { dayOf, today } from '../engine/clock';
import type { Rec } from '../engine/records';
import { refuse } from '../engine/refusal';
import type { Call } from '../engine/rules';
import type { Db } from '../engine/store';
import { asInput, asList, asText } from '../engine/values';

export type Member = NonNullable<Rec<'Health'>['Members']>[number];

/** How many of each relation a family can name. */
const places: Record<string, number> = {
  You: 1,
  Spouse: 1,
  Daughter: 4,
  Son: 4,
  Father: 1,
  Mother: 1,
  FatherInLaw: 1,
  MotherInLaw: 1,
};

export function worksOn(db: Db, leadId: unknown, call: Call): boolean {
  const { OwnerId, ReferrerId, TcallerId } = db.get('Lead', leadId) ?? {};
  return [OwnerId, ReferrerId, TcallerId].some((person) => call.isMine(person));
}

/** The health record of a lead that the caller works on, or no answer at all. */
export function healthOf(db: Db, id: unknown, call: Call): Rec<'Health'> {
  const health = db.get('Health', id);
  return health && worksOn(db, id, call) ? health : refuse('ERR_NO_RECORDS');
}

export const insuredOf = ({ Members }: Rec<'Health'>) => (Members ?? []).filter(({ Insure }) => Insure);

/** Whole years since a birthday; nothing without one. */
export function ageOf(birthday: unknown): number | undefined {
  const born = dayOf(birthday);
  if (!born || born < '1900') return undefined;
  const now = today();
  return Number(now.slice(0, 4)) - Number(born.slice(0, 4)) - Number(now.slice(5) < born.slice(5));
}

export const heightOf = ({ HeightFeet, HeightInch }: Member) =>
  Math.round(((HeightFeet ?? 0) * 12 + (HeightInch ?? 0)) * 2.54);

/** Adults must lie within the insurer's table; of children only the figures are asked. */
export function hasSoundBmi(member: Member): boolean {
  if (!heightOf(member) || !member.Weight) return false;
  const bmi = member.Weight / (heightOf(member) / 100) ** 2;
  return (ageOf(member.Dob) ?? 18) < 18 || (bmi >= 16 && bmi <= 35);
}

function measure(value: unknown, name: string, most: number): number | null {
  if (value === undefined || value === null) return null;
  const number = Number(value);
  return Number.isInteger(number) && number >= 0 && number <= most
    ? number
    : refuse('ERR_INVALID_VALUE', `This figure cannot be right (${name})`);
}

/** A list of members as it is stored: known fields only, and no family that cannot be. */
export function cleanMembers(given: unknown): Member[] {
  const members = asList(given)
    .map(asInput)
    .map((member) => ({
      Id: asText(member.Id),
      Name: asText(member.Name),
      Dob: dayOf(member.Dob) ? asText(member.Dob) : null,
      HeightFeet: measure(member.HeightFeet, 'Height', 8),
      HeightInch: measure(member.HeightInch, 'Height', 11),
      Weight: measure(member.Weight, 'Weight', 200),
      Insure: member.Insure === true,
      Relation: asText(member.Relation),
      Occupation: asText(member.Occupation),
      Gender: member.Gender === 'FEMALE' ? 'FEMALE' : 'MALE',
    }));
  for (const { Id, Relation } of members) {
    const alike = members.filter((other) => other.Relation === Relation).length;
    const fits = Object.hasOwn(places, Relation) && alike <= (places[Relation] ?? 0);
    if (!fits || !Id || members.filter((other) => other.Id === Id).length > 1)
      refuse('ERR_INVALID_VALUE', 'These people cannot be insured together');
  }
  return members;
}

/** The stored members with what is sent about them; those who are not named stay as they are. */
export function mergeMembers(stored: readonly Member[], given: unknown): unknown[] {
  const sent = asList(given).map(asInput);
  return [
    ...stored.map((member) => ({ ...member, ...sent.find(({ Id }) => Id === member.Id) })),
    ...sent.filter(({ Id }) => !stored.some((member) => member.Id === Id)),
  ];
}
