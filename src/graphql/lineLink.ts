import { ApolloLink } from '@apollo/client';
import { OperationTypeNode } from 'graphql';
import { Observable, Subscription } from 'rxjs';

import { onConnection } from '@/platform/connection';
import { isInFront } from '@/utils/navigation';

import { wishesOf } from './wishes';

/** The fewest that a phone has to one server. A lost question keeps its own for half a minute. */
const CONNECTIONS = 4;
/** Where so many wait, a living line has moved by then. */
const STANDSTILL = 1000;
/** What has no answer by then may be lost; sooner what a save waits for. */
const PATIENCE = 10_000;
const SAVERS_PATIENCE = 3000;

/** One that may be asked again at any time. */
type Question = {
  operation: ApolloLink.Operation;
  sentAt: number;
  /** Sends it once more: `anew` in place of what went out before, else the first answer counts. */
  send: (anew: boolean) => void;
};

/** The one that went out first comes first. */
const waiting = new Set<Question>();
/** How many connections they hold: two, where one went out once more beside the first. */
let held = 0;
/** When one of them last went out, or ended. */
let movedAt = 0;
let timer: ReturnType<typeof setTimeout> | undefined;

const isCrowded = () => held >= CONNECTIONS;

function noteMove() {
  movedAt = Date.now();
  clearTimeout(timer);
  const [first] = waiting;
  // One of them tells whether the line is dead or the server slow.
  if (first) timer = setTimeout(() => first.send(isCrowded()), PATIENCE);
}

/** The line is well, and what went out long before may be lost all the same. */
function noteAnswer(sentAt: number) {
  const late = [...waiting].filter((question) => sentAt - question.sentAt >= PATIENCE);
  late.forEach((question) => question.send(false));
}

onConnection((isOnline) => {
  // What went out over the connection before is lost, too.
  if (isOnline) [...waiting].forEach((question) => question.send(true));
});

/** Whether its user may wait for it: not what is only read again, nor what a screen has asked that was left since. */
function isAwaited(operation: ApolloLink.Operation) {
  const { askedOn = '', isRepeated } = wishesOf(operation);
  return !isRepeated && (askedOn === 'none' || isInFront(askedOn));
}

/**
 * Where lost questions may have taken all connections, the one that has waited longest goes back behind what goes out now,
 * best one that nobody waits for. Only a save takes the place of another.
 */
function makeRoom(isSave: boolean) {
  if (!isCrowded() || Date.now() - movedAt < STANDSTILL) return;
  const all = [...waiting];
  const last = all.find(({ operation }) => !isAwaited(operation)) ?? (isSave ? all[0] : undefined);
  if (!last) return;
  movedAt = Date.now();
  queueMicrotask(() => waiting.has(last) && last.send(true));
}

/** The user goes first: neither what he saves nor what the screen in front of him asks waits for lost questions. */
export const lineLink = new ApolloLink((operation, forward) => {
  const isSave = operation.operationType === OperationTypeNode.MUTATION;
  const { repeat, isUrgent } = wishesOf(operation);
  return new Observable((asker) => {
    const goFirst = () => (isSave || isAwaited(operation)) && makeRoom(isSave);
    goFirst();
    // The line may be dead for a while yet.
    const timers = [1, 2, 3].map((times) => setTimeout(goFirst, times * STANDSTILL));
    asker.add(() => timers.forEach(clearTimeout));
    if (isSave || !repeat) {
      forward(operation).subscribe(asker);
      return;
    }

    let requests = new Subscription();
    const question: Question = {
      operation,
      sentAt: 0,
      send(anew) {
        if (anew) {
          requests.unsubscribe();
          requests = new Subscription();
        }
        const sentAt = Date.now();
        question.sentAt = sentAt;
        waiting.delete(question);
        waiting.add(question);
        noteMove();
        held += 1;
        requests.add(() => void (held -= 1));
        requests.add(
          forward(operation).subscribe({
            next: (answer) => {
              asker.next(answer);
              noteAnswer(sentAt);
            },
            error: (error) => asker.error(error),
            complete: () => asker.complete(),
          }),
        );
      },
    };
    if (isUrgent) timers.push(setTimeout(question.send, SAVERS_PATIENCE, false));
    question.send(false);
    asker.add(() => {
      waiting.delete(question);
      requests.unsubscribe();
      noteMove();
    });
  });
});
