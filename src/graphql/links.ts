import { ApolloLink } from '@apollo/client';
import { SetContextLink } from '@apollo/client/link/context';
import { RetryLink } from '@apollo/client/link/retry';
import { OperationTypeNode, type DocumentNode } from 'graphql';
import { map, tap } from 'rxjs';

import { staysOffline } from '@/entries/offlineScreens';
import { noteSaving } from '@/entries/resting';
import { noteSending, type Fate, type Sender } from '@/entries/typed';
import { app, buildConfig } from '@/settings';
import { i18n } from '@/translations';
import { showMessage } from '@/utils/flash';
import { getCurrentRoute, isInFront, replace } from '@/utils/navigation';
import { MAYBE_SAVED, NO_CONNECTION, WENT_WRONG } from '@/utils/plainWords';
import { getItem } from '@/utils/storage';
import { GetErrValue, isObject } from '@/utils/string';

import { findList, holdsNothing } from './builder';
import { AFTER_TIMEOUT } from './doubts';
import { isFinal } from './failure';
import { lineLink } from './lineLink';
import { newestLink } from './newestLink';
import { answeredLink } from './reload';
import { savedLink } from './savedLink';
import { saveOnceLink } from './saveOnce';
import { noteSave } from './saves';
import { sessionGate } from './sessionGate';
import { sentWith } from './trace';
import {
  CONNECTION_FAILED,
  isUnanswered,
  NO_ANSWER,
  SESSION_LOST,
  TransportError,
  transportLink,
} from './transport';
import { fieldOf, isLate, wishesOf, type Wishes } from './wishes';

const ATTEMPTS = 5;
const FIRST_DELAY = 300;
const LONGEST_DELAY = 5000;

/** Answers to a query that a screen deals with by itself. */
const SILENT = new Set(['ERR_UNAUTHORIZED', 'ERR_PERMISSION', 'ERR_NO_RECORDS']);

const isMutation = (operation: ApolloLink.Operation) =>
  operation.operationType === OperationTypeNode.MUTATION;

function logout() {
  sessionGate.logout().catch((error: unknown) => console.error('Logout failed', error));
}

/** How long after a save its pages read again because of it. */
const AFTER_SAVE = 30_000;
let savedAt = 0;
/** The questions that were answered since. */
let answeredSince = new WeakSet<DocumentNode>();

/**
 * Whether only a save was the reason to ask again. What was saved is in the cache, so the page is right all the same,
 * and a red message would take the place of the success.
 */
function isRightAnyway({ client, query, variables }: ApolloLink.Operation) {
  if (Date.now() - savedAt > AFTER_SAVE || answeredSince.has(query)) return false;
  return client.cache.diff({ query, variables, optimistic: false }).complete;
}

function flash(operation: ApolloLink.Operation, text: string) {
  if (wishesOf(operation).silent || (!isMutation(operation) && isRightAnyway(operation))) return;
  // A screen's own "could not be saved" would claim more than anybody knows.
  showMessage({ type: 'danger', message: GetErrValue(text, i18n.t) || text, firm: text === MAYBE_SAVED });
}

type ServerError = { message: string; path?: readonly unknown[] };

function reportErrors(operation: ApolloLink.Operation, errors: readonly ServerError[] = []) {
  if (isLate(wishesOf(operation))) return;
  const texts = errors.map(({ message }) => message);
  if (texts.some((text) => SESSION_LOST.has(text)) && sessionGate.isConfirmed()) logout();
  const news = texts.filter((text) => !SESSION_LOST.has(text));
  const shown = isMutation(operation) ? news.slice(0, 1) : news.filter((text) => !SILENT.has(text));
  for (const text of shown) flash(operation, text || WENT_WRONG);
}

/** When the user last read that there is no connection. */
let toldAt = 0;

function reportOffline(operation: ApolloLink.Operation) {
  const route = getCurrentRoute();
  const { askedOn, askedAt = 0, silent } = wishesOf(operation);
  if (!route) return;
  // Another screen lies over the one that asked. It stays, and the question is asked again when the user is back.
  if (askedOn && !isInFront(askedOn)) return;
  if (route.name === 'OfflineScreen' || isRightAnyway(operation)) return;
  if (!staysOffline(route.key))
    return replace('OfflineScreen', { fromScreen: route.name, fromParams: route.params ?? {} });
  // A screen asks several questions at a time, and reads of their common failure once.
  if (silent || askedAt < toldAt) return;
  toldAt = Date.now();
  flash(operation, NO_CONNECTION);
}

async function reportFailure(operation: ApolloLink.Operation, error: TransportError) {
  if (error.isTold) return;
  error.isTold = true;
  reportErrors(operation, error.errors);
  // The screen of a mutation holds what the user typed, so it stays and says what happened.
  if (isMutation(operation)) {
    if (error.errors.length > 0) return;
    // Screens that show the error in a place of their own say the same. What may simply be tried again leaves no doubt.
    if (!error.unanswered) error.message = WENT_WRONG;
    else if (wishesOf(operation).repeat !== true) error.message = MAYBE_SAVED;
    return flash(operation, error.message);
  }
  if ((wishesOf(operation).retryCount ?? 0) < ATTEMPTS) return;
  if (error.message === CONNECTION_FAILED || error.message === NO_ANSWER) reportOffline(operation);
  else if (error.message.includes('missing for query') || error.statusCode === 401) {
    if ((await getItem('token')) && !isLate(wishesOf(operation))) logout();
  }
}

/** Whether a record was asked for by its identifier and is gone: the lists that led to it are old. */
function lacksRecord({ variables }: ApolloLink.Operation, { data, errors }: ApolloLink.Result) {
  if (!/"Id(,=,|":")\w/.test(JSON.stringify(variables))) return false;
  return errors ? errors.some(({ message }) => message === 'ERR_NO_RECORDS') : holdsNothing(data);
}

function noteAnswer(operation: ApolloLink.Operation) {
  if (!isMutation(operation)) return answeredSince.add(operation.query);
  savedAt = Date.now();
  answeredSince = new WeakSet();
  return undefined;
}

/** The screen that sends a mutation; none for what no screen has asked for. */
function senderOf(operation: ApolloLink.Operation): Sender | undefined {
  const { askedOn: key, form, silent } = wishesOf(operation);
  if (!key) return undefined;
  const front = getCurrentRoute();
  const params = key === front?.key ? front.params : undefined;
  // What asks for silence, and no form has sent, runs beside what the user does.
  return { key, params, waits: Boolean(form) || !silent };
}

/** Tells the user and the session what went wrong. The caller still gets the failure. */
const errorLink = new ApolloLink((operation, forward) => {
  const { sessionNumber = sessionGate.getSessionNumber() } = wishesOf(operation);
  operation.setContext({ sessionNumber, askedAt: Date.now() });
  const { trace, form } = wishesOf(operation);
  if (isMutation(operation) && form) noteSaving();
  const noteFate = isMutation(operation)
    ? noteSending([operation.variables, sentWith(trace?.whole)], senderOf(operation))
    : undefined;
  let fate: Fate = 'unknown';
  return forward(operation).pipe(
    tap({
      next: (result) => {
        fate = 'errors' in result ? 'refused' : 'saved';
        if (fate === 'saved') noteAnswer(operation);
        reportErrors(operation, result.errors);
        // The lists behind the screen in front are old; that one would ask the same for ever.
        if (!isMutation(operation) && lacksRecord(operation, result)) noteSave(getCurrentRoute()?.key);
      },
      error: (error: unknown) => {
        // What may simply go out again is remembered nowhere: its texts stand in their form alone.
        fate = isUnanswered(error) && !wishesOf(operation).repeat ? 'unknown' : 'refused';
        if (error instanceof TransportError && !isLate(wishesOf(operation)))
          void reportFailure(operation, error);
      },
      finalize: () => {
        noteFate?.(fate);
        if (isMutation(operation)) noteSave(wishesOf(operation).askedOn);
      },
    }),
  );
});

/** Asks again where no answer could be read. A mutation may have been carried out all the same: it is sent once. */
const retryLink = new RetryLink({
  delay: (count) => Math.min(LONGEST_DELAY, FIRST_DELAY * 2 ** (count - 1)) * (0.5 + Math.random() / 2),
  attempts: (count, operation, error) => {
    const isLeftAtWork = error instanceof TransportError && error.message === NO_ANSWER;
    operation.setContext({
      retryCount: count,
      ...(isLeftAtWork && { doneBy: Date.now() + AFTER_TIMEOUT }),
    });
    if (
      count >= ATTEMPTS ||
      isLate(wishesOf(operation)) ||
      !(error instanceof TransportError) ||
      error.result ||
      (isLeftAtWork && wishesOf(operation).isRepeated)
    )
      return false;
    return !isMutation(operation) || wishesOf(operation).repeat === true;
  },
});

async function getBearer(): Promise<string | null | undefined> {
  if (app === 'consumer') return (await getItem<string>('ctoken')) || buildConfig.visitorToken;
  return getItem<string>('token');
}

/** Adds the token, read afresh for each attempt. */
const authLink = new SetContextLink(async (context) => {
  const given = context as typeof context & Wishes;
  const { headers, retryCount, askedOn = getCurrentRoute()?.key } = given;
  const bearer = await getBearer();
  // Somebody else may have signed in since: nothing goes out in his name that he has not asked for.
  if (isLate(given)) throw new TransportError(CONNECTION_FAILED, { declined: !retryCount });
  return { headers: { ...headers, authorization: bearer ? `Bearer ${bearer}` : '' }, askedOn };
});

/** Whether a list came without its rows, which are no part of it. */
const lacksRows = (answer: unknown) =>
  isObject(answer) && 'Count' in answer && !('Id' in answer) && !findList(answer);

/**
 * Whether an error tells of a related record alone: what stands around that is an answer, and of a save the proof that it
 * was made. Where an error names no place, it may be about the save itself, or be why a list has no rows.
 */
function isOfPart({ path, message }: ServerError, data: Record<string, unknown>, isSave: boolean) {
  const roots = path ? [String(path[0])] : Object.keys(data);
  if (roots.some((root) => data[root] == null)) return false;
  if (path) return path.length > (lacksRows(data[roots[0]!]) ? 2 : 1);
  return message === 'ERR_NO_RECORDS' || (!isSave && !holdsNothing(data));
}

/** Leaves out the errors that cost an answer only a part. The user reads of them, though not beside a success. */
const partsLink = new ApolloLink((operation, forward) =>
  forward(operation).pipe(
    map((result) => {
      const { data, errors, ...rest } = result;
      if (!errors) return result;
      const isSave = isMutation(operation);
      const hasAnswer = Object.values(data ?? {}).some((answer) => answer != null);
      // Only what was carried out can lack a part. Where that took the record along, a new one has to be looked for.
      if (isSave && !hasAnswer && errors.some(({ path = [] }: ServerError) => path.length > 1)) {
        if (wishesOf(operation).repeat === true) return { data: { [fieldOf(operation).answered]: null } };
        throw new TransportError(WENT_WRONG, { statusCode: 200 });
      }
      if (!data) return result;
      const { forSave } = wishesOf(operation);
      const failed = errors.filter((error) => !isOfPart(error, data, isSave) || (forSave && !isFinal(error)));
      if (!failed.length && !isSave) reportErrors(operation, errors);
      return failed.length ? { ...rest, data, errors: failed } : { ...rest, data };
    }),
  ),
);

export const links = ApolloLink.from([
  answeredLink,
  errorLink,
  savedLink,
  newestLink,
  saveOnceLink,
  retryLink,
  authLink,
  partsLink,
  lineLink,
  transportLink,
]);
