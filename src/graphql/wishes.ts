import type { ApolloLink } from '@apollo/client';
import { Kind, visit, type FieldNode, type OperationDefinitionNode } from 'graphql';
import type { Observable } from 'rxjs';

import { i18n } from '@/translations';
import { showMessage } from '@/utils/flash';
import { isObject, joined } from '@/utils/string';

import { sessionGate } from './sessionGate';
import type { Trace } from './trace';
import { TransportError } from './transport';

/** How a request wants to be treated. */
export type Manners = {
  /** No flash message for its failure: the screen shows it elsewhere, or it is nothing to the user. */
  silent?: boolean;
  /**
   * True for a mutation that only sets values, and for a question that only reads: it goes out again when no answer comes.
   * With "by hand" only the user sends it again, unasked.
   */
  repeat?: true | 'by hand';
};

/** An open form is itself alone, until it is `closed`. `screen` names the place to which its entries come back after a restart. */
export type Form = { screen?: string; closed?: Promise<void> };

/** What a request may ask for in its `context`. */
export type RequestWishes = Manners & {
  /** Whoever asks does so again by himself: after a time-out it would only keep a connection from the others. */
  isRepeated?: true;
  /**
   * The screen that lacks the answer; where none is named, the one in front when this was asked. With "none" the screen
   * stays when the network goes, and says itself what it lacks.
   */
  askedOn?: string;
  /** A save is under way, and waits for the answer. */
  isUrgent?: boolean;
  /** A save follows from the answer: a related record that could not be read is not taken for one that is not there. */
  forSave?: boolean;
  /** Tells one open form from another, whose entries correct no earlier record. `useSave` names its own. */
  form?: Form;
  /** In case the answer to a mutation is lost. */
  trace?: Trace;
  /** What was read for this question a moment ago: it does not go out. */
  answer?: Observable<ApolloLink.Result>;
};

declare module '@apollo/client' {
  // oxlint-disable-next-line typescript/no-empty-interface, typescript/no-empty-object-type -- declaration merging
  interface DefaultContext extends RequestWishes {}
}

export type Wishes = RequestWishes & {
  /** How many attempts have failed. */
  retryCount?: number;
  /** When the server has certainly done with an attempt that took too long. */
  doneBy?: number;
  /** The session that asks: the one of now, or that of the save which brings this one about. */
  sessionNumber?: number;
  askedAt?: number;
};

export const wishesOf = (operation: ApolloLink.Operation) => operation.getContext() as Wishes;
/** Whether the session that asked is over: its late answers end no session and move no screen. */
export const isLate = ({ sessionNumber }: Wishes) => sessionNumber !== sessionGate.getSessionNumber();

/** All that a mutation carries, inside its input and beside it. */
export const valuesIn = ({ Input, input = Input, ...others }: Record<string, unknown>) => ({
  ...others,
  ...(isObject(input) ? input : { input }),
});

/** The record that is meant; for a new one, those that it belongs to. What is merely typed does not count. */
export function identifiersIn(variables: Record<string, unknown>) {
  const values: Record<string, unknown> = valuesIn(variables);
  if (values.Id) return values.Id;
  return Object.entries(values)
    .filter(([name, value]) => name.endsWith('Id') && value)
    .sort(([one], [other]) => (one < other ? -1 : 1));
}

/** An error that leaves everything as it was. `declined` says that nothing can have been saved, and `label` what. */
export function notSent(message: string, wishes: Wishes, declined = false, label?: string) {
  if (!wishes.silent && !isLate(wishes))
    showMessage({ message: joined(': ', label, i18n.t(message)), type: 'danger', firm: true });
  const error = new TransportError(message, { declined });
  error.isTold = true;
  return error;
}

/** The field that a mutation asks for, and the name that its answer comes under. */
export function fieldOf({ query }: Pick<ApolloLink.Operation, 'query'>) {
  const mutation = query.definitions.find(({ kind }) => kind === Kind.OPERATION_DEFINITION);
  const field = (mutation as OperationDefinitionNode).selectionSet.selections[0] as FieldNode;
  return {
    name: field.name.value,
    answered: (field.alias ?? field.name).value,
    isRecord: !!field.selectionSet,
  };
}

/** A record of which only one thing is known: it stands. */
export function unknownRecord({ query }: ApolloLink.Operation) {
  const record: Record<string, unknown> = {};
  visit(query, { Field: ({ name, alias }) => void (record[(alias ?? name).value] = null) });
  return { ...record, Success: true };
}
