export const contactFields = [
  'Pan',
  'DoB',
  'Email',
  'Pincode',
  'State',
  'District',
  'MonthlyIncome',
  'ProfessionType',
  'OtherProfession',
  'EmploymentType',
  'MaritalStatus',
  'Address',
  'Whatsapp',
  'Aadhaar',
] as const;

// No screen uses what follows.

type Field = (typeof contactFields)[number];
type Contact = { readonly [Name in Field]?: unknown };

const isBlank = (value: unknown) =>
  value === undefined || value === null || value === '' || value === 0 || Number.isNaN(value);

/**
 * What a wizard's answers can add to a known customer: values for fields that the stored record lacks. Nothing that
 * is stored is ever replaced. Null when there is nothing to add.
 */
export function buildMissingContactFields<Entered extends Contact>(
  existing: Contact | null | undefined,
  entered: Entered | null | undefined,
): Pick<Entered, Field & keyof Entered> | null {
  if (!entered) return null;
  const missing = contactFields.filter((name) => isBlank(existing?.[name]) && !isBlank(entered[name]));
  if (!missing.length) return null;
  return Object.fromEntries(missing.map((name) => [name, entered[name]])) as Pick<
    Entered,
    Field & keyof Entered
  >;
}
