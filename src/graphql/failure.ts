import type { ErrorLike } from '@apollo/client';

/**
 * The context of a question that belongs to no screen: its failure is told nowhere, and takes no screen away. A screen
 * may ask the same, and then its failure is told.
 */
export const besideScreens = {
  silent: true,
  repeat: true as const,
  queryDeduplication: false,
  askedOn: 'none',
};

/** The context of a question whose answer decides about a save. No screen shares it, which would rather show a part. */
export const beforeSave = {
  silent: true,
  repeat: true as const,
  queryDeduplication: false,
  forSave: true,
  isUrgent: true,
};

/** The error of a request, unless it is only the server's way to say that a list is empty. */
export const failureOf = (error: ErrorLike | undefined): ErrorLike | undefined =>
  error?.message === 'ERR_NO_RECORDS' ? undefined : error;

/** Whether the server will not show this user what was asked for, however often it is asked. */
export const isRefusal = (error: ErrorLike | undefined): boolean =>
  /^ERR_(PERMISSION|UNAUTHORIZED)\b/.test(error?.message ?? '');

/** What says that a record is gone, or not for this user. Other errors say nothing about it. */
export const isFinal = (error: unknown) => !failureOf(error as ErrorLike) || isRefusal(error as ErrorLike);
