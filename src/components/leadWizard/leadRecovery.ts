import type { ApolloClient } from '@apollo/client';

import { correctLead } from '@/graphql/correctLead';
import type { Condition } from '@/graphql/filters';
import { isSince, readRows } from '@/graphql/readRows';
import type { Manners, Recovery } from '@/graphql/saveOnce';
import { graphql } from '@/graphql/tada';

import { changesIn, type LeadInput } from './leadInput';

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
          OtherInsurance {
            Type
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
type Input = Lead & { ProductType?: string; ContactId?: string; Contact?: { Mobile?: string } | null };

/** A customer may have several leads for one product: for two kinds of loan, or two cars. */
const kindOf = ({ Finance, Insurance }: Lead) =>
  Finance?.Loan?.SubType ||
  Finance?.MutualFund?.Type ||
  Insurance?.Motor?.RegNo ||
  Insurance?.OtherInsurance?.Type ||
  '';

const amountIn = ({ Finance }: Lead) => Finance?.Loan?.RequestedAmt || Finance?.MutualFund?.Amount || 0;

const MOBILE = graphql(`
  fragment CustomersMobile on Contact {
    Mobile
  }
`);

/** A new customer is a known one as soon as his lead is stored: his number names him before and after. */
const mobileOf = ({ cache }: ApolloClient, { ContactId, Contact }: Input) =>
  ContactId
    ? (cache.readFragment({ from: { __typename: 'Contact', Id: ContactId }, fragment: MOBILE })?.Mobile ??
      ContactId)
    : Contact?.Mobile;

const customerOf = ({ ContactId, Contact }: Input): Condition =>
  ContactId ? `ContactId,=,${ContactId}` : `Contact.Mobile,=,${Contact?.Mobile}`;

/** Finds a new lead whose answer was lost, and gives it the answers that were changed since. */
export function leadRecovery(client: ApolloClient): Manners & Recovery<Inserted, { Input: object }> {
  return {
    single: true,
    subject: ({ Input }: { Input: Input }) => [Input.ProductType, kindOf(Input), mobileOf(client, Input)],
    find: async ({ Input }: { Input: Input }, sentAt) => {
      const leads = await readRows(client, NEWEST_LEADS, {
        Conditions: [`ProductType,=,${Input.ProductType}`, 'and', customerOf(Input)],
        Sort: [{ Field: 'CreatedAt', Order: 'desc' }],
        Pagination: { Skip: 0, Count: 10 },
      });
      // A refused lead may have been followed by another for the same kind.
      return leads?.filter(
        (lead) =>
          kindOf(lead) === kindOf(Input) &&
          amountIn(lead) === amountIn(Input) &&
          isSince(lead.CreatedAt, sentAt),
      );
    },
    correct: ({ Id, ContactId }, { Input }) =>
      correctLead(client, { Id: Id!, ContactId }, changesIn(Input as LeadInput)),
  };
}
