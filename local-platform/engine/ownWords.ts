import { parse, visit, type ExecutionResult, type GraphQLError } from 'graphql';

/** The types whose names the app may rely on. What the others are called is the real server's own affair. */
export const agreed = new Set(
  `Query Mutation User UserFcm Profile Kyc Auth Hierarchy Cashier LoyaltyPoint BonusPoint PosInsurance UserToRole
  Contact Lead LeadStatus Finance Insurance Product Disbursement Loan CreditCard MutualFund Motor MotorQuote Health
  InsKyc MfUser CreditReport Course Carousel Splitup TaskSchedule MySessionOutput VicidialUser`.split(/\s+/),
);

type Place = (string | number)[];

/**
 * An answer as a server may give it that shares only what is agreed with the app: types have names of its own, and a related
 * record that is not there comes with an error beside the data.
 */
export function inOwnWords(query: string, result: ExecutionResult): ExecutionResult {
  if (!result.data) return result;
  const related = new Set<string>();
  visit(parse(query), {
    Field({ name, selectionSet }) {
      if (selectionSet) related.add(name.value);
    },
  });
  const missing: Place[] = [];
  const say = (value: unknown, place: Place): unknown => {
    if (Array.isArray(value)) return value.map((part, at) => say(part, [...place, at]));
    if (typeof value !== 'object' || value === null || value instanceof Date) return value;
    return Object.fromEntries(
      Object.entries(value).map(([name, part]) => {
        if (name === '__typename' && !agreed.has(String(part))) return [name, `Own${String(part)}`];
        if (part === null && place.length && related.has(name)) missing.push([...place, name]);
        return [name, say(part, [...place, name])];
      }),
    );
  };
  const data = say(result.data, []) as ExecutionResult['data'];
  const errors = missing
    .slice(0, 20)
    .map((path) => ({ message: 'ERR_NO_RECORDS', path }) as unknown as GraphQLError);
  return { ...result, data, ...(!result.errors && errors.length && { errors }) };
}
