import type { ApolloClient, TypedDocumentNode } from '@apollo/client';

import { noteSaving } from '@/entries/resting';
import { isSameCustomer, type Person } from '@/utils/sameCustomer';

import { getMutationFromObj, type RowOf } from './builder';
import type { Filters } from './filters';
import { outcomeOf, type Outcome } from './outcome';
import { readRecords } from './readRows';
import { graphql } from './tada';

type Values = Record<string, unknown>;
type Update = TypedDocumentNode<unknown, { Input?: unknown }>;

const LEAD = graphql(`
  mutation CorrectLead($Input: Map) {
    UpdateMyLead(Input: $Input) {
      Id
      ReferrerId
      Description
      Contact {
        Id
        FullName
        Mobile
        Email
        DoB
        Pan
        Pincode
        District
        State
      }
    }
  }
`);

const changing = (name: string, more?: object): Update =>
  getMutationFromObj(name, { Id: true }, null, { Input: 'Map', ...more });

/** By the name of a product's record in its lead: what changes that record. */
export const productUpdates = {
  Loan: changing('UpdateMyLoan'),
  CreditCard: changing('UpdateMyCreditCard'),
  MutualFund: changing('UpdateMyMutualFund'),
  CreditFix: changing('UpdateCreditFix'),
  Equity: changing('UpdateMyEquity'),
  Bonds: changing('UpdateMyBond'),
  Motor: changing('UpdateMyMotor'),
  Health: changing('UpdateMyHealth', { Flag: 'String' }),
  Life: changing('UpdateMyLifeInsurance'),
  Term: changing('UpdateMyTermInsurance'),
  Travel: changing('UpdateMyTravelInsurance'),
  OtherInsurance: changing('UpdateMyOtherInsurance'),
  GroupTermLife: changing('UpdateGroupTermLife'),
};

/** Without it the server adds the members to those that it has. */
const flagFor = ({ Members }: Values) => (Members ? { Flag: 'DeleteAnswers' } : undefined);

export type Changes = {
  /** The lead's own fields. */
  lead: Values;
  contact: Values & Person;
  /** By the name of the product's record. */
  product: { [Name in keyof typeof productUpdates]?: Values };
};
export type StandingLead = { Id: string; ContactId?: string | null };

const LEADS_OF_CUSTOMER = graphql(`
  query LeadsOfCustomer($Filters: Filters) {
    MyLeads(Filters: $Filters) {
      Count
      Leads {
        Id
        Contact {
          Id
          FullName
          Mobile
        }
      }
    }
  }
`);

/** The leads that meet a condition, as the server has them now. */
const leadsWhere = <Data>(
  client: ApolloClient,
  document: TypedDocumentNode<Data, { Filters: Filters }>,
  Filters: Filters,
) => outcomeOf(readRecords(client, document, { Filters }).then((data) => ({ data: data as RowOf<Data>[] })));

/** Who a customer is to his other leads; nothing for one who has none. */
async function knownToOthers(client: ApolloClient, ContactId: string): Promise<Outcome<Person | undefined>> {
  const outcome = await leadsWhere(client, LEADS_OF_CUSTOMER, {
    Conditions: [`ContactId,=,${ContactId}`],
    Pagination: { Skip: 0, Count: 2 },
  });
  return outcome.ok ? { ok: true, data: outcome.data[1]?.Contact ?? undefined } : outcome;
}

const GROUP_COVER = graphql(`
  query GroupCoverOfLead($Filters: Filters) {
    MyLeads(Filters: $Filters) {
      Count
      Leads {
        Id
        Insurance {
          Id
          GroupTermLife {
            Id
          }
        }
      }
    }
  }
`);

/** A group's cover has an identifier of its own. All other products' records carry their lead's. */
async function groupCoverOf(client: ApolloClient, Id: string): Promise<Outcome<string | undefined>> {
  const outcome = await leadsWhere(client, GROUP_COVER, { Conditions: [`Id,=,${Id}`] });
  return outcome.ok ? { ok: true, data: outcome.data[0]?.Insurance?.GroupTermLife?.Id } : outcome;
}

const holdsAny = (values: Values = {}) => Object.keys(values).length > 0;

/** The code of a correction that would give his other leads another customer, too. */
export const SOMEBODY_ELSE = 'SOMEBODY_ELSE';
const explanation =
  'This customer has other leads too. Correct the name or number there, or begin a new lead.';

/**
 * Brings a lead that stands up to what was entered since, with the calls for its parts. The answer tells whether there
 * was anything to send.
 */
export async function correctLead(
  client: ApolloClient,
  { Id, ContactId }: StandingLead,
  { lead, contact, product }: Changes,
  context?: object,
): Promise<Outcome<boolean>> {
  noteSaving();
  const { FullName, Mobile, ...reached } = contact;
  const others = ContactId && (FullName || Mobile) ? await knownToOthers(client, ContactId) : undefined;
  if (others && !others.ok) return others;
  const known = others?.data;
  const corrected = { FullName: FullName || known?.FullName, Mobile: Mobile || known?.Mobile };
  if (known && !isSameCustomer(corrected, known))
    return { ok: false, code: SOMEBODY_ELSE, unanswered: false, error: new Error(explanation) };
  const cover = holdsAny(product.GroupTermLife) ? await groupCoverOf(client, Id) : undefined;
  if (cover && !cover.ok) return cover;
  const keyFor = (mutation: Update) => (mutation === productUpdates.GroupTermLife ? cover?.data : Id);
  const own = known ? reached : contact;
  const Contact = ContactId && holdsAny(own) ? { Contact: { ...own, Id: ContactId } } : undefined;
  const parts: [Update, Values][] = [
    [LEAD, { ...lead, ...Contact }],
    ...Object.entries(product).map(([name, values]): [Update, Values] => [
      productUpdates[name as keyof typeof productUpdates],
      values,
    ]),
  ];
  const outcomes = await Promise.all(
    parts
      .filter(([, values]) => holdsAny(values))
      .map(([mutation, values]) => {
        const variables = { Input: { ...values, Id: keyFor(mutation) }, ...flagFor(values) };
        return outcomeOf(client.mutate({ mutation, variables, context }));
      }),
  );
  const failure = outcomes.find((outcome) => !outcome.ok);
  return failure ?? { ok: true, data: outcomes.length > 0 };
}
