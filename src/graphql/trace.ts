import type { ApolloClient, DocumentNode, OperationVariables, TypedDocumentNode } from '@apollo/client';

import { ZERO_DATE, ZERO_DAY, ZERO_ID } from '@/utils/string';

import type { RowOf } from './builder';
import type { Filters } from './filters';
import { outcomeOf, type Outcome } from './outcome';

/** Where a record is listed, and what tells it from the others there, by the fields of that list. */
export type Listing<Row = unknown> = {
  document: DocumentNode;
  variables: object;
  like: object;
  /** Where the mutation answers a verdict: its name for the record. */
  under?: string;
  /** The record may be older than the save, which only takes it further. */
  isStored?: true;
  /** For the types alone. */
  row?: Row;
};

/** A mutation that the app sends by itself. */
export type Request = { mutation: DocumentNode; variables: object };

/** Stands for the identifier of a record that is still to be made. */
export const ITS_ID = '{its Id}';

/**
 * What makes one thing together with a new record: it is sent as soon as the record is known, also after a restart.
 * When the server refuses one of the `parts`, `undo` takes the record back.
 */
export type Whole = { parts: readonly (Request & { find: Listing })[]; undo: Request };

/** What goes out with the record, by which one whole differs from another. */
export const sentWith = (whole: Whole | undefined) => whole?.parts.map(({ variables }) => variables);

type Carried = { Input?: Record<string, unknown> };
/** What an earlier save has sent, as far as that is known, and what is sent now. */
export type Sent = { before: Carried; now: Carried };

/** What a save says about itself, in case its answer is lost. */
export type Trace<Found = unknown> = {
  /** What it saves, in a seller's words: "SWP of ₹600 for Anil Rao". */
  label?: string;
  /** By what its user can tell whether it went through, where no screen shows it. */
  hint?: string;
  /** What it is about: another one about the same may repeat or correct it. Without it, the identifiers that it sends. */
  subject?: unknown;
  /** Finds what the mutation would have answered: `[]` when there is none, nothing when nobody can tell. */
  find?: Listing<Found> | ((client: ApolloClient) => Promise<readonly Found[] | undefined>);
  /**
   * Gives the record that an earlier save of the same form has made what is entered now. Without it, or where it answers
   * that this is another one, the user is asked.
   */
  correct?(
    found: Found,
    client: ApolloClient,
    context: object,
    sent: Sent,
  ): Promise<Outcome<unknown> | undefined> | undefined;
  whole?: Whole;
};

type AnswerOf<Data> = NonNullable<Data[keyof Data]>;
/** A row of the list, or the record that the document answers alone. */
type FoundBy<Data> = AnswerOf<Data> extends { Id: string } ? AnswerOf<Data> : RowOf<Data>;

/** The server's nothing, written like what was sent. */
function nothingLike(value: unknown) {
  if (typeof value === 'number') return 0;
  const text = String(value);
  if (/^\d{4}-\d\d-\d\d/.test(text)) return text.length === ZERO_DAY.length ? ZERO_DAY : ZERO_DATE;
  return text.length === ZERO_ID.length && /^[\da-f-]+$/i.test(text) ? ZERO_ID : '';
}

/** A new record does not name what is empty. Its correction has to, where that was taken back since. */
const takenBack = ({ before, now }: Sent) =>
  Object.fromEntries(
    Object.entries(before.Input ?? {})
      .filter(([name, value]) => !(name in (now.Input ?? {})) && ['string', 'number'].includes(typeof value))
      .map(([name, value]) => [name, nothingLike(value)]),
  );

/**
 * The `correct` of a record that is changed by naming its identifier. `isSame` tells whom or what it is about: where that is
 * another one by now, the record stays as it is.
 */
export const changedBy =
  <Found extends object>(mutation: DocumentNode, Input: object, isSame?: (found: Found) => boolean) =>
  (found: Found & { Id: string }, client: ApolloClient, context: object, sent: Sent) => {
    if (isSame && !isSame(found)) return undefined;
    const variables = { Input: { ...takenBack(sent), ...Input, Id: found.Id } };
    return outcomeOf(client.mutate({ mutation, variables, context }));
  };

/** The same for a mutation that answers a verdict, and the record under that name. */
export const verdictOn = <Name extends string, Row>(
  under: Name,
  listing: Listing<Row>,
): Listing<{ Success: boolean } & Record<Name, Row>> => ({ ...listing, row: undefined, under });

/** The trace of a step of stored records, such as an approval: their list shows them like this afterwards. */
export const stepOf = <Data>(
  document: TypedDocumentNode<Data, { Filters: Filters }>,
  Filters: Filters,
  like: object,
): { subject: unknown; find: Listing<never> } => ({
  subject: [Filters, like],
  find: { document, variables: { Filters }, like, isStored: true },
});

/**
 * The `find` of a new record that its list shows. `like` holds what was sent, as the list names it. Without `CreatedAt`
 * in the list, an older record that is alike counts too.
 */
export const storedIn = <Data, Variables extends OperationVariables>(
  document: TypedDocumentNode<Data, Variables>,
  variables: Variables,
  like: object,
): Listing<FoundBy<Data>> => ({ document, variables, like });
