import { ApolloLink } from '@apollo/client';
import { OperationTypeNode } from 'graphql';
import { finalize, lastValueFrom, mergeMap, of, tap } from 'rxjs';

const LONGEST_WAIT = 8000;

/** For each question that is on its way, the types of the records that were saved meanwhile. */
const underWay = new Set<Set<string>>();

function typeOf(value: unknown): string | undefined {
  const { __typename: type } = (value ?? {}) as { __typename?: string };
  return type;
}

/** Whether the answer holds a record of such a type, or is a list of them that may lack one. */
function mayBeOld({ data }: ApolloLink.Result, saved: Set<string>) {
  if (!saved.size || !data) return false;
  const text = JSON.stringify(data);
  return [...saved].some(
    (type) => text.includes(`"__typename":"${type}"`) || text.includes(`"__typename":"${type}List"`),
  );
}

/** The newer answer, or the one at hand when that does not come. */
async function newerOf(answer: ApolloLink.Result, ask: () => Promise<ApolloLink.Result>) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const limit = new Promise<ApolloLink.Result>((resolve) => {
    timer = setTimeout(() => resolve(answer), LONGEST_WAIT);
  });
  return Promise.race([ask(), limit])
    .catch(() => answer)
    .finally(() => clearTimeout(timer));
}

/**
 * Asks once more where a record was saved while the answer was on its way: the server may have read it before. A late
 * answer would show the value before the save, and everybody who asks the same meanwhile waits for that one answer.
 */
export const newestLink = new ApolloLink((operation, forward) => {
  if (operation.operationType === OperationTypeNode.MUTATION)
    return forward(operation).pipe(
      tap(({ data }) => {
        const types = Object.values(data ?? {}).map(typeOf);
        for (const saved of underWay) for (const type of types) if (type) saved.add(type);
      }),
    );
  const saved = new Set<string>();
  underWay.add(saved);
  return forward(operation).pipe(
    mergeMap((answer) =>
      mayBeOld(answer, saved) ? newerOf(answer, () => lastValueFrom(forward(operation))) : of(answer),
    ),
    finalize(() => underWay.delete(saved)),
  );
});
