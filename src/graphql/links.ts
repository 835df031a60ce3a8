import { ApolloLink } from '@apollo/client';
import { SetContextLink } from '@apollo/client/link/context';
import { RetryLink } from '@apollo/client/link/retry';
import { OperationTypeNode } from 'graphql';
import { tap } from 'rxjs';

import { app, buildConfig } from '@/settings';
import { i18n } from '@/translations';
import { showMessage } from '@/utils/flash';
import { getCurrentRoute, replace } from '@/utils/navigation';
import { getItem } from '@/utils/storage';
import { GetErrValue } from '@/utils/string';
import { sessionGate } from './sessionGate';
import { CONNECTION_FAILED, NO_ANSWER, TransportError, transportLink } from './transport';

const ATTEMPTS = 5;
const FIRST_DELAY = 300;
const LONGEST_DELAY = 5000;

/** Answers that end the session. */
const SESSION_LOST = new Set(['unAuthorized', 'ERR_INVALID_AUTH']);
/** Answers that a screen deals with by itself. */
const SILENT = new Set(['ERR_UNAUTHORIZED', 'ERR_PERMISSION', 'ERR_NO_RECORDS']);

/** Screens that stay without a network, whatever request failed behind them: they hold what the user is typing. */
const WORKS_OFFLINE = new Set([
  'OfflineScreen',
  'Chat',
  'LeadView',
  'AddFollowup',
  'FollowupView',
  'AddCustomer',
  'FormPicker',
]);

type Context = {
  /** How many attempts have failed. */
  retryCount?: number;
  sessionNumber?: number;
};

const contextOf = (operation: ApolloLink.Operation) => operation.getContext() as Context;
const isMutation = (operation: ApolloLink.Operation) =>
  operation.operationType === OperationTypeNode.MUTATION;
/** Whether the session that asked is over: its late answers end no session and move no screen. */
const isLate = (operation: ApolloLink.Operation) =>
  contextOf(operation).sessionNumber !== sessionGate.getSessionNumber();

function logout() {
  sessionGate.logout().catch((error: unknown) => console.error('Logout failed', error));
}

function reportErrors(errors: readonly { message: string }[] = []) {
  for (const { message } of errors) {
    if (SESSION_LOST.has(message)) {
      if (sessionGate.isConfirmed()) logout();
    } else if (!SILENT.has(message)) {
      showMessage({ type: 'danger', message: GetErrValue(message, i18n.t) || message });
    }
  }
}

async function reportFailure(operation: ApolloLink.Operation, error: TransportError) {
  const offline = error.message === CONNECTION_FAILED || error.message === NO_ANSWER;
  // The screen of a mutation holds what the user typed, so it stays and says what happened.
  if (offline && isMutation(operation)) return showMessage({ type: 'danger', message: error.message });
  if ((contextOf(operation).retryCount ?? 0) < ATTEMPTS) return;
  if (offline) {
    const route = getCurrentRoute();
    if (route && !WORKS_OFFLINE.has(route.name)) {
      replace('OfflineScreen', { fromScreen: route.name, fromParams: route.params ?? {} });
    }
  } else if (error.message.includes('missing for query') || error.statusCode === 401) {
    if ((await getItem('token')) && !isLate(operation)) logout();
  }
}

/** Tells the user and the session what went wrong. The caller gets the outcome as it came. */
export const errorLink = new ApolloLink((operation, forward) => {
  operation.setContext({ sessionNumber: sessionGate.getSessionNumber() });
  return forward(operation).pipe(
    tap({
      next: (result) => {
        if (!isLate(operation) && 'errors' in result) reportErrors(result.errors);
      },
      error: (error: unknown) => {
        if (!(error instanceof TransportError) || isLate(operation)) return;
        if (error.result && 'errors' in error.result) reportErrors(error.result.errors);
        void reportFailure(operation, error);
      },
    }),
  );
});

/**
 * Asks again where no answer could be read. A mutation that reached the server may have been carried out, so it
 * goes out once more only if its connection failed.
 */
export const retryLink = new RetryLink({
  delay: (count) => Math.min(LONGEST_DELAY, FIRST_DELAY * 2 ** (count - 1)) * (0.5 + Math.random() / 2),
  attempts: (count, operation, error) => {
    operation.setContext({ retryCount: count });
    if (count >= ATTEMPTS || isLate(operation) || !(error instanceof TransportError) || error.result)
      return false;
    return error.unsent || !isMutation(operation);
  },
});

async function getBearer(): Promise<string | null | undefined> {
  if (app === 'consumer') return (await getItem<string>('ctoken')) || buildConfig.visitorToken;
  return getItem<string>('token');
}

/** Adds the token, read afresh for each attempt. */
export const authLink = new SetContextLink(async ({ headers }) => {
  const bearer = await getBearer();
  return { headers: { ...headers, authorization: bearer ? `Bearer ${bearer}` : '' } };
});

export const links = ApolloLink.from([errorLink, retryLink, authLink, transportLink]);
