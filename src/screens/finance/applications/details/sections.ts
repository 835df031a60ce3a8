import { plainText } from '@/utils/string';

/** A section of an application's details, between the record that stores it and the texts of its form. */

export type Section = Readonly<Record<string, unknown>>;
export type Texts = Record<string, string>;

export const personalNames = ['Education', 'FatherName', 'MotherName', 'SpouseName', 'Purpose'];
export const addressNames = [
  'Ownership',
  'StayWithFamilyOrFriends',
  'Address',
  'Landmark',
  'Pincode',
  'YearsStayAddr',
  'YearsStayCity',
];
export const companyNames = ['Address', 'Landmark', 'Pincode', 'CurrWorkExp', 'TotWorkExp'];

const numbers = new Set(['Pincode', 'YearsStayAddr', 'YearsStayCity', 'CurrWorkExp', 'TotWorkExp']);

const textsBy = (names: readonly string[], read: (name: string) => unknown): Texts =>
  Object.fromEntries(names.map((name) => [name, plainText(read(name))]));

/** The server keeps a number that was never given as 0, so a 0 is asked for again. */
export const startingTexts = (names: readonly string[], section?: Section | null) =>
  textsBy(names, (name) => section?.[name] || '');

/** A copy keeps its zeros: nobody could type them into its locked fields. */
export const copyOf = (address?: Section | null) => textsBy(addressNames, (name) => address?.[name]);

export const sectionOf = (texts: Texts): Section =>
  Object.fromEntries(
    Object.entries(texts).map(([name, text]) => [name, numbers.has(name) ? Number.parseInt(text, 10) : text]),
  );

export const isSameAddress = (present?: Section | null, permanent?: Section | null) =>
  Boolean(present?.Address) &&
  addressNames.every((name) => plainText(present?.[name]) === plainText(permanent?.[name]));
