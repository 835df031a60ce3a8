import { CombinedGraphQLErrors, type ErrorLike } from '@apollo/client';

import { failureOf } from '@/graphql/failure';
import type { Failure } from '@/graphql/outcome';
import { i18n } from '@/translations';
import { showMessage } from '@/utils/flash';
import { GetErrValue } from '@/utils/string';

/** A list that could not be read, and of which nothing is held. */
export const isLost = ({ data, error }: { data?: unknown; error?: ErrorLike }): boolean =>
  !data && Boolean(failureOf(error));

/** Asks again. A failure shows through the query itself. */
export const reload = (...queries: { refetch: () => Promise<unknown> }[]): Promise<unknown> =>
  Promise.all(queries.map((query) => query.refetch().catch(() => undefined)));

export const flash = (text: string, type: 'success' | 'warning' | 'danger'): void =>
  showMessage({ message: i18n.t(text), type, position: 'top' });

/** The server's reason for a failure, or ours where it gave none. */
export function reasonOf({ error }: Failure, otherwise: string): string {
  const cause = CombinedGraphQLErrors.is(error) ? error.errors[0] : error;
  return GetErrValue(cause, i18n.t).trim() || i18n.t(otherwise);
}
