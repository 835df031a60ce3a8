import { InMemoryCache, isReference } from '@apollo/client';
import type {
  Cache,
  FieldFunctionOptions,
  FieldReadFunction,
  InMemoryCacheConfig,
  Reference,
  StoreObject,
  TypePolicy,
} from '@apollo/client/cache';

type Merge = Pick<FieldFunctionOptions, 'mergeObjects' | 'readField'>;
type Kept = StoreObject | Reference;
type IdentifyContext = Parameters<NonNullable<InMemoryCacheConfig['dataIdFromObject']>>[1];

const byUser = (prefix: string) => [`_${prefix}_`, ['UserId']] as const;
const byId = (prefix: string) => [`_${prefix}_`, ['Id']] as const;

/**
 * How records are told apart: a prefix, the fields whose texts follow it, and what ends or parts them. Other code
 * removes single records by these names. A record of any other type goes by its type and its `Id`: related records of
 * several types often have the same one.
 */
const identities: Record<
  string,
  readonly [prefix: string, fields: readonly string[], end?: string, between?: string]
> = {
  Profile: byUser('profile'),
  Kyc: byUser('kyc'),
  PosInsurance: byUser('posinsurance'),
  Cashier: byUser('cashier'),
  LoyaltyPoint: byUser('loyaltypoint'),
  BonusPoint: byUser('bonuspoint'),
  Auth: byUser('auth'),
  Hierarchy: byUser('hierarchy'),
  UserToRole: ['', ['UserId', 'RoleId', 'Role.Id', 'User.Id']],
  Loan: byId('loan'),
  Finance: byId('finance'),
  Insurance: byId('insurance'),
  Lead: byId('lead'),
  Disbursement: byId('disbursement'),
  Product: ['', ['Name']],
  Contact: byId('_contact'),
  LeadStatus: ['', ['Name']],
  MotorQuote: ['_motorquote_', ['Insurer', 'Id']],
  InsKyc: ['', ['InsureeId']],
  Motor: ['', ['Id', 'RegNo', 'RtoCitySlug']],
  MySessionOutput: ['', ['SessionId']],
  TaskSchedule: ['', ['Id', 'UserId', 'StartDateTime', 'EndDateTime'], '', '_'],
  Splitup: ['', ['PartnerCode', 'RoleName', 'ProductName']],
  MfUser: ['', ['Search', 'Label', 'Type', 'UserId', 'Id']],
  Carousel: ['', ['Name']],
  VicidialUser: ['', ['Id'], '_vici'],
  CreditReport: ['', ['Id'], '_cr_rep'],
  Course: ['', ['Id', 'CourseAttempt.Id'], '_course'],
  formState: ['', ['id']],
};

/**
 * Whatever has such a field is no record of its own, although it has an `Id`: a copied lead's members have those of the first
 * lead's, and a partner's figures his own, whatever the days.
 */
const unshared = ['HeightFeet', 'MotorPrem'];

/** Records that another one may follow in the same place, as when a lead passes from one user to the next. */
const moving = ['User', 'Lead'];
/** Parts of users and leads that came without an identifier: whose they are is known once their owner is placed. */
const unplaced = new WeakSet<object>();

/** The name under which a record is stored, or none: then it lies inside the record or list that holds it. */
export function identify(record: Readonly<StoreObject>, context?: IdentifyContext): string | undefined {
  const { __typename: type = '' } = record;
  const listed = Object.hasOwn(identities, type) && identities[type];
  if (!listed && unshared.some((name) => name in record)) return undefined;
  const [prefix, fields, end = '', between = ''] = listed || [`${type}:`, ['Id']];
  const parts = fields.map((path) => {
    const [name = '', inner] = path.split('.');
    let value: unknown = record[name];
    if (inner && value) {
      value = isReference(value) ? context?.readField(inner, value) : (value as StoreObject)[inner];
    }
    return value === null || value === undefined ? '' : (value as string | number).toString();
  });
  if (parts.some(Boolean)) return prefix + parts.join(between) + end;
  if (moving.includes(type)) {
    for (const part of Object.values(record)) {
      if (typeof part === 'object' && part !== null && !isReference(part)) unplaced.add(part);
    }
  }
  return undefined;
}

const namesOfUser = ['UserName', 'Mobile', 'Email', 'FullName'];

/** Whether a user or lead that came without an `Id` is the one already there. */
function isSame(existing: Kept, incoming: StoreObject, { readField }: Merge): boolean {
  const has = (name: string) => readField(name, existing) === incoming[name];
  const shared = namesOfUser.filter((name) => incoming[name] && readField(name, existing));
  // User names are unique; the others can only tell two users apart.
  if (shared.includes('UserName')) return has('UserName');
  return isReference(existing) ? Object.keys(incoming).every(has) : shared.every(has);
}

/**
 * Adds what arrives to the record at the same place, its own parts included. Another user or lead takes the place
 * instead, else the old one would get its names wherever it stands.
 */
function join(existing: Kept | undefined, incoming: Kept, tools: Merge): Kept {
  if (!existing) return incoming;
  const moves = moving.includes(tools.readField<string>('__typename', incoming) ?? '');
  if (isReference(incoming)) return moves ? incoming : tools.mergeObjects(existing, incoming);
  if (moves && !isSame(existing, incoming, tools)) return incoming;
  const joined = { ...incoming };
  for (const [name, part] of Object.entries(incoming)) {
    if (typeof part === 'object' && part && !Array.isArray(part) && unplaced.has(part)) {
      joined[name] = join(tools.readField<Kept>(name, existing), part as StoreObject, tools);
    }
  }
  return tools.mergeObjects<Kept>(existing, joined);
}

const merge = (existing: Kept | undefined, incoming: Kept, tools: Merge): Kept =>
  unplaced.has(incoming) ? incoming : join(existing, incoming, tools);

/** Records that may come without an identifier and then belong to their place: leads, users and what each of them has. */
const placed = [
  ...moving,
  'Contact',
  'Finance',
  'Insurance',
  'UserFcm',
  'Profile',
  'Kyc',
  'PosInsurance',
  'Cashier',
  'LoyaltyPoint',
  'BonusPoint',
  'Auth',
  'Hierarchy',
];

/** A record of the app's own is there once it was written whole; until then its screens wait. */
const readCounter: FieldReadFunction<StoreObject> = (counter) =>
  counter && ['totalCount', 'count', 'msgs', 'loading'].every((name) => name in counter)
    ? { __typename: 'Counter', ...counter }
    : undefined;

const typePolicies: Record<string, TypePolicy> = {
  Query: {
    fields: { chat: { read: readCounter, merge: false }, alert: { read: readCounter, merge: false } },
  },
  Any: {
    fields: {
      // Parts of a scheme without an identifier, of which each screen selects other fields.
      FundDetail: { merge: true },
      MfuSubCat: { merge: true },
      Members: { merge: false },
    },
  },
  ...Object.fromEntries(placed.map((type) => [type, { merge }])),
};

export function createCache(): InMemoryCache {
  const made = new InMemoryCache({
    dataIdFromObject: identify,
    typePolicies,
    // What holds for each type, whatever the server calls it.
    possibleTypes: { Any: ['.+'] },
  });
  const read = made.diff.bind(made);
  // Nothing is shown before the server has said it. The empty layer for guesses would cost time at every field.
  made.diff = ((asked: Cache.DiffOptions) => read({ ...asked, optimistic: false })) as typeof made.diff;
  return made;
}

/** All that the server has answered in this session. */
export const cache = createCache();
