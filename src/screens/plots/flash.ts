import { CombinedGraphQLErrors } from '@apollo/client';

import type { Failure } from '@/graphql/outcome';
import { i18n } from '@/translations';
import { showMessage } from '@/utils/flash';
import { GetErrValue } from '@/utils/string';

export const flash = (text: string, type: 'success' | 'warning' | 'danger'): void =>
  showMessage({ message: i18n.t(text), type, position: 'top' });

/** The server's reason for a failure, or ours where it gave none. */
export function reasonOf({ error }: Failure, otherwise: string): string {
  const cause = CombinedGraphQLErrors.is(error) ? error.errors[0] : error;
  return GetErrValue(cause, i18n.t).trim() || i18n.t(otherwise);
}
