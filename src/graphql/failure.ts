import type { ErrorLike } from '@apollo/client';

/** The error of a request, unless it is only the server's way to say that a list is empty. */
export const failureOf = (error: ErrorLike | undefined): ErrorLike | undefined =>
  error?.message === 'ERR_NO_RECORDS' ? undefined : error;
