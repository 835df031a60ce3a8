export const MAYBE_SAVED =
  'No answer came. This may or may not have been saved. Please check before you try again.';
export const NOT_SENT_AGAIN = 'Not sent again. Please check whether the first one was saved.';
export const ONLY_THE_FIRST = 'Only the first one is saved.';
export const STILL_IN_DOUBT = 'Could not check whether this is saved already. Please try again.';
export const LOOKING = 'No answer came. Checking whether this was saved…';
export const NOT_SAVED = 'The network failed, and this was not saved. Please try again.';
export const REST_FOLLOWS = 'The network failed before all of this was saved. The rest follows by itself.';
export const WAS_SAVING =
  'The app closed while this was being saved. Save it again: the app first checks whether it is there.';
export const NO_CONNECTION = 'No connection. Please check your internet and try again.';
export const STILL_SENDING = 'This is still being sent. Please wait a moment.';
export const STILL_SAVING = 'Your change before this one is still being saved. Please try again in a moment.';
export const CHANGED_MEANWHILE =
  'Not saved yet. This was changed meanwhile – {{what}}. Save again to put yours in its place.';
export const NOT_CHECKED =
  'Nothing was sent: the app could not check whether this has changed. Please try again.';
export const WENT_WRONG = 'Something went wrong. Please try again.';

const sayings: [RegExp, string][] = [
  [/^(Network (request failed|Error)|Request (timeout|aborted)|timeout of \d+ms exceeded)$/, NO_CONNECTION],
  [/status code \d+$|^The answer is not JSON$|missing for query|^ERR_(SERVER|INTERNAL)$/, WENT_WRONG],
  // A file transfer's: the phone's libraries tell of calls and causes.
  [/^Download (failed with status|manager failed) |→ Caused by: /, WENT_WRONG],
  [/^ERR_(PERMISSION|UNAUTHORIZED)$/, 'You are not allowed to do this.'],
  [/^(ERR_INVALID_AUTH|unAuthorized)$/, 'Your session has ended. Please sign in again.'],
  [/ERR_REQ_MOBILE/, 'Mobile Number is mandatory. Please fill the mobile field.'],
  [/^ERR_NO_RECORDS$/, 'This record could not be found.'],
];

/** Codes that say enough alone. Where a detail follows one, the detail is shown. */
export const codesAlone = {
  ERR_DUPLICATE_RENEWAL_LEAD: 'There is a renewal lead for this policy already.',
  ERR_INVALID_FILE: 'This file cannot be taken.',
  ERR_INVALID_FILTERS: 'The list cannot be filtered in this way.',
  ERR_INVALID_INPUT: 'This could not be saved as it was entered.',
  ERR_INVALID_STATUS: 'This status cannot be chosen here.',
  ERR_REFERRAL_NOT_APPROVED: 'Your referrer has yet to approve you.',
  ERR_REFERRAL_REQUIRED: 'You need a referrer for this.',
};

/** What a user reads in place of a text that was written for programs; nothing for any other text. */
export function inPlainWords(text: string, t: (key: string) => string): string | undefined {
  const alone = Object.hasOwn(codesAlone, text) && codesAlone[text as keyof typeof codesAlone];
  const saying = alone || sayings.find(([pattern]) => pattern.test(text))?.[1];
  if (saying) return t(saying);
  if (!/^ERR_[A-Z\d_]+$/.test(text)) return undefined;
  if (t(text) !== text) return t(text);
  return text.charAt(4) + text.slice(5).toLowerCase().replaceAll('_', ' ');
}
