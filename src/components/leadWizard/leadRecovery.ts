import type { ApolloClient } from '@apollo/client';

import { correctLead, SOMEBODY_ELSE, type StandingLead } from '@/graphql/correctLead';
import type { Condition } from '@/graphql/filters';
import type { Outcome } from '@/graphql/outcome';
import { graphql } from '@/graphql/tada';
import { storedIn, type Sent } from '@/graphql/trace';
import { i18n } from '@/translations';
import { writeAmount } from '@/utils/amounts';
import { ME } from '@/utils/me';
import { numberAndName, type Person } from '@/utils/sameCustomer';
import { joined } from '@/utils/string';

import { changesIn, isAdvisor, type LeadInput } from './leadInput';

export type Inserted = {
  InsertMyLead?: {
    Id?: string | null;
    ContactId?: string | null;
    Contact?: { Id?: string | null } | null;
  } | null;
};

const NEWEST_LEADS = graphql(`
  query NewestLeads($Filters: Filters) {
    MyLeads(Filters: $Filters) {
      Count
      Leads {
        Id
        ContactId
        CreatedAt
        Contact {
          Id
          FullName
        }
        Finance {
          Loan {
            SubType
            RequestedAmt
          }
          MutualFund {
            Type
            Amount
          }
        }
        Insurance {
          Motor {
            RegNo
          }
        }
      }
    }
  }
`);

type Text = string | null;
/** What an input and a stored lead have in common. */
type Lead = {
  Finance?: {
    Loan?: { SubType?: Text; RequestedAmt?: number | null } | null;
    MutualFund?: { Type?: Text; Amount?: number | null } | null;
  } | null;
  Insurance?: { Motor?: { RegNo?: Text } | null; OtherInsurance?: { Type?: Text } | null } | null;
};
type Input = Lead & { ProductType?: string; ContactId?: string | null; Contact?: Person | null };

/** A customer may have several leads for one product: for two kinds of loan, or two cars. */
const kindOf = ({ Finance, Insurance }: Lead) =>
  Finance?.Loan?.SubType ||
  Finance?.MutualFund?.Type ||
  Insurance?.Motor?.RegNo ||
  Insurance?.OtherInsurance?.Type ||
  '';

/** What tells a lead from the customer's others for the product, as far as the list shows it. */
const marksOf = ({ ContactId, Contact, Finance, Insurance }: Input) => ({
  // Somebody who was typed is looked for by his number, which he may share.
  ...(!ContactId && { Contact: { FullName: Contact?.FullName } }),
  Finance: {
    Loan: { SubType: Finance?.Loan?.SubType, RequestedAmt: Finance?.Loan?.RequestedAmt },
    MutualFund: { Type: Finance?.MutualFund?.Type, Amount: Finance?.MutualFund?.Amount },
  },
  Insurance: { Motor: { RegNo: Insurance?.Motor?.RegNo } },
});

const PERSON = graphql(`
  fragment Person on Contact {
    FullName
    Mobile
  }
`);

const whoIs = ({ cache }: ApolloClient, { ContactId, Contact }: Input): Person | null | undefined =>
  ContactId
    ? cache.readFragment({ from: { __typename: 'Contact', Id: ContactId }, fragment: PERSON })
    : Contact;

/** "Lead for Loan, Meena Iyer, ₹5,00,000". */
function labelOf({ ProductType = '', Finance }: Input, customer: Person['FullName']) {
  const amount = Finance?.Loan?.RequestedAmt || Finance?.MutualFund?.Amount;
  const what = i18n.t('Lead for {{product}}', { product: i18n.t(ProductType) });
  return joined(', ', what, customer, amount && writeAmount(amount));
}

const customerOf = ({ ContactId, Contact }: Input): Condition =>
  ContactId ? `ContactId,=,${ContactId}` : `Contact.Mobile,=,${Contact?.Mobile}`;

/** A partner can correct a customer elsewhere. Who applies for his family has just named another one of them. */
export const isRelative = (outcome: Outcome<unknown>) =>
  !outcome.ok && outcome.code === SOMEBODY_ELSE && !isAdvisor(ME());

/** A new lead, which can be found and takes the answers that were changed since. */
export function leadTrace(client: ApolloClient, Input: LeadInput & Input) {
  const customer = whoIs(client, Input);
  return {
    label: labelOf(Input, customer?.FullName),
    // A new customer has a record as soon as his lead is stored: this names him before and after.
    subject: [
      Input.ProductType,
      kindOf(Input).toUpperCase(),
      customer ? numberAndName(customer) : Input.ContactId,
    ],
    find: storedIn(
      NEWEST_LEADS,
      {
        Filters: {
          Conditions: [`ProductType,=,${Input.ProductType}`, 'and', customerOf(Input)],
          Sort: [{ Field: 'CreatedAt', Order: 'desc' }],
          Pagination: { Skip: 0, Count: 10 },
        },
      },
      marksOf(Input),
    ),
    correct: async (
      { Id, ContactId }: StandingLead,
      _client: ApolloClient,
      context: object,
      { before }: Sent,
    ) => {
      const outcome = await correctLead(client, { Id, ContactId }, changesIn(Input, before.Input), context);
      return isRelative(outcome) ? undefined : outcome;
    },
  };
}
