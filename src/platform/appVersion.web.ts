/** A page is always the newest. */
export const appVersion = '';
